/*
 * Gathers what one order's screen shows from separate queries by the order's id: the order row,
 * its dishes, its kitchen tickets and its extras. Row and dishes go on into an effect that prices
 * them, so the price follows in a later render than the rows it is made of. The ticket rows become
 * a map from ticket id to name, which `kotNameOf` reads.
 */
import { useEffect, useMemo, useState } from 'react'
import { eq } from '#/store/clauses'
import { restKots, restOrders } from '#/store/database'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { useQuery } from '#/store/useQuery'
import { errorText } from '#/ui/form/failures'
import { type PricedOrder, priceOrder } from '../bills/priceOrder'
import { useClock } from '../orders/useClock'
import { useOrderDishes } from '../orders/useOrderDishes'
import { useOrderExtras } from '../orders/useOrderExtras'
import { besideTheirDishes } from '../rules/addOns'
import { kotName } from '../rules/numberNames'

interface Pricing {
  priced: PricedOrder | null
  problem: string
}

const UNPRICED: Pricing = { priced: null, problem: '' }

function usePricing(
  found: readonly RestOrder[] | undefined,
  dishes: readonly RestItem[] | undefined,
): Pricing {
  // A new run does not clear the old result: while changed dishes are priced, the last price
  // stays. A failed run puts its error text there instead, with no price.
  const [pricing, setPricing] = useState(UNPRICED)
  useEffect(() => {
    const order = found?.[0]
    if (!order || !dishes) return undefined
    let isOver = false
    const take = (next: Pricing) => {
      if (!isOver) setPricing(next)
    }
    priceOrder(order, dishes).then(
      (priced) => take({ priced, problem: '' }),
      (error: unknown) => take({ priced: null, problem: errorText(error) }),
    )
    // Runs when the rows change or the screen goes, so that a slow pricing of older dishes cannot
    // overwrite a newer one.
    return () => {
      isOver = true
    }
  }, [found, dishes])
  return pricing
}

/** On a phone the tables are not there meanwhile, which ask for both. */
const EVERY_MS = 15_000

/** An order with all that its screen shows of it, kept current. */
export function useRunningOrder(id: string) {
  useClock(EVERY_MS)
  const found = useQuery(
    () => restOrders.query(eq('id', id)),
    [id],
    ['updated_at', 'status', 'sync_error'],
  )
  const dishes = useOrderDishes(useMemo(() => [id], [id]))
  const kots = useQuery(() => restKots.query(eq('order_id', id)), [id])
  const extras = useOrderExtras(found)
  const names = useMemo(() => new Map(kots?.map((kot) => [kot.id, kotName(kot)])), [kots])
  return {
    /** Undefined until it is known, null when it is not on this phone. */
    order: found && dishes ? (found[0] ?? null) : undefined,
    dishes: useMemo(() => besideTheirDishes(dishes ?? []), [dishes]),
    extras: extras?.[id] ?? {},
    // A dish with no ticket, or with one that is not among the rows read, gets an empty name.
    kotNameOf: ({ kotId }: RestItem): string => names.get(kotId ?? '') ?? '',
    ...usePricing(found, dishes),
  }
}

export type RunningOrder = ReturnType<typeof useRunningOrder>
