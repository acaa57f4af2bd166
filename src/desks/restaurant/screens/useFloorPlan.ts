/*
 * Gathers what the floor screen shows: areas, tables, live orders with their dishes and totals,
 * and the bookings and bill requests that come with the floor. Records pass through filters into
 * counts and sets for the whole floor, and a function then answers for a single table from the
 * same data. A clock renders it all again, so that minutes, lateness and bookings move on without
 * a change in the records. More waiting dishes or more bill requests make the phone buzz.
 */
import { useEffect, useMemo, useRef } from 'react'
import { vibrate } from '#/platform/vibrate'
import { restAreas, restTables } from '#/store/database'
import type { RestItem, RestOrder, RestTable } from '#/store/records/restaurant'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { useClock } from '../orders/useClock'
import { useFloor } from '../orders/useFloor'
import { useLiveOrders } from '../orders/useLiveOrders'
import { useOrderDishes } from '../orders/useOrderDishes'
import { useOrderExtras } from '../orders/useOrderExtras'
import { useUnheardTickets } from '../orders/useUnheardTickets'
import { reservationHoldsNow } from '../rules/bookings'
import { sortAreas, sortTables } from '../rules/floorOrder'
import { tableTimer, WAIT_ALERT_DEFAULT_MIN } from '../rules/floorSettings'
import type { FloorBooking } from '../types/floor'
import { useTotals } from './useTotals'

/**
 * Half a minute, in milliseconds: finer than the whole minutes that the tiles show.
 */
const EVERY_MS = 30_000

const areasThere = () => restAreas.query(notDeleted)
/**
 * Removed tables are fetched too, since one with guests still at it has to be shown. They are
 * filtered out further down.
 */
const allTables = () => restTables.query()

export interface TableNow {
  table: RestTable
  /** The one that a press opens; null at a free table. */
  order: RestOrder | null
  orderCount: number
  /**
   * 0 at a free table.
   */
  minutes: number
  isLate: boolean
  asksForBill: boolean
  /** Dishes that guests ordered by themselves and nobody has accepted. */
  waiting: number
  ready: number
  /** Something was sent to the kitchen, which has not heard of it. */
  isUnheard: boolean
  /** Who comes soon, at a free table. */
  booking: FloorBooking | null
}

/** Buzzes when there are more than before, and not when there are fewer. */
function useBuzz(count: number): void {
  // Starts at 0, so dishes already waiting when the screen opens buzz as well. From 0 to 2 buzzes,
  // from 2 to 1 does not, and from 1 to 2 buzzes again. A ref is enough, as nothing drawn depends
  // on it.
  const before = useRef(0)
  useEffect(() => {
    if (count > before.current) vibrate(250, 120, 250)
    before.current = count
  }, [count])
}

const countOf = (dishes: readonly RestItem[], wanted: string): number =>
  dishes.filter(({ status }) => status === wanted).length

/** Everything that the tables show, from this phone's own records. */
export function useFloorPlan() {
  const now = useClock(EVERY_MS)
  const areas = useQuery(areasThere, [], ['name', 'sort_order'])
  const tables = useQuery(allTables, [], ['name', 'seats', 'area_id', 'sort_order', 'deleted_at'])
  const orders = useLiveOrders()
  // The ids are memoised so that the hook gets the same array until the orders change, and not a
  // new one at each tick.
  const dishes = useOrderDishes(useMemo(() => orders?.map(({ id }) => id), [orders]))
  const extras = useOrderExtras(orders)
  const totals = useTotals(orders, dishes)
  const isDishUnheard = useUnheardTickets()
  const { floor } = useFloor(useConnection().online)

  const open = new Set(orders?.flatMap(({ id, status }) => (status === 'OPEN' ? id : [])))
  // Requests for orders that are no longer OPEN are dropped, so a printed bill ends the asking.
  // Being a set of order ids, it counts two requests for one order once.
  const asking = new Set(
    floor?.billRequests.flatMap(({ orderId }) => (open.has(orderId) ? orderId : [])),
  )
  // Counts the dishes of all live orders, those of takeaways and deliveries included.
  const waiting = countOf(dishes ?? [], 'PENDING')
  useBuzz(waiting)
  useBuzz(asking.size)

  const alertMinutes = floor?.settings.waitAlertMinutes ?? WAIT_ALERT_DEFAULT_MIN
  // Describes one table. Waiting, ready and unheard dishes are taken over all orders at the table,
  // whereas the timer and the bill request follow the first order alone.
  function tableNow(table: RestTable): TableNow {
    const own = orders?.filter(({ tableId }) => tableId === table.id) ?? []
    const ids = new Set(own.map(({ id }) => id))
    const eaten = dishes?.filter(({ orderId }) => ids.has(orderId)) ?? []
    // The first in the order that the live orders come in; a press on the tile opens this one.
    const order = own[0] ?? null
    const timer = order && tableTimer(order.openedAt, now, alertMinutes)
    // A booking counts only while it is still BOOKED and its time holds the table now. It is
    // looked up for free tables alone.
    const holds = ({ tableId, status, reservedFor }: FloorBooking) =>
      tableId === table.id &&
      status === 'BOOKED' &&
      reservationHoldsNow(Date.parse(reservedFor), now)
    return {
      table,
      order,
      orderCount: own.length,
      minutes: timer?.minutes ?? 0,
      isLate: timer?.late ?? false,
      asksForBill: order !== null && asking.has(order.id),
      waiting: countOf(eaten, 'PENDING'),
      ready: countOf(eaten, 'READY'),
      isUnheard: eaten.some(isDishUnheard),
      booking: order ? null : (floor?.reservations.find(holds) ?? null),
    }
  }

  const taken = new Set(orders?.map(({ tableId }) => tableId))
  return {
    now,
    areas: sortAreas(areas ?? []),
    /** Undefined until they are known. A removed one stays as long as somebody sits there. */
    tables:
      tables &&
      orders &&
      sortTables(
        tables.filter(({ id, deletedAt }) => deletedAt === null || taken.has(id)),
        areas ?? [],
      ),
    tableNow,
    // The same test as for a table, but for a single order. False until the dishes are known.
    isUnheard: ({ id }: RestOrder): boolean =>
      dishes?.some((dish) => dish.orderId === id && isDishUnheard(dish)) ?? false,
    tokens: (orders ?? [])
      .filter(({ orderType }) => orderType !== 'DINE_IN')
      .sort((a, b) => a.openedAt - b.openedAt),
    extras,
    totals,
    waiting,
    askingCount: asking.size,
    billedTwice: floor?.billedTwice ?? [],
  }
}
