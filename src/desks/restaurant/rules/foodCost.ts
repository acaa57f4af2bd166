/** What an ingredient of a recipe costs: thousandths of its unit at the price of one. */
export const recipeLineCostPaise = (qtyMillis: number, unitPricePaise: number): number =>
  Math.floor((qtyMillis * unitPricePaise + 500) / 1000)

/** The cost as a share of the price on the menu; null where there is none. */
export const foodCostBps = (
  costPaise: number,
  pricePaise: number | null | undefined,
): number | null =>
  pricePaise && pricePaise > 0
    ? Math.floor((costPaise * 10_000 + Math.floor(pricePaise / 2)) / pricePaise)
    : null
