import type { TdsBody } from '#/documents/purchases/rules/tdsValue'
import type { HeldKind } from '#/money/dues/rules/moneySources'
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export type PaymentStatus =
  | 'UNMATCHED'
  | 'SUGGESTED'
  | 'PARTIALLY_ALLOCATED'
  | 'MATCHED'
  | 'HELD'
  | 'REFUNDED'
  | 'CANCELLED'

export interface PaymentAllocation {
  invoiceId: string
  amountPaise: number
  invoice?: { invoiceNumber?: string | null } | null
}

export interface PaymentSuggestion {
  id: string
  invoiceId: string
  /** Only PENDING ones wait for the user. */
  status: string
  /** 10000 is certain. */
  confidenceBps: number
  reasons: readonly string[]
  invoice: { invoiceNumber?: string | null; balanceDuePaise: number }
}

export interface PaymentRefund {
  id: string
  /** Nothing was given back: the shop keeps it. */
  isEarned?: boolean
  /** Nothing was given back: it is the customer's store credit now. */
  isKept?: boolean
  amountPaise: number
  reason: string
  /** Of the transfer that gave it back. */
  reference?: string | null
  createdAt: string
}

/** Frozen when the receipt was made. */
export interface ReceiptSnapshot {
  contactId?: string | null
  receivedAt: string
  source: string
  reference?: string | null
  payerName?: string | null
  /** What was set against bills. */
  amountPaise: number
  /** What came in, where that is not the same. */
  cashPaise?: number | null
  /** What of it is on no bill yet. */
  onAccountPaise?: number | null
  /** That is held for what the payer brings back. */
  isDeposit?: true
  tdsPaise?: number | null
  tdsSection?: string | null
  allocations: readonly {
    invoiceId: string
    invoiceNumber?: string | null
    raBillNumber?: string | null
    amountPaise: number
  }[]
}

export interface PaymentReceipt {
  id: string
  documentSnapshot: ReceiptSnapshot
}

/** Whether the server lets a record be corrected, and why not. */
export interface EditLock {
  editable: boolean
  reason?: string | null
}

/** A plan of the payer that has ended or will soon: this money waits for the bill of its renewal. */
export interface PackToRenew {
  planName: string
  endsOn: string
  hasEnded: boolean
}

export interface PaymentDetail {
  id: string
  status: PaymentStatus
  amountPaise: number
  unappliedAmountPaise: number
  /** What it is held for, where nothing else is paid with it. */
  heldFor?: { kind: HeldKind } | null
  /** No money came: this is what the shop holds on for the customer's next bills. */
  storeCreditOf?: string
  /** Nor did any for this: it stands against something that the shop spends. */
  isSetOff?: true
  /** For an order, with a receipt voucher of its own. */
  isAdvance?: true
  /** What the payer kept back of it for the tax office. */
  tdsPaise?: number | null
  source: string
  receivedAt: string
  payerName?: string | null
  contactId?: string | null
  reference?: string | null
  chequeDate?: string | null
  chequeBank?: string | null
  notes?: string | null
  cancelReason?: string | null
  allocations: readonly PaymentAllocation[]
  suggestions: readonly PaymentSuggestion[]
  refunds: readonly PaymentRefund[]
  receipts: readonly PaymentReceipt[]
  /** Stands on the answer to a new payment alone. */
  pack?: PackToRenew
  /** Stands on the answer to a new payment that brings the day's cash near its limit. */
  cashWarning?: { code: string; todayPaise: number; limitPaise: number } | null
  editLock?: EditLock | null
}

export interface PaymentPage {
  items: readonly PaymentDetail[]
  pagination: { total: number; totalPages?: number }
}

export interface NewPayment extends TdsBody {
  source: string
  amountPaise: number
  contactId?: string
  payerName?: string
  reference?: string
  bankAccountId?: string
  chequeDate?: string
  chequeBank?: string
  notes?: string
  receivedAt?: string
  /** Cash taken for these bills, which decides its limit. */
  forInvoices?: readonly { invoiceId: string; amountPaise: number }[]
  counterSessionId?: string
  /** The garage job whose insurer has paid this. */
  insuredJobId?: string
}

