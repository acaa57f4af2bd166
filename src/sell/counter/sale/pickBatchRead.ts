import { cachedBatches, loadBatches } from '#/masters/stock/batchCache'
import { batchNamed } from '#/sell/bill/rules/packPrinted'
import { withBatchRead } from '#/sell/till/rules/cart'
import type { Product } from '#/store/records/Product'
import { cartBillState } from '../rules/cartBill'
import type { ChangeCart } from './useCart'

/** Picks the batch that a pack's code names. Nobody waits for it: the next packet may be read before the batches are. */
export async function pickBatchRead(
  { id, serverId }: Product,
  batchNo: string,
  change: ChangeCart,
): Promise<void> {
  if (!serverId) return
  const batch =
    batchNamed(cachedBatches(serverId), batchNo) ?? batchNamed(await loadBatches(serverId), batchNo)
  if (!batch) return
  // A bill that is written meanwhile stays the one of this cart.
  change((now) =>
    cartBillState(now) === 'same' ? now : { ...now, lines: withBatchRead(now.lines, id, batch) },
  )
}
