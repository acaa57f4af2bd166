import type { Shop } from '../../frame/shop'
import { tablesWith } from '../../frame/tablesWith'

/** All that moved in a batch moved in another one, which is the same. Records that name it are moved by the caller. */
export function joinBatch(shop: Shop, id: string, keptId: string): void {
  for (const table of tablesWith(shop.db, 'batch_id')) {
    shop.run(
      `UPDATE ${table} SET batch_id = :keptId WHERE business_id = :business AND batch_id = :id`,
      { id, keptId },
    )
  }
  shop.run('DELETE FROM stock_batches WHERE business_id = :business AND id = :id', { id })
}
