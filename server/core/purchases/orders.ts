/*
 * Keeps the shop's purchase orders: they are placed under a number of their own, drafts among them
 * are changed or confirmed, and they can be cancelled while no open bill stands on them. How far
 * an order has come is not stored with it. receivedOf works that out from the open bills each
 * time, statusOf turns it into a status, and sentOrder or orderProgress joins the result to the
 * saved order. So a bill that is no longer open takes its goods off the order by itself. New lines
 * pass through linesOf, which checks their total before it builds them.
 */
import { randomUUID } from 'node:crypto'
import { goodsMillis } from '#/documents/sales/notes/rules/supplierReturn'
import { indiaDay } from '#/billing/indiaDay'
import type { PurchaseOrder as SentOrder } from '#/documents/purchases/client'
import { lineSubtotalPaise, qtyToMillis } from '#/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkTotal } from '../documents/checkTotal'
import { products } from '../items/items'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { signedQuantity } from '../stock/stock'
import { purchaseBills } from './bills'
import { checkCharged } from '../projects/projects'

interface OrderLine {
  /**
   * What was received is counted under this id, so two lines of one product stay apart.
   */
  id: string
  productId: string | null
  description: string
  quantity: string
  unit: string | null
  unitCostPaise: number
  hsnCode: string | null
}

export interface PurchaseOrder {
  orderNumber: string
  vendorName: string
  vendorGstin: string | null
  contactId: string | null
  orderDate: string
  expectedDate: string | null
  /**
   * Also the mark of a cancellation: null means that the order stands.
   */
  cancelReason: string | null
  lines: OrderLine[]
  notes: string | null
  contractProjectId: string | null
  /** False for one that the shop has suggested itself, until somebody has looked at it. */
  confirmed?: boolean
  /** When somebody did. Those of earlier versions don't tell. */
  confirmedAt?: string
}

export const purchaseOrders = (shop: Shop): Records<PurchaseOrder> =>
  shop.records<PurchaseOrder>('purchaseOrder', 'Purchase order')

interface NewLine {
  description: string
  quantity: string
  unitCostPaise: number
  productId?: string | null | undefined
  unit?: string | null | undefined
}

interface NewOrder extends Pick<PurchaseOrder, 'vendorName' | 'confirmed'> {
  contactId?: string | null | undefined
  contractProjectId?: string | null | undefined
  expectedDate?: string | null | undefined
  lines: readonly NewLine[]
}

/**
 * Nothing is copied from the product that is looked up: description, unit and cost are those that
 * were sent. The id is new on each call, so lines that are replaced don't keep their old ones.
 */
function lineOf(shop: Shop, { productId = null, unit = null, ...line }: NewLine): OrderLine {
  if (productId) products(shop).get(productId)
  return { ...line, productId, unit, hsnCode: null, id: randomUUID() }
}

/**
 * A quantity that qtyToMillis cannot read counts as 0, so its line adds nothing to the sum.
 */
const costOf = (lines: readonly Pick<OrderLine, 'quantity' | 'unitCostPaise'>[]): number =>
  lines.reduce(
    (sum, { quantity, unitCostPaise }) =>
      sum + lineSubtotalPaise(millisOf(quantity), unitCostPaise),
    0,
  )

function linesOf(shop: Shop, sent: readonly NewLine[]): OrderLine[] {
  checkTotal(costOf(sent))
  return sent.map((line) => lineOf(shop, line))
}

export function placeOrder(
  shop: Shop,
  { contactId = null, contractProjectId = null, expectedDate = null, lines, ...order }: NewOrder,
): Saved<PurchaseOrder> {
  checkCharged(shop, contractProjectId)
  // Made before the order is saved, because the number is given to the same id.
  const id = randomUUID()
  const orderDate = indiaDay(shop.madeAt())
  const orderNumber = giveNumber(shop, { documentType: 'purchase-order', id, date: orderDate })
  // The GSTIN is copied from the contact now, so a later change there does not reach this order.
  return purchaseOrders(shop).add(
    {
      ...order,
      orderNumber,
      orderDate,
      contactId,
      contractProjectId,
      expectedDate,
      vendorGstin: contactId ? (contacts(shop).get(contactId).gstin ?? null) : null,
      cancelReason: null,
      notes: null,
      lines: linesOf(shop, lines),
    },
    id,
  )
}

/** Goods that the draft has already are on it once, with the quantity that was asked last. */
export function orderAgain(
  shop: Shop,
  draft: Saved<PurchaseOrder>,
  lines: readonly NewLine[],
): Saved<PurchaseOrder> {
  // Lines without a product put null or undefined in here. The draft's own typed lines stay all
  // the same, because the filter keeps whatever has no product.
  const asked = new Set(lines.map(({ productId }) => productId))
  const others = draft.lines.filter(({ productId }) => !productId || !asked.has(productId))
  // With 5 of one product and a typed line on the draft, asking for 8 of that product leaves the
  // typed line first, then the product with 8, not 13.
  return purchaseOrders(shop).change(draft.id, { lines: [...others, ...linesOf(shop, lines)] })
}

