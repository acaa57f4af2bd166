import { formatAddress } from '#/billing/address'
import { broughtTo } from '#/desks/restaurant/rules/billHeader'
import { WALK_IN } from '#/desks/restaurant/rules/walkIn'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import type { Order } from './orders'

const FEWEST_DIGITS = 6

const digitsOf = (text: string | null | undefined): string => (text ?? '').replace(/\D/g, '')

/** Whom an order is billed to where nobody was picked; the phones find him in the same way. */
export function billedTo(shop: Shop, order: Order): string {
  const { customerName, customerPhone } = order
  const digits = digitsOf(customerPhone).slice(-10)
  const isKnown = digits.length >= FEWEST_DIGITS
  const found = contacts(shop)
    .list({ where: { isActive: true } })
    .find(({ displayName, phone, type }) =>
      isKnown
        ? // What a supplier has eaten would be owed by none of the customers.
          type !== 'VENDOR' && digitsOf(phone).endsWith(digits)
        : displayName.trim().toLowerCase() === WALK_IN.toLowerCase(),
    )
  const billingAddress = isKnown ? broughtTo(order) : null
  if (found) {
    // Next time nobody has to ask where they live.
    if (billingAddress && !formatAddress(found.billingAddress)) {
      contacts(shop).change(found.id, { billingAddress })
    }
    return found.id
  }
  const party = isKnown
    ? { displayName: customerName ?? `Customer ${digits}`, phone: customerPhone, billingAddress }
    : { displayName: WALK_IN }
  return contacts(shop).add({ ...party, type: 'CUSTOMER', isActive: true }).id
}
