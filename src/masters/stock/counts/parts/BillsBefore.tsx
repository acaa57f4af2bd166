/*
 * Points to the bills whose goods are also on this count sheet, at most three of them, and draws
 * nothing while no goods are waiting.
 */
import type { StockCountSheet } from '#/masters/stock/rules/countSheets'
import { TakeInFirst } from '#/masters/stock/parts/TakeInFirst'
import { useNotTakenIn } from '#/masters/stock/useNotTakenIn'

const MOST_SHOWN = 3

interface BillsBeforeProps {
  sheet: StockCountSheet
  onOpenBill: (id: string) => void
}

/** The newest bills whose goods would be counted into stock, and taken in once more later. */
export function BillsBefore({ sheet, onOpenBill }: BillsBeforeProps) {
  const goods = useNotTakenIn()
  if (goods.size === 0) return null
  const items = new Set(sheet.lines.map(({ productId }) => productId))
  // Two goods of one bill share a billId and leave one entry: the place of the first, the value of
  // the last.
  const bills = new Map(
    [...goods.values()].flatMap((one) => (items.has(one.productId) ? [[one.billId, one]] : [])),
  )
  return [...bills.values()]
    .slice(0, MOST_SHOWN)
    .map((one) => <TakeInFirst key={one.billId} isCount goods={one} onOpenBill={onOpenBill} />)
}
