/*
 * Runs customers' work orders from creation to closing or cancelling, with their costs, dispatches
 * and reports. An order starts as OPEN, and each later change first passes openOrder, which
 * refuses any other status. What was made is not stored on the order but summed from its posted
 * production runs, and what was sent is worked out from its challans, so a cancelled run or
 * dispatch needs no correction here. figuresOf brings both together with the costs for orderDetail
 * and orderReport.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type {
  CostKind,
  OrderReportRow,
  OrderStatus,
  WorkOrder as SentOrder,
  WorkOrderDetail,
  WorkOrderReport,
} from '#/desks/factory/client'
import { day, paise, text, someWords } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { billedAlready } from '../bills/billedAlready'
import type { Days } from '../books/voucher'
import {
  cancelChallan,
  challans,
  dispatchChallan,
  millisBack,
  sentChallan,
  writeChallan,
} from '../challans/challans'
import { products } from '../items/items'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { signedMillis } from '../stock/stock'
import { ewayBill } from './inputs'
import { type Moved, production } from './production'
import { someMillis, threeDecimals } from './quantities'

/**
 * A cost entered by hand, beside those that production lines carry. It lives inside the order, and
 * its id is what removeCost finds it by.
 */
interface AddedCost {
  id: string
  kind: CostKind
  description: string
  amountPaise: number
  incurredOn: string
}

/** A customer's order for something that the factory makes. */
export interface WorkOrder {
  number: string
  contactId: string
  productId: string
  /**
   * Name and unit are copied from the item when the order is created, so the order keeps showing
   * them as they were then.
   */
  productName: string
  unit: string
  millis: number
  orderedOn: string
  dueOn: string | null
  customerRef: string | null
  notes: string | null
  status: OrderStatus
  cancelReason: string | null
  costs: readonly AddedCost[]
  /** The delivery challans on which its goods left: they tell whether they are still gone. */
  challanIds: readonly string[]
}

export const workOrders = (shop: Shop): Records<WorkOrder> =>
  shop.records<WorkOrder>('workOrder', 'Work order')

export const orderInput = z.object({
  contactId: z.string(),
  productId: z.string(),
  quantity: someMillis,
  dueOn: day.nullish(),
  customerRef: someWords(40),
  notes: someWords(240),
})

export const costInput = z.object({
  kind: z.enum(['LABOUR', 'OTHER']),
  description: text(80).min(2, 'Say what the cost is for'),
  amountPaise: paise.min(1, 'Give the amount in rupees'),
})

export const dispatchInput = z.object({
  quantity: someMillis,
  vehicleNo: someWords(20),
  ewayBillNumber: ewayBill,
  notes: someWords(240),
})

export function createOrder(shop: Shop, sent: z.output<typeof orderInput>): Saved<WorkOrder> {
  const { contactId, productId, quantity: millis, dueOn, customerRef, notes } = sent
  contacts(shop).get(contactId)
  const { name: productName, unit } = products(shop).get(productId)
  // Made before the record is added, because giveNumber needs the id of the document that it
  // numbers; the record is then stored under the same id.
  const id = randomUUID()
  const orderedOn = indiaDay(shop.madeAt())
  return workOrders(shop).add(
    {
      number: giveNumber(shop, { documentType: 'work-order', id, date: orderedOn }),
      contactId,
      productId,
      productName,
      unit: unit ?? '',
      millis,
      orderedOn,
      dueOn: dueOn ?? null,
      customerRef,
      notes,
      status: 'OPEN',
      cancelReason: null,
      costs: [],
      challanIds: [],
    },
    id,
  )
}

/**
 * The gate for whatever changes an order or makes goods for it: it returns the order while it is
 * OPEN and refuses with 409 once it is closed or cancelled.
 */
export function openOrder(shop: Shop, id: string): Saved<WorkOrder> {
  const order = workOrders(shop).get(id)
  if (order.status === 'OPEN') return order
  return refuse(409, 'ORDER_NOT_OPEN', `Work order ${order.number} is not open any more.`)
}

