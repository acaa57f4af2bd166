/*
 * Builds the HTML of a job-work challan and hands it to pdfOf for the response. One layout serves
 * both directions: the direction picks the wording, and only goods received from their owner get
 * the extra table of what was given back or lost. Names, descriptions and notes are typed by
 * people, so they pass through escapeHtml before they join the markup.
 */
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { formatAddress } from '#/billing/address'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { shopHead } from '../business/shopHead'
import { threeDecimals } from '../factory/quantities'
import { pdfOf } from '../papers/pdfOf'
import { type Challan, jobWorkChallans, partyOf } from './challans'

/**
 * Long words may break in any cell except the .n ones, whose figures stay on one line. A table row
 * is not split between two pages.
 */
const STYLE = `@page { size: A4; margin: 14mm } body { font: 13px sans-serif; color: #111; margin: 0 }
div, td:not(.n) { overflow-wrap: anywhere } tr { break-inside: avoid }
h1 { font-size: 1.5em; margin: 14px 0 2px } p { margin: 2px 0 } b { font-size: 1.1em }
table { border-collapse: collapse; width: 100%; margin: 14px 0 }
th, td { padding: 6px; border: 1px solid #bbb; vertical-align: top; text-align: left }
.n { text-align: right; white-space: nowrap } .sides { display: flex; gap: 24px; margin-top: 12px }
.sides div { flex: 1 } .sign { margin-top: 56px; display: flex; justify-content: space-between }`

/**
 * Empty, null and false texts leave no paragraph, which lets callers write `value && ...` for
 * optional lines. It escapes by itself, so texts must come in unescaped or they would be escaped
 * twice.
 */
const lines = (texts: readonly (string | null | undefined | false)[]): string =>
  texts.flatMap((text) => (text ? `<p>${escapeHtml(text)}</p>` : [])).join('')

/** What became of goods that others own: the paper goes back to them with the goods. */
function goneBack({ entries, lines: goods }: Challan): string {
  // Voided entries are left out, and the rest go by the day of return, whatever order they were
  // typed in.
  const rows = entries
    .filter(({ voidReason }) => voidReason === null)
    .toSorted((a, b) => a.returnedOn.localeCompare(b.returnedOn))
    .map(({ lineId, kind, millis, returnedOn }) => {
      // An entry whose line is not found still gets its row, with no description or unit.
      const { description = '', unit = '' } = goods.find(({ id }) => id === lineId) ?? {}
      const quantity = `${threeDecimals(millis)} ${escapeHtml(unit)}`
      return `<tr><td>${dayDigits(returnedOn)}</td><td>${escapeHtml(description)}</td>
<td class="n">${kind === 'RETURNED' ? quantity : ''}</td>
<td class="n">${kind === 'WASTE' ? quantity : ''}</td></tr>`
    })
  // Without entries there is no table at all, rather than headings over nothing.
  if (rows.length === 0) return ''
  return `<table><thead><tr><th>Date</th><th>Goods</th><th class="n">Given back</th>
<th class="n">Lost in the process</th></tr></thead>${rows.join('')}</table>`
}

/** The paper that goes along with the goods (CGST Rule 55). */
export function challanPaper(shop: Shop, id: string): Response {
  const challan = jobWorkChallans(shop).get(id)
  const head = shopHead(shop)
  const party = partyOf(shop, challan)
  const isOut = challan.direction === 'OUT'
  // An extended date takes the place of the first one; if neither is set, the paper has no such
  // line.
  const dueOn = challan.extendedTo ?? challan.dueOn
  const total = challan.lines.reduce((sum, { valuePaise }) => sum + valuePaise, 0)
  // A line without a value leaves its cell blank instead of showing a zero amount. It adds nothing
  // to the total, which is printed in any case.
  const rows = challan.lines
    .map(
      (line, at) => `<tr><td>${at + 1}</td><td>${escapeHtml(line.description)}</td>
<td>${escapeHtml(line.hsn ?? '')}</td>
<td class="n">${threeDecimals(line.millis)} ${escapeHtml(line.unit)}</td>
<td class="n">${line.valuePaise > 0 ? formatPaise(line.valuePaise) : ''}</td></tr>`,
    )
    .join('')
  const address = party?.billingAddress ? formatAddress(party.billingAddress) : null
  // A missing GSTIN is said in words, while a missing address or phone just drops out.
  const theirs = lines([address, party?.gstin ? `GSTIN ${party.gstin}` : 'No GSTIN', party?.phone])
  return pdfOf(
    shop,
    `<!doctype html><html><head><meta charset="utf-8">
<title>${escapeHtml(challan.number)}</title><style>${STYLE}</style></head><body>
<b>${escapeHtml(head.name)}</b>${lines(head.lines)}
<h1>Job-work challan ${escapeHtml(challan.number)}</h1>
${challan.isCancelled ? '<p><b>CANCELLED</b></p>' : ''}
<div class="sides"><div><p>${isOut ? 'Job worker' : 'Owner of the goods'}</p>
<b>${escapeHtml(party?.displayName ?? '')}</b>${theirs}</div>
<div>${lines([
      `Date: ${dayDigits(challan.sentOn)}`,
      challan.process && `Process: ${challan.process}`,
      dueOn && `${isOut ? 'To come back by' : 'To go back by'}: ${dayDigits(dueOn)}`,
      challan.vehicleNo && `Vehicle: ${challan.vehicleNo}`,
      challan.ewayBillNumber && `E-way bill no.: ${challan.ewayBillNumber}`,
      challan.notes,
    ])}</div></div>
<table><thead><tr><th>No.</th><th>Goods</th><th>HSN</th><th class="n">Quantity</th><th class="n">Value</th></tr></thead>${rows}
<tr><td colspan="4">Total value</td><td class="n">${formatPaise(total)}</td></tr></table>
${isOut ? '' : goneBack(challan)}
<p>${isOut ? 'Sent for job work (CGST Act s.143).' : 'Received for job work.'} This is not a sale.</p>
<div class="sign"><span>Received by</span><span>For ${escapeHtml(head.name)}</span></div>
</body></html>`,
  )
}
