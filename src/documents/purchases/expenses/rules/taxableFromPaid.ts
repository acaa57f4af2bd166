/*
 * Works back from a paid total to the amount before GST.
 */
import { MOST_PAISE } from '#/billing/mostPaise'
import { timesOver } from '#/billing/rounding'

const WHOLE_BPS = 10_000

const isAmount = (value: number): boolean => Number.isInteger(value) && value >= 0

/** The amount before GST that makes exactly this total; some totals have none. */
export function taxableFromPaid(paidPaise: number, rateBps: number): number | null {
  if (!isAmount(paidPaise) || !isAmount(rateBps)) return null
  if (rateBps === 0) return paidPaise
  if (paidPaise > MOST_PAISE) return null
  const guess = timesOver(paidPaise, WHOLE_BPS, WHOLE_BPS + rateBps)
  const fits = (taxable: number) =>
    taxable >= 0 && taxable + timesOver(taxable, rateBps, WHOLE_BPS) === paidPaise
  // Rounding can shift the guess, so its neighbours are tried too, nearest first. Paid 118000 at
  // 1800 gives 100000 at once, since 100000 + 18000 fits.
  return [0, -1, 1, -2, 2].map((step) => guess + step).find(fits) ?? null
}