/** Goods that are made for an order have to be what was ordered. */
export function checkMadeFor(shop: Shop, id: string, productId: string): void {
  // An order that is no longer open is refused first, even where the item would match.
  const order = openOrder(shop, id)
  if (order.productId !== productId) {
    refuse(422, 'OTHER_ITEM', `Work order ${order.number} is for another item.`)
  }
}

// Who sends the goods, and whose the customer is, may be two people.
const challansOf = (shop: Shop, { challanIds }: WorkOrder) =>
  challanIds.flatMap((id) => challans(shop.whole).find(id) ?? [])

/** What the customer has: not what came back with a credit note. */
const sentMillis = (shop: Shop, order: WorkOrder): number =>
  challansOf(shop, order)
    .filter(({ status }) => status !== 'CANCELLED')
    .reduce(
      (sum, challan) =>
        sum +
        (signedMillis(challan.lines[0]?.quantity ?? '') ?? 0) -
        millisBack(shop, challan, order.productId),
      0,
    )

/** The orders whose customers wait for goods. */
export const ordersToSend = (shop: Shop): Saved<WorkOrder>[] =>
  workOrders(shop)
    .list({ where: { status: 'OPEN' }, newestFirst: true })
    .filter((order) => sentMillis(shop, order) < order.millis)

/**
 * Adds up quantity and worth over the posted runs of an order. The worth of materials comes from
 * the run lines, labour and other costs from what was added to the order by hand.
 */
function figuresOf(shop: Shop, order: Saved<WorkOrder>) {
  const runs = production(shop).list({ where: { workOrderId: order.id, status: 'POSTED' } })
  const made = runs.reduce((sum, { millis }) => sum + millis, 0)
  const lines = runs.flatMap((run) => run.lines)
  // A line without a cost counts as zero here, which makes the total too low; uncostedLines below
  // tells how many materials that concerns.
  const worthOf = (kind: Moved['kind']) =>
    lines.reduce((sum, line) => sum + (line.kind === kind ? (line.costPaise ?? 0) : 0), 0)
  const addedOf = (kind: CostKind) =>
    order.costs.reduce((sum, cost) => sum + (cost.kind === kind ? cost.amountPaise : 0), 0)
  const cost = {
    materialPaise: worthOf('CONSUME'),
    wastagePaise: worthOf('WASTAGE'),
    scrapCreditPaise: worthOf('SCRAP'),
    labourPaise: addedOf('LABOUR'),
    otherPaise: addedOf('OTHER'),
  }
  // Scrap is worth something, so it is taken off: 80000 material, 2000 wastage, 15000 labour, 3000
  // other and 5000 scrap make 95000 paise.
  const totalPaise =
    cost.materialPaise +
    cost.wastagePaise +
    cost.labourPaise +
    cost.otherPaise -
    cost.scrapCreditPaise
  // Scrap without a cost is left out of this count, which covers used and wasted materials only.
  const isUncosted = ({ kind, costPaise }: Moved) =>
    costPaise === null && (kind === 'CONSUME' || kind === 'WASTAGE')
  // A total of 95000 paise for 10000 thousandths made gives 95000 × 1000 / 10000 = 9500 for one
  // unit. With nothing made there is nothing to divide by, so the figure is null.
  return {
    made,
    sent: sentMillis(shop, order),
    cost: {
      ...cost,
      totalPaise,
      perUnitPaise: made > 0 ? timesOver(totalPaise, 1000, made) : null,
      uncostedLines: lines.filter(isUncosted).length,
    },
  }
}

/**
 * Looked up in the whole shop, as the challans are; a contact that is not found gives an empty
 * name.
 */
const customerOf = (shop: Shop, { contactId }: WorkOrder): string =>
  contacts(shop.whole).find(contactId)?.displayName ?? ''

/**
 * An order due today is not late yet, and one that is closed, cancelled or without a due day never
 * is.
 */
const isLate = (shop: Shop, { status, dueOn }: WorkOrder): boolean =>
  status === 'OPEN' && dueOn !== null && dueOn < indiaDay(shop.db.now())

