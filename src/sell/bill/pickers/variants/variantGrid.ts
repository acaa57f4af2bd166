import { qtyToMillis } from '#/billing/units'
import type { Product } from '#/store/records/Product'
import { inSizeOrder } from '#/sell/bill/rules/garmentSizes'
import { cellKey } from '#/sell/bill/rules/orderForm'
import type { SizeCell } from '#/sell/bill/rules/sizeRun'

export const NO_SIZE = '—'

export interface VariantCell extends SizeCell {
  product: Product
}

export interface VariantGridView {
  sizes: readonly string[]
  colours: readonly string[]
  cells: readonly VariantCell[]
  /** Undefined where nothing is made in this size and colour. */
  cellAt: (colour: string, size: string) => VariantCell | undefined
}

export function gridOf(variants: readonly Product[]): VariantGridView {
  const cells = inSizeOrder(variants).map((product) => ({
    id: product.id,
    size: product.variantSize?.trim() || NO_SIZE,
    colour: product.variantColour?.trim() || NO_SIZE,
    product,
  }))
  // Backwards, so that the first of two variants of one size and colour is the one that counts.
  const byPlace = new Map(
    cells.toReversed().map((cell) => [cellKey(cell.colour, cell.size), cell] as const),
  )
  return {
    sizes: [...new Set(cells.map(({ size }) => size))],
    colours: [...new Set(cells.map(({ colour }) => colour))],
    cells,
    cellAt: (colour, size) => byPlace.get(cellKey(colour, size)),
  }
}

/** Typed, and no quantity. */
export const isBadQty = (text: string): boolean => text.trim() !== '' && qtyToMillis(text) === null

export interface VariantLine {
  product: Product
  qty: string
}

/** What was typed, colour by colour. */
export const linesOf = (
  grid: VariantGridView,
  qty: Readonly<Record<string, string>>,
): VariantLine[] =>
  grid.colours.flatMap((colour) =>
    grid.sizes.flatMap((size) => {
      const cell = grid.cellAt(colour, size)
      const typed = (cell && qty[cell.id]?.trim()) ?? ''
      return cell && qtyToMillis(typed) !== null ? [{ product: cell.product, qty: typed }] : []
    }),
  )
