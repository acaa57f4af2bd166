/*
 * Turns the day's rates into a card in two forms: plain text lines and an HTML page. Both take
 * their content from groups, which drops the kinds without rates and sorts the rest, so the two
 * list the same rates in the same order. The sort works on a copy because the rows belong to the
 * caller.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { BoardRow } from '#/trade/rules/jewels/jewelLine'
import { BOARD_METALS } from '#/desks/jewellery/rules/rateRows'

/** The day's rates as a customer reads them. All words are translated already. */
export interface RateCard {
  shop: string
  day: string
  sell: readonly BoardRow[]
  /**
   * Missing and empty mean the same for buy and bullion: the heading is left out along with the
   * rows.
   */
  buy?: readonly BoardRow[] | undefined
  bullion?: readonly BoardRow[] | undefined
  /**
   * Gets the rate in paise and must return the finished text, sign included.
   */
  money: (paise: number) => string
  metalName: (metal: string) => string
  L: Readonly<Record<'title' | 'selling' | 'buying' | 'bullion' | 'perGram' | 'note', string>>
}

/**
 * One heading with its sorted rows; groups never makes one with no rows.
 */
interface Group {
  title: string
  rows: readonly BoardRow[]
}

/**
 * The position in BOARD_METALS sets the order of the metals. A metal that isn't listed gets -1 and
 * so comes before the listed ones. Rows of the same metal give a difference of 0 and are then
 * ordered by their purity as text, which puts 22K before 24K.
 */
const placeOf = ({ metal }: BoardRow): number => BOARD_METALS.findIndex((one) => one === metal)

/** What is sold, what is bought back, and bars; by metal, and the purest last. */
export const groups = ({ sell, buy = [], bullion = [], L }: RateCard): Group[] =>
  [
    { title: L.selling, rows: sell },
    { title: L.buying, rows: buy },
    { title: L.bullion, rows: bullion },
  ].flatMap(({ title, rows }) =>
    rows.length > 0
      ? {
          title,
          rows: [...rows].sort(
            (a, b) => placeOf(a) - placeOf(b) || a.purity.localeCompare(b.purity),
          ),
        }
      : [],
  )

/**
 * Nothing is escaped here, as the result is plain text. An empty line goes before each group and
 * before the note, and an empty note adds neither line.
 */
export function rateCardText(card: RateCard): string {
  const { shop, day, L, money, metalName } = card
  return [
    shop,
    `${L.title} - ${day}`,
    ...groups(card).flatMap(({ title, rows }) => [
      '',
      title,
      ...rows.map(
        ({ metal, purity, ratePerGramPaise }) =>
          `${metalName(metal)} ${purity}: ${money(ratePerGramPaise)} ${L.perGram}`,
      ),
    ]),
    ...(L.note ? ['', L.note] : []),
  ].join('\n')
}

const CELL = 'padding:6px 0;border-bottom:1px solid #ddd'

/**
 * The same content as rateCardText, with each text escaped on its way into a tag. Unlike there,
 * the paragraph for the note is written even when the note is empty.
 */
export function rateCardHtml(card: RateCard): string {
  const { shop, day, L, money, metalName } = card
  // The metal's name and its purity share the left cell; the rate stands bold on the right with
  // the unit small beside it.
  const rowHtml = ({ metal, purity, ratePerGramPaise }: BoardRow): string =>
    `<tr><td style="${CELL}">${escapeHtml(`${metalName(metal)} ${purity}`)}</td>` +
    `<td style="${CELL};text-align:right;font-weight:bold">${escapeHtml(money(ratePerGramPaise))} ` +
    `<small style="font-weight:normal;color:#777">${escapeHtml(L.perGram)}</small></td></tr>`
  return [
    `<!doctype html><html><head><meta charset="utf-8"><title>${escapeHtml(L.title)}</title></head>`,
    '<body style="max-width:520px;margin:0 auto;padding:32px;font:16px/1.5 Arial,sans-serif">',
    `<h1 style="font-size:26px">${escapeHtml(shop)}</h1>`,
    `<p>${escapeHtml(L.title)} - ${escapeHtml(day)}</p>`,
    ...groups(card).map(
      ({ title, rows }) =>
        `<h2 style="font-size:17px;border-bottom:2px solid #333">${escapeHtml(title)}</h2>` +
        `<table style="width:100%;border-collapse:collapse">${rows.map(rowHtml).join('')}</table>`,
    ),
    `<p style="color:#777;font-size:13px">${escapeHtml(L.note)}</p></body></html>`,
  ].join('')
}
