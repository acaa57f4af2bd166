import { uniteFlags } from '#/desks/restaurant/rules/guestFlag'
import { isOpen } from '#/desks/restaurant/rules/statuses'
import { refuse } from '../../frame/refusal'
import { MAY_NOT } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { billAgain, noteBilledElsewhere } from './billedTwice'
import { closeOrder, homeOf } from './closeOrder'
import { orders, type Order } from './orders'
import type { OrderRow } from './syncInput'

/** Who opens tables and takes dishes, and has nothing to do with the bill. */
const TAKES_ORDERS_ONLY = ['captain', 'viewer', 'ca']

export const mayBill = (shop: Shop, role: string): boolean =>
  !TAKES_ORDERS_ONLY.includes(role) && shop.can('billing.write')

const notAllowed = () => refuse(403, 'NOT_ALLOWED', MAY_NOT)

/** What somebody who only takes orders may not change, although his phone could send it. */
function checkRole(row: OrderRow, isNew: boolean): void {
  const { status, serviceChargeBps, discountBps, discountPaise, mergedIntoId, tableId } = row
  const touchesBill = Boolean(serviceChargeBps || discountBps || discountPaise || mergedIntoId)
  const moves = !isNew && tableId !== undefined
  if (touchesBill || moves || (status !== undefined && status !== 'OPEN')) notAllowed()
}

/** A phone's clock may be ahead. */
const notLater = (shop: Shop, time: string | null | undefined): string => {
  const now = shop.db.now()
  return new Date(Math.min(Date.parse(time ?? '') || now, now)).toISOString()
}

function addOrder(shop: Shop, { id, ...row }: OrderRow): void {
  const { orderType, openedAt } = row
  if (!orderType || !openedAt) return refuse(404, 'NOT_FOUND', 'Order not found')
  const {
    status: _status,
    billedDishes: _billed,
    mergedIntoId: _merged,
    discountLeave: _leave,
    ...said
  } = row
  const start: Order = {
    tableId: null,
    tokenNumber: null,
    guests: null,
    customerName: null,
    customerPhone: null,
    deliveryAddress: null,
    serviceChargeBps: 0,
    discountBps: 0,
    discountPaise: 0,
    discountReason: null,
    source: 'STAFF',
    aggregatorOrderRef: null,
    guestFlag: null,
    deliveryPerson: null,
    billPrintedAt: null,
    chargedToStayId: null,
    continuedAs: null,
    ...present(said),
    billedAt: null,
    orderType,
    openedAt: notLater(shop, openedAt),
    openedBy: shop.userId,
    status: 'OPEN',
    billedDishes: null,
    mergedIntoId: null,
  }
  orders(shop).add(start, id)
}

const present = <Values extends object>(values: Values) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as {
    [Name in keyof Values]: Exclude<Values[Name], undefined>
  }

/** Takes what a phone has changed of an order that is open; false where it says nothing any more. */
export function takeOrder(shop: Shop, row: OrderRow, role: string): boolean {
  const kept = orders(shop).find(row.id)
  if (!mayBill(shop, role)) checkRole(row, kept === null)
  if (!kept) {
    addOrder(shop, row)
    return true
  }
  if (!isOpen(kept.status)) {
    if (kept.status === 'BILLED' && row.status === 'BILLED') {
      // Before its dishes are taken: those are on a bill already.
      billAgain(shop, kept, row.billedDishes ?? {}, notLater(shop, row.billedAt))
    }
    // An allergy goes where the guest sits now.
    if (kept.mergedIntoId && row.guestFlag) {
      const home = homeOf(shop, kept)
      orders(shop).change(home.id, { guestFlag: uniteFlags(home.guestFlag, row.guestFlag) })
    }
    return false
  }
  const {
    id,
    status,
    billedDishes: _billed,
    mergedIntoId: _merged,
    billedAt: _at,
    discountLeave: _leave,
    ...changes
  } = row
  orders(shop).change(id, {
    ...changes,
    openedAt: undefined,
    ...(status && isOpen(status) && { status }),
    ...(status === 'BILL_PRINTED' && { billPrintedAt: new Date(shop.db.now()).toISOString() }),
  })
  return true
}

/** After the dishes that came along: those that the phone had billed have to be there by then. */
export function takeClosing(shop: Shop, row: OrderRow): void {
  const { id, status, billedDishes = {}, mergedIntoId = null, billedAt } = row
  const kept = orders(shop).find(id)
  // A bill is on paper, whatever another phone has done with the table before it heard of it.
  if (!kept || kept.status === 'BILLED') return
  if (status === 'BILLED') {
    closeOrder(shop, id, { status, billedDishes, billedAt: notLater(shop, billedAt) })
    noteBilledElsewhere(shop, id)
  } else if (status === 'CANCELLED' && isOpen(kept.status))
    closeOrder(shop, id, { status, mergedIntoId })
}
