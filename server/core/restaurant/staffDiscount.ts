import { leaveWords, letThroughBps, readLeave } from '#/desks/restaurant/rules/discountLeave'
import {
  mayDiscountAll,
  overLimit,
  paiseOff,
  shareOfMenu,
} from '#/desks/restaurant/rules/discountProblem'
import { menuValue } from '#/desks/restaurant/rules/priceTable'
import { qtyMillis } from '#/desks/restaurant/rules/quantities'
import { isBillable } from '#/desks/restaurant/rules/statuses'
import { roleCan } from '#/sell/till/rules/roleCan'
import { isSignedWithPin } from '../../frame/hashes'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { deviceNamed } from '../devices/devices'
import { posConfigFor } from '../settings/posConfigs'
import { pinOf, posStaff } from '../team/posStaff'
import { dishesOf, type Order, orders } from './orders'
import type { OrderRow } from './syncInput'

/** The most that the staff may take off a table's bill. What the counter asks a manager for, the tables do too. */
export function staffDiscountBps(shop: Shop): number | null {
  const till = deviceNamed(shop, shop.device)
  const rules = posConfigFor(shop, till?.storeId ?? '', till?.id).config?.rules
  return rules?.managerPinFor.includes('discountOverCap') ? rules.discountCapBps : null
}

const menuPaiseOf = (shop: Shop, orderId: string): number =>
  menuValue(
    dishesOf(shop, orderId).flatMap(({ status, quantity, unitPricePaise }) =>
      isBillable(status) ? { unitPricePaise, qtyMillis: qtyMillis(quantity) } : [],
    ),
  )

/** A manager's leave, given at a till that is signed in as somebody else. Any phone can claim to have asked. */
function isGenuine(shop: Shop, orderId: string, text: string): boolean {
  const leave = readLeave(text)
  const manager = leave && posStaff(shop).find(leave.managerId)
  const pin = manager?.isActive && pinOf(manager)
  return Boolean(
    leave &&
    pin &&
    roleCan(manager.posRole, 'discountOverCap') === 'yes' &&
    isSignedWithPin(leaveWords(orderId, leave), leave.signature, pin),
  )
}

/** What the owner or a manager has given a table, whoever stands at the till may bill; and no more when dishes leave it. */
export function noteWhoGave(shop: Shop, row: OrderRow, role: string): void {
  const { id, discountBps, discountPaise, discountLeave } = row
  if (discountBps === undefined && discountPaise === undefined && !discountLeave) return
  const order = orders(shop).get(id)
  const given = { ...order, menuPaise: menuPaiseOf(shop, id) }
  const shareBps = shareOfMenu(given)
  if (shareBps === 0) {
    // What was taken back has to be agreed to anew.
    orders(shop).change(id, { discountAgreedBps: 0, discountLeave: '' })
    return
  }
  if (discountLeave && isGenuine(shop, id, discountLeave)) {
    orders(shop).change(id, { discountLeave })
  }
  // A till is signed in as the owner, and names what its manager has let through, be it nothing.
  if (mayDiscountAll(role) && discountLeave === undefined) {
    orders(shop).change(id, { discountAgreedBps: shareBps })
  }
}

export function checkDiscount(shop: Shop, order: Saved<Order>, role: string): void {
  const staffBps = staffDiscountBps(shop)
  const given = { ...order, menuPaise: menuPaiseOf(shop, order.id) }
  const agreedBps = Math.max(
    order.discountAgreedBps ?? 0,
    letThroughBps(order.discountLeave, paiseOff(given)),
  )
  const problem = overLimit({
    ...given,
    limitBps: staffBps === null ? null : Math.max(staffBps, agreedBps),
    mayExceed: mayDiscountAll(role),
  })
  if (problem) refuse(422, 'DISCOUNT_OVER_LIMIT', problem)
}
