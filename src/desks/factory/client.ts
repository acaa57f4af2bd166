/*
 * Describes what the server takes and answers under /manufacturing, and wraps each request in a
 * function: recipes first, then production, then work orders. Reads send a path and sometimes a
 * query; writes also pass a `keyed` value on to `api`. Quantities travel as text, money in paise,
 * and wastage and variance in basis points, where 250 is 2.5%. Nothing is stored, checked or
 * caught here, so a failed request reaches the caller as a rejected promise. Lists come wrapped in
 * an object with `items`.
 */
import type { PaperOfGoods } from '#/documents/client'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Quantities are text with three decimals, as the server writes them: "12.500". */
type Qty = string

/** Null for members who may not see what things cost. */
type Cost = number | null

/**
 * The shape shared by recipe, plan, production and report lines. It has no id of its own, so a
 * type that must point at an item adds `productId`.
 */
interface Named {
  name: string
  quantity: Qty
  unit: string
}

export interface BomLine extends Named {
  /**
   * In basis points on top of `quantity`: 7.000 with 500 here means 0.350 more is expected to be
   * lost.
   */
  productId: string
  /** What is expected to be lost on top of the quantity. */
  wastageBps: number
}

/** A recipe: what one batch makes, and of what. An item has at most one. */
export interface Bom {
  id: string
  productId: string
  productName: string
  /**
   * The line quantities are for this much output, not for one piece: 7 of oil in a batch of 10 is
   * 0.7 for each unit made.
   */
  outputQty: Qty
  unit: string
  notes?: string | null
  lines: readonly BomLine[]
  updatedAt?: string
}

/**
 * Carries no recipe id, because an item has at most one recipe and `productId` is enough to find
 * it. Lines go without name and unit, which come back in the answer. `notes` has to be given, as
 * null when there are none.
 */
export interface BomBody {
  productId: string
  outputQty: string
  notes: string | null
  lines: readonly { productId: string; quantity: string; wastageBps: number }[]
}

/**
 * The two ways material leaves stock in a run. Product made and scrap are not among them, so a
 * plan or a posted `lines` list can't hold either.
 */
export type PlanKind = 'CONSUME' | 'WASTAGE'

export interface PlanLine extends Named {
  productId: string
  kind: PlanKind
}

/** What a recipe asks for a quantity that is to be made. */
export interface BomPlan {
  lines: readonly PlanLine[]
  /**
   * Named by text alone, without a product id, so a shortage can be shown but not reliably matched
   * to a plan line.
   */
  shortages: readonly { name: string; short: Qty; unit: string }[]
}

export interface ProductionEntry {
  id: string
  number: string
  productId: string
  productName: string
  quantity: Qty
  unit: string
  producedOn: string
  batchNo?: string | null
  /**
   * A cancelled entry is still an entry with this status, so totals over a list have to look at
   * it.
   */
  status: 'POSTED' | 'CANCELLED'
  isMillRun: boolean
}

export interface ProductionLine extends Named {
  id: string
  /**
   * A saved entry keeps everything in one list, so here the kinds also cover the product made and
   * the scrap.
   */
  kind: PlanKind | 'OUTPUT' | 'SCRAP'
}

export interface ProductionDetail extends ProductionEntry {
  cancelReason?: string | null
  expDate?: string | null
  notes?: string | null
  lines: readonly ProductionLine[]
}

export interface ProductionBody {
  productId: string
  /**
   * May be typed short: "20" is accepted and comes back as "20.000".
   */
  quantity: string
  producedOn: string
  batchNo?: string
  expDate?: string
  notes?: string
  /** What was really used and lost; without it the recipe's own plan is taken. */
  lines?: readonly { kind: PlanKind; productId: string; quantity: string }[]
  /**
   * Sent apart from `lines`, whose kinds cover only what was used and lost.
   */
  scrap?: readonly { productId: string; quantity: string }[]
  workOrderId?: string
  /**
   * Either true or left out; the type does not allow false, so an ordinary run omits it.
   */
  isMillRun?: true
}

