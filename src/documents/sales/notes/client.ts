import type { ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import type { PartySnapshot } from '../rules/partyName'
import type { SalesDebitLineBody } from './rules/salesDebit'

/** Notes are kept, numbered and taxed by the server. Issuing one is what moves goods and money. */

export type NoteStatus = 'DRAFT' | 'ISSUED' | 'CANCELLED'

interface CustomerNote {
  id: string
  updatedAt?: string
  status: NoteStatus
  reason: string
  totalPaise: number
  contactId: string
  buyerSnapshot?: PartySnapshot | null
}

/** Charges a customer more on an issued bill. */
export interface SalesDebitNote extends CustomerNote {
  originalInvoiceId: string
  debitNoteNumber?: string | null
  debitNoteDate: string
  taxableAmountPaise: number
  totalTaxPaise: number
  cessPaise: number
  lines: readonly {
    originalInvoiceLineId: string
    additionalUnitPricePaise: number
    quantity: string
    description?: string | null
  }[]
  editLock?: { editable: boolean; reason?: string | null } | null
}

export interface ListedCreditNote extends CustomerNote {
  creditNoteNumber?: string | null
  creditNoteDate: string
}

/** One batch of a note that has several. */
export interface ReturnedBatch extends ReturnedGoods {
  id: string
  /** Of the purchase that it came on. */
  billNumber: string | null
  totalPaise: number
}

export interface ReturnedGoods {
  itemDescription?: string | null
  /** In the unit that the goods were bought in. */
  quantity?: string | null
  unit?: string | null
  unitFactor?: string | null
  /** As the shop counts the item itself; older servers leave it out. */
  ownUnit?: string | null
  /** Of a note with several batches each row has its own. */
  batchNo?: string | null
  batchExpDate?: string | null
}

/** Goods that went back to a supplier. */
export interface PurchaseDebitNote extends ReturnedGoods {
  id: string
  debitNoteNumber?: string | null
  debitNoteDate: string
  status: NoteStatus
  reason: string
  vendorName?: string | null
  /** Money alone came off: no goods went back. */
  amountPaise?: number | null
  /** What the supplier doesn't allow of it; an older server leaves it out. */
  notAllowedPaise?: number
  withdrawReason?: string | null
  taxableAmountPaise: number
  totalTaxPaise: number
  /** The last of the goods takes along what the bill was rounded by. */
  roundOffPaise?: number
  totalPaise: number
  /** Where more than one batch goes back on it. */
  rows?: readonly ReturnedBatch[]
  /** The purchase bill had another GST rate than the law has for the item; the note has the law's. */
  requiresReview: boolean
}

export interface BillForNote {
  id: string
  status: string
  invoiceNumber: string | null
  invoiceDate?: string | null
  /** "MANDI" for a commission agent's bill to a buyer. */
  origin?: string | null
  contactId?: string | null
  totalPaise: number
  /** What issued notes have added to the bill. */
  debitedPaise: number
  balanceDuePaise: number
  /** What of it the customer is not asked for today, since money on account pays it, or somebody else. */
  notAskedPaise?: number
  /** What of it they have paid on account. */
  onAccountPaise?: number
  /** What of that goes back with no goods: other debts need it, or it is kept. */
  owedElsewherePaise?: number
  /** So much is kept, such as store credit: once goods are back it pays the next bill again. */
  keptPaise?: number
  /** What was handed in for it, such as old gold: that pays it before goods come back. */
  handedInPaise?: number
  /** What an advance for it pays, which waits to be set against it: before goods come back, too. */
  advancePaise?: number
  /** Who has paid some of it for the customer, and what can come back before that is theirs, too. */
  insurer?: { name: string; afterPaise: number } | null
  tradeFields?: Readonly<Record<string, unknown>> | null
  lines: readonly BilledLine[]
}

/** What a return needs of a bill. What is still owed on it, only the server knows as it is now. */
export type BillToReturn = Omit<BillForNote, 'totalPaise' | 'debitedPaise' | 'balanceDuePaise'> &
  Partial<Pick<BillForNote, 'balanceDuePaise'>>

export interface BilledLine {
  id: string
  sourceName: string
  quantity: string
  freeQuantity?: string | null
  unit?: string | null
  /** How many pieces one unit holds. */
  unitFactor?: string | null
  unitPricePaise: number
  gstRateBps: number
  lineTotalPaise?: number
  productId?: string | null
  serviceItemId?: string | null
  /** A service charge, a commission or a market fee. */
  isCharge?: boolean
  hsnCode?: string | null
  sacCode?: string | null
  batchNo?: string | null
  /** Where one was picked; only the server knows it. */
  batchId?: string | null
  serialNumbers?: readonly string[] | null
  /** Those of them that came back already. */
  returnedSerials?: readonly string[]
  tradeFields?: Readonly<Record<string, unknown>> | null
}

export interface SupplierReturnBody {
  originalPurchaseBillId: string
  purchaseBillLineId: string
  quantity: string
  /** Rupees that come off the row, GST included, while its goods stay: with the quantity "0". */
  amountPaise?: number
  withoutGst?: boolean
  reason: string
  serialNumbers?: readonly string[]
}

export const getInvoiceForNote = (invoiceId: string): Promise<BillForNote> =>
  api.get(`/invoices/${invoiceId}`)

export const listSalesDebitNotes = (
  originalInvoiceId?: string,
  page = 1,
): Promise<ListPage<SalesDebitNote>> =>
  api.get(withQuery('/sales-debit-notes', { limit: 25, originalInvoiceId, page }))

/** Interest on late bills makes many at once, and each of them waits to be looked at. */
export const listDraftSalesDebitNotes = (): Promise<ListPage<SalesDebitNote>> =>
  api.get('/sales-debit-notes?status=DRAFT&limit=100')

export const createSalesDebitNote = (
  note: { originalInvoiceId: string; reason: string; lines: readonly SalesDebitLineBody[] },
  keyed: Keyed,
): Promise<SalesDebitNote> => api.post('/sales-debit-notes', note, keyed)

export const getSalesDebitNote = (id: string): Promise<SalesDebitNote> =>
  api.get(`/sales-debit-notes/${id}`)

export const updateSalesDebitNote = (
  id: string,
  changes: { reason: string; lines: readonly SalesDebitLineBody[] },
  began: string | undefined,
  keyed: Keyed,
): Promise<SalesDebitNote> =>
  api.patch(`/sales-debit-notes/${id}`, changes, beganWith(began, keyed))

export const issueSalesDebitNote = (
  id: string,
  keyed: Keyed,
  began?: string,
): Promise<SalesDebitNote> =>
  api.post(`/sales-debit-notes/${id}/issue`, {}, beganWith(began, keyed))

export const cancelSalesDebitNote = (id: string, keyed: Keyed): Promise<SalesDebitNote> =>
  api.post(`/sales-debit-notes/${id}/cancel`, {}, keyed)

export const createDebitNote = (
  note: SupplierReturnBody,
  keyed: Keyed,
): Promise<PurchaseDebitNote> => api.post('/debit-notes', note, keyed)

export const issueDebitNote = (id: string, keyed: Keyed): Promise<PurchaseDebitNote> =>
  api.post(`/debit-notes/${id}/issue`, {}, keyed)

/** The supplier allows no more than this for goods that went back. */
export const allowLess = (
  id: string,
  amountPaise: number,
  keyed: Keyed,
): Promise<PurchaseDebitNote> => api.post(`/debit-notes/${id}/allowed`, { amountPaise }, keyed)

export const cancelDebitNote = (id: string, keyed: Keyed): Promise<PurchaseDebitNote> =>
  api.post(`/debit-notes/${id}/cancel`, {}, keyed)

export const listDebitNotesForBill = (
  purchaseBillId: string,
): Promise<{ debitNotes: readonly PurchaseDebitNote[] }> =>
  api.get(withQuery('/debit-notes', { purchaseBillId }))

export const listDraftDebitNotes = (): Promise<{ debitNotes: readonly PurchaseDebitNote[] }> =>
  api.get('/debit-notes?status=DRAFT&limit=100')

export const listCreditNotes = (page = 1): Promise<ListPage<ListedCreditNote>> =>
  api.get(`/credit-notes?limit=25&page=${page}`)

export async function listDebitNotes(page = 1): Promise<ListPage<PurchaseDebitNote>> {
  const { debitNotes: items, meta: pagination } = await api.get<{
    debitNotes: PurchaseDebitNote[]
    meta: ListPage<PurchaseDebitNote>['pagination']
  }>(`/debit-notes?limit=25&page=${page}`)
  return { items, pagination }
}
