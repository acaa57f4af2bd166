import type { StayOrder } from '#/desks/rooms/rules/stay'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { roomStays } from './stays'

/**
 * Puts a restaurant's order on the room of a guest who is in, once, and gives the number of the stay. It is
 * then among the stay's `restaurantOrders`, and its dishes are lines of the bill at check-out, at their price on
 * the menu: GST is in it where it is in the dish's own.
 */
export function chargeStay(shop: Shop, stayId: string, order: StayOrder): string {
  const { number, status, restaurantOrders } = roomStays(shop).get(stayId)
  if (restaurantOrders.some(({ id }) => id === order.id)) return number
  if (status !== 'CHECKED_IN') {
    refuse(
      409,
      'GUEST_OUT',
      'This guest is not in a room now. Take the money for the meal instead.',
    )
  }
  roomStays(shop).change(stayId, { restaurantOrders: [...restaurantOrders, order] })
  return number
}
