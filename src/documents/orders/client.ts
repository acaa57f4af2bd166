import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { downloadSource } from '#/net/downloadSource'
import { beganWith, type Keyed, reasonInit } from '#/net/requestHeaders'
import type { DocLineBody } from '../rules/docLine'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { PLAN_CYCLES } from './plans/rules/planCycles'

export interface AdvanceVoucher {
  id: string
  number: string
  /** "GOODS", or any other for services. */
  kind: string
  gstRateBps: number
  cgstPaise: number
  sgstPaise: number
  igstPaise: number
  /** What the server asks somebody to look at. */
  reviewText?: string | null
}

export interface RefundVoucher {
  id: string
  number: string
  amountPaise: number
}

/** Money that was taken on an order before its bill. */
export interface OrderAdvance {
  id: string
  amountPaise: number
  source: string
  receivedAt: string
  /** What of it is not set against a bill yet. */
  unappliedAmountPaise: number
  voucher?: AdvanceVoucher | null
  refundVouchers?: readonly RefundVoucher[]
}

/** A line as it was typed: without a price it has the item's own on the day of the bill. */
export interface OrderLine {
  id?: string | null
  productId?: string | null
  serviceItemId?: string | null
  quantity: string
  unitPricePaise?: number | null
  inclusivePricePaise?: number | null
  priceIncludesTax?: boolean | null
  description?: string | null
  tradeFields?: TradeValues | null
}

/** What was ordered, as it was called when the order was written. */
interface PricedOrderLine {
  sourceName?: string
  unit?: string | null
  /** What one of them cost then: as typed, by the customer's list, or the item's own. */
  unitPricePaise?: number | null
  inclusivePricePaise?: number | null
  priceIncludesTax?: boolean | null
  tradeFields?: TradeValues | null
}

export interface SalesOrder {
  id: string
  updatedAt?: string
  orderNumber: string | null
  orderDate: string
  contactId: string | null
  customerName: string | null
  itemName: string | null
  deliveryDueDate: string | null
  deliveryAddress: string | null
  /** "draft", "converting", "converted" or "cancelled". */
  status: string
  /** Nobody has issued its bill yet. */
  isDraft?: boolean
  workStep: string
  lines: readonly OrderLine[]
  /** Beside `lines`, one for one. */
  pricedLines?: readonly PricedOrderLine[]
  taxablePaise: number
  gstPaise: number
  cessPaise?: number
  tcsPaise?: number
  roundOffPaise?: number
  totalPaise: number
  advancePaise?: number
  /** What its customer has paid ahead beside that. */
  onAccountPaise?: number
  balancePaise?: number
  advances?: readonly OrderAdvance[]
  invoiceId: string | null
  /** Its bill, where the order was read by itself. */
  invoice?: { status: string; balanceDuePaise: number; forAdvancePaise?: number } | null
  notes: string | null
  terms: string | null
  tradeFields: TradeValues | null
}

export interface SalesOrderBody {
  contactId: string
  customerName: string
  orderDate: string
  notes?: string | null
  lines: readonly DocLineBody[]
  terms?: string | null
  advancePaise?: number
  deliveryDueDate?: string | null
  tradeFields?: TradeValues | null
}

export const listSalesOrders = (): Promise<ListPage<SalesOrder>> =>
  allPages((page) => api.get(`/sales-orders?limit=50&kind=SALE_ORDER&page=${page}`))

export const getSalesOrder = (id: string): Promise<SalesOrder> => api.get(`/sales-orders/${id}`)

export const createSalesOrder = (body: SalesOrderBody, keyed: Keyed): Promise<SalesOrder> =>
  api.post('/sales-orders', { kind: 'SALE_ORDER', ...body }, keyed)

/** `began` is the version that the form was opened with; without it the last save wins. */
export const updateSalesOrder = (
  id: string,
  body: SalesOrderBody,
  began: string | undefined,
  keyed: Keyed,
): Promise<SalesOrder> =>
  api.patch(`/sales-orders/${id}`, { kind: 'SALE_ORDER', ...body }, beganWith(began, keyed))

export const setOrderStep = (id: string, step: string, keyed: Keyed): Promise<SalesOrder> =>
  api.post(`/sales-orders/${id}/step`, { step }, keyed)

