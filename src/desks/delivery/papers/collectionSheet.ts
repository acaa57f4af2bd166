/*
 * Turns a collection sheet into a page to print or into plain text, with a block for each area and
 * a line for each customer. Both forms use the same translated words and money formatter, and show
 * a customer's balance only when the bill state is 'due'. A total that is undefined loses its line
 * instead of being printed as zero.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { CollectionRow, CollectionSheet } from '../types/money'

/** Every word of the paper for whoever collects the money, translated. */
export interface CollectionWords {
  title: string
  month: string
  /**
   * Used as the heading of an area whose name is null.
   */
  noArea: string
  customer: string
  item: string
  status: string
  due: string
  /**
   * Heads a column that stays empty in print, to be filled in by hand.
   */
  collected: string
  areaTotal: string
  grandTotal: string
  /** "{0} of {1} owe money". */
  unpaidOf: string
  states: Readonly<Record<CollectionRow['billState'], string>>
}

interface Paper {
  sheet: CollectionSheet
  words: CollectionWords
  shop: string
  money: (paise: number) => string
}

/**
 * A missing field, or a value that is not a string, gives an empty text, which both papers leave
 * out.
 */
const accountOf = ({ tradeFields }: CollectionRow): string => {
  const number = tradeFields?.['accountNo']
  return typeof number === 'string' ? number.trim() : ''
}

/**
 * The places are found by their marks, so a translation may swap them. With 3 unpaid among 12,
 * "{0} of {1} owe money" becomes "3 of 12 owe money".
 */
const unpaidText = (template: string, unpaid: number, count: number): string =>
  template.replace('{0}', String(unpaid)).replace('{1}', String(count))

/** With one area its own total says it. */
const totalOf = ({ areas, dueTotalPaise }: CollectionSheet): number | undefined =>
  areas.length > 1 ? dueTotalPaise : undefined

/**
 * The break rules ask the printer to keep an area's heading with its table, and a customer's row
 * on one page.
 */
const STYLE = `@page{size:A4;margin:12mm}
body{font:12px/1.35 system-ui,sans-serif;margin:0}
h1{font-size:18px;margin:0}
h2{font-size:14px;break-after:avoid}
small{font-size:10.5px;font-weight:normal}
table{width:100%;border-collapse:collapse}
th,td{border:1px solid;padding:4px 6px;text-align:left;vertical-align:top}
.n{text-align:right}
.tick{width:70px}
tr{break-inside:avoid}`

export function collectionHtml({ sheet, words, shop, money }: Paper): string {
  const e = escapeHtml
  const rowHtml = (row: CollectionRow): string => {
    // Empty parts are dropped before joining, so a lone phone number has no dot beside it. With
    // neither part the small second line is left out.
    const about = [accountOf(row), row.customerPhone].filter(Boolean).join(' · ')
    // In the other states the cell stays empty, and the status column gives the reason.
    const due = row.billState === 'due' ? money(row.balanceDuePaise) : ''
    return `<tr><td>${e(row.customerName ?? '')}${about && `<br><small>${e(about)}</small>`}</td><td>${e(
      row.planName ?? '',
    )}</td><td>${e(words.states[row.billState])}</td><td class="n">${e(due)}</td><td></td></tr>`
  }
  const areas = sheet.areas.map(({ area, rows, unpaid, count, dueTotalPaise }) => {
    const name = area ?? words.noArea
    // Compared with undefined and not by truth, so that a total of 0 is still printed.
    const total =
      dueTotalPaise === undefined
        ? ''
        : `<tr><th colspan="3">${e(`${words.areaTotal} ${name}`)}</th><th class="n">${e(
            money(dueTotalPaise),
          )}</th><th></th></tr>`
    return `<h2>${e(name)} <small>${e(unpaidText(words.unpaidOf, unpaid, count))}</small></h2>
<table><thead><tr><th>${e(words.customer)}</th><th>${e(words.item)}</th><th>${e(
      words.status,
    )}</th><th class="n">${e(words.due)}</th><th class="tick">${e(
      words.collected,
    )}</th></tr></thead><tbody>${rows.map(rowHtml).join('')}${total}</tbody></table>`
  })
  const total = totalOf(sheet)
  // The area blocks are finished markup by now. Escaping them here again would print their tags as
  // text.
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${e(words.title)}</title><style>${STYLE}</style></head>
<body><h1>${e(shop)} - ${e(words.title)}</h1><p>${e(words.month)}: ${e(sheet.month)}</p>
${areas.join('\n')}
${total === undefined ? '' : `<p><b>${e(words.grandTotal)}: ${e(money(total))}</b></p>`}</body></html>`
}

export function collectionText({ sheet, words, shop, money }: Paper): string {
  // The empty string puts a blank line before each area. A missing total gives false, which the
  // filter removes together with its dash.
  const areas = sheet.areas.flatMap(({ area, rows, dueTotalPaise }) => [
    '',
    [area ?? words.noArea, dueTotalPaise !== undefined && money(dueTotalPaise)]
      .filter(Boolean)
      .join(' - '),
    ...rows.map((row) => {
      const account = accountOf(row)
      // A customer who owes gives "[ ] House 12 (17)" and the amount; one who has paid gives "[x]
      // House 12 (17)" and the word for that state.
      return [
        row.billState === 'paid' ? '[x]' : '[ ]',
        row.customerName ?? '',
        account && `(${account})`,
        row.billState === 'due' ? money(row.balanceDuePaise) : words.states[row.billState],
      ]
        .filter(Boolean)
        .join(' ')
    }),
  ])
  const total = totalOf(sheet)
  return [
    `${shop} - ${words.title} (${sheet.month})`,
    ...areas,
    ...(total === undefined ? [] : ['', `${words.grandTotal}: ${money(total)}`]),
  ].join('\n')
}
