import type { CashWarning } from '#/billing/cashLimits'
import { trk } from '#/i18n/tr'
import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { type Keyed, reasonInit } from '#/net/requestHeaders'
import type { MsmeDueRow } from '#/settings/business/rules/smallSuppliers'
import type { OnChallan } from './rules/onChallan'
import type { PayMode } from './rules/payModes'
import type { SerialFacts } from './rules/unitFacts'
import type { TdsBody } from './rules/tdsValue'

export const ORDER_STATUS_LABEL = {
  OPEN: trk('Nothing arrived yet'),
  PARTIALLY_RECEIVED: trk('Part of it arrived'),
  CLOSED: trk('All of it arrived'),
  CANCELLED: trk('Cancelled'),
} as const

type TradeFields = Readonly<Record<string, unknown>>

export interface PurchaseBillLineBody {
  description: string
  hsnCode?: string
  quantity: string
  unit?: string
  unitFactor?: string
  unitCostPaise: number
  gstRateBps: number
  productId?: string
  batchNo?: string
  batchExpDate?: string
  discountBps?: number
  discountPaise?: number
  freeQuantity?: string
  mrpPaise?: number
  ptrPaise?: number
  ptsPaise?: number
  schemeText?: string
  batchMfgDate?: string
  tradeFields?: TradeFields
}

export interface PurchaseBillBody {
  billDate: string
  vendorName: string
  contactId?: string
  vendorGstin?: string
  billNumber?: string
  lines: readonly PurchaseBillLineBody[]
  paidPaise?: number
  paymentMode?: PayMode
  paymentBankAccountId?: string
  /** "YYYY-MM-DD"; without it today. */
  paidOn?: string
  dueDate?: string
  purchaseOrderId?: string
  contractProjectId?: string | null
  reverseCharge?: true
  rcmCategory?: string
  rcmPriceIncludesGst?: true
  tcsPaise?: number
  itcDecision?: 'ALLOW' | 'BLOCK'
  itcClause?: string
  freightPaise?: number
  freightGstRateBps?: number
  roundOffPaise?: number
  cashDiscountBps?: number
  tradeFields?: TradeFields
}

export interface PurchaseBillSummary {
  id: string
  vendorName?: string | null
  vendorGstin?: string | null
  contactId?: string | null
  billNumber?: string | null
  billDate: string
  dueDate?: string | null
  itemDescription?: string | null
  /** When the goods were taken into stock. */
  receivedAt?: string | null
  /** NOT_YET while the supplier has not reported it. */
  in2b?: string | null
  stage: string
  totalPaise: number
  paidPaise: number
  /** Of goods that went back to the supplier. */
  returnedPaise?: number
  /** What the supplier owed the shop, and came off it. */
  owedBackPaise?: number
  payablePaise: number
}

export interface PurchaseBillLine {
  id: string
  lineNumber: number
  productId?: string | null
  /** Its item, once the others were in stock: its goods are still to be taken in. */
  laterProductId?: string
  description: string
  quantity: string
  freeQuantity?: string | null
  unit?: string | null
  unitFactor?: string | null
  unitCostPaise: number
  gstRateBps: number
  batchNo?: string | null
  hsnCode?: string | null
  discountBps?: number | null
  discountPaise?: number
  batchMfgDate?: string | null
  batchExpDate?: string | null
  mrpPaise?: number | null
  ptrPaise?: number | null
  ptsPaise?: number | null
  schemeText?: string | null
  totalPaise: number
  tradeFields?: TradeFields | null
}

export interface SupplierPayment {
  id: string
  /** None for what was owed before the shop kept its books here. */
  billId?: string | null
  /** What it settles, with the tax that the shop kept back. */
  amountPaise: number
  tdsPaise?: number
  /** Of it, what the supplier let go for being paid at once. */
  discountPaise?: number
  /** The return of which its supplier doesn't allow so much. */
  restOf?: string
  paidAt: string
  mode: string
  reference?: string | null
  /** The number of the shop's own voucher. */
  ownNumber?: string
}

