/*
 * Gives the wastage and challan forms the same item rows, with the same words and the same upper
 * limit. It holds no state: changes go back through setRows, and the caller decides which products
 * can be picked.
 */
import { tr } from '#/i18n/tr'
import { type ItemRow, ItemRows } from '../parts/ItemRows'
import type { KnownItem } from '../parts/useItems'

const MOST_LINES = 50

interface StockLinesProps {
  rows: readonly ItemRow[]
  setRows: (rows: readonly ItemRow[]) => void
  products: readonly KnownItem[]
}

/** What comes in or is thrown away. */
export const StockLines = ({ rows, setRows, products }: StockLinesProps) => (
  <ItemRows
    rows={rows}
    onChange={setRows}
    products={products}
    most={MOST_LINES}
    words={{
      pick: tr('Pick an item'),
      title: tr('Pick an item'),
      quantity: tr('Quantity'),
      add: tr('+ Add an item'),
    }}
  />
)
