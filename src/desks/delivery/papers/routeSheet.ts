/*
 * Turns delivery rows into the paper for a walk, either as a printable HTML page or as plain text.
 * Both forms filter and group the rows by route first, then number the rows of each group and
 * close it with a load line that sums the quantities per item and unit. The sums run in whole
 * thousandths, so decimal fractions add up without floating point drift. The functions keep no
 * state, and the translated words come in from the caller.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { SheetRow } from '../types/round'
import { milliQty } from '../rules/days'

/** The words of the paper that the delivery boy carries, translated. */
export interface RouteWords {
  title: string
  day: string
  noRoute: string
  no: string
  customer: string
  item: string
  quantity: string
  cans: string
  done: string
  load: string
  stops: string
}

interface RouteGroup {
  /** Null for the households without one. */
  route: string | null
  rows: readonly SheetRow[]
}

interface LoadLine {
  name: string
  unit: string
  quantity: string
}

/**
 * A missing route compares as empty text, and case and outer spaces do not count.
 */
const plain = (route: string | null): string => (route ?? '').trim().toLowerCase()

/**
 * A blank request lets every row through, also those without a route. ' north ' finds 'North'.
 */
export const isOnRoute = ({ route }: Pick<SheetRow, 'route'>, asked: string): boolean =>
  asked.trim() === '' || plain(route) === plain(asked)

/**
 * Map.groupBy keeps groups in the order of their first row and rows in the order given, so the
 * caller's sorting decides the numbers on the paper.
 */
export function routeGroups(rows: readonly SheetRow[], asked = ''): RouteGroup[] {
  const shown = rows.filter((row) => isOnRoute(row, asked))
  // The `||` turns a route of spaces into null as well, so such rows share one group with those
  // that have no route.
  return [...Map.groupBy(shown, ({ route }) => route?.trim() || null)].map(([route, some]) => ({
    route,
    rows: some,
  }))
}

/**
 * Reads a decimal text as whole thousandths: '1.5' splits into '1' and '5', the '5' is padded to
 * '500', and the result is 1500. Empty, negative or malformed text gives null, as do more than
 * nine digits before the point or three after it.
 */
export function milli(text: string | null | undefined): number | null {
  const [, whole, decimals = ''] = /^(\d{1,9})(?:\.(\d{1,3}))?$/.exec((text ?? '').trim()) ?? []
  return whole === undefined ? null : Number(whole) * 1000 + Number(decimals.padEnd(3, '0'))
}

export const milliText = (thousandths: number): string => milliQty(thousandths)

/** What has to be on the cart. */
export function routeLoad(rows: readonly SheetRow[]): LoadLine[] {
  // A quantity that cannot be read adds nothing to the load, though its row still stands in the
  // list.
  const known = rows.filter(({ usualQuantity }) => milli(usualQuantity) !== null)
  // Map keys that are arrays match by identity only, so the pair is written out as JSON. That also
  // keeps item 'A B' with unit 'C' apart from item 'A' with unit 'B C'.
  const byGoods = Map.groupBy(known, ({ productName, unit }) =>
    JSON.stringify([productName ?? '', unit ?? '']),
  )
  // Rows of 1.5 and 0.5 with the same item and unit add up as 1500 + 500 = 2000 thousandths before
  // they become text again.
  return [...byGoods.values()].map((some) => ({
    name: some[0]?.productName ?? '',
    unit: some[0]?.unit ?? '',
    quantity: milliText(some.reduce((sum, row) => sum + (milli(row.usualQuantity) ?? 0), 0)),
  }))
}

/** Where something is planned, and nobody has marked anything. */
export const rowsToMarkAll = (
  rows: readonly SheetRow[],
  isMarked: (row: SheetRow) => boolean,
): SheetRow[] => rows.filter((row) => row.planned !== false && !row.monthBilled && !isMarked(row))

/** The doors to walk to: whoever wants nothing today is on no paper, and their milk on no cart. */
export const rowsToWalk = (
  rows: readonly SheetRow[],
  isSkipped: (row: SheetRow) => boolean,
): SheetRow[] => rows.filter((row) => row.planned !== false && !isSkipped(row))

const withUnit = (quantity: string, unit: string | null): string =>
  [quantity, unit].filter(Boolean).join(' ')

