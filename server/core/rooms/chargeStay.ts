import type { StayOrder, StayStatus } from '#/desks/rooms/rules/stay'
import { refuse } from '../../frame/refusal'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** As far as others need it: the rooms' desk keeps more of it. */
export interface RoomStay {
  number: string
  status: StayStatus
  /** Meals on the room. They go on its bill as lines of their own. */
  restaurantOrders?: readonly StayOrder[]
}

export const roomStays = (shop: Shop): Records<RoomStay> =>
  shop.records<RoomStay>('roomStay', 'Stay')

/** Puts a restaurant's order on the room, once, and gives the number of the stay. */
export function chargeStay(shop: Shop, stayId: string, order: StayOrder): string {
  const { number, status, restaurantOrders = [] } = roomStays(shop).get(stayId)
  if (status !== 'CHECKED_IN') refuse(409, 'NOT_CHECKED_IN', 'This guest is not in the house.')
  const others = restaurantOrders.filter(({ id }) => id !== order.id)
  roomStays(shop).change(stayId, { restaurantOrders: [...others, order] })
  return number
}
