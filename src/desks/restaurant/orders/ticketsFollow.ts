import { oneOf } from '#/store/clauses'
import { restItems, restKots, restOrders } from '#/store/database'
import { orderOfTicket } from '../rules/kitchen'
import { isOpen } from '../rules/statuses'
import { stamp } from './stamp'

/** Inside a write block: puts tickets to the table that eats what is on them, so that the board names it. */
export async function ticketsFollow(ids: readonly string[], now: number): Promise<void> {
  const tickets = await restKots.query(oneOf('id', ids)).fetch()
  const dishes = await restItems.query(oneOf('kot_id', ids)).fetch()
  const orderIds = new Set([...tickets, ...dishes].map(({ orderId }) => orderId))
  const orders = await restOrders.query(oneOf('id', [...orderIds])).fetch()
  const closed = new Set(orders.flatMap(({ id, status }) => (isOpen(status) ? [] : id)))
  for (const ticket of tickets) {
    const own = dishes.filter(({ kotId }) => kotId === ticket.id)
    const orderId = orderOfTicket(ticket.orderId, own, (id) => closed.has(id))
    if (orderId !== ticket.orderId) stamp(ticket, { order_id: orderId }, now)
  }
}