interface Paper {
  day: string
  rows: readonly SheetRow[]
  route: string
  words: RouteWords
  shop: string
}

/**
 * A heading stays on the page of its table and a row is not split between pages. Long words may
 * break anywhere except in the number cells.
 */
const STYLE = `@page{size:A4;margin:12mm}
body{font:12px/1.35 system-ui,sans-serif;margin:0}
h1{font-size:18px;margin:0}
h2{font-size:14px;break-after:avoid}
small{display:block;font-size:10.5px;font-weight:normal}
h2 small{display:inline;margin-left:8px}
table{width:100%;border-collapse:collapse}
th,td{border:1px solid;padding:4px 6px;text-align:left;vertical-align:top}
h1,h2,p,td:not(.n){overflow-wrap:anywhere}
.n{text-align:right}
.tick{width:60px}
tr{break-inside:avoid}
.load{font-weight:bold}`

function groupHtml({ route, rows }: RouteGroup, words: RouteWords): string {
  const e = escapeHtml
  // The header and each row test this same flag; if they differed, the cells would slide under the
  // wrong heading.
  const hasCans = rows.some(({ tracksCans }) => tracksCans)
  const th = (text: string, look = '') => `<th${look && ` class="${look}"`}>${e(text)}</th>`
  // Unlike th, this takes finished HTML, so free text has to pass through e before it gets here.
  const td = (html: string, look = '') => `<td${look && ` class="${look}"`}>${html}</td>`
  const head = [
    th(words.no, 'n'),
    th(words.customer),
    th(words.item),
    th(words.quantity, 'n'),
    hasCans ? th(words.cans, 'n') : '',
    th(words.done, 'tick'),
  ].join('')
  const body = rows.map((row, at) => {
    const about = [row.customerPhone, row.note].filter(Boolean).join(' · ')
    // Zero is printed as '0'; the cell stays empty only for a null count or a row that tracks no
    // cans.
    const cans = row.tracksCans && row.cansOut !== null ? String(row.cansOut) : ''
    const cells = [
      td(String(at + 1), 'n'),
      td(e(row.customerName ?? '') + (about && `<small>${e(about)}</small>`)),
      td(e(row.productName ?? '')),
      td(e(withUnit(row.usualQuantity, row.unit)), 'n'),
      hasCans ? td(cans, 'n') : '',
      td('', 'tick'),
    ]
    return `<tr>${cells.join('')}</tr>`
  })
  const load = loadLines(rows).join(' · ')
  return `<h2>${e(route ?? words.noRoute)} <small>${e(words.stops)}: ${rows.length}</small></h2>
<table><thead><tr>${head}</tr></thead><tbody>${body.join('')}</tbody></table>
<p class="load">${e(words.load)}: ${e(load)}</p>`
}

const loadLines = (rows: readonly SheetRow[]): string[] =>
  routeLoad(rows).map(({ name, quantity, unit }) => `${name} ${withUnit(quantity, unit)}`)

export function routeSheetHtml({ day, rows, route, words, shop }: Paper): string {
  const e = escapeHtml
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${e(words.title)}</title><style>${STYLE}</style></head>
<body><h1>${e(shop)} - ${e(words.title)}</h1><p>${e(words.day)}: ${e(day)}</p>
${routeGroups(rows, route)
  .map((group) => groupHtml(group, words))
  .join('\n')}</body></html>`
}

/**
 * The empty string before each group becomes a blank line once joined. A row reads like '[ ] 1.
 * Name - Milk 1.5 L (note)'; nothing is escaped, since this is not HTML.
 */
export function routeSheetText({ day, rows, route, words, shop }: Paper): string {
  const groups = routeGroups(rows, route).flatMap((group) => [
    '',
    `${group.route ?? words.noRoute} (${group.rows.length})`,
    ...group.rows.map((row, at) => {
      const { customerName, productName, usualQuantity, unit, note } = row
      const got = `${productName ?? ''} ${withUnit(usualQuantity, unit)}`
      return `[ ] ${at + 1}. ${customerName ?? ''} - ${got}${note ? ` (${note})` : ''}`
    }),
    `${words.load}: ${loadLines(group.rows).join(', ')}`,
  ])
  return [`${shop} - ${words.title} (${day})`, ...groups].join('\n')
}
