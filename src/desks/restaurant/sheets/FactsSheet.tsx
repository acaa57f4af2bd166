import type { RestOrder } from '#/store/records/restaurant'

export interface FactsSheetProps {
  visible: boolean
  order: RestOrder
  person: string
  onClose: () => void
}

/** How many eat here, or who carries the delivery. */
export const FactsSheet = (_props: FactsSheetProps) => null
