import { useEffect, useMemo, useRef } from 'react'
import { tr } from '#/i18n/tr'
import { oneOf, sortBy } from '#/store/clauses'
import { restItems, restOrders } from '#/store/database'
import type { RestItem, RestKot, RestOrder } from '#/store/records/restaurant'
import { useQuery } from '#/store/useQuery'
import { newTicketAlert } from '../orders/kitchenSound'
import { oldOrdersToCook, oldTickets, openTickets } from '../orders/tickets'
import { useClock } from '../orders/useClock'
import { besideTheirDishes } from '../rules/addOns'
import {
  isBilledTable,
  isCookedUp,
  KITCHEN_MAX_AGE_MIN,
  newTicketIds,
  type TicketFacts,
  ticketIsOld,
  ticketOnScreen,
} from '../rules/board'

const EVERY_MS = 15_000
const HOUR_MS = 3_600_000
const OF_KOT = ['status', 'order_id'] as const
export const ALL_STATIONS = 'all'

interface Waiting {
  kot: RestKot
  /** Null when it is not on this phone. */
  order: RestOrder | null
}

export interface Ticket extends Waiting {
  dishes: RestItem[]
}

/** With the rows of their orders alone, and of those that they were merged into: a year of orders stays unread. */
function useWithOrders(kots: readonly RestKot[] | undefined): readonly Waiting[] | undefined {
  const ids = useMemo(() => [...new Set(kots?.map(({ orderId }) => orderId))], [kots])
  const columns = ['status', 'merged_into_id', 'updated_at', 'table_id'] as const
  const own = useQuery(() => restOrders.query(oneOf('id', ids)), [ids.join()], columns)
  const into = [...new Set(own?.flatMap(({ mergedIntoId }) => mergedIntoId ?? []))]
  const merged = useQuery(() => restOrders.query(oneOf('id', into)), [into.join()], columns)
  return useMemo(() => {
    if (!kots || !own || !merged) return undefined
    const orders = new Map([...own, ...merged].map((order) => [order.id, order]))
    return kots.map((kot) => {
      const order = orders.get(kot.orderId)
      return { kot, order: orders.get(order?.mergedIntoId ?? '') ?? order ?? null }
    })
  }, [kots, own, merged])
}

const factsOf = ({ kot, order }: Waiting): TicketFacts => ({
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
  // By the hour: the lists are not read anew with every tick.
  const since = Math.floor((now - KITCHEN_MAX_AGE_MIN * 60_000) / HOUR_MS) * HOUR_MS
  const recent = useWithOrders(useQuery(() => openTickets(since), [since], OF_KOT))
  const orders = useQuery(() => oldOrdersToCook(since), [since])
  const oldIds = useMemo(() => orders?.map(({ id }) => id) ?? [], [orders])
  const older = useWithOrders(useQuery(() => oldTickets(since, oldIds), [since, oldIds], OF_KOT))
  const all = useMemo(() => recent && [...(older ?? []), ...recent], [older, recent])

  const onBoard = all?.filter((ticket) => ticketOnScreen(factsOf(ticket), now, showOld))
  const ids = onBoard?.map(({ kot }) => kot.id)
  const shownIds = ids?.join()
  const dishes = useQuery(
    () => restItems.query(oneOf('kot_id', ids ?? []), sortBy('created_at')),
    [shownIds],
    ['status', 'qty', 'note'],
  )
  const found =
    dishes &&
    onBoard
      ?.map((ticket) => ({
        ...ticket,
        dishes: besideTheirDishes(dishes.filter(({ kotId }) => kotId === ticket.kot.id)),
      }))
      // Of a table that has paid, only what somebody still waits for.
      .filter((ticket) => !isBilledTable(ticket.order) || !isCookedUp(ticket.dishes))
  // While the dishes of a new ticket are read, the board stays as it is.
  const last = useRef<Ticket[]>(undefined)
  useEffect(() => {
    if (found) last.current = found
  })

  const isHere = ({ kot }: Waiting) => station === ALL_STATIONS || kot.stationId === station
  const fresh = all?.filter((one) => isHere(one) && ticketOnScreen(factsOf(one), now))
  const freshIds = fresh?.map(({ kot }) => kot.id).join()
  useCall(
    useMemo(() => freshIds?.split(',').filter(Boolean), [freshIds]),
    station,
    hasSound,
  )
  return {
    now,
    /** Changes with any of the orders. */
    all,
    tickets: (found ?? last.current)?.filter(isHere),
    oldCount: all?.filter((one) => isHere(one) && ticketIsOld(factsOf(one), now)).length ?? 0,
  }
}
