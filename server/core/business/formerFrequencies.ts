import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { daysOfPeriod, isInside, periodOfMonth } from '../returns/periods'
import type { Business } from './business'

/**
 * How often a shop filed until now. The other way begins with a quarter of which nothing was filed; the returns of
 * those that are over stay what they were, and due when they were.
 */
export function frequenciesAfter(
  shop: Shop,
  { gstFilingFrequency: was, formerFrequencies: former }: Business,
  now: Business['gstFilingFrequency'],
): Business['formerFrequencies'] {
  if (now === was) return former
  const made = shop.records<{ period: string }>('gstFiling').list()
  // Nobody had said it yet.
  if (!was && made.length === 0) return former
  const today = indiaDay(shop.db.now())
  const quarter = daysOfPeriod(periodOfMonth(today.slice(0, 7), true))
  const hasBegun = made.some(({ period }) => isInside(daysOfPeriod(period), quarter))
  const until = hasBegun ? quarter.to : (addDays(quarter.from, -1) ?? quarter.from)
  // Changed twice, the way in between never held.
  if (former?.some((one) => one.until >= until)) return former
  return [...(former ?? []), { frequency: was ?? 'MONTHLY', until }]
}