export const sentOrder = (shop: Shop, order: Saved<WorkOrder>): SentOrder => ({
  id: order.id,
  number: order.number,
  productId: order.productId,
  productName: order.productName,
  customerName: customerOf(shop, order),
  quantity: threeDecimals(order.millis),
  unit: order.unit,
  dueOn: order.dueOn,
  overdue: isLate(shop, order),
  status: order.status,
})

/** Bills that took such goods out of stock without a dispatch: sent once more, they would leave it twice. */
function billedOtherwise(shop: Shop, { contactId, productId, orderedOn, status }: WorkOrder) {
  // The empty object leaves the field out of the detail altogether, so someone who may not read
  // bills is not told that there are none.
  if (status !== 'OPEN' || !shop.can('billing.read')) return {}
  // Counts from the start of the day of the order, so a bill made earlier on that same day is
  // within the span too.
  const since = new Date(startOfDay(orderedOn)).toISOString()
  const deal = { contactId, since, lines: [{ productId }], origin: 'CHALLAN' }
  return { billed: billedAlready(shop, deal).billed }
}

export function orderDetail(shop: Shop, id: string): WorkOrderDetail {
  const order = workOrders(shop).get(id)
  // With 10 ordered, 6 made and 4 sent, 4 are still to make, 6 to send and 2 in hand. The balance
  // below never falls under zero, so making 12 leaves 0 to make and not -2.
  const { made, sent, cost } = figuresOf(shop, order)
  // The runs listed here include those that are not posted, each with its status, though they add
  // nothing to the figures. The quantity of a dispatch is read from the first line of its challan,
  // since dispatchOrder writes just one.
  return {
    ...sentOrder(shop, order),
    customerRef: order.customerRef,
    notes: order.notes,
    cancelReason: order.cancelReason,
    balance: {
      ordered: threeDecimals(order.millis),
      made: threeDecimals(made),
      dispatched: threeDecimals(sent),
      toMake: threeDecimals(Math.max(0, order.millis - made)),
      toSend: threeDecimals(Math.max(0, order.millis - sent)),
      inHand: threeDecimals(Math.max(0, made - sent)),
    },
    runs: production(shop)
      .list({ where: { workOrderId: id } })
      .map(({ number, millis, status }) => ({ number, quantity: threeDecimals(millis), status })),
    cost,
    costs: order.costs,
    ...billedOtherwise(shop, order),
    dispatches: challansOf(shop, order).map((challan) => ({
      id: challan.id,
      invoiceId: sentChallan(shop.whole, challan).invoice?.id ?? null,
      quantity: threeDecimals(signedMillis(challan.lines[0]?.quantity ?? '') ?? 0),
      dispatchedOn: indiaDay(challan.dispatchedAt ?? challan.challanDate),
      challanNumber: challan.challanNumber,
      vehicleNo: challan.vehicleNumber ?? null,
      status: challan.status === 'CANCELLED' ? 'CANCELLED' : 'DISPATCHED',
    })),
  }
}

export function addCost(shop: Shop, id: string, cost: z.output<typeof costInput>): AddedCost {
  const { costs } = openOrder(shop, id)
  // The day comes from madeAt, as orderedOn does, and not from the input.
  const added = { ...cost, id: randomUUID(), incurredOn: indiaDay(shop.madeAt()) }
  // The list is stored as a whole, so the new cost has to be joined to those just read or they
  // would be lost.
  workOrders(shop).change(id, { costs: [...costs, added] })
  return added
}

export function removeCost(shop: Shop, id: string, costId: string): void {
  const { costs } = openOrder(shop, id)
  // An id that is not in the list changes nothing and is not refused, so removing a cost twice
  // does no harm.
  workOrders(shop).change(id, { costs: costs.filter((cost) => cost.id !== costId) })
}

