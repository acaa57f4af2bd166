/** What the ingredients of each dish cost. */
export const FoodCostCard = () => null
