/*
 * Adds up freight, charges and advance in paise and checks that they hold together. The check and
 * the sum taken at booking both rest on lrTotals, which counts a missing or negative charge or
 * advance as 0. For that reason the check looks at the raw amounts before it asks for the totals.
 */
import { trk } from '#/i18n/tr'
import { LR_MAX_PAISE } from './freight'
import { CHARGE_KEYS, type ChargeKey, type LorryReceiptBody } from './lorryReceipt'

type Amounts = Partial<Record<ChargeKey | 'advancePaise', number | null | undefined>>
type Sums = Amounts & { freightPaise: number }

const above0 = (paise: number | null | undefined): number => Math.max(0, paise ?? 0)

export const chargesPaise = (amounts: Amounts): number =>
  CHARGE_KEYS.reduce((sum, key) => sum + above0(amounts[key]), 0)

/** All before GST. */
export function lrTotals(amounts: Sums) {
  // A freight of 1200000 with charges of 50000 and an advance of 500000 gives a total of 1250000
  // and a balance of 750000. The balance drops below 0 when the advance is larger than the total,
  // which lrMoneyProblem refuses unless the basis is PAID.
  const { freightPaise } = amounts
  const charges = chargesPaise(amounts)
  const totalPaise = freightPaise + charges
  const advancePaise = above0(amounts.advancePaise)
  return {
    freightPaise,
    chargesPaise: charges,
    totalPaise,
    advancePaise,
    balancePaise: totalPaise - advancePaise,
  }
}

type Terms = Partial<Pick<LorryReceiptBody, 'paymentBasis' | 'paidAtBookingMode'>>

/**
 * Refuses fractions of a paisa, NaN and numbers too large to be exact.
 */
const isAmount = (paise: number): boolean => Number.isSafeInteger(paise) && paise >= 0

/** What does not hold together, or null. */
export function lrMoneyProblem(lr: Sums & Terms): string | null {
  // Charges that are null or undefined become an empty list and drop out, so only given ones are
  // judged.
  const charges = CHARGE_KEYS.flatMap((key) => lr[key] ?? [])
  if (!charges.every((paise) => isAmount(paise) && paise <= LR_MAX_PAISE)) {
    return trk('A charge must be an amount of 0 or more')
  }
  if (lr.advancePaise != null && !isAmount(lr.advancePaise)) {
    return trk('The advance must be an amount of 0 or more')
  }
  const { totalPaise, advancePaise } = lrTotals(lr)
  if (totalPaise > LR_MAX_PAISE) return trk('The freight and the charges together are too large')
  // The tests on the advance that follow do not apply to a receipt paid in full.
  if (lr.paymentBasis === 'PAID') return null
  if (advancePaise > totalPaise) {
    return trk('The advance cannot be more than the freight and charges together')
  }
  return advancePaise > 0 && !lr.paidAtBookingMode ? trk('Say how the advance was paid') : null
}

interface Billed {
  /** With the GST that the bill carries, where that is known. */
  billedPaise?: number | undefined
}

/** What was paid when the goods were booked. */
export function takenAtBookingPaise(lr: Sums & Terms & Billed): number {
  const { totalPaise, advancePaise } = lrTotals(lr)
  // A paid receipt counts with its GST where that is known, and otherwise with the total before
  // GST.
  return lr.paymentBasis === 'PAID' ? (lr.billedPaise ?? totalPaise) : advancePaise
}
