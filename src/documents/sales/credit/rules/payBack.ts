import { trk } from '#/i18n/tr'
import type { BillForNote } from '#/documents/sales/notes/client'

export type PayBackWay = 'CASH' | 'UPI' | 'BANK' | 'NEXT'

export const PAY_BACK_WAYS: readonly { way: PayBackWay; label: string }[] = [
  { way: 'CASH', label: trk('Cash') },
  { way: 'UPI', label: trk('UPI') },
  { way: 'BANK', label: trk('Bank transfer') },
  { way: 'NEXT', label: trk('Adjust on next bill') },
]

/** How a bill stands whose goods come back. */
export type Standing = Partial<
  Pick<
    BillForNote,
    'balanceDuePaise' | 'onAccountPaise' | 'owedElsewherePaise' | 'handedInPaise' | 'advancePaise'
  >
>

/**
 * What of a return's worth the customer gets back, since less than that is still owed on the bill. Of what was paid on
 * account, their other debts come first.
 */
export function goesBackPaise(worthPaise: number, bill: Standing | null | undefined): number {
  if (bill?.balanceDuePaise === undefined) return 0
  const { onAccountPaise = 0, owedElsewherePaise = 0, handedInPaise = 0, advancePaise = 0 } = bill
  const balanceDuePaise = bill.balanceDuePaise - handedInPaise - advancePaise
  const beyond = (owedPaise: number) => Math.max(0, worthPaise - Math.max(0, owedPaise))
  const ofBillPaise = beyond(balanceDuePaise)
  const ofAccountPaise = beyond(balanceDuePaise - onAccountPaise) - ofBillPaise
  return ofBillPaise + Math.max(0, ofAccountPaise - owedElsewherePaise)
}

export const payBackSource = (way: PayBackWay): 'CASH' | 'UPI' | 'BANK' | undefined =>
  way === 'NEXT' ? undefined : way

export const owesCustomer = (
  state: { status: string; owedPaise: number } | null | undefined,
): boolean => state?.status === 'ISSUED' && state.owedPaise > 0

export const cashShort = (inHandPaise: number | null | undefined, amountPaise: number): boolean =>
  inHandPaise != null && amountPaise > inHandPaise
