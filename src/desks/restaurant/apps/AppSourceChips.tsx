import type { RestaurantAggregator } from '../types/apps'

export interface AppSourceChipsProps {
  apps: readonly RestaurantAggregator[]
  /** STAFF, or an app's code. */
  source: string
  appRef: string
  onSource: (code: string) => void
  onRef: (text: string) => void
}

/** Where a takeaway or a delivery comes from. */
export const AppSourceChips = (_props: AppSourceChipsProps) => null
