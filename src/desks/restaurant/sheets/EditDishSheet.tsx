import type { RestItem } from '#/store/records/restaurant'

export interface EditDishSheetProps {
  /** One that has not gone to the kitchen; null hides it. */
  item: RestItem | null
  onClose: () => void
  onVoided: () => void
}

/** Changes a dish while the kitchen has not got it. */
export const EditDishSheet = (_props: EditDishSheetProps) => null
