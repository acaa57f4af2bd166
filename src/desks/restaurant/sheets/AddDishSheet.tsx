import type { Product } from '#/store/records/Product'
import type { NewDish } from '../orders/dishes'

export interface AddDishSheetProps {
  /** Null hides it. */
  product: Product | null
  onClose: () => void
  /** The dish, and what comes on it: all of it is ordered, or nothing. */
  onAdd: (dishes: readonly NewDish[]) => void
}

/** How many, how it is to be made, and what comes on it. */
export const AddDishSheet = (_props: AddDishSheetProps) => null
