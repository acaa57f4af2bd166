import type { RestOrder } from '#/store/records/restaurant'

export interface BillOptionsSheetProps {
  visible: boolean
  order: RestOrder
  role: string | null
  /** The dishes at the menu's prices: what the staff's limit is reckoned on. */
  menuPaise: number
  onClose: () => void
}

/** The service charge and the discount of an order. */
export const BillOptionsSheet = (_props: BillOptionsSheetProps) => null
