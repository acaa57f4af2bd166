import type { AdvanceSource } from '#/billing/advanceSources'
import type { Standing } from '#/documents/sales/credit/rules/payBack'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { BilledLine } from '../../rules/exchange'

/** The bill that goods come back from. */
export interface ServerBill extends Standing {
  id: string
  contactId: string
  buyerSnapshot?: { displayName?: string | null } | null
  documentType: string
  placeOfSupplyStateCode: string | null
  /** Still to pay on it. */
  balanceDuePaise: number
  /** What they have paid beyond all that they owe. */
  paidAheadPaise?: number
  lines: readonly BilledLine[]
}

export const getServerBill = (invoiceId: string): Promise<ServerBill> =>
  api.get(`/invoices/${invoiceId}`)

export interface ExchangeRequest {
  originalInvoiceId: string
  returnLines: readonly { originalInvoiceLineId: string; quantity: string }[]
  newBill: {
    contactId: string
    lines: readonly { productId: string; quantity: string }[]
  }
  reason: string
  /** How the customer pays the rest on the spot, or why the owner lends more than the shop does. */
  paidBy?: AdvanceSource | 'OTHER' | undefined
  creditOverrideReason?: string | undefined
}

export interface ExchangeResult {
  creditNote: { id: string; creditNoteNumber: string | null }
  invoice: { id: string; invoiceNumber: string | null }
  returnedPaise: number
  newBillPaise: number
  /** Paid on the old bill, and now on the new one. */
  movedPaidPaise: number
  refundDuePaise: number
  /** What of the goods back was paid on account, and is free there again. */
  freedPaise: number
  balanceDuePaise: number
}

/** A credit note and a new bill, together or not at all. */
export const postExchange = (body: ExchangeRequest, keyed: Keyed): Promise<ExchangeResult> =>
  api.post('/exchanges', body, keyed)
