import { trk } from '#/i18n/tr'

export type PayBackWay = 'CASH' | 'UPI' | 'BANK' | 'NEXT'

export const PAY_BACK_WAYS: readonly { way: PayBackWay; label: string }[] = [
  { way: 'CASH', label: trk('Cash') },
  { way: 'UPI', label: trk('UPI') },
  { way: 'BANK', label: trk('Bank transfer') },
  { way: 'NEXT', label: trk('Adjust on next bill') },
]

export const payBackSource = (way: PayBackWay): 'CASH' | 'UPI' | 'BANK' | undefined =>
  way === 'NEXT' ? undefined : way

export const owesCustomer = (
  state: { status: string; owedPaise: number } | null | undefined,
): boolean => state?.status === 'ISSUED' && state.owedPaise > 0

export const cashShort = (inHandPaise: number | null | undefined, amountPaise: number): boolean =>
  inHandPaise != null && amountPaise > inHandPaise
