/*
 * Decides whether a counter sale may be saved and what is recorded as paid. A sale paid in one way
 * goes through one check and a split through another; both give null when nothing is in the way.
 * Split checks, recorded payments and the unpaid rest all use the same filter for money received,
 * so they can't disagree on what counts.
 */
import type { BillOptions } from '#/billing/billOptions'
import type { PosPayMode } from '#/sell/till/rules/posConfig'

/** One way of paying within a sale. */
export interface PayPart {
  mode: PosPayMode
  paise: number
}

export function counterBillOptions({
  storeId,
  staffId,
  discountBps = 0,
  discountPaise = 0,
}: {
  storeId: string | null | undefined
  staffId: string | null | undefined
  discountBps: number | undefined
  discountPaise: number | undefined
}): BillOptions {
  // Keys without a value are left out altogether. A percentage above 0 wins, so a bill never
  // carries both kinds of discount.
  return {
    ...(storeId ? { storeId } : {}),
    ...(staffId ? { counterStaffId: staffId } : {}),
    ...(discountBps > 0
      ? { billDiscountBps: discountBps }
      : discountPaise > 0 && { billDiscountPaise: discountPaise }),
  }
}

/** What is recorded as received; credit is not. */
export const paymentsFor = (
  mode: PosPayMode,
  paise: number,
  parts: readonly PayPart[] | null,
): PayPart[] => received(parts ?? [{ mode, paise }])

/**
 * Parts of 0 or less are dropped as well, so an empty field doesn't count as a way of paying.
 */
const received = (parts: readonly PayPart[]): PayPart[] =>
  parts.filter(({ mode, paise }) => mode !== 'CREDIT' && paise > 0)

const sumOf = (parts: readonly PayPart[]): number =>
  parts.reduce((sum, { paise }) => sum + paise, 0)

/** What stays unpaid. */
export const creditRest = (parts: readonly PayPart[], totalPaise: number): number =>
  totalPaise - sumOf(received(parts))

/**
 * Nothing tendered counts as 0, and too little gives 0 rather than negative change.
 */
export const changeDuePaise = (
  tenderedPaise: number | null | undefined,
  totalPaise: number,
): number => Math.max(0, (tenderedPaise || 0) - totalPaise)

export type PayBlock = 'CASH_SHORT' | 'CREDIT_CUSTOMER' | 'RECEIVE'

/** Why a sale paid in one way cannot be saved yet. */
export function payBlocked(
  mode: PosPayMode,
  sale: {
    tenderedPaise: number | null
    totalPaise: number
    namedCustomer: boolean
    received: boolean
  },
): PayBlock | null {
  if (mode === 'CASH') {
    const { tenderedPaise, totalPaise } = sale
    // More than the total is fine here, since the surplus goes back as change.
    return tenderedPaise === null || tenderedPaise < totalPaise ? 'CASH_SHORT' : null
  }
  if (mode === 'CREDIT') return sale.namedCustomer ? null : 'CREDIT_CUSTOMER'
  return sale.received ? null : 'RECEIVE'
}

export type SplitProblem = 'FEW' | 'SUM' | 'CREDIT_ONLY' | 'CREDIT_NOTHING_LEFT' | 'CREDIT_CUSTOMER'

/** Why a sale paid in several ways cannot be saved yet. */
export function splitProblem(
  parts: readonly PayPart[],
  restOnCredit: boolean,
  totalPaise: number,
  namedCustomer: boolean,
): SplitProblem | null {
  const typed = received(parts)
  const sum = sumOf(typed)
  if (!restOnCredit) {
    if (new Set(typed.map(({ mode }) => mode)).size < 2) return 'FEW'
    // The sum must match exactly; a split gives no change, so too much fails like too little.
    return sum === totalPaise ? null : 'SUM'
  }
  if (typed.length === 0) return 'CREDIT_ONLY'
  if (!namedCustomer) return 'CREDIT_CUSTOMER'
  // Something must be left to owe: 5,000 of 11,800 passes, the full 11,800 does not.
  return sum < totalPaise ? null : 'CREDIT_NOTHING_LEFT'
}
