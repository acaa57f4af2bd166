import type { RestItem, RestOrder } from '#/store/records/restaurant'

export interface SettleSheetProps {
  visible: boolean
  order: RestOrder
  items: readonly RestItem[]
  /** The delivery app's name, for an order that it brought. */
  app: string | null
  online: boolean
  onClose: () => void
  /** With the bills' ids on this phone. */
  onSettled: (billIds: string[]) => void
}

/** Makes the bills of an order, and frees its table. */
export const SettleSheet = (_props: SettleSheetProps) => null
