import type { RestOrder } from '#/store/records/restaurant'

export interface MergeSheetProps {
  visible: boolean
  order: RestOrder
  /** "?" for a table that is not on this phone. */
  tableName: (tableId: string | null) => string
  onClose: () => void
}

/** Puts two orders on one bill. */
export const MergeSheet = (_props: MergeSheetProps) => null
