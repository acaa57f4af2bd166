import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { profileFor } from '#/trade/rules/profileFor'
import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days } from '../books/voucher'
import { type Business, businessOf, daysRegistered } from '../business/business'
import { daysOfComposition, isWithin } from '../returns/daysWithoutGst'
import { netSalesOf } from './figures'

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
 * What a shop has sold under the scheme on some days: what it sold before or after stands in its other returns. What
 * comes back then of a bill with GST was never told there, and takes nothing off.
 */
export function soldInScheme(shop: Shop, days: Days): number {
  const scheme = daysOfComposition(shop)
  return sumOf(daysRegistered(businessOf(shop), 'composition', days), (own) => {
    let paise = netSalesOf(shop, own)
    for (const { withoutGstOn, netPaise } of soldLines(shop, own, NOTES)) {
      if (!withoutGstOn || !isWithin(scheme, withoutGstOn)) paise -= netPaise
    }
    return paise
  })
}
