/*
 * Turns a khata statement into a complete HTML page for A4, A5 or an 80 mm roll, and tells how
 * large that page is. `khataHtml` and `khataSize` both take their measures from `pageOf`, so the
 * page and the size given for it agree as long as they get the same khata, paper and words. Sheets
 * have fixed sizes, while the length of a slip is estimated from its lines and notes. Names,
 * entries and formatted amounts pass through `escapeHtml` on their way into the markup.
 */
import type { PageSize } from '#/platform/printing.types'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import {
  amountOrNone,
  type DayText,
  entryText,
  type KhataStatement,
  type KhataWords,
  type MoneyText,
  notesOf,
  plainAmount,
  sameDay,
} from './rules/khata'

/**
 * `pageOf` treats whatever is neither A5 nor A4 as a slip, so a paper added here needs its own
 * case there.
 */
export const KHATA_PAPERS = ['A4', 'A5', 'SLIP'] as const
export type KhataPaper = (typeof KHATA_PAPERS)[number]

/**
 * An inch is 72 points or 25.4 mm: the 80 mm of a roll are 226.8 points, hence the width of 227
 * below.
 */
const POINTS_PER_MM = 72 / 25.4

/** How much of a roll the statement takes: a browser that is not told prints a slip on a whole sheet. */
function slipHeightMm(khata: KhataStatement, words: KhataWords): number {
  const { lines } = khata
  // The part that does not grow with the lines, and 10 mm for each note. Only the number of notes
  // counts here, so any money format will do.
  const head = 74 + notesOf(khata, plainAmount).length * 10
  const textRow = 3.7
  // A date stands in two rows, and what it was in as many as its letters need.
  const rowsOf = (entry: string) => Math.max(2, Math.ceil(entry.length / 8))
  // Each line adds its text rows and 2 mm. An entry of 8 letters takes the least, 2 rows or 9.4
  // mm; one of 20 letters takes 3 rows or 13.1 mm.
  const rows = lines.reduce((sum, line) => sum + rowsOf(entryText(line, words)) * textRow + 2, 0)
  // Rounded up, so that the fraction does not come off the end of the slip. Those two entries
  // without notes give 74 + 22.5 = 96.5, so 97 mm.
  return Math.ceil(head + rows)
}

/**
 * One paper in two measures: the strings go into the CSS, and the inherited width and height are
 * in points.
 */
interface Page extends PageSize {
  /** For the page itself. */
  size: string
  margin: string
  font: string
}

function pageOf(paper: KhataPaper, khata: KhataStatement, words: KhataWords): Page {
  if (paper === 'A5') {
    return { size: 'A5', margin: '8mm', font: '11px/1.35', width: 420, height: 595 }
  }
  if (paper === 'A4') {
    return { size: 'A4', margin: '12mm', font: '12px/1.35', width: 595, height: 842 }
  }
  // Worked out once and used for both the CSS size and the points: 97 mm become 275 points.
  const height = slipHeightMm(khata, words)
  return {
    size: `80mm ${height}mm`,
    margin: '3mm',
    font: '10.5px/1.3',
    width: 227,
    height: Math.round(height * POINTS_PER_MM),
  }
}

/**
 * Comes before `SLIP_STYLE` in the page, and the order matters: for equal selectors the later rule
 * wins, so the cell padding of 5px at the sides becomes 2px on a slip.
 */
const STYLE = [
  'h1{font-size:16px;margin:0}',
  'h1,p{overflow-wrap:anywhere}',
  'p{margin:3px 0}',
  'table{width:100%;border-collapse:collapse;margin-top:8px}',
  'th,td{border:1px solid;padding:3px 5px;text-align:left;vertical-align:top}',
  '.n{text-align:right}',
  '.sum td{font-weight:700}',
].join('')

