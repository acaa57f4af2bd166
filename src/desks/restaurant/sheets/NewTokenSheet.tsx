import type { RestaurantAggregator } from '../types/apps'

export interface NewTokenSheetProps {
  /** Null hides it. */
  kind: 'TAKEAWAY' | 'DELIVERY' | null
  apps: readonly RestaurantAggregator[]
  onClose: () => void
  onOpened: (orderId: string) => void
}

/** Starts a takeaway or a delivery. */
export const NewTokenSheet = (_props: NewTokenSheetProps) => null
