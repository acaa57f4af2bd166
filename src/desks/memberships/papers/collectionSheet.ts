/*
 * Turns a month's collection into three papers: a CSV, a printable HTML page and plain text for a
 * message. Each first narrows the areas with sheetAreas, then asks grandTotal whether a closing
 * sum belongs below them, and then maps areas and rows to its own format. Nothing is added up
 * here: totals are those the sheet brings, and a missing one leaves its line out. Amounts stay in
 * paise until they are written, by plainAmount in the CSV and by the money function handed in
 * elsewhere.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { csvCell, paiseToRupeeString as plainAmount } from '#/settings/data/rules/csvCell'
import type { CollectionArea, CollectionRow, CollectionSheet, SheetWords } from '../rules/fees'

type SheetRow = Pick<
  CollectionRow,
  'customerName' | 'customerPhone' | 'billState' | 'balanceDuePaise'
> & {
  planName: string | null
  tradeFields: Readonly<Record<string, unknown>> | null
}

interface SheetArea extends Omit<CollectionArea, 'rows'> {
  rows: readonly SheetRow[]
}

/** As much of a month's collection as its papers tell: of subscribers, or of the households of a round. */
export interface PaperSheet extends Pick<CollectionSheet, 'month' | 'dueTotalPaise'> {
  areas: readonly SheetArea[]
}

type Money = (paise: number) => string

/** Of one area, or all of them where none is named. */
export const sheetAreas = ({ areas }: PaperSheet, filter: string): readonly SheetArea[] =>
  filter === '' ? areas : areas.filter(({ area }) => (area ?? '') === filter)

/** What is to be collected in the areas shown. Of some of them no sum is made here. */
export function sheetTotal(sheet: PaperSheet, shown: readonly SheetArea[]): number | null {
  // Comparing lengths is enough as long as the shown areas were filtered from this sheet: equal
  // length then means none was dropped. With 2 of 3 areas shown the result is null.
  if (shown.length === sheet.areas.length) return sheet.dueTotalPaise ?? null
  return shown.length === 1 ? (shown[0]?.dueTotalPaise ?? null) : null
}

/** With one area its own total says it. */
function grandTotal(sheet: PaperSheet, shown: readonly SheetArea[]): number | null {
  return shown.length > 1 ? sheetTotal(sheet, shown) : null
}

function accountOf({ tradeFields }: SheetRow): string {
  // Trade fields hold values of unknown type, so a number such as 12 counts as no account, just
  // like a missing field.
  const number = tradeFields?.['accountNo']
  return typeof number === 'string' ? number.trim() : ''
}

export function collectionCsv(sheet: PaperSheet, filter: string, words: SheetWords): string {
  const shown = sheetAreas(sheet, filter)
  // Seven cells, as in the heading, so that the amount lands under Due. Without a total it gives
  // an empty list, which adds no line when spread; a total of 0 still gets its line.
  const totalLine = (label: string, paise: number | null | undefined) =>
    typeof paise === 'number' ? [[label, '', '', '', '', '', plainAmount(paise)]] : []
  const lines = [
    [
      words.area,
      words.subscriber,
      words.accountNo,
      words.phone,
      words.plan,
      words.status,
      words.due,
    ],
    ...shown.flatMap(({ area, rows, dueTotalPaise }) => {
      const name = area ?? words.noArea
      return [
        ...rows.map((row) => [
          name,
          row.customerName,
          accountOf(row),
          row.customerPhone,
          row.planName,
          words.states[row.billState],
          row.billState === 'due' ? plainAmount(row.balanceDuePaise) : '',
        ]),
        ...totalLine(`${words.areaTotal} ${name}`, dueTotalPaise),
      ]
    }),
    ...totalLine(words.grandTotal, grandTotal(sheet, shown)),
  ]
  // A line break ends the last line as well, and csvCell sees each cell before the commas are put
  // in.
  return lines.map((cells) => `${cells.map((cell) => csvCell(cell)).join(',')}\r\n`).join('')
}

/**
 * Headings stay with the table below them and rows are not split between two printed pages. Long
 * names may break anywhere, but cells with amounts may not.
 */
