import { mayDiscountAll, overLimit, shareOfMenu } from '#/desks/restaurant/rules/discountProblem'
import { menuValue } from '#/desks/restaurant/rules/priceTable'
import { qtyMillis } from '#/desks/restaurant/rules/quantities'
import { isBillable } from '#/desks/restaurant/rules/statuses'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { deviceNamed } from '../devices/devices'
import { posConfigFor } from '../settings/posConfigs'
import { dishesOf, type Order, orders } from './orders'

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

/** What the owner has given a table, whoever stands at the till may bill; and no more when dishes leave it. */
export function noteWhoGave(shop: Shop, orderId: string, role: string): void {
  const order = orders(shop).get(orderId)
  const agreedBps = mayDiscountAll(role)
    ? shareOfMenu({ ...order, menuPaise: menuPaiseOf(shop, orderId) })
    : 0
  orders(shop).change(orderId, { discountAgreedBps: agreedBps })
}

export function checkDiscount(shop: Shop, order: Saved<Order>, role: string): void {
  const staffBps = staffDiscountBps(shop)
  const problem = overLimit({
    ...order,
    limitBps: staffBps === null ? null : Math.max(staffBps, order.discountAgreedBps ?? 0),
    mayExceed: mayDiscountAll(role),
    menuPaise: menuPaiseOf(shop, order.id),
  })
  if (problem) refuse(422, 'DISCOUNT_OVER_LIMIT', problem)
}
