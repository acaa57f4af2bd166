export interface KitchenStockSheetProps {
  visible: boolean
  onClose: () => void
}

/** What was thrown away, what came in, and what was used. */
export const KitchenStockSheet = (_props: KitchenStockSheetProps) => null
