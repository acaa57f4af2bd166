import { api } from '../../../net/client'
import type { BuiltLine } from './rules/editedLines'
import type { ServerInvoice } from './rules/issuedBill'
import type { KeptLine } from './rules/keptLine'

export interface BillChange {
  /** All that the bill is to have. */
  lines: readonly (BuiltLine | KeptLine)[]
  notes: string | null
}

export interface PaymentCorrection {
  amountPaise?: number | undefined
  source?: string | undefined
  receivedAt?: string | undefined
}

const pathOf = (kind: 'invoices' | 'payments', id: string) => `/${kind}/${encodeURIComponent(id)}`

export const getIssuedBill = (id: string) => api.get<ServerInvoice>(pathOf('invoices', id))

/** Sent twice it changes nothing more, so that it needs no key. */
export const changeIssuedBill = (id: string, change: BillChange) =>
  api.patch(pathOf('invoices', id), change)

export const correctPayment = (id: string, correction: PaymentCorrection) =>
  api.patch(pathOf('payments', id), correction)
