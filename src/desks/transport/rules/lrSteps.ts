import { trk } from '#/i18n/tr'
import type { LrStatus } from './lorryReceipt'

const ORDER: Readonly<Record<string, number>> = { BOOKED: 0, IN_TRANSIT: 1, DELIVERED: 2 }

export const IN_BILL_WORDS = trk('This lorry receipt is in a freight bill. Cancel the bill first')

interface Circumstances {
  /** On a freight bill that is not cancelled. */
  hasBill: boolean
  reason?: string | null | undefined
}

/** Why a receipt cannot go to that step, or null when it can. */
export function lrStepProblem(
  from: LrStatus,
  to: string,
  { hasBill, reason }: Circumstances,
): string | null {
  if (from === 'CANCELLED') return trk('This lorry receipt is cancelled')
  if (from === 'DELIVERED') return trk('This lorry receipt is already delivered')
  if (from === to) return trk('The lorry receipt is already at this step')
  if (to !== 'CANCELLED') {
    const isForward = Object.hasOwn(ORDER, to) && ORDER[to]! > ORDER[from]!
    return isForward ? null : trk('A lorry receipt only moves forward')
  }
  if (hasBill) return IN_BILL_WORDS
  return reason?.trim() ? null : trk('Say why the lorry receipt is cancelled')
}

/** The steps to offer; why it is cancelled is asked afterwards. */
export const nextLrSteps = (from: LrStatus, hasBill: boolean): LrStatus[] =>
  (['IN_TRANSIT', 'DELIVERED', 'CANCELLED'] as const).filter(
    (to) => !lrStepProblem(from, to, { hasBill, reason: to }),
  )
