import type { Database } from '../../frame/database'

/**
 * Goods that a shop made kept what their materials cost at the moment of typing, also where the bill of those came
 * later. With their averages, what was made of them is worked out anew.
 */
export function costOlderGoods(db: Database): void {
  db.script(`
    INSERT INTO stock_averages_due
      SELECT business_id, item_id, min(day) FROM stock_averages
      WHERE EXISTS (SELECT 1 FROM stock_moves WHERE stock_moves.business_id = stock_averages.business_id
        AND product_id = item_id AND reason = 'PRODUCTION' AND stock_moves.millis < 0)
      GROUP BY business_id, item_id
    ON CONFLICT DO UPDATE SET day = min(day, excluded.day);
  `)
}
