/*
 * Builds one chat message about an order from up to three sentences in the caller's words:
 * readiness, balance and thanks. The day's bucket picks the first sentence, so only a day in the
 * week or later bucket is told as still to come.
 */
import { dueBucket } from './dueBucket'

export interface OrderReadyFacts {
  customer: string
  goods?: string | null
  number: string
  /** None when nothing is owed. */
  balanceText?: string | null
  readyDay?: string | null
  readyDayText?: string | null
  today: string
  shop: string
}

/** Bills and orders say it in their own words. */
export interface OrderReadyWords {
  ready: (customer: string, goods: string, number: string) => string
  soon: (customer: string, goods: string, number: string, day: string) => string
  balance: (balanceText: string) => string
  thanks: (shop: string) => string
}

export function orderReadyText(facts: OrderReadyFacts, words: OrderReadyWords): string {
  const { customer, number, balanceText, readyDay, today, shop } = facts
  const goods = (facts.goods ?? '').trim()
  const bucket = dueBucket(readyDay, today)
  const isAhead = bucket === 'week' || bucket === 'later'
  // An overdue, current or missing day reads as ready. Empty parts drop out before the join, so no
  // double space is left.
  return [
    isAhead
      ? words.soon(customer, goods, number, facts.readyDayText || (readyDay ?? ''))
      : words.ready(customer, goods, number),
    balanceText && words.balance(balanceText),
    shop && words.thanks(shop),
  ]
    .filter(Boolean)
    .join(' ')
}
