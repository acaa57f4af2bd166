import type { StoreOrder, StoreOrderLine } from '#/growth/store/client'
import { MOST_PAISE } from '#/billing/mostPaise'
import { indiaDay } from '#/billing/indiaDay'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { timesOver } from '#/billing/rounding'
import { isBillable, ORDER_STEPS, type StoreDecision } from '#/growth/store/rules/orderSteps'
import { stateName } from '#/masters/parties/rules/states'
import { waNumber } from '#/money/rules/waNumber'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { BillInput } from '../bills/input'
import { DeskBills } from '../deskBills/DeskBills'
import { products } from '../items/items'
import { licenceOn } from '../pharmacy/licences'
import { type Contact, contacts } from '../parties/parties'
import { leftOnShelf } from '../stock/leftOnShelf'
import { offeredItems } from './catalogue'
import { measureOf } from './measures'

interface OrderLine extends StoreOrderLine {
  productId: string
  /** Unless the customer has read that GST comes on top: the bill asks for no more, also where GST began since. */
  priceIncludesTax: boolean
}

interface Order extends Omit<StoreOrder, 'id' | 'createdAt' | 'itemCount' | 'lines'> {
  lines: OrderLine[]
  invoiceId: string | null
  /** Whom the bill is for, once one was made. */
  contactId: string | null
  /** Where its goods are handed over, and taxed. Older orders don't say it. */
  stateCode?: string
}

export const storeOrders = (shop: Shop): Records<Order> =>
  shop.records<Order>('storeOrder', 'Order')

export function sentStoreOrder(
  shop: Shop,
  order: Saved<Order>,
  leftOf = leftOnShelf(shop),
): StoreOrder {
  const { contactId: _contact, updatedAt: _at, lines, stateCode, ...told } = order
  const { deliveryAddress } = told
  const state = stateCode ? stateName(stateCode) : ''
  const isNamed = !deliveryAddress || deliveryAddress.toLowerCase().includes(state.toLowerCase())
  return {
    ...told,
    deliveryAddress: isNamed ? deliveryAddress : `${deliveryAddress}, ${state}`,
    itemCount: lines.length,
    lines: lines.map(({ productId, priceIncludesTax: _tax, ...line }) => {
      const item = order.status === 'PENDING' ? products(shop).find(productId) : null
      const left = item && leftOf(item)
      // The last one is told, too: two may want it.
      const isShort = left != null && left <= (qtyToMillis(line.quantity) ?? 0)
      return isShort ? { ...line, left: millisToQtyString(left) } : line
    }),
  }
}

/** How many of each item, by its id. */
export type Wanted = ReadonlyMap<string, string>

/** The quote: what these items cost in the store now. */
export function quoted(shop: Shop, wanted: Wanted): { lines: OrderLine[]; subtotalPaise: number } {
  const offered = new Map(offeredItems(shop).map((one) => [one.item.id, one]))
  const lines = [...wanted].map(([productId, quantity], at): OrderLine => {
    const found = offered.get(productId)
    if (!found || found.needsPrescription) {
      return refuse(409, 'GONE', 'Something you chose is not in the store any more. Look again.')
    }
    const { item, pricePaise, isSoldOut, addsGst } = found
    // The page may be open since yesterday.
    if (isSoldOut) refuse(409, 'SOLD_OUT', `${item.name} is sold out.`)
    if (!measureOf(item.unit) && (qtyToMillis(quantity) ?? 0) % 1000 > 0) {
      refuse(422, 'WHOLE_ONLY', `${item.name} is sold whole. Write how many without a point.`)
    }
    return {
      id: String(at + 1),
      productId,
      nameSnapshot: item.name,
      quantity,
      unitPricePaise: pricePaise,
      lineTotalPaise: timesOver(pricePaise, qtyToMillis(quantity) ?? 0, 1000),
      priceIncludesTax: !addsGst,
    }
  })
  const subtotalPaise = lines.reduce((sum, { lineTotalPaise }) => sum + lineTotalPaise, 0)
  if (subtotalPaise > MOST_PAISE) refuse(422, 'TOO_MUCH', 'That is too much for one order.')
  return { lines, subtotalPaise }
}

export interface Customer {
  customerName: string
  customerPhone: string
  deliveryAddress?: string | undefined
  stateCode?: string
  customerNote?: string | undefined
}

/** More than a shop can answer, and than one customer has open: whoever sends on wants to bury the others. */
const MOST_WAITING = 300
const MOST_OF_ONE = 5

function customerAt(shop: Shop, mobile: string): Saved<Contact> | undefined {
  const number = waNumber(mobile)
  const isTheirs = ({ type, phone, isActive }: Contact) =>
    isActive && type !== 'VENDOR' && waNumber(phone) === number
  return contacts(shop.whole).list().find(isTheirs)
}

