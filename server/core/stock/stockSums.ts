import type { Shop } from '../../frame/shop'

/**
 * Every list of items says how many there are, and each would add up all that ever came and went. So the sums are kept
 * while the server runs, and the database itself adds what moves, within the same transaction. What seldom changes,
 * such as the item of a move when two become one, has them added up anew.
 */
export const SUM_TABLES = `
  CREATE TEMP TABLE IF NOT EXISTS stock_sums (
    business_id TEXT NOT NULL,
    product_id TEXT NOT NULL,
    millis INTEGER NOT NULL,
    PRIMARY KEY (business_id, product_id)
  ) STRICT, WITHOUT ROWID;
  CREATE TEMP TABLE IF NOT EXISTS stock_summed (business_id TEXT PRIMARY KEY) STRICT, WITHOUT ROWID;

  CREATE TEMP TRIGGER IF NOT EXISTS stock_sums_moved AFTER INSERT ON main.stock_moves
  WHEN EXISTS (SELECT 1 FROM stock_summed WHERE business_id = NEW.business_id)
  BEGIN
    INSERT INTO stock_sums VALUES (NEW.business_id, NEW.product_id, NEW.millis)
      ON CONFLICT DO UPDATE SET millis = millis + excluded.millis;
  END;
  CREATE TEMP TRIGGER IF NOT EXISTS stock_sums_changed
  AFTER UPDATE OF business_id, product_id, millis ON main.stock_moves
  BEGIN
    DELETE FROM stock_summed WHERE business_id IN (OLD.business_id, NEW.business_id);
  END;
  CREATE TEMP TRIGGER IF NOT EXISTS stock_sums_gone AFTER DELETE ON main.stock_moves
  BEGIN
    DELETE FROM stock_summed WHERE business_id = OLD.business_id;
  END;
`

/** Has the sums of a shop in `stock_sums`, each as it is now. */
export function keepSums(shop: Shop): void {
  if (shop.row('SELECT 1 FROM stock_summed WHERE business_id = :business')) return
  shop.db.transaction(() => {
    shop.run('DELETE FROM stock_sums WHERE business_id = :business')
    shop.run(
      `INSERT INTO stock_sums SELECT :business, product_id, sum(millis) FROM stock_moves
       WHERE business_id = :business GROUP BY product_id`,
    )
    shop.run('INSERT INTO stock_summed VALUES (:business)')
  })
}
