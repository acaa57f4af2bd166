/*
 * Turns the money of a job into what the customer is told: the estimate while no valid invoice
 * exists, and the bill with what is left to pay after that.
 */
import type { JobOrder } from './jobOrder'

/** What a customer is told of the money when the job is ready, in this order. */
export type ReadyFact =
  | { kind: 'estimate'; paise: number }
  | { kind: 'bill'; number: string | null; totalPaise: number }
  | { kind: 'advance'; paise: number }
  | { kind: 'balance'; paise: number }
  | { kind: 'settled' }

type Facts = Pick<JobOrder, 'estimatePaise' | 'advancePaise' | 'toPayPaise' | 'invoice'>

export function readyFacts(facts: Facts): ReadyFact[] {
  const { estimatePaise, advancePaise, toPayPaise, invoice } = facts
  const advance: ReadyFact[] = advancePaise > 0 ? [{ kind: 'advance', paise: advancePaise }] : []
  if (!invoice || invoice.status === 'CANCELLED') {
    // An advance is told beside an estimate or a bill, so without either the list is empty.
    return estimatePaise === null ? [] : [{ kind: 'estimate', paise: estimatePaise }, ...advance]
  }
  const { invoiceNumber: number, totalPaise, balanceDuePaise } = invoice
  // A toPayPaise of 0 is kept and reads as settled.
  const paise = toPayPaise ?? balanceDuePaise
  return [
    { kind: 'bill', number, totalPaise },
    ...advance,
    paise > 0 ? { kind: 'balance', paise } : { kind: 'settled' },
  ]
}