export interface PurchaseBill extends PurchaseBillSummary {
  /** By which the shop files the paper. */
  ownNumber?: string
  subtotalPaise: number
  inputGstPaise: number
  /** In the subtotal. */
  freightPaise?: number
  tcsPaise?: number
  roundOffPaise?: number
  cashDiscountBps?: number
  reverseCharge: boolean
  /** What is bought under it, by the code of its category. */
  rcmCategory?: string | null
  /** The GST that the shop owes itself, beside the total. */
  reverseChargeGstPaise?: number
  itcDecision?: 'ALLOW' | 'BLOCK' | null
  itcBlockedClause?: string | null
  purchaseOrderNumber?: string | null
  /** The project or site whose cost it is. */
  contractProjectId?: string | null
  notes?: string | null
  tradeFields?: TradeFields | null
  /** The one item of a bill without lines. */
  productId?: string | null
  quantity?: string | null
  unitCostPaise?: number | null
  gstRateBps?: number | null
  lines: readonly PurchaseBillLine[]
  payments: readonly SupplierPayment[]
  /** Until its goods are taken in: what a challan may have brought before. */
  onChallans?: readonly OnChallan[]
  /** The day of a count that may have found goods of it before. */
  countedOn?: string | null
  /** The names of the first of those. */
  countedItems?: string
}

/** Worked out over every bill of the view, not only over the page. */
export interface PurchaseTotals {
  payablePaise: number
  billCount: number
  vendorCount: number
  totalPaise: number
  paidPaise: number
  /** An older server leaves it out. */
  returnedPaise?: number
  overduePayablePaise: number
  dueSoonPayablePaise: number
  inputGstPaise: number
  /** Of it, what was paid while the shop charged no GST: nobody gives that back. */
  costGstPaise: number
  readyToPayCount: number
  readyToReceiveCount: number
}

/** How many of an item's own units a pack of it held. */
export interface LastPack {
  productId: string
  unit: string
  factor: string
}

/** In which pack each item came the last time; none for those that came in their own unit. */
export const listLastPacks = (): Promise<{ items: readonly LastPack[] }> =>
  api.get('/purchases/last-packs')

export const createPurchaseBill = (body: PurchaseBillBody, keyed: Keyed): Promise<PurchaseBill> =>
  api.post('/purchases/bills', body, keyed)

export const getPurchaseBill = (id: string): Promise<PurchaseBill> =>
  api.get(`/purchases/bills/${id}`)

export const listPurchaseBills = ({
  stage,
  search,
  contactId,
}: {
  stage?: 'READY_TO_PAY' | 'READY_TO_RECEIVE'
  search?: string
  contactId?: string
} = {}): Promise<{
  items: readonly PurchaseBillSummary[]
  summary: PurchaseTotals
  pagination: { total: number }
}> => api.get(withQuery('/purchases/bills', { limit: 50, stage, search, contactId }))

export const updatePurchaseBill = (
  id: string,
  changes: {
    vendorName?: string
    vendorGstin?: string
    billNumber?: string
    dueDate?: string | null
    itcDecision?: 'ALLOW' | 'BLOCK' | null
    itcClause?: string
    contractProjectId?: string | null
  },
): Promise<PurchaseBill> => api.patch(`/purchases/bills/${id}`, changes)

/** Says which of the shop's items a row is that was saved with words alone. */
export const namePurchaseItem = (
  billId: string,
  named: { lineId: string; productId: string; batchNo?: string; batchExpDate?: string },
  keyed: Keyed,
): Promise<PurchaseBill> => api.post(`/purchases/bills/${billId}/item`, named, keyed)

/** Puts right what stands on a pack; what is left out stays. */
export const correctPack = (
  billId: string,
  printed: { lineId: string; batchExpDate?: string; mrpPaise?: number },
  keyed: Keyed,
): Promise<PurchaseBill> => api.post(`/purchases/bills/${billId}/pack`, printed, keyed)

export interface SerialLine {
  lineNumber: number
  serials: readonly string[]
  /** Engine and key number, colour, second IMEI of these pieces. */
  details?: readonly (SerialFacts & { serialNo: string })[]
}

