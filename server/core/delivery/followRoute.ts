import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import { fieldOf } from '../reports/trade/billFacts'
import { subscriptions } from './subscriptions'

const routeOf = (customer: Saved<Contact>): string => fieldOf(customer, 'route').slice(0, 60)

/** A household that moves gets its milk at the new address: what stood on the old route of its customer moves, too. */
export function followRoute({ whole }: Shop, before: Saved<Contact>, after: Saved<Contact>): void {
  const [was, route] = [routeOf(before), routeOf(after)]
  if (!was || !route || was === route) return
  const there = subscriptions(whole).list({ where: { contactId: after.id, route: was } })
  for (const { id, routesBefore = [] } of there) {
    const old = { until: whole.db.now(), route: was }
    subscriptions(whole).change(id, { route, routesBefore: [...routesBefore, old] })
  }
}
