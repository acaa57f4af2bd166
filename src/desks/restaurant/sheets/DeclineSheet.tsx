import type { RestOrder } from '#/store/records/restaurant'

export interface DeclineSheetProps {
  visible: boolean
  order: RestOrder
  onClose: () => void
}

/** Sends back what a guest has ordered from the table's code. */
export const DeclineSheet = (_props: DeclineSheetProps) => null
