import { timesOver } from '#/billing/rounding'
import { profileFor } from '#/trade/rules/profileFor'
import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days } from '../books/voucher'
import type { Business } from '../business/business'
import { daysOfComposition, isWithin } from '../returns/daysWithoutGst'

const NOTES = ['credit-note', 'sales-debit-note'] as const

/** What a trade usually pays, unless its owner and their CA have said otherwise. */
export const usualCompositionBps = ({ industryType, tradeSections }: Business): number =>
  profileFor(industryType, tradeSections).compositionRateBps

export const compositionBps = (business: Business): number =>
  business.compositionRateBps ?? usualCompositionBps(business)

/** Half of it goes to the state. A period in which more came back than was sold owes nothing. */
export const compositionHalfPaise = (business: Business, netSalesPaise: number): number =>
  timesOver(Math.max(0, netSalesPaise), compositionBps(business), 20_000)

/**
 * What a shop has sold under the scheme, of all that it sold on those days. What comes back then of a bill with
 * GST was never told there, and takes nothing off.
 */
export function soldInScheme(shop: Shop, days: Days, netSalesPaise: number): number {
  const scheme = daysOfComposition(shop)
  let paise = netSalesPaise
  for (const { withoutGstOn, netPaise } of soldLines(shop, days, NOTES)) {
    if (!withoutGstOn || !isWithin(scheme, withoutGstOn)) paise -= netPaise
  }
  return paise
}
