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
    | 'balanceDuePaise'
    | 'notAskedPaise'
    | 'onAccountPaise'
    | 'owedElsewherePaise'
    | 'keptPaise'
    | 'handedInPaise'
    | 'advancePaise'
  >
>

/** What of money on account no debt needs once goods are back. What somebody else pays of the bill comes off it last. */
export function freeOnAccount(worthPaise: number, bill: Standing): number {
  const { balanceDuePaise = 0, onAccountPaise = 0, notAskedPaise = onAccountPaise } = bill
  const ownPaise = balanceDuePaise - notAskedPaise + onAccountPaise
  return onAccountPaise - (bill.owedElsewherePaise ?? 0) - Math.max(0, ownPaise - worthPaise)
}

/** What of a return's worth the customer gets back, since less than that is still owed on the bill. */
export function goesBackPaise(worthPaise: number, bill: Standing | null | undefined): number {
  if (bill?.balanceDuePaise === undefined) return 0
  const { balanceDuePaise, handedInPaise = 0, advancePaise = 0 } = bill
  const owedPaise = Math.max(0, balanceDuePaise - handedInPaise - advancePaise)
  return Math.max(0, worthPaise - owedPaise) + Math.max(0, freeOnAccount(worthPaise, bill))
}

export const payBackSource = (way: PayBackWay): 'CASH' | 'UPI' | 'BANK' | undefined =>
  way === 'NEXT' ? undefined : way

export const owesCustomer = (
  state: { status: string; owedPaise: number } | null | undefined,
): boolean => state?.status === 'ISSUED' && state.owedPaise > 0

export const cashShort = (inHandPaise: number | null | undefined, amountPaise: number): boolean =>
  inHandPaise != null && amountPaise > inHandPaise
