/*
 * Prices a list of orders one after another and gives the totals as a map from order id to paise.
 * The map is put in state only when the whole list is done, so until then the earlier totals
 * stand.
 */
import { useEffect, useState } from 'react'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { priceOrder } from '../bills/priceOrder'

type Totals = ReadonlyMap<string, number>

async function totalsOf(
  orders: readonly RestOrder[],
  dishes: readonly RestItem[],
  isOver: () => boolean,
): Promise<Totals> {
  const totals = new Map<string, number>()
  for (const order of orders) {
    // Newer rows or an unmount have ended this run: the rest need not be priced, and the check in
    // `price` drops the partial map.
    if (isOver()) break
    const own = dishes.filter(({ orderId }) => orderId === order.id)
    const priced = await priceOrder(order, own).catch(() => null)
    if (priced) totals.set(order.id, priced.priced.bill.totalPaise)
  }
  return totals
}

/** What each open order comes to now. One that cannot be priced is missing: its own screen says why. */
export function useTotals(
  orders: readonly RestOrder[] | undefined,
  dishes: readonly RestItem[] | undefined,
): Totals {
  const [totals, setTotals] = useState<Totals>(new Map())
  useEffect(() => {
    if (!orders || !dishes) return undefined
    let isOver = false
    const price = async () => {
      const next = await totalsOf(orders, dishes, () => isOver)
      if (!isOver) setTotals(next)
    }
    void price()
    return () => {
      isOver = true
    }
  }, [orders, dishes])
  return totals
}
