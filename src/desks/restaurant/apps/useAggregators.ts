import type { RestaurantAggregator } from '../types/apps'

interface AggregatorsView {
  data: { items: RestaurantAggregator[] } | null
  error: unknown
  reload: () => void
}

/** The shop's delivery apps, while whoever asks is shown; nothing is asked unless they are wanted. */
export const useAggregators = (_enabled: boolean): AggregatorsView => ({
  data: null,
  error: null,
  reload: () => undefined,
})
