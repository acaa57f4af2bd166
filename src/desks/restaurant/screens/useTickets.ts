import { useEffect, useMemo, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { eq, oneOf, sortBy } from '#/store/clauses'
import { restItems, restKots, restOrders } from '#/store/database'
import type { RestItem, RestKot, RestOrder } from '#/store/records/restaurant'
import { useQuery } from '#/store/useQuery'
import { newTicketAlert } from '../orders/kitchenSound'
import { useClock } from '../orders/useClock'
import { newTicketIds, type TicketFacts, ticketIsOld, ticketOnScreen } from '../rules/board'

const EVERY_MS = 15_000
export const ALL_STATIONS = 'all'

const openTickets = () => restKots.query(eq('status', 'OPEN'), sortBy('created_at'))

export interface Ticket {
  kot: RestKot
  /** Null when it is not on this phone. */
  order: RestOrder | null
  dishes: RestItem[]
}

/** The rows of those orders alone, and of those that they were merged into: a year of orders stays unread. */
function useOrdersOf(kots: readonly RestKot[] | undefined): ReadonlyMap<string, RestOrder> | null {
  const ids = [...new Set(kots?.map(({ orderId }) => orderId))]
  const columns = ['status', 'merged_into_id', 'updated_at', 'table_id'] as const
  const own = useQuery(() => restOrders.query(oneOf('id', ids)), [ids.join()], columns)
  const into = [...new Set(own?.flatMap(({ mergedIntoId }) => mergedIntoId ?? []))]
  const merged = useQuery(() => restOrders.query(oneOf('id', into)), [into.join()], columns)
  return useMemo(
    () => (own && merged ? new Map([...own, ...merged].map((order) => [order.id, order])) : null),
    [own, merged],
  )
}

const factsOf = ({ kot, order }: Ticket): TicketFacts => ({
  kotStatus: kot.status,
  orderStatus: order?.status ?? null,
  orderType: order?.orderType ?? null,
  createdAtMs: kot.createdAt,
})

/** Calls the cook to what has come since he last looked. */
function useCall(shown: readonly string[] | undefined, station: string, hasSound: boolean): void {
  const seen = useRef<{ station: string; ids: ReadonlySet<string> } | null>(null)
  useEffect(() => {
    if (!shown) return
    const before = seen.current?.station === station ? seen.current.ids : null
    seen.current = { station, ids: new Set(shown) }
    if (hasSound && newTicketIds(before, shown).length > 0) newTicketAlert(tr('New kitchen ticket'))
  }, [shown, station, hasSound])
}

/** The tickets that wait for the kitchen, oldest first. */
export function useTickets(station: string, showOld: boolean, hasSound: boolean) {
  const now = useClock(EVERY_MS)
  const kots = useQuery(openTickets, [], ['status', 'order_id'])
  const ids = kots?.map(({ id }) => id) ?? []
  const dishes = useQuery(
    () => restItems.query(oneOf('kot_id', ids), sortBy('created_at')),
    [ids.join()],
    ['status', 'qty', 'note'],
  )
  const orders = useOrdersOf(kots)

  const [last, setLast] = useState<Ticket[]>()
  const found = useMemo(() => {
    if (!kots || !dishes || !orders) return undefined
    return kots.map((kot): Ticket => {
      const own = orders.get(kot.orderId)
      return {
        kot,
        order: orders.get(own?.mergedIntoId ?? '') ?? own ?? null,
        dishes: dishes.filter(({ kotId }) => kotId === kot.id),
      }
    })
  }, [kots, dishes, orders])
  // While the dishes of a new ticket are read, the board stays as it is.
  if (found && found !== last) setLast(found)
  const all = found ?? last

  const ofStation = all?.filter(({ kot }) => station === ALL_STATIONS || kot.stationId === station)
  const fresh = ofStation?.filter((ticket) => ticketOnScreen(factsOf(ticket), now))
  const shownIds = fresh?.map(({ kot }) => kot.id).join()
  useCall(
    useMemo(() => shownIds?.split(',').filter(Boolean), [shownIds]),
    station,
    hasSound,
  )
  return {
    now,
    /** Changes with any of the orders. */
    all,
    tickets: showOld
      ? ofStation?.filter((ticket) => ticketOnScreen(factsOf(ticket), now, true))
      : fresh,
    oldCount: ofStation?.filter((ticket) => ticketIsOld(factsOf(ticket), now)).length ?? 0,
  }
}
