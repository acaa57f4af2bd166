/*
 * Joins the floor view of useFloor with the areas, tables and live orders of this phone's
 * database. A table counts as free when no live order names it, so the free list follows the local
 * orders.
 */
import { useEffect, useState } from 'react'
import { restAreas, restOrders, restTables } from '#/store/database'
import { useConnection } from '#/store/useConnection'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { liveOrders } from '../orders/liveOrders'
import { useFloor } from '../orders/useFloor'
import { sortTables, tableWithArea } from '../rules/floorOrder'

/**
 * Waiting times counted from now lag by up to half a minute.
 */
const TICK_MS = 30_000

const areasThere = () => restAreas.query(notDeleted)
const tablesThere = () => restTables.query(notDeleted)
const ordersOpen = () => restOrders.query(liveOrders)

/** What whoever stands at the door has to know: who comes, who waits, and which tables are free. */
export function useDoor(isShown: boolean) {
  const { online } = useConnection()
  const view = useFloor(online, isShown)
  const areas = useQuery(areasThere, [], ['name']) ?? []
  const tables = sortTables(useQuery(tablesThere, [], ['name', 'seats', 'area_id']) ?? [], areas)
  // An order without a table puts null into the set, which matches no table's id.
  const taken = new Set(useQuery(ordersOpen, [], ['status', 'table_id'])?.map((one) => one.tableId))
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TICK_MS)
    return () => clearInterval(timer)
  }, [])
  return {
    ...view,
    online,
    now,
    tables,
    free: tables.filter(({ id }) => !taken.has(id)),
    // Undefined for null and for a table that is no longer in the list, so callers bring their own
    // fallback.
    placeOf: (tableId: string | null): string | undefined => {
      const table = tables.find(({ id }) => id === tableId)
      return table && tableWithArea(table, areas)
    },
  }
}