export interface ProductionSaved extends ProductionEntry {
  /**
   * Shortages arrive together with the saved entry, so they are a notice and not a refusal. The
   * rows are `unknown`: they can be counted, but reading a field needs a check first.
   */
  warnings: { shortages: readonly unknown[] }
}

export interface MaterialUse {
  productId: string
  name: string
  unit: string
  used: Qty
  standard?: Qty | null
  /**
   * Null is not the same as "0.000": null says there is no figure, zero that use matched the
   * standard.
   */
  varianceQty: Qty | null
  varianceBps: number | null
  lost: Qty
}

export interface MadeItem {
  productId: string
  name: string
  unit: string
  runs: number
  made: Qty
  materials: readonly MaterialUse[]
  scrap: readonly Named[]
}

export interface FactoryReport {
  items: readonly MadeItem[]
  wastage: readonly Named[]
}

/** Both days belong to it. */
export interface Period {
  from: string
  to: string
}

export type OrderStatus = 'OPEN' | 'CLOSED' | 'CANCELLED'

export interface WorkOrder {
  id: string
  number: string
  productId: string
  productName: string
  customerName: string
  quantity: Qty
  unit: string
  dueOn?: string | null
  overdue: boolean
  status: OrderStatus
}

export type CostKind = 'LABOUR' | 'OTHER'

export interface JobCost {
  id: string
  kind: CostKind
  description: string
  /**
   * Null when the member may not see costs, although `addWorkOrderCost` must be given a number.
   */
  amountPaise: Cost
  incurredOn: string
}

export interface OrderDispatch {
  /** That of its delivery challan. */
  id: string
  /**
   * May be null or absent, and both have to be read as no bill.
   */
  invoiceId?: string | null
  quantity: Qty
  dispatchedOn: string
  challanNumber?: string | null
  vehicleNo?: string | null
  status: 'DISPATCHED' | 'CANCELLED'
}

/**
 * A null in a `Cost` field means hidden, not zero, so these must not be added up as if null were
 * 0.
 */
export interface OrderCost {
  materialPaise: Cost
  wastagePaise: Cost
  scrapCreditPaise: Cost
  labourPaise: Cost
  otherPaise: Cost
  totalPaise: Cost
  /** Null until something is made. */
  perUnitPaise: number | null
  /** Lines of material whose item has no cost. */
  uncostedLines: number
}

export interface WorkOrderDetail extends WorkOrder {
  customerRef?: string | null
  notes?: string | null
  cancelReason?: string | null
  /**
   * Comes from the server ready worked out. `toSend` is the limit that the dispatch form checks a
   * typed quantity against.
   */
  balance: {
    ordered: Qty
    made: Qty
    dispatched: Qty
    toMake: Qty
    toSend: Qty
    inHand: Qty
  }
  /**
   * Cancelled runs can be among these, so don't add up the quantities without looking at `status`;
   * `balance.made` has the figure.
   */
  runs: readonly { number: string; quantity: Qty; status: ProductionEntry['status'] }[]
  cost: OrderCost
  costs: readonly JobCost[]
  dispatches: readonly OrderDispatch[]
  /** Of an open one: bills with such goods that were not made from its dispatches. */
  billed?: readonly PaperOfGoods[]
}

export interface OrderReportRow {
  id: string
  number: string
  productName: string
  customerName: string
  status: OrderStatus
  unit: string
  /**
   * Only three of the six figures in the detail's balance; what is left to make or send isn't in
   * the report.
   */
  balance: { ordered: Qty; made: Qty; dispatched: Qty }
  perUnitPaise: number | null
  totalCostPaise: Cost
}

export interface WorkOrderReport {
  openCount: number
  overdueCount: number
  totalCostPaise: Cost
  items: readonly OrderReportRow[]
}

export interface WorkOrderBody {
  /**
   * The customer goes in by id, while the answer names them in `customerName`.
   */
  contactId: string
  productId: string
  quantity: string
  dueOn?: string
  customerRef?: string
  notes?: string
}

export interface DispatchBody {
  quantity: string
  vehicleNo?: string
  /**
   * Goes in with the dispatch, but `OrderDispatch` has no field that brings it back.
   */
  ewayBillNumber?: string
  notes?: string
}

