import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { returnPieces } from '#/documents/sales/notes/rules/supplierReturn'

interface Billed {
  quantity: string
  freeQuantity?: string | null | undefined
}

/** Whether what was sold holds whole pieces, such as a strip of tablets: some of them may come back. */
export const isPack = (unitFactor: string | null | undefined): boolean =>
  Number.isInteger(Number(unitFactor ?? 1)) && Number(unitFactor ?? 1) > 1

/** Nobody knows what 0.467 strips are: how many tablets, or null for whole strips. */
export const loosePieces = (quantity: string, unitFactor: string | null | undefined) =>
  isPack(unitFactor) && !Number.isInteger(Number(quantity))
    ? returnPieces(quantity, unitFactor)
    : null

/** What can come back of a line: free pieces left the shop, too. */
export function billedPieces({ quantity, freeQuantity }: Billed): string {
  const paid = qtyToMillis(quantity)
  const free = qtyToMillis(freeQuantity ?? '')
  return paid && free ? millisToQtyString(paid + free) : quantity
}
