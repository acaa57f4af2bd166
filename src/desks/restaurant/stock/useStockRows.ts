import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useHeld } from '#/ui/page/leaving'
import { type ItemRow, isReady } from '../parts/ItemRows'

/** The items of an entry. They are still there when it turns out to be one of the other kind. */
export function useStockRows() {
  const [rows, setRows] = useState<readonly ItemRow[]>([])
  useHeld(rows.length > 0 ? 'typed' : null)
  return {
    rows,
    setRows,
    problem:
      rows.length === 0
        ? tr('Add an item first.')
        : rows.every(isReady)
          ? null
          : tr('Pick an item and type its quantity on every row.'),
    lines: rows.map(({ productId, quantity }) => ({ productId, quantity: quantity.trim() })),
  }
}

export type StockRows = ReturnType<typeof useStockRows>
