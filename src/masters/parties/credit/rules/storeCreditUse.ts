import { textOf } from '#/billing/textOf'
import { sumOf } from '#/billing/sumOf'
import type { ServerInvoice } from '#/documents/server-bills/client'
import type { StoreCreditSummary } from '../client'

type Due = Pick<
  ServerInvoice,
  'balanceDuePaise' | 'notAskedPaise' | 'onAccountPaise' | 'tradeFields'
>
type Credit = Pick<StoreCreditSummary, 'balancePaise' | 'keepable'>

/**
 * What a bill asks for beside the customer's credit, which is off the dues already, like all money on account. What other
 * money pays is paid.
 */
export function dueWithoutCredit(
  { balanceDuePaise, notAskedPaise = 0, onAccountPaise = 0, tradeFields }: Due,
  { balancePaise, keepable }: Credit,
): number {
  // A finance company is to pay what nobody asks the customer for, and the credit can be what they pay down.
  const isCompanys = textOf(tradeFields?.['emiFinancer']).trim() !== '' && onAccountPaise === 0
  if (isCompanys && notAskedPaise === balanceDuePaise) return balanceDuePaise
  const creditPaise = balancePaise + sumOf(keepable, ({ owedPaise }) => owedPaise)
  return balanceDuePaise - notAskedPaise + Math.min(onAccountPaise, creditPaise)
}

/** What a customer can spend on a bill: neither more than the shop holds, nor more than the bill owes. */
export const storeCreditMost = (creditPaise: number, duePaise: number): number =>
  Math.max(0, Math.min(creditPaise, duePaise))

export type StoreCreditUse =
  | { ok: true; paise: number; maxPaise: number }
  | { ok: false; maxPaise: number }

/** Null for nothing typed, which means the most. */
export function storeCreditUse(
  creditPaise: number,
  duePaise: number,
  wantedPaise: number | null,
): StoreCreditUse {
  const maxPaise = storeCreditMost(creditPaise, duePaise)
  const paise = wantedPaise ?? maxPaise
  return paise >= 1 && paise <= maxPaise ? { ok: true, paise, maxPaise } : { ok: false, maxPaise }
}
