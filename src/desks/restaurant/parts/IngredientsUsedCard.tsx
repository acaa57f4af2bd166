export interface IngredientsUsedCardProps {
  /** Days, "YYYY-MM-DD". */
  from: string
  to: string
}

/** The ingredients of what was billed in a period. */
export const IngredientsUsedCard = (_props: IngredientsUsedCardProps) => null