export interface TakenIn {
  godownId: string | undefined
  serials: readonly SerialLine[]
  /** What is on the shelf already. */
  onChallans: readonly Pick<OnChallan, 'challanId' | 'productId'>[]
  isCounted: boolean | undefined
}

/** Takes the goods into stock. */
export const receivePurchaseBill = (
  id: string,
  { godownId, serials, ...before }: TakenIn,
  keyed: Keyed,
): Promise<PurchaseBill> =>
  api.post(
    `/purchases/bills/${id}/receive`,
    { ...(godownId && { godownId }), ...(serials.length > 0 && { serials }), ...before },
    keyed,
  )

/** Undoes the bill with its stock and its payments. */
export const withdrawPurchaseBill = (
  id: string,
  reason: string | undefined,
  keyed: Keyed,
): Promise<unknown> => api.del(`/purchases/bills/${id}`, reasonInit(reason, keyed))

export interface SupplierPaymentBody extends TdsBody {
  amountPaise: number
  mode: PayMode
  bankAccountId?: string
  reference?: string
  /** "YYYY-MM-DD"; without it today. */
  paidOn?: string
  idempotencyKey: string
}

export const recordSupplierPayment = (
  billId: string,
  payment: SupplierPaymentBody,
  keyed: Keyed,
): Promise<{ bill: PurchaseBill; cashWarning?: CashWarning | null }> =>
  api.post(`/purchases/bills/${billId}/payments`, payment, keyed)

export const listSupplierPayments = ({
  purchaseBillId,
  contactId,
}: { purchaseBillId?: string; contactId?: string } = {}): Promise<{
  items: readonly SupplierPayment[]
}> => api.get(withQuery('/purchases/payments', { limit: 100, purchaseBillId, contactId }))

export const voidSupplierPayment = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/purchases/payments/${id}/void`, { reason }, keyed)

export const msmeDue = (): Promise<{ items: readonly MsmeDueRow[] }> =>
  api.get('/purchases/suppliers/msme-due')

export interface PurchaseOrder {
  id: string
  orderNumber: string
  vendorName: string
  vendorGstin?: string | null
  contactId?: string | null
  orderDate: string
  expectedDate?: string | null
  status: keyof typeof ORDER_STATUS_LABEL
  /** False for a draft of the shop's own suggestions, which can still be changed. */
  confirmed?: boolean
  cancelReason?: string | null
  lines: readonly {
    id: string
    productId?: string | null
    description: string
    quantity: string
    unit?: string | null
    unitCostPaise: number
    hsnCode?: string | null
  }[]
  notes?: string | null
  contractProjectId?: string | null
}

export interface PurchaseOrderProgress extends PurchaseOrder {
  lines: readonly (PurchaseOrder['lines'][number] & {
    /** What the bills on this order have brought of the line. */
    receivedQuantity?: string | null
  })[]
  committedPaise: number
  receivedQuantity: string
  bills: readonly { id: string; billNumber?: string | null; totalPaise: number }[]
}

/** All of them: an order beyond the first page could never be billed. */
export const listPurchaseOrders = (): Promise<ListPage<PurchaseOrder>> =>
  allPages((page) => api.get(`/purchase-orders?limit=20&page=${page}`))

export const getPurchaseOrder = (id: string): Promise<PurchaseOrderProgress> =>
  api.get(`/purchase-orders/${id}`)

export interface PurchaseOrderLineBody {
  description: string
  quantity: string
  unitCostPaise: number
  productId?: string
  unit?: string
}

export const createPurchaseOrder = (
  body: {
    vendorName: string
    contactId?: string
    contractProjectId?: string | null
    lines: readonly PurchaseOrderLineBody[]
  },
  keyed: Keyed,
): Promise<PurchaseOrder> => api.post('/purchase-orders', body, keyed)

export const changeDraftOrder = (
  id: string,
  lines: readonly PurchaseOrderLineBody[],
  keyed: Keyed,
): Promise<PurchaseOrder> => api.patch(`/purchase-orders/${id}`, { lines }, keyed)

export const cancelPurchaseOrder = (
  id: string,
  reason: string,
  keyed: Keyed,
): Promise<PurchaseOrder> => api.post(`/purchase-orders/${id}/cancel`, { reason }, keyed)
