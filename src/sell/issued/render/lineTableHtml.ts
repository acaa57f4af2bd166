/*
 * Writes the table of items, with one set of columns for the whole bill and the closing block as
 * its last row. The tax headings are settled first, because the tax cells, the "No GST" cell and
 * both full-width rows must add up to the same number of columns. Liquor goes after everything
 * else, under a band of its own.
 */
import type { SplitLine, TaxSplit } from '#/billing/taxSplit'
import { amount } from '#/devices/print/amount'
import { LIQUOR_BAND, splitLiquor } from '#/sell/bill/rules/liquorBand'
import type { LocalBill, LocalBillLine } from '../types'
import { isBillOfSupply, percentText } from './billHead'
import { escapeHtml } from './escapeHtml'
import { textsUnderLine } from './textsUnderLine'

type ShownLine = LocalBillLine & { heads: SplitLine | undefined }

const cell = (html: string): string => `<td>${html}</td>`
const figure = (html: string): string => `<td class="n">${html}</td>`

function taxHeadings(bill: LocalBill, split: TaxSplit | null): string[] {
  // Without a split the heads are unknown, so a tax invoice shows one GST column with the rate
  // alone, and a bill of supply shows none.
  if (split) return split.intraState ? ['CGST', split.stateHead] : ['IGST']
  return isBillOfSupply(bill) ? [] : ['GST']
}

/** The tax cells of lines that bear GST, in the order of the headings. */
function taxCells(line: ShownLine, bill: LocalBill, split: TaxSplit | null): string[] {
  const taxed = (bps: number, paise: number) => figure(`${percentText(bps)}%<br>${amount(paise)}`)
  const { heads } = line
  if (split && heads) {
    return split.intraState
      ? [taxed(heads.cgstBps, heads.cgstPaise), taxed(heads.sgstBps, heads.sgstPaise)]
      : [taxed(heads.igstBps, heads.igstPaise)]
  }
  return isBillOfSupply(bill) ? [] : [figure(`${percentText(line.gstRateBps)}%`)]
}

const countOf = ({ qty, unit }: LocalBillLine): string => `${qty} ${unit}`.trim()

/** What the columns say that a roll or a phone has no room for. */
function soldAt(line: ShownLine, bill: LocalBill): string {
  const { heads } = line
  // The heads add up to the full rate: 900 + 900 + 0 gives 18%, and so does 0 + 0 + 1800.
  const rateBps = heads ? heads.cgstBps + heads.sgstBps + heads.igstBps : line.gstRateBps
  return [
    !line.isCharge && `${countOf(line)} × ${amount(line.unitPricePaise)}`,
    !line.isLiquor && !isBillOfSupply(bill) && `GST ${percentText(rateBps)}%`,
  ]
    .filter(Boolean)
    .join(' · ')
}

/**
 * The items, and under them in the same table what the bill ends with: a browser keeps the last rows of a table
 * together, so that no sheet has a total and nothing that it is for.
 */
export function lineTableHtml(bill: LocalBill, split: TaxSplit | null, end: string): string {
  const headings = taxHeadings(bill, split)
  // One line with an MRP is enough for the column; lines without one get an empty cell, so that
  // the columns stay aligned.
  const hasMrp = bill.furniture?.showMrp === true && bill.lines.some(({ mrpPaise }) => mrpPaise)
  const mrp = hasMrp ? ['MRP'] : []
  const columns = ['#', 'Item', 'HSN/SAC', 'Qty', ...mrp, 'Rate', 'Taxable', ...headings, 'Amount']
  const head = columns
    .map((name, i) => (i < 3 ? `<th>${name}</th>` : `<th class="n">${name}</th>`))
    .join('')

  const band = `<tr class="lines"><td colspan="${columns.length}"><b>${escapeHtml(LIQUOR_BAND)}</b></td></tr>`
  // The heads are joined on before the lines are parted, because `split.lines` follows the order
  // of `bill.lines` and an index taken afterwards could point to another line's tax.
  const { food, liquor } = splitLiquor(
    bill.lines.map((line, i): ShownLine => ({ ...line, heads: split?.lines[i] })),
  )
  // With three other lines the band goes above index 3, the first liquor row. -1 matches no row,
  // so a bill without liquor gets no band.
  const firstLiquor = liquor.length > 0 ? food.length : -1
  const lineRow = (line: ShownLine, i: number): string => {
    const notes = escapeHtml(textsUnderLine(line, bill).join(' · '))
    const sold = escapeHtml(soldAt(line, bill))
    // Spans all the tax columns; with no tax headings there is no cell at all, as one more would
    // push the amount out of its column.
    const noGst =
      headings.length > 0 ? `<td class="n" colspan="${headings.length}">No GST</td>` : ''
    return [
      i === firstLiquor ? band : '',
      `<tr class="lines${i % 2 === 1 ? ' even' : ''}">`,
      cell(String(i + 1)),
      cell(
        escapeHtml(line.name) +
          (sold && `<div class="s narrow">${sold}</div>`) +
          (notes && `<div class="s">${notes}</div>`),
      ),
      cell(escapeHtml(line.hsnCode)),
      figure(line.isCharge ? '' : escapeHtml(countOf(line))),
      ...mrp.map(() => figure(line.mrpPaise ? amount(line.mrpPaise) : '')),
      figure(line.isCharge ? '' : amount(line.unitPricePaise)),
      figure(line.isLiquor ? '-' : amount(line.taxablePaise)),
      ...(line.isLiquor ? [noGst] : taxCells(line, bill, split)),
      figure(amount(line.totalPaise)),
      '</tr>',
    ].join('')
  }
  const rows = [...food, ...liquor].map(lineRow)
  // The last item shares a `tbody` with `end`, and the style forbids a break inside it. `end` goes
  // in as it is, so the caller must have escaped it.
  return [
    `<table><thead><tr class="lines">${head}</tr></thead><tbody>`,
    ...rows.slice(0, -1),
    '</tbody><tbody class="last">',
    ...rows.slice(-1),
    `<tr><td class="end" colspan="${columns.length}">`,
    end,
    '</td></tr></tbody></table>',
  ].join('\n')
}