/** A roll has no room beside its columns: what does not fit goes on in the next row, not off the paper. */
const SLIP_STYLE = [
  'table{table-layout:fixed}',
  'th:first-child{width:14%}',
  'th:nth-child(2){width:20%}',
  'th,td{padding:3px 2px;overflow-wrap:anywhere}',
].join('')

const figure = (text: string): string => `<td class="n">${escapeHtml(text)}</td>`
/**
 * The cells of a row have to fill the five columns of the head: 4 + 1 for a balance, 2 + 3 for the
 * totals, 5 for a note.
 */
const wide = (columns: number, text: string): string =>
  `<td colspan="${columns}">${escapeHtml(text)}</td>`

/** How large the page is, in points. */
export function khataSize(paper: KhataPaper, khata: KhataStatement, words: KhataWords): PageSize {
  const { width, height } = pageOf(paper, khata, words)
  return { width, height }
}

/** The statement as a page to print. */
export function khataHtml(
  khata: KhataStatement,
  paper: KhataPaper,
  words: KhataWords,
  shopName: string,
  money: MoneyText,
  date: DayText = sameDay,
): string {
  const { size, margin, font } = pageOf(paper, khata, words)
  // The roll's 80 mm less the margin of 3 mm on each side.
  const bodyWidth = paper === 'SLIP' ? 'width:74mm;' : ''
  const heads = [words.date, words.entry, words.debit, words.credit, words.balance]
  // For debit and credit only. The running balance goes straight to `money`, so that a balance of
  // 0 is still written out.
  const amount = (paise: number) => figure(amountOrNone(paise, money))
  const rows = khata.lines.map(
    (line) =>
      `<tr><td>${escapeHtml(date(line.date))}</td><td>${escapeHtml(entryText(line, words))}</td>` +
      `${amount(line.debitPaise)}${amount(line.creditPaise)}${figure(money(line.runningBalancePaise))}</tr>`,
  )
  const { debitPaise, creditPaise } = khata.totals
  // The rows follow the sum: opening balance, lines, totals, money held if there is some, closing
  // balance, then the notes. A new text from the khata or the words has to go through `escapeHtml`
  // here, as `join` puts the parts together unchanged.
  return [
    '<!doctype html><html><head><meta charset="utf-8">',
    `<title>${escapeHtml(words.title)}</title>`,
    `<style>@page{size:${size};margin:${margin}}`,
    `body{${bodyWidth}font:${font} system-ui,sans-serif;margin:0}${STYLE}${paper === 'SLIP' ? SLIP_STYLE : ''}</style></head><body>`,
    `<h1>${escapeHtml(shopName)}</h1>`,
    `<p><strong>${escapeHtml(`${words.title}: ${khata.displayName}`)}</strong></p>`,
    khata.gstin ? `<p>${escapeHtml(`${words.gstin}: ${khata.gstin}`)}</p>` : '',
    `<p>${escapeHtml(`${words.period}: ${date(khata.from)} - ${date(khata.to)}`)}</p>`,
    '<table><thead><tr>',
    ...heads.map((head, at) => `<th${at > 1 ? ' class="n"' : ''}>${escapeHtml(head)}</th>`),
    '</tr></thead><tbody>',
    `<tr class="sum">${wide(4, words.opening)}${figure(money(khata.openingBalancePaise))}</tr>`,
    ...rows,
    `<tr class="sum">${wide(2, words.total)}${figure(money(debitPaise))}${figure(money(creditPaise))}<td></td></tr>`,
    khata.heldPaise > 0 ? `<tr>${wide(4, words.held)}${figure(money(khata.heldPaise))}</tr>` : '',
    `<tr class="sum">${wide(4, words.closing)}${figure(money(khata.closingBalancePaise))}</tr>`,
    ...notesOf(khata, money).map((note) => `<tr>${wide(5, note)}</tr>`),
    '</tbody></table>',
    khata.lines.length === 0 ? `<p>${escapeHtml(words.noEntries)}</p>` : '',
    '</body></html>',
  ].join('')
}
