import type { AdvanceSource } from '#/billing/advanceSources'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { BilledLine } from '../../rules/exchange'

/** The bill that goods come back from. */
export interface ServerBill {
  id: string
  contactId: string
  buyerSnapshot?: { displayName?: string | null } | null
  documentType: string
  placeOfSupplyStateCode: string | null
  /** Still to pay on it. */
  balanceDuePaise: number
  /** What of it the customer has paid on account; with what they owe later, it is not asked for now. */
  onAccountPaise?: number
  notAskedPaise?: number
  /** What they owe besides, where they have paid on account, and what they have paid beyond all of it. */
  owedElsewherePaise?: number
  paidAheadPaise?: number
  /** What was handed in for it, such as an old phone: that pays it before goods are swapped. */
  handedInPaise?: number
  /** What an advance pays of it, once that is set against the bill. */
  advancePaise?: number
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
  balanceDuePaise: number
}

/** A credit note and a new bill, together or not at all. */
export const postExchange = (body: ExchangeRequest, keyed: Keyed): Promise<ExchangeResult> =>
  api.post('/exchanges', body, keyed)
