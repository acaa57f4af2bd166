/** A commission agent's bill to a buyer: the produce was a farmer's, never the shop's. */
export const isMandiBill = (origin: string | null | undefined): boolean => origin === 'MANDI'

interface SuggestedLine {
  originalInvoiceLineId: string
  quantity?: string | null | undefined
}

/** Lets commission and market fee follow the produce, save where a quantity was typed by hand. */
export function mergeSuggested(
  quantities: Readonly<Record<string, string>>,
  suggested: readonly SuggestedLine[],
  typedByHand: ReadonlySet<string>,
  chargeIds: readonly string[],
): Record<string, string> {
  const merged = new Map(Object.entries(quantities))
  for (const id of chargeIds) {
    if (typedByHand.has(id)) continue
    const found = suggested.find((line) => line.originalInvoiceLineId === id)?.quantity
    if (found) merged.set(id, found)
    else merged.delete(id)
  }
  return Object.fromEntries(merged)
}