/** What the shop has suggested itself, until somebody says that it is right. */
export function changeDraft(shop: Shop, id: string, lines: readonly NewLine[]): SentOrder {
  const order = purchaseOrders(shop).get(id)
  // Only an explicit false makes a draft; an order without the field counts as confirmed. A draft
  // that was cancelled or has received goods is refused as well, since its status is not OPEN.
  if (order.confirmed !== false || sentOrder(shop, order).status !== 'OPEN') {
    refuse(409, 'ORDER_CONFIRMED', 'This order is no draft any more. Write another one instead.')
  }
  // The lines sent replace all that were there, so one that is left out is gone.
  return sentOrder(shop, purchaseOrders(shop).change(id, { lines: linesOf(shop, lines) }))
}

export function confirmOrder(shop: Shop, id: string): SentOrder {
  const order = purchaseOrders(shop).get(id)
  if (order.cancelReason !== null) refuse(409, 'ORDER_CANCELLED', 'This order was cancelled.')
  // Two phones may press the same button.
  if (order.confirmed !== false) return sentOrder(shop, order)
  // Only a draft gets this far, so a second press does not move the time of the first.
  const confirmedAt = shop.db.stamp()
  return sentOrder(shop, purchaseOrders(shop).change(id, { confirmed: true, confirmedAt }))
}

export const billsOn = (shop: Shop, purchaseOrderId: string) =>
  purchaseBills(shop).list({ where: { purchaseOrderId, status: 'OPEN' } })

const nameOf = (text: string): string => text.trim().toLowerCase()
const millisOf = (quantity: string): number => qtyToMillis(quantity) ?? 0

/** What the bills on an order have brought of each of its lines: by its item, else by what it is called. */
function receivedOf(shop: Shop, order: Saved<PurchaseOrder>): Map<string, number> {
  // Each line starts at 0, so those for which nothing came are in the map, too.
  const received = new Map(order.lines.map(({ id }) => [id, 0]))
  // A billed line that matches nothing on the order is passed over.
  for (const billed of billsOn(shop, order.id).flatMap(({ lines }) => lines)) {
    const mine = order.lines.filter((line) =>
      line.productId && billed.productId
        ? line.productId === billed.productId
        : nameOf(line.description) === nameOf(billed.description),
    )
    // Pieces were ordered, and boxes of them came.
    const isPacked = mine[0]?.unit && mine[0].unit !== billed.unit
    // Counted in thousandths. The factor is handed on only where the order names a unit and the
    // bill has another.
    let left = goodsMillis(billed.quantity, isPacked ? billed.unitFactor : null)
    // Two lines of one item fill up one after the other; what is too much stands on the last.
    mine.forEach((line, at) => {
      const got = received.get(line.id) ?? 0
      // If 5 and 3 of one item were ordered and 10 came, the first line takes 5 and the last one
      // the other 5, so the excess still shows. A line that already holds more than was ordered
      // has room for 0, not for less.
      const room = at === mine.length - 1 ? left : Math.max(0, millisOf(line.quantity) - got)
      const part = Math.min(left, room)
      received.set(line.id, got + part)
      left -= part
    })
  }
  return received
}

function statusOf({ cancelReason, lines }: PurchaseOrder, received: Map<string, number>) {
  if (cancelReason !== null) return 'CANCELLED'
  // Each line must be full by itself: with 5 and 3 ordered, 8 of the first and none of the second
  // is still PARTIALLY_RECEIVED. An order without lines is CLOSED.
  if (lines.every(({ id, quantity }) => (received.get(id) ?? 0) >= millisOf(quantity))) {
    return 'CLOSED'
  }
  return [...received.values()].some((millis) => millis > 0) ? 'PARTIALLY_RECEIVED' : 'OPEN'
}

export const sentOrder = (shop: Shop, order: Saved<PurchaseOrder>): SentOrder => ({
  ...order,
  status: statusOf(order, receivedOf(shop, order)),
})

export function orderProgress(shop: Shop, order: Saved<PurchaseOrder>) {
  const received = receivedOf(shop, order)
  const millis = [...received.values()].reduce((sum, one) => sum + one, 0)
  // What is committed is the cost of all that was ordered, whether it was billed or not.
  return {
    ...order,
    status: statusOf(order, received),
    lines: order.lines.map((line) => ({
      ...line,
      receivedQuantity: signedQuantity(received.get(line.id) ?? 0),
    })),
    committedPaise: costOf(order.lines),
    receivedQuantity: signedQuantity(millis),
    bills: billsOn(shop, order.id).map(({ id, billNumber, totalPaise }) => ({
      id,
      billNumber,
      totalPaise,
    })),
  }
}

export function cancelOrder(shop: Shop, id: string, reason: string): SentOrder {
  const order = purchaseOrders(shop).get(id)
  if (billsOn(shop, id).length > 0) {
    refuse(409, 'ORDER_HAS_BILLS', 'A bill was written on this order, so it cannot be cancelled.')
  }
  // A second cancellation writes nothing and leaves the first reason in place.
  return sentOrder(
    shop,
    order.cancelReason === null ? purchaseOrders(shop).change(id, { cancelReason: reason }) : order,
  )
}
