export interface RecipeCardProps {
  dishServerId: string
}

/** Where a dish's ingredients will stand. It shows nothing yet. */
export const RecipeCard = (_props: RecipeCardProps) => null
