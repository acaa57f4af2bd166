export interface FoodDotProps {
  /** "veg", "jain", "egg" or "nonveg". */
  mark: string | null | undefined
}

/** The small mark that says what is in a dish. */
export const FoodDot = (_props: FoodDotProps) => null
