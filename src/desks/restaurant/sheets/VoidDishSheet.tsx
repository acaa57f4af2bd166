import type { RestItem, RestOrder } from '#/store/records/restaurant'

export interface VoidDishSheetProps {
  /** One that the kitchen has; null hides it. */
  item: RestItem | null
  role: string | null
  /** The order's title, for the slip. */
  where: string
  order: RestOrder
  onClose: () => void
}

/** Cancels, reduces or moves a dish that the kitchen has. */
export const VoidDishSheet = (_props: VoidDishSheetProps) => null
