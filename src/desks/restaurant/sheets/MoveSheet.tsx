import type { RestOrder } from '#/store/records/restaurant'

export interface MoveSheetProps {
  visible: boolean
  order: RestOrder
  onClose: () => void
}

/** Moves the guests to another table. */
export const MoveSheet = (_props: MoveSheetProps) => null
