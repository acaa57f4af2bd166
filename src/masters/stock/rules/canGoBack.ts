import { qtyToMillis } from '#/billing/units'

/** Whether so much of a batch can go back to its supplier. An empty quantity is all of it. */
export function canGoBack(typed: string | undefined, inStock: string | undefined): boolean {
  if (!typed?.trim()) return true
  const millis = qtyToMillis(typed)
  return millis !== null && millis <= (qtyToMillis(inStock ?? '') ?? 0)
}
