export interface OpenTableSheetProps {
  /** Null hides it. */
  target: { tableId: string; name: string } | null
  onClose: () => void
  onOpened: (orderId: string) => void
}

/** Opens a free table. */
export const OpenTableSheet = (_props: OpenTableSheetProps) => null
