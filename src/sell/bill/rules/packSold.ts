import { type PackMrp, printedPack } from '#/masters/items/rules/unitRates'
import { goesBy, isInStock, soldFrom, startOfToday, type StockBatch } from './fefoPick'

interface Sale {
  /** The picked batch; nothing where the one that expires first goes first. */
  batchId?: string | null | undefined
  /** In thousandths of the item's own unit. */
  millis: number
  now?: number | undefined
}

const eachPaise = ({ mrpPaise, packMillis }: PackMrp): number =>
  mrpPaise ? mrpPaise / (packMillis ?? 1000) : Infinity

/**
 * What is printed on the packs of a line. Where the first batch does not hold enough the next ones help out, and the
 * lowest MRP of them counts: no pack may cost more than it says.
 */
export function packSold(
  item: Parameters<typeof printedPack>[0],
  batches: readonly StockBatch[],
  { batchId, millis, now = Date.now() }: Sale,
): PackMrp {
  const first = soldFrom(batches, batchId, now)
  if (!first || batchId || !first.mrpPaise) return first ?? {}
  const today = startOfToday(now)
  const others = batches.filter((one) => one !== first && isInStock(one) && goesBy(one) >= today)
  let left = millis - Number(first.quantityInStock) * 1000
  const isTaken = ({ quantityInStock }: StockBatch): boolean => {
    const isNeeded = left > 0
    left -= Number(quantityInStock) * 1000
    return isNeeded
  }
  return [first, ...others.filter(isTaken)]
    .map((one) => printedPack(item, one))
    .reduce((low, one) => (eachPaise(one) < eachPaise(low) ? one : low))
}
