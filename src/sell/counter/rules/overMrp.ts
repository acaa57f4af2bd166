import type { LineAmounts } from '#/billing/computeLine'
import { overMrpPaise } from '#/billing/lineChecks'
import { qtyToMillis } from '#/billing/units'
import { rowMrp } from '#/masters/items/rules/unitRates'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { packSold } from '#/sell/bill/rules/packSold'
import type { CartLine } from '#/sell/till/rules/cart'

/**
 * How far GST, or a price of its own, lifts a line over what is printed on the packets. An old batch may have a lower
 * MRP than its item.
 */
export function overMrp(
  { qty, batchId }: Pick<CartLine, 'qty' | 'batchId'>,
  item: Parameters<typeof rowMrp>[0],
  batches: readonly StockBatch[] | undefined,
  amounts: Pick<LineAmounts, 'netPaise' | 'totalPaise'>,
  now?: number,
): number {
  const millis = qtyToMillis(qty) ?? 0
  const pack = batches ? packSold(item, batches, { batchId, millis, now }) : {}
  const { mrpPaise, factorMillis } = rowMrp(item, null, 1000, pack)
  return overMrpPaise(mrpPaise, millis, factorMillis, amounts, false)
}
