import { millisToQtyString, qtyToMillis } from '../../../billing/units'
import {
  type CountedLine,
  lineKey,
  type StockCountLine,
  type StockCountSheet,
} from '../../../masters/stock/rules/countSheets'

// Several phones count into one sheet, and each sends totals: without care the last would undo the others.

type Typed = Readonly<Record<string, string | null>>

const keyOf = ({ productId, batchId }: Pick<StockCountLine, 'productId' | 'batchId'>): string =>
  lineKey(productId, batchId)

const millisOf = (quantity: string | null | undefined): number => qtyToMillis(quantity ?? '') ?? 0

/** What was typed here, with whatever the server has more now than this phone knew of. */
export function withOthers(
  typed: Typed,
  known: StockCountSheet | undefined,
  now: StockCountSheet,
): Typed {
  const before = new Map(known?.lines.map((line) => [keyOf(line), line.countedQty]))
  const added = now.lines.flatMap((line) => {
    const here = typed[keyOf(line)]
    const others = millisOf(line.countedQty) - millisOf(before.get(keyOf(line)))
    if (!here || others <= 0) return []
    return [[keyOf(line), millisToQtyString(millisOf(here) + others)] as const]
  })
  return { ...typed, ...Object.fromEntries(added) }
}

/** The sheet as it will be. Kept before the sending: when the answer is lost, these are not somebody else's. */
export function withSent(sheet: StockCountSheet, sent: readonly CountedLine[]): StockCountSheet {
  const quantities = new Map(sent.map((line) => [keyOf(line), line.countedQty]))
  const known = new Set(sheet.lines.map(keyOf))
  const lines = [
    ...sheet.lines.map((line) => ({
      ...line,
      countedQty: quantities.get(keyOf(line)) ?? line.countedQty,
    })),
    ...sent
      .filter((line) => !known.has(keyOf(line)))
      .map(({ productId, batchId = null, countedQty }) => {
        return { productId, batchId, name: '', countedQty }
      }),
  ]
  return { ...sheet, lines }
}
