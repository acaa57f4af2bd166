import { millisToQtyString, qtyToMillis } from '#/billing/units'

interface Billed {
  quantity: string
  freeQuantity?: string | null | undefined
}

/** What can come back of a line: free pieces left the shop, too. */
export function billedPieces({ quantity, freeQuantity }: Billed): string {
  const paid = qtyToMillis(quantity)
  const free = qtyToMillis(freeQuantity ?? '')
  return paid && free ? millisToQtyString(paid + free) : quantity
}
