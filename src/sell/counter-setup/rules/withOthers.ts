import { millisToQtyString, qtyToMillis } from '../../../billing/units'
import { lineKey, type StockCountSheet } from '../../../masters/stock/rules/countSheets'

type Typed = Readonly<Record<string, string | null>>

const millisOf = (quantity: string | null | undefined): number => qtyToMillis(quantity ?? '') ?? 0

/**
 * Several phones count into one sheet, and each sends totals: what others have counted since this phone
 * read its sheet is added to what was typed here, or the last phone would undo the others.
 */
export function withOthers(
  typed: Typed,
  /** When each was typed. A line of that moment is this phone's own, of which the answer was lost. */
  at: Readonly<Record<string, string>> | undefined,
  known: StockCountSheet | undefined,
  now: StockCountSheet,
): Typed {
  const before = new Map(
    known?.lines.map((line) => [lineKey(line.productId, line.batchId), line.countedQty]),
  )
  const added = now.lines.flatMap(({ productId, batchId, countedQty, countedAt }) => {
    const key = lineKey(productId, batchId)
    const here = typed[key]
    const others = millisOf(countedQty) - millisOf(before.get(key))
    if (!here || !countedAt || countedAt === at?.[key] || others <= 0) return []
    return [[key, millisToQtyString(millisOf(here) + others)] as const]
  })
  return { ...typed, ...Object.fromEntries(added) }
}
