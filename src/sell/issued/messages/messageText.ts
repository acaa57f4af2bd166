import { qtyText } from '#/billing/units'

/** What a customer reads about a document in a chat or an SMS. */

export interface MessageLine {
  name: string
  quantity: string | number | null | undefined
  unit?: string | null | undefined
  isCharge?: boolean | undefined
}

export interface DocMessage {
  title: string
  number: string
  /** Money as it is to be read. */
  amount: string | null
  due: string | null
  lines: readonly MessageLine[]
  /** A payment page on the web, or a UPI link. */
  payLink: string | null
  shop: string | null
  words: { pay: string; due: string; more: string; view?: string }
  powered: string
  viewLink?: string | null
}

/** Counted in 16-bit units. */
export const SMS_SEGMENT = 160

const isWeb = (link: string): boolean => /^https?:/i.test(link)
const joined = (parts: readonly (string | null | undefined)[], between: string): string =>
  parts.filter(Boolean).join(between)

export const plainQuantity = qtyText

export function itemSummary(lines: readonly MessageLine[], most = 2, more = 'more'): string {
  const items = lines.filter((line) => !line.isCharge && line.name.trim() !== '')
  const named = items
    .slice(0, most)
    .map(({ name, quantity, unit }) =>
      joined([name.trim(), plainQuantity(quantity), unit?.trim()], ' '),
    )
    .join(', ')
  return items.length > most ? `${named} +${items.length - most} ${more}` : named
}

const headOf = ({ title, number, amount, due, words }: DocMessage, between: string): string => {
  const money = amount && `${amount}${due ? ` (${due} ${words.due})` : ''}`
  return joined([`${title} ${number}`.trim(), money], between)
}

/** From a number that nobody has saved, a sum and an address without a name look like fraud. */
export const fromShop = (shop: string | null | undefined, text: string): string =>
  shop && !text.startsWith(shop) ? `${shop}: ${text}` : text

export function chatText(message: DocMessage, text = '', link?: string | null): string {
  const { shop, payLink, words, powered } = message
  const body = fromShop(shop, text.trim() || joined([headOf(message, ' · '), link], '\n'))
  const shown = Boolean(link ?? message.viewLink)
  const pays = payLink && (isWeb(payLink) || !shown) && !body.includes(payLink)
  return joined(
    [
      body,
      itemSummary(message.lines, 3, words.more),
      pays ? `${words.pay}: ${payLink}` : null,
      body.includes(powered) ? null : powered,
    ],
    '\n',
  )
}

function linkLine({ payLink, viewLink, words }: DocMessage): string | null {
  if (payLink && (isWeb(payLink) || !viewLink)) return `${words.pay}: ${payLink}`
  return viewLink ? `${words.view ?? 'View'}: ${viewLink}` : null
}

/** Fitted into one SMS by leaving out detail; a link is never cut. */
export function smsText(message: DocMessage): string {
  const { shop, lines, words, powered } = message
  const head = headOf(message, ', ').replace(/₹ ?/g, 'Rs ')
  const named = joined([shop, head], ': ')
  const link = linkLine(message)
  const shortest = joined([head, link], '\n')
  const candidates = [
    joined([named, itemSummary(lines, 2, words.more), link], '\n'),
    joined([named, itemSummary(lines, 1, words.more), link], '\n'),
    joined([named, link], '\n'),
    shortest,
  ]
  const text = candidates.find((candidate) => candidate.length <= SMS_SEGMENT) ?? shortest
  const closed = `${text}\n${powered.replace(' · ', ' - ')}`
  return powered && closed.length <= SMS_SEGMENT ? closed : text
}
