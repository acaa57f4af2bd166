/*
 * Adds up the lines of a purchase with their GST, using the same `costBeforeGst` as
 * `purchaseBody`. Unused rows are skipped, so a bill without used lines comes to 0.
 */
import { computeLine } from '#/billing/computeLine'
import { qtyToMillis, rupeesToPaise } from '#/billing/units'
import { type BillRows, costBeforeGst, isUsed } from './billBody'
import { itemOfLine, type LocalItem } from './cardLine'

/** What a supplier's bill comes to with its GST, as far as every line has its cost; null before that. */
export function boughtTotal(
  { lines, isUntaxed, isPaid }: Pick<BillRows, 'lines' | 'isUntaxed' | 'isPaid'>,
  items: readonly LocalItem[] | undefined,
): number | null {
  let total = 0
  for (const line of lines.filter(isUsed)) {
    const item = itemOfLine(line, items)
    const qtyMillis = qtyToMillis(line.quantity)
    const typed = line.price.trim()
    // A missing item or rate counts as no GST here and does not stop the sum.
    const gstRateBps = isUntaxed ? 0 : (item?.gstRateBps ?? 0)
    const pricePaise = typed ? rupeesToPaise(typed) : (item?.purchasePricePaise ?? null)
    // One unfinished line voids the total, since a partial sum would look like the whole bill.
    if (qtyMillis === null || pricePaise === null) return null
    // It needs the full list of lines to tell whether this is the only piece bought. The item's
    // stored cost is taken as it is, before GST.
    const unitPricePaise = typed
      ? costBeforeGst({ lines, isPaid }, pricePaise, gstRateBps)
      : pricePaise
    const { taxablePaise, taxPaise } = computeLine({ qtyMillis, unitPricePaise, gstRateBps })
    total += taxablePaise + taxPaise
  }
  return total
}
