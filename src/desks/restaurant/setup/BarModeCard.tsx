export interface BarModeCardProps {
  online: boolean
}

/** Whether the shop sells liquor. */
export const BarModeCard = (_props: BarModeCardProps) => null