export type Allocations = readonly { invoiceId: string; amountPaise: number }[]

export interface BillOwing {
  id: string
  invoiceNumber?: string | null
  invoiceDate: string
  balanceDuePaise: number
}

/** The bill that money is taken for. */
export interface BillToPay extends BillOwing {
  contactId: string
  status: string
}

const MOST_A_PAGE = 100

export const createPayment = (payment: NewPayment, keyed: Keyed): Promise<PaymentDetail> =>
  api.post('/payments', payment, keyed)

export const allocatePayment = (
  id: string,
  allocations: Allocations,
  keyed: Keyed,
): Promise<PaymentDetail> => api.post(`/payments/${id}/allocate`, { allocations }, keyed)

export const splitPayment = allocatePayment

/** All that a customer has still to pay, however old. */
export async function issuedBillsOf(contactId: string): Promise<readonly BillOwing[]> {
  const query = { contactId, status: 'ISSUED', unpaidOnly: true, limit: MOST_A_PAGE }
  const read = (page: number) =>
    api.get<ListPage<BillOwing>>(withQuery('/invoices', { ...query, page }))
  return (await allPages(read)).items
}

export const getBillToPay = (id: string): Promise<BillToPay> => api.getSoon(`/invoices/${id}`)

export const getPaymentDetail = (id: string): Promise<PaymentDetail> => api.get(`/payments/${id}`)

/** The newest `count` payments; `pagination` counts them all. */
export async function listPayments(status?: PaymentStatus, count = 50): Promise<PaymentPage> {
  const limit = Math.min(count, MOST_A_PAGE)
  const read = (page: number) =>
    api.get<PaymentPage>(withQuery('/payments', { limit, page, status }))
  const first = await read(1)
  if (count <= MOST_A_PAGE) return first
  const items = [...first.items]
  const pages = first.pagination.totalPages ?? 1
  for (let page = 2; items.length < count && page <= pages; page++) {
    items.push(...(await read(page)).items)
  }
  return { ...first, items: items.slice(0, count) }
}

export const cancelPayment = (
  id: string,
  reason: string | undefined,
  keyed: Keyed,
): Promise<PaymentDetail> => api.post(`/payments/${id}/cancel`, reason ? { reason } : {}, keyed)

export const suggestMatches = (id: string, keyed: Keyed): Promise<PaymentDetail> =>
  api.post(`/payments/${id}/reconcile`, {}, keyed)

export const refundPayment = (
  id: string,
  {
    amountPaise,
    reason,
    reference,
    source,
  }: { amountPaise: number; reason: string; reference?: string; source?: string },
  keyed: Keyed,
): Promise<PaymentDetail> =>
  api.post(
    `/payments/${id}/refund`,
    { amountPaise, reason, ...(reference ? { reference } : {}), ...(source && { source }) },
    keyed,
  )

export const generateReceipt = (id: string, keyed: Keyed): Promise<PaymentReceipt> =>
  api.post(`/payments/${id}/receipt`, {}, keyed)

/** An issued bill that still takes money. */
export interface OpenBill {
  id: string
  invoiceNumber: string | null
  balanceDuePaise: number
  /** The buyer as the bill names them. */
  buyerSnapshot?: { displayName?: string | null } | null
  /** Of a bill whose rest a finance company pays, its name is here. */
  tradeFields?: { emiFinancer?: unknown } | null
}

const MOST_OPEN = 100

/** The longest due first. */
export async function findOpenBills(asked: {
  contactId?: string | undefined
  search?: string | undefined
}): Promise<readonly OpenBill[]> {
  const query = { ...asked, status: 'ISSUED', unpaidOnly: true, limit: MOST_OPEN }
  return (await api.get<{ items: readonly OpenBill[] }>(withQuery('/invoices', query))).items
}