interface List<Row> {
  items: readonly Row[]
}

// Recipes

export const listBoms = (): Promise<List<Bom>> => api.get('/manufacturing/boms')

/**
 * A PUT without an id in the path: saving for an item that already has a recipe replaces that
 * recipe. A caller that wants consent has to ask before calling.
 */
export const saveBom = (recipe: BomBody, keyed: Keyed): Promise<Bom> =>
  api.put('/manufacturing/boms', recipe, keyed)

export const deleteBom = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/manufacturing/boms/${id}`, keyed)

/**
 * `id` is that of the recipe, not of the product, and `quantity` is how much is to be made, not a
 * number of batches.
 */
export const bomPlan = (id: string, quantity: string): Promise<BomPlan> =>
  api.get(withQuery(`/manufacturing/boms/${id}/plan`, { quantity }))

// Production

/** All that was made; or the mill's runs alone, which the factory's entries are no part of. */
export const listProduction = (of?: 'mill'): Promise<List<ProductionEntry>> =>
  api.get(withQuery('/manufacturing/production', { of }))

export const getProduction = (id: string): Promise<ProductionDetail> =>
  api.get(`/manufacturing/production/${id}`)

/**
 * Leaving `lines` out makes the server use the recipe's plan. Shortages come back in `warnings` of
 * the answer.
 */
export const createProduction = (entry: ProductionBody, keyed: Keyed): Promise<ProductionSaved> =>
  api.post('/manufacturing/production', entry, keyed)

export const cancelProduction = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/manufacturing/production/${id}/cancel`, { reason }, keyed)

export const factoryReport = ({ from, to }: Period): Promise<FactoryReport> =>
  api.get(withQuery('/manufacturing/report', { from, to }))

// Work orders

export const listWorkOrders = (status?: OrderStatus): Promise<List<WorkOrder>> =>
  api.get(withQuery('/manufacturing/work-orders', { status }))

export const getWorkOrder = (id: string): Promise<WorkOrderDetail> =>
  api.get(`/manufacturing/work-orders/${id}`)

export const workOrderReport = ({ from, to }: Period): Promise<WorkOrderReport> =>
  api.get(withQuery('/manufacturing/work-orders/report', { from, to }))

export const createWorkOrder = (order: WorkOrderBody, keyed: Keyed): Promise<WorkOrder> =>
  api.post('/manufacturing/work-orders', order, keyed)

/**
 * The amount is in paise, so Rs 300 goes in as 30000.
 */
export const addWorkOrderCost = (
  orderId: string,
  cost: { kind: CostKind; description: string; amountPaise: number },
  keyed: Keyed,
): Promise<JobCost> => api.post(`/manufacturing/work-orders/${orderId}/costs`, cost, keyed)

export const removeWorkOrderCost = (
  orderId: string,
  costId: string,
  keyed: Keyed,
): Promise<unknown> => api.del(`/manufacturing/work-orders/${orderId}/costs/${costId}`, keyed)

export const dispatchWorkOrder = (
  orderId: string,
  dispatch: DispatchBody,
  keyed: Keyed,
): Promise<OrderDispatch> =>
  api.post(`/manufacturing/work-orders/${orderId}/dispatch`, dispatch, keyed)

/**
 * Needs both ids, the order's and the dispatch's; the latter is also the id of the delivery
 * challan.
 */
export const cancelWorkOrderDispatch = (
  orderId: string,
  dispatchId: string,
  reason: string,
  keyed: Keyed,
): Promise<unknown> =>
  api.post(
    `/manufacturing/work-orders/${orderId}/dispatches/${dispatchId}/cancel`,
    { reason },
    keyed,
  )

/**
 * The empty object fills the place of the body, because `api.post` takes `keyed` as its third
 * argument.
 */
export const closeWorkOrder = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/manufacturing/work-orders/${id}/close`, {}, keyed)

export const cancelWorkOrder = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/manufacturing/work-orders/${id}/cancel`, { reason }, keyed)
