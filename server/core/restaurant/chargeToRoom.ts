/*
 * Moves a restaurant order onto a hotel stay without giving it a bill of its own. The order is
 * first checked for its status, waiting guest dishes, billable dishes and discount. Its dishes are
 * then priced as draft lines, which give the menu value and the service charge handed to
 * chargeStay. Closing the order and noting the stay on it come last, and the number that
 * chargeStay returned goes back to the caller.
 */
import {
  menuValue,
  SERVICE_CHARGE,
  SERVICE_CHARGE_SAC,
  serviceChargePaise,
  serviceChargeRateBps,
} from '#/desks/restaurant/rules/priceTable'
import { qtyMillis } from '#/desks/restaurant/rules/quantities'
import { shareOf } from '#/desks/restaurant/rules/shares'
import { isBillable, isOpen } from '#/desks/restaurant/rules/statuses'
import type { StayOrder } from '#/desks/rooms/rules/stay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { draftOf } from '../bills/bills'
import { atOwnPrices } from '../bills/makeDraft'
import { chargeStay } from '../rooms/chargeStay'
import { dishLines } from '../rooms/dishLines'
import { roomStays } from '../rooms/stays'
import { closeOrder } from './closeOrder'
import { type Dish, dishesOf, type Order, orders, tellPhones } from './orders'
import { checkDiscount } from './staffDiscount'

/** The dishes, each with its part of what is taken off the table's bill. */
function eatenOf(order: Saved<Order>, items: readonly Saved<Dish>[]): StayOrder['items'] {
  const { discountBps, discountPaise } = order
  // Each dish weighs by its menu value. The shares are read back by position, so worth has to stay
  // in the order of items.
  const worth = items.map(({ quantity, unitPricePaise }) =>
    menuValue([{ unitPricePaise, qtyMillis: qtyMillis(quantity) }]),
  )
  const shares = shareOf(discountPaise, worth)
  return items.map(({ productId, name, quantity, unitPricePaise }, at) => ({
    productId,
    name,
    quantity,
    unitPricePaise,
    ...(discountBps > 0 && { discountBps }),
    ...(discountPaise > 0 && { discountPaise: shares[at] }),
  }))
}

/**
 * Closes an order without a bill: its dishes are on the one that a hotel guest gets when he leaves, at what the
 * table was told.
 */
export function chargeToRoom(shop: Shop, id: string, stayId: string, role: string): string {
  const order = orders(shop).get(id)
  if (!isOpen(order.status)) refuse(409, 'ORDER_CLOSED', 'This order is already closed.')
  const all = dishesOf(shop, id)
  // closeOrder carries a dish that is missing from billedDishes over to another order, so a
  // guest's request is settled before anything is closed.
  if (all.some(({ status }) => status === 'PENDING')) {
    refuse(409, 'GUEST_WAITS', 'A guest QR order is waiting. Accept or decline it first.')
  }
  const items = all.filter(({ status }) => isBillable(status))
  if (items.length === 0) refuse(409, 'NO_DISHES', 'There is nothing on this order to charge.')
  checkDiscount(shop, order, role)
  const { openedAt, orderType } = order
  const eaten = eatenOf(order, items)
  // Of the draft only its lines are used, for the taxable amounts, discounts and GST rates below.
  const { lines } = draftOf(shop, {
    contactId: roomStays(shop).get(stayId).contactId,
    invoiceDate: new Date(shop.madeAt()).toISOString(),
    lines: atOwnPrices(
      shop,
      dishLines(shop, { items: eaten, orderType }).map((line) => ({ ...line })),
    ),
  })
  // Taxable amounts have the discount taken off already, and the menu value adds it back: lines of
  // 900 and 450 with discounts of 100 and 50 give 1350 here and 1500 there.
  const taxablePaise = lines.reduce((sum, line) => sum + line.taxableAmountPaise, 0)
  const amountPaise = serviceChargePaise(taxablePaise, order.serviceChargeBps)
  const number = chargeStay(shop, stayId, {
    id,
    openedAt,
    orderType,
    // A menu may hold the GST.
    menuValuePaise: lines.reduce((sum, { discountPaise }) => sum + discountPaise, taxablePaise),
    items: eaten,
    ...(amountPaise > 0 && {
      serviceCharge: {
        name: SERVICE_CHARGE,
        amountPaise,
        gstRateBps: serviceChargeRateBps(lines.map(({ gstRateBps }) => gstRateBps ?? 0)),
        sacCode: SERVICE_CHARGE_SAC,
      },
    }),
  })
  closeOrder(shop, id, {
    status: 'BILLED',
    billedAt: new Date(shop.madeAt()).toISOString(),
    billedDishes: Object.fromEntries(items.map((dish) => [dish.id, dish.quantity])),
  })
  // Closing has no field for the stay, so it is written in a change of its own.
  orders(shop).change(id, { chargedToStayId: stayId })
  tellPhones(shop, [id])
  return number
}
