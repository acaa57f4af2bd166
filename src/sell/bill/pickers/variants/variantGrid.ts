import { qtyToMillis } from '../../../../billing/units'
import type { Product } from '../../../../store/records/Product'
import { inSizeOrder } from '../../rules/garmentSizes'
import type { SizeCell } from '../../rules/sizeRun'

export const NO_SIZE = '—'

export interface VariantCell extends SizeCell {
  product: Product
}

export interface VariantGridView {
  sizes: string[]
  colours: string[]
  cells: VariantCell[]
}

export function gridOf(variants: readonly Product[]): VariantGridView {
  const cells = inSizeOrder(variants).map((product) => ({
    id: product.id,
    size: product.variantSize?.trim() || NO_SIZE,
    colour: product.variantColour?.trim() || NO_SIZE,
    product,
  }))
  return {
    sizes: [...new Set(cells.map(({ size }) => size))],
    colours: [...new Set(cells.map(({ colour }) => colour))],
    cells,
  }
}

export const cellAt = (
  { cells }: VariantGridView,
  colour: string,
  size: string,
): VariantCell | undefined => cells.find((cell) => cell.colour === colour && cell.size === size)

/** Typed, and no quantity. */
export const isBadQty = (text: string): boolean => text.trim() !== '' && qtyToMillis(text) === null

export interface VariantLine {
  product: Product
  qty: string
}

/** What was typed, colour by colour; a variant of the same size and colour twice counts once. */
export const linesOf = (
  grid: VariantGridView,
  qty: Readonly<Record<string, string>>,
): VariantLine[] =>
  grid.colours.flatMap((colour) =>
    grid.sizes.flatMap((size) => {
      const cell = cellAt(grid, colour, size)
      const typed = (cell && qty[cell.id]?.trim()) ?? ''
      return cell && qtyToMillis(typed) !== null ? [{ product: cell.product, qty: typed }] : []
    }),
  )
