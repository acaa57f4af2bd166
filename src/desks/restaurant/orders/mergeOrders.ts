/*
 * Joins two orders inside one write block. Dishes and tickets get the second order's id, then the
 * first is cancelled with a pointer to the second. What is kept beside the rows is united after
 * that, and its names go into the last stamp, so that the next sync sends it too.
 */
import { eq } from '#/store/clauses'
import { database, restItems, restKots } from '#/store/database'
import type { RestOrder } from '#/store/records/restaurant'
import { uniteFlags } from '../rules/guestFlag'
import { guestsOfBoth } from '../rules/guestsOfBoth'
import { keepExtras, orderExtras, type RestOrderExtras } from './extras'
import { openOne } from './liveOrders'
import { stamp } from './stamp'

type Order = Pick<RestOrder, 'id'>

/** Two tables become one: all that was ordered at the first goes on the second's bill. */
export async function mergeOrders(away: Order, into: Order): Promise<void> {
  if (away.id === into.id) return
  await database.write(async ({ kv }) => {
    const now = Date.now()
    const [from, to] = [await openOne(away.id), await openOne(into.id)]
    const ofAway = eq('order_id', from.id)
    for (const dish of await restItems.query(ofAway).fetch()) stamp(dish, { order_id: to.id }, now)
    for (const ticket of await restKots.query(ofAway).fetch()) {
      stamp(ticket, { order_id: to.id }, now)
    }
    stamp(from, { status: 'CANCELLED', merged_into_id: to.id }, now)

    const extras = await orderExtras(kv)
    const [gone, kept] = [extras[from.id] ?? {}, extras[to.id] ?? {}]
    const flag = uniteFlags(kept.flag, gone.flag)
    const isCarried = to.orderType === 'DELIVERY' && !kept.person && gone.person
    // Only what changes for the second order: an equal flag is left out, and so is a person when
    // it has its own.
    const told: RestOrderExtras = {
      ...(flag !== (kept.flag ?? '').trim() && { flag }),
      ...(isCarried && { person: gone.person }),
    }
    if (Object.keys(told).length > 0) await keepExtras(kv, { [to.id]: told })
    // OPEN even after its bill was printed, for that paper lacks the dishes taken over.
    stamp(to, { status: 'OPEN', ...guestsOfBoth(from, to) }, now, Object.keys(told))
  })
}
