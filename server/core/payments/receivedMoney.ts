import { refuse } from '../../frame/refusal'
import { checkMay } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * To be called before money that was received becomes less, or goes elsewhere: to another way of paying,
 * another day, another bill. Whoever could do that without the right to refund would take cash out of the
 * drawer, and the books would agree with what is left.
 *
 * Every payment passes here (`core/payments/`). A desk that takes money without a payment says in `received` how its
 * part of the books is read, and is asked by every change of its records.
 */
export function checkMayLower(shop: Pick<Shop, 'can'>): void {
  if (shop.can('billing.refund')) return
  // Not 403: the member may change the rest of the form, and screens say of that one that he may not.
  refuse(
    409,
    'MONEY_RECEIVED',
    'This money was received already. Only someone who may refund can lower or move it: ask the shop owner.',
  )
}

/** Lent cash leaves the drawer as a refund does, and a pledge of one gram would do for all of it. */
export function checkMayLend(shop: Shop): void {
  checkMay(shop, 'payments.write')
  checkMay(shop, 'billing.refund')
}
