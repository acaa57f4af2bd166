import { trk } from '#/i18n/tr'

export type PayBackWay = 'CASH' | 'UPI' | 'BANK' | 'NEXT'

export const PAY_BACK_WAYS: readonly { way: PayBackWay; label: string }[] = [
  { way: 'CASH', label: trk('Cash') },
  { way: 'UPI', label: trk('UPI') },
  { way: 'BANK', label: trk('Bank transfer') },
  { way: 'NEXT', label: trk('Adjust on next bill') },
]

/** What of a return's worth the customer gets back, since less than that is still owed on the bill. */
export const goesBackPaise = (
  worthPaise: number,
  bill: { balanceDuePaise?: number; onAccountPaise?: number } | null | undefined,
): number =>
  bill?.balanceDuePaise === undefined
    ? 0
    : Math.max(0, worthPaise - Math.max(0, bill.balanceDuePaise - (bill.onAccountPaise ?? 0)))

export const payBackSource = (way: PayBackWay): 'CASH' | 'UPI' | 'BANK' | undefined =>
  way === 'NEXT' ? undefined : way

export const owesCustomer = (
  state: { status: string; owedPaise: number } | null | undefined,
): boolean => state?.status === 'ISSUED' && state.owedPaise > 0

export const cashShort = (inHandPaise: number | null | undefined, amountPaise: number): boolean =>
  inHandPaise != null && amountPaise > inHandPaise
