import { computeLine, type LineInput } from '#/billing/computeLine'

/** More than the whole price of the line. */
export function lineDiscountTooBig(line: LineInput): boolean {
  if ((line.discountBps ?? 0) > 10_000) return true
  const flat = line.discountPaise ?? 0
  return (
    flat > 0 && flat > computeLine({ ...line, discountPaise: 0, billDiscountPaise: 0 }).netPaise
  )
}

export const billDiscountTooBig = (basePaise: number, bps: number, paise: number): boolean =>
  bps > 10_000 || (paise > 0 && paise > basePaise)

/** The smallest bill that the coupon is for, when this one is smaller. */
export function couponBelowMinimum(
  coupon: { minBillPaise?: number | null | undefined } | null | undefined,
  billPaise: number,
): number | null {
  const least = coupon?.minBillPaise ?? 0
  return least > 0 && billPaise < least ? least : null
}