/** The goods leave on a delivery challan like any others, and the bill is made from that. */
export function dispatchOrder(
  shop: Shop,
  id: string,
  { quantity: millis, vehicleNo, ewayBillNumber, notes }: z.output<typeof dispatchInput>,
): string {
  const order = openOrder(shop, id)
  // Goods that came back may be sent again: of 10000 ordered with 6000 sent and 1000 returned,
  // 5000 are with the customer and 5000 may still go.
  if (millis > order.millis - sentMillis(shop, order)) {
    refuse(409, 'MORE_THAN_ORDERED', 'More than is left to send on this order')
  }
  // One challan carries one line with the ordered item; sentMillis and orderDetail rely on that
  // when they read only the first line. The quantity goes back to text here and is parsed again
  // there.
  const draft = writeChallan(shop, {
    contactId: order.contactId,
    reason: 'LINE_SALE',
    vehicleNumber: vehicleNo,
    ewayBillNumber,
    poNumber: order.customerRef,
    notes: [`Work order ${order.number}`, notes].filter(Boolean).join('. '),
    lines: [{ productId: order.productId, quantity: threeDecimals(millis) }],
  })
  dispatchChallan(shop, draft.id, null)
  // Ties the challan to the order. Without its id here the goods would not count as sent, and the
  // same quantity could be dispatched again.
  workOrders(shop).change(id, { challanIds: [...order.challanIds, draft.id] })
  return draft.id
}

/**
 * The challan's id stays on the order, so the dispatch remains in the detail; sentMillis leaves it
 * out once its status is CANCELLED, and the quantity is open to send again.
 */
export function cancelDispatch(shop: Shop, id: string, challanId: string, reason: string): void {
  const { challanIds } = openOrder(shop, id)
  // Keeps a challan that belongs to something else from being cancelled by way of this order.
  if (!challanIds.includes(challanId)) refuse(404, 'NOT_FOUND', 'Dispatch not found')
  cancelChallan(shop.whole, challanId, reason)
}

/**
 * Does not ask whether everything was made or sent, so an order can be closed short. From then on
 * openOrder refuses further costs and dispatches.
 */
export function closeOrder(shop: Shop, id: string): void {
  openOrder(shop, id)
  workOrders(shop).change(id, { status: 'CLOSED' })
}

export function cancelOrder(shop: Shop, id: string, reason: string): void {
  const order = openOrder(shop, id)
  // Counts what the customer still has, so an order whose goods all came back, or whose dispatches
  // were all cancelled, can be cancelled.
  if (sentMillis(shop, order) > 0) {
    refuse(
      409,
      'GOODS_SENT',
      'Goods were sent on this order. Cancel the dispatches first, or close the order.',
    )
  }
  workOrders(shop).change(id, { status: 'CANCELLED', cancelReason: reason })
}

/** The orders of these days, and those from before that are still open. */
export function orderReport(shop: Shop, { from, to }: Days): WorkOrderReport {
  // For the span from 1 to 30 April, an order of 10 March is listed while it is open and drops out
  // once closed; one of 2 May is not listed at all.
  const orders = workOrders(shop)
    .list({ newestFirst: true })
    .filter(({ orderedOn, status }) => orderedOn <= to && (orderedOn >= from || status === 'OPEN'))
  let totalCostPaise = 0
  const items = orders.map((order): OrderReportRow => {
    // The figures cover the whole life of the order, so runs and costs from outside the span count
    // as well.
    const { made, sent, cost } = figuresOf(shop, order)
    const { id, number, productName, status, unit, millis } = order
    totalCostPaise += cost.totalPaise
    return {
      id,
      number,
      productName,
      customerName: customerOf(shop, order),
      status,
      unit,
      balance: {
        ordered: threeDecimals(millis),
        made: threeDecimals(made),
        dispatched: threeDecimals(sent),
      },
      perUnitPaise: cost.perUnitPaise,
      totalCostPaise: cost.totalPaise,
    }
  })
  // Both counts cover the listed orders only, and the overdue ones are among the open ones too.
  return {
    openCount: orders.filter(({ status }) => status === 'OPEN').length,
    overdueCount: orders.filter((order) => isLate(shop, order)).length,
    totalCostPaise,
    items,
  }
}
