import type { PosPayMode } from '#/sell/till/rules/posConfig'

/** A sale that is done. */
export interface PaidSale {
  /** The bill on this phone; null in practice mode, which writes none. */
  invoiceId: string | null
  number: string | null
  totalPaise: number
  changePaise: number
  mode: PosPayMode
  split: boolean
  /** What is still owed. Recording a payment is offered for this alone: the rest is recorded already. */
  duePaise: number
  /** The next sale was begun while the change was counted: one line tells it. */
  isPassed?: boolean
}