function checkRoom(shop: Shop, customerPhone: string): void {
  const waiting = { status: 'PENDING' } as const
  if (storeOrders(shop).count({ ...waiting, customerPhone }) >= MOST_OF_ONE) {
    refuse(429, 'TOO_MANY', 'The shop has not answered your other orders yet. Please call them.')
  }
  // Whoever invents numbers shuts out other strangers, and none of the shop's own customers.
  if (storeOrders(shop).count(waiting) >= MOST_WAITING && !customerAt(shop, customerPhone)) {
    refuse(429, 'TOO_MANY', 'The shop cannot take more orders just now. Please call them.')
  }
}

/** Its bill would be refused once the goods are packed. */
function checkLicence(shop: Shop, customerPhone: string, lines: readonly OrderLine[]): void {
  const strong = offeredItems(shop).find(
    ({ item, needsLicence }) =>
      needsLicence && lines.some(({ productId }) => productId === item.id),
  )
  if (!strong || licenceOn(customerAt(shop, customerPhone), indiaDay(shop.db.now()))) return
  refuse(
    409,
    'NO_DRUG_LICENCE',
    `${strong.item.name} is only for chemists whose drug licence the shop knows. Please call the shop.`,
  )
}

/** An order by a stranger. Its id is that of the page from which it was sent. */
export function orderFromStore(
  shop: Shop,
  press: string,
  customer: Customer,
  { lines, subtotalPaise }: ReturnType<typeof quoted>,
): Saved<Order> {
  checkRoom(shop, customer.customerPhone)
  checkLicence(shop, customer.customerPhone, lines)
  return storeOrders(shop).add(
    {
      ...customer,
      reference: `WEB-${storeOrders(shop).count() + 1}`,
      status: 'PENDING',
      subtotalPaise,
      lines,
      invoiceId: null,
      contactId: null,
    },
    press,
  )
}

export function decideOrder(shop: Shop, id: string, decision: StoreDecision): StoreOrder {
  const order = storeOrders(shop).get(id)
  const { from, to } = ORDER_STEPS[decision]
  // Two phones may press the same button.
  if (order.status === to) return sentStoreOrder(shop, order)
  if (!from.some((status) => status === order.status)) {
    refuse(409, 'ORDER_ANSWERED', 'This order was answered in another way already. Look again.')
  }
  return sentStoreOrder(shop, storeOrders(shop).change(id, { status: to }))
}

const storeBills = new DeskBills<Order>({
  origin: 'ONLINE_STORE',
  sellsGoods: true,
  // A GSTIN says it by itself.
  placeOf: ({ whole }, contactId, [{ stateCode = null }]) =>
    contacts(whole).get(contactId).gstin ? null : stateCode,
  records: storeOrders,
  nameOf: ({ reference }) => reference,
  write: (_shop, [{ contactId, lines, reference }]) => ({
    contactId,
    notes: `Online order ${reference}`,
    lines: lines.map(({ productId, quantity, unitPricePaise, priceIncludesTax }) => ({
      productId,
      quantity,
      unitPricePaise,
      priceIncludesTax,
    })),
  }),
})

/** What is on an order's bill, at the prices of the store: whoever issues it, the owner has set these. */
export function atStorePrices(shop: Shop, bill: Saved<Bill>, input: BillInput): BillInput {
  const ordered = storeBills.recordsOn(shop, bill).flatMap(({ lines }) => lines)
  const lines = input.lines.flatMap((line) => {
    const quote = ordered.find(({ productId }) => productId === line.productId)
    if (!quote || line.unitFactor) return []
    const { unitPricePaise, priceIncludesTax } = quote
    return { ...line, unitPricePaise, priceIncludesTax, discountBps: null, discountPaise: null }
  })
  return { ...input, lines, billDiscountBps: null, billDiscountPaise: null }
}

/** The customer with this number, else a new one: the shop knows many of those who order online. */
function customerOf(shop: Shop, order: Order): string {
  const { customerName, customerPhone, deliveryAddress, stateCode } = order
  const known = customerAt(shop, customerPhone)
  if (known) return known.id
  return contacts(shop).add({
    type: 'CUSTOMER',
    displayName: customerName,
    phone: customerPhone,
    isActive: true,
    ...(deliveryAddress && { billingAddress: { line1: deliveryAddress }, stateCode }),
  }).id
}

export function billStoreOrder(shop: Shop, id: string): { invoiceId: string } {
  const order = storeOrders(shop).get(id)
  const before = storeBills.billOf(shop, order)
  if (before) return { invoiceId: before.id }
  if (!isBillable(order.status)) {
    refuse(409, 'ORDER_NOT_ACCEPTED', 'Accept the order first. Then make its bill.')
  }
  if (!order.contactId || !contacts(shop.whole).find(order.contactId)?.isActive) {
    storeOrders(shop).change(id, { contactId: customerOf(shop, order) })
  }
  return { invoiceId: storeBills.make(shop, [id]).id }
}