const STYLE = `@page{size:A4;margin:12mm}
body{margin:0;font:12px/1.4 sans-serif}
h1{margin:0 0 4px;font-size:18px}
h2{margin:16px 0 6px;font-size:14px;break-after:avoid}
h2 span,td div{font-size:10px;font-weight:400}
table{width:100%;border-collapse:collapse}
th,td{padding:4px 6px;border:1px solid #555;text-align:left;vertical-align:top}
h1,h2,td:not(.sum){overflow-wrap:anywhere}
.sum{text-align:right}
.tick{width:70px}
tr{break-inside:avoid}`

const e = (text: string | null | undefined): string => escapeHtml(text ?? '')

function rowHtml(row: SheetRow, words: SheetWords, money: Money): string {
  // Empty parts drop out, so the dot stands only between an account and a phone. With neither,
  // this is an empty string and the small line below the name is left out.
  const about = [accountOf(row), row.customerPhone].filter(Boolean).join(' · ')
  return `<tr><td>${e(row.customerName)}${about && `<div>${e(about)}</div>`}</td>
<td>${e(row.planName)}</td><td>${e(words.states[row.billState])}</td>
<td class="sum">${row.billState === 'due' ? e(money(row.balanceDuePaise)) : ''}</td><td></td></tr>`
}

function areaHtml(
  { area, rows, unpaid, count, dueTotalPaise }: SheetArea,
  words: SheetWords,
  money: Money,
): string {
  const name = area ?? words.noArea
  // The number of subscribers is the area's own count where it has one, else its rows: unpaid 1
  // with two rows gives "1 of 2 unpaid".
  const unpaidOf = words.unpaidOf
    .replace('{0}', String(unpaid))
    .replace('{1}', String(count ?? rows.length))
  // The label spans subscriber, plan and status, which leaves one cell for the amount and one
  // below the boxes to tick: five columns, as in the heading.
  const total =
    dueTotalPaise === undefined
      ? ''
      : `<tr><th colspan="3">${e(`${words.areaTotal} ${name}`)}</th><th class="sum">${e(money(dueTotalPaise))}</th><th></th></tr>`
  return `<h2>${e(name)} <span>${e(unpaidOf)}</span></h2>
<table><thead><tr><th>${e(words.subscriber)}</th><th>${e(words.plan)}</th><th>${e(words.status)}</th><th class="sum">${e(words.due)}</th><th class="tick">${e(words.collected)}</th></tr></thead>
<tbody>${rows.map((row) => rowHtml(row, words, money)).join('\n')}${total}</tbody></table>`
}

/** What somebody carries from door to door, with a box to tick. */
export function collectionHtml(
  sheet: PaperSheet,
  filter: string,
  words: SheetWords,
  shop: string,
  money: Money,
): string {
  const shown = sheetAreas(sheet, filter)
  const total = grandTotal(sheet, shown)
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${e(words.title)}</title><style>${STYLE}</style></head><body>
<h1>${e(shop)} - ${e(words.title)}</h1>
<p>${e(words.month)}: ${e(sheet.month)}</p>
${shown.map((area) => areaHtml(area, words, money)).join('\n')}
${total === null ? '' : `<p><b>${e(words.grandTotal)}: ${e(money(total))}</b></p>`}
</body></html>`
}

function rowText(row: SheetRow, words: SheetWords, money: Money): string {
  const account = accountOf(row)
  // The account is spread in only when there is one, since an empty entry would leave a double
  // space. An unpaid row ends with its amount, any other with the word for its state.
  return [
    row.billState === 'paid' ? '[x]' : '[ ]',
    row.customerName ?? '',
    ...(account ? [`(${account})`] : []),
    row.billState === 'due' ? money(row.balanceDuePaise) : words.states[row.billState],
  ].join(' ')
}

/** The same for a message. */
export function collectionText(
  sheet: PaperSheet,
  filter: string,
  words: SheetWords,
  shop: string,
  money: Money,
): string {
  const shown = sheetAreas(sheet, filter)
  const total = grandTotal(sheet, shown)
  // The empty strings become blank lines before each area and before the closing total.
  return [
    `${shop} - ${words.title} (${sheet.month})`,
    ...shown.flatMap(({ area, rows, dueTotalPaise }) => [
      '',
      `${area ?? words.noArea}${dueTotalPaise === undefined ? '' : ` - ${money(dueTotalPaise)}`}`,
      ...rows.map((row) => rowText(row, words, money)),
    ]),
    ...(total === null ? [] : ['', `${words.grandTotal}: ${money(total)}`]),
  ].join('\n')
}
