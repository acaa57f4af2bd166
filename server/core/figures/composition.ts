import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { profileFor } from '#/trade/rules/profileFor'
import type { Shop } from '../../frame/shop'
import { soldLines } from '../books/books'
import type { Days, Sold } from '../books/voucher'
import { type Business, businessOf, daysRegistered } from '../business/business'
import { daysOfComposition, isWithin } from '../returns/daysWithoutGst'
import { exemptSales } from './exemptSales'
import { turnoverOf } from './passedOn'

const NOTES = ['credit-note', 'sales-debit-note'] as const

/** What a trade usually pays, unless its owner and their CA have said otherwise. */
export const usualCompositionBps = ({ industryType, tradeSections }: Business): number =>
  profileFor(industryType, tradeSections).compositionRateBps

export const compositionBps = (business: Business): number =>
  business.compositionRateBps ?? usualCompositionBps(business)

/** Half of it goes to the state. A period in which more came back than was sold owes nothing. */
export const compositionHalfPaise = (business: Business, taxedPaise: number): number =>
  timesOver(Math.max(0, taxedPaise), compositionBps(business), 20_000)

const TRADER_BPS = 100

/** A trader pays on taxable goods alone; makers, restaurants and services on all that they sell. */
const paysOnAll = (business: Business): boolean =>
  compositionBps(business) !== TRADER_BPS ||
  [business.industryType, ...business.tradeSections].includes('manufacturing')

interface InScheme {
  valuePaise: number
  /** What of it the tax is worked out on. */
  taxedPaise: number
}

/**
 * What a shop has sold under the scheme on some days: what it sold before or after stands in its other returns. What
 * comes back then of a bill with GST was never told there, and takes nothing off.
 */
export function soldInScheme(shop: Shop, days: Days): InScheme {
  const scheme = daysOfComposition(shop)
  const business = businessOf(shop)
  const sold = daysRegistered(business, 'composition', days).map((own): InScheme => {
    const isTold = ({ withoutGstOn }: Sold): boolean =>
      withoutGstOn !== undefined && isWithin(scheme, withoutGstOn)
    const notes = [...soldLines(shop, own, NOTES)]
    const others = notes.filter((line) => !isTold(line) && !line.onBehalf)
    const valuePaise = turnoverOf(shop, own) - sumOf(others, ({ netPaise }) => netPaise)
    const exemptPaise = paysOnAll(business) ? 0 : exemptSales(shop, own, notes.filter(isTold))
    return { valuePaise, taxedPaise: valuePaise - exemptPaise }
  })
  return {
    valuePaise: sumOf(sold, ({ valuePaise }) => valuePaise),
    taxedPaise: sumOf(sold, ({ taxedPaise }) => taxedPaise),
  }
}
