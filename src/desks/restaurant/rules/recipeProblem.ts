/** More than nothing, with at most three decimals. */
export const RECIPE_QTY = /^(?=.*[1-9])\d{1,6}(\.\d{1,3})?$/

const MOST_LINES = 50

interface RecipeLine {
  ingredientProductId: string
  quantity: string
}

/**
 * The first fault in this order is the one told; an empty recipe has none.
 */
export function recipeProblem(
  lines: readonly RecipeLine[],
): 'many' | 'pick' | 'quantity' | 'twice' | null {
  if (lines.length > MOST_LINES) return 'many'
  if (lines.some((line) => !line.ingredientProductId)) return 'pick'
  if (lines.some(({ quantity }) => !RECIPE_QTY.test(quantity.trim()))) return 'quantity'
  // A set keeps each id once, so three lines with two different ingredients leave 2 < 3.
  const ids = new Set(lines.map((line) => line.ingredientProductId))
  return ids.size < lines.length ? 'twice' : null
}
