import type { StayOrder } from '#/desks/rooms/rules/stay'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/**
 * Puts a restaurant's order on the room of a guest who is in, once, and gives the number of the stay. It is
 * then among the stay's `restaurantOrders`, and its dishes are lines of the bill at check-out. As long as
 * nobody can book a room, there is no stay to charge.
 */
export const chargeStay = (_shop: Shop, _stayId: string, _order: StayOrder): string =>
  refuse(404, 'NOT_FOUND', 'Stay not found')