export const takeOrderAdvance = (
  id: string,
  amountPaise: number,
  source: 'CASH' | 'UPI' | 'CARD' | 'BANK' | 'CHEQUE',
  keyed: Keyed,
): Promise<SalesOrder> => api.post(`/sales-orders/${id}/advance`, { amountPaise, source }, keyed)

/** Sets the advance against the order's bill. */
export const applyOrderAdvance = (id: string, keyed: Keyed): Promise<SalesOrder> =>
  api.post(`/sales-orders/${id}/apply-advance`, {}, keyed)

export const cancelSalesOrder = (
  id: string,
  reason: string | undefined,
  keyed: Keyed,
): Promise<SalesOrder> => api.post(`/sales-orders/${id}/cancel`, {}, reasonInit(reason, keyed))

export const convertSalesOrder = (id: string, keyed: Keyed): Promise<{ invoiceId: string }> =>
  api.post(`/sales-orders/${id}/convert-to-invoice`, {}, keyed)

export interface PlanBody {
  name: string
  cycle: (typeof PLAN_CYCLES)[number]
  nextRunAt: string
  invoiceTemplate: {
    lines: readonly DocLineBody[]
    notes?: string | null | undefined
    priceListId?: string | null | undefined
  }
}

export type RunStatus = 'SCHEDULED' | 'DRAFT_CREATED' | 'FAILED' | 'RETRY_SCHEDULED' | 'CANCELLED'

/** One day on which a plan falls due. */
export interface RecurringRun {
  id: string
  plan?: { name: string } | null
  status: RunStatus
  scheduledFor: string
  /** The draft bill, once it is made. */
  invoiceId: string | null
  failureReason: string | null
}

/** Makes a draft bill on each day that falls due. */
export interface RecurringPlan extends PlanBody {
  id: string
  updatedAt?: string
  contactId: string
  customerName?: string | null
  isActive: boolean
  events?: readonly { type: string }[] | null
  runs: readonly RecurringRun[]
}

export const listPlans = (): Promise<ListPage<RecurringPlan>> =>
  allPages((page) =>
    api.get(withQuery('/recurring/plans', { limit: 100, page: page > 1 ? page : null })),
  )

export const createPlan = (
  body: PlanBody & { contactId: string },
  keyed: Keyed,
): Promise<RecurringPlan> => api.post('/recurring/plans', body, keyed)

export const updatePlan = (
  id: string,
  body: PlanBody,
  began: string | undefined,
  keyed: Keyed,
): Promise<RecurringPlan> => api.patch(`/recurring/plans/${id}`, body, beganWith(began, keyed))

export const pausePlan = (id: string, keyed: Keyed): Promise<RecurringPlan> =>
  api.post(`/recurring/plans/${id}/pause`, {}, keyed)

export const resumePlan = (id: string, keyed: Keyed): Promise<RecurringPlan> =>
  api.post(`/recurring/plans/${id}/resume`, {}, keyed)

export const cancelPlan = (id: string, keyed: Keyed): Promise<RecurringPlan> =>
  api.post(`/recurring/plans/${id}/cancel`, {}, keyed)

export const listRuns = (): Promise<readonly RecurringRun[]> => api.get('/recurring/runs')

export const retryRun = (id: string, keyed: Keyed): Promise<Partial<RecurringRun>> =>
  api.post(`/recurring/runs/${id}/retry`, {}, keyed)

export const generateRunDraft = (id: string, keyed: Keyed): Promise<{ invoiceId: string }> =>
  api.post(`/recurring/runs/${id}/generate-draft`, {}, keyed)

/**
 * What of an advance has paid other debts of its customer: they are owed again once it is given back. `id` is that of one
 * payment, or as below.
 */
export const getPaidDebts = (id: string): Promise<{ paidDebtsPaise: number }> =>
  api.get(`/advances/${id}/give-back`)

/** Without an amount all that waits of it. `sourceId` is the order, job or booking that it was taken for. */
export const giveAdvanceBack = (
  sourceId: string,
  back: { amountPaise?: number | undefined; source: string },
  keyed: Keyed,
): Promise<{ amountPaise: number }> => api.post(`/advances/${sourceId}/give-back`, back, keyed)

/** Where the PDF of a voucher is fetched. */
export const advanceVoucherSource = (id: string, kind: 'receipt' | 'refund') =>
  downloadSource(`/advance-vouchers/${kind === 'refund' ? 'refund/' : ''}${id}/pdf`)
