/*
 * Works out what a coupon takes off an amount, from zero up to the whole amount.
 */
import { timesOver } from './rounding'

export interface Coupon {
  kind: 'PERCENT' | 'FLAT'
  valueBps?: number | null | undefined
  valuePaise?: number | null | undefined
  /** The most that the coupon takes off. */
  maxDiscountPaise?: number | null | undefined
}

export function couponAmountPaise(amountPaise: number, coupon: Coupon): number {
  const base = Math.max(0, amountPaise)
  const value =
    coupon.kind === 'PERCENT'
      ? timesOver(base, Math.max(0, Math.min(coupon.valueBps ?? 0, 10_000)), 10_000)
      : Math.max(0, coupon.valuePaise ?? 0)
  // Zero or null means no cap: 2000 bps of 50000 gives 10000, a cap of 3000 makes it 3000.
  const cap = coupon.maxDiscountPaise ?? 0
  return Math.min(value, base, cap > 0 ? cap : base)
}
