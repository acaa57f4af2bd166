import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'

/**
 * To be called before money that was received becomes less, or goes elsewhere: to another way of paying,
 * another day, another bill. Whoever could do that without the right to refund would take cash out of the
 * drawer, and the books would agree with what is left.
 *
 * Every payment passes here (`../payments.ts`); a desk that keeps money of its own, such as a deposit or a
 * purse, calls it itself.
 */
export function checkMayLower(shop: Shop): void {
  if (shop.can('billing.refund')) return
  // Not 403: the member may change the rest of the form, and screens say of that one that he may not.
  refuse(
    409,
    'MONEY_RECEIVED',
    'This money was received already. Only someone who may refund can lower or move it: ask the shop owner.',
  )
}
