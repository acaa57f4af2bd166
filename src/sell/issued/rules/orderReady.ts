import { isoDay } from '#/billing/isoDay'
import { dueBucket } from './dueBucket'

export interface OrderReadyFacts {
  customer: string
  /** What was ordered, in one short text. */
  goods?: string | null | undefined
  number: string
  /** Nothing when all is paid. */
  balanceText?: string | null | undefined
  /** "YYYY-MM-DD". */
  readyDay?: string | null | undefined
  /** The same day as it is to be read. */
  readyDayText?: string | null | undefined
  /** In India. */
  today: string
  shop: string
}

/** One sentence each, in the caller's words. */
export interface OrderReadyWords {
  ready: (customer: string, goods: string, number: string) => string
  soon: (customer: string, goods: string, number: string, day: string) => string
  balance: (balanceText: string) => string
  thanks: (shop: string) => string
}

const MOST_GOODS = 3

/** The sentences that there are, one after the other. */
export const sentences = (parts: readonly (string | false | null | undefined)[]): string =>
  parts.filter(Boolean).join(' ')

/** The day on which the order of a bill is ready, as "YYYY-MM-DD". */
export function readyOnOf(
  tradeFields: Readonly<Record<string, unknown>> | null | undefined,
): string | null {
  const day = tradeFields?.['readyOn']
  return typeof day === 'string' && day.length === 10 && isoDay(day) ? day : null
}

export function billGoodsText(names: readonly string[]): string {
  const kept = new Map<string, string>()
  for (const name of names.map((one) => one.trim())) {
    const key = name.toLowerCase()
    if (name && !kept.has(key)) kept.set(key, name)
  }
  return [...kept.values()].slice(0, MOST_GOODS).join(' + ')
}

/** Tells a customer that the order is ready, or when it will be. */
export function orderReadyText(facts: OrderReadyFacts, words: OrderReadyWords): string {
  const { customer, number, balanceText, readyDay, readyDayText, today, shop } = facts
  const goods = facts.goods?.trim() ?? ''
  const isAhead = ['week', 'later'].includes(dueBucket(readyDay, today))
  return sentences([
    isAhead
      ? words.soon(customer, goods, number, readyDayText || (readyDay ?? ''))
      : words.ready(customer, goods, number),
    balanceText && words.balance(balanceText),
    shop && words.thanks(shop),
  ])
}
