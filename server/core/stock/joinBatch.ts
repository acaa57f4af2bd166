import type { Shop } from '../../frame/shop'

export const tablesWith = (shop: Shop, column: 'product_id' | 'batch_id'): string[] =>
  shop.db
    .rows<{ name: string }>(
      `SELECT tables.name AS name FROM sqlite_master AS tables, pragma_table_info(tables.name) AS field
       WHERE tables.type = 'table' AND field.name = :column`,
      { column },
    )
    .map(({ name }) => name)

/** All that moved in a batch moved in another one, which is the same. Records that name it are moved by the caller. */
export function joinBatch(shop: Shop, id: string, keptId: string): void {
  for (const table of tablesWith(shop, 'batch_id')) {
    shop.run(
      `UPDATE ${table} SET batch_id = :keptId WHERE business_id = :business AND batch_id = :id`,
      { id, keptId },
    )
  }
  shop.run('DELETE FROM stock_batches WHERE business_id = :business AND id = :id', { id })
}
