import { eq } from '#/store/clauses'
import { database, restItems, restKots } from '#/store/database'
import type { RestOrder } from '#/store/records/restaurant'
import { uniteFlags } from '../rules/guestFlag'
import { keepExtras, orderExtras } from './extras'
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
    const before = extras[to.id]?.flag ?? ''
    const flag = uniteFlags(before, extras[from.id]?.flag)
    const isSaid = flag !== before.trim()
    if (isSaid) await keepExtras(kv, { [to.id]: { flag } })
    stamp(to, { status: 'OPEN' }, now, isSaid ? ['flag'] : [])
  })
}
