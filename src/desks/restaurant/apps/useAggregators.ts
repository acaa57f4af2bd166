import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { restaurantAggregators } from '../client'
import type { RestaurantAggregator } from '../types/apps'

interface AggregatorsView {
  data: { items: RestaurantAggregator[] } | null
  error: unknown
  reload: () => Promise<void>
}

/** The shop's delivery apps, while whoever asks is shown; nothing is asked unless they are wanted. */
export function useAggregators(enabled: boolean): AggregatorsView {
  const { data, error, reload } = useLoadOnline(enabled ? restaurantAggregators : null, [enabled])
  return { data: data ?? null, error: error ?? null, reload }
}
