export interface FloorBoardSheetProps {
  visible: boolean
  onClose: () => void
  /** A party has its table, and an order there. */
  onSeated: (orderId: string) => void
}

/** Bookings, and who waits at the door. */
export const FloorBoardSheet = (_props: FloorBoardSheetProps) => null
