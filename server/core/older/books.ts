/*
 * Fills in the owner mark and the cost on older stock moves, then stores running averages for
 * closed years and marks the records that closed years depend on. What counts as closed is decided
 * per shop by the SQL fragments, which are pasted into the larger scripts. The scripts run in
 * order, because the averages read the costs that the first one sets.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { keepAverages } from '../figures/averages'

/**
 * A closed year labelled 2024-25 gives 2025-03-31; a shop with no closed year gives NULL. The
 * outer query must call its table older, as the fragment refers to that alias.
 */
const LAST_CLOSED = `(SELECT max((substr(data ->> 'label', 1, 4) + 1) || '-03-31') FROM records
  WHERE records.business_id = older.business_id AND kind = 'financialYear'
    AND data ->> 'status' = 'CLOSED')`
/**
 * Days compare as text, and any day is greater than the empty string, so without a closed year
 * everything is open.
 */
const IS_OPEN = `moved_on > coalesce(${LAST_CLOSED}, '')`

/**
 * An adjustment without a document counts as the owner's only if it is the product's first
 * incoming move. Cost comes from today's purchase price: 2500 millis at 4000 paise make 10000. A
 * product without a price leaves it NULL.
 */
const OWNERS = `
  UPDATE stock_moves SET by_owner = 1 WHERE type = 'OPENING';
  UPDATE stock_moves AS older SET by_owner = 1
    WHERE type = 'ADJUSTMENT' AND ${IS_OPEN} AND (
      reason IN ('KARIGAR', 'HALLMARK', 'MELTED', 'ON_APPROVAL', 'ON_CHALLAN')
      OR EXISTS (SELECT 1 FROM records WHERE records.business_id = older.business_id
        AND kind = 'stockEntry' AND id = older.document_id AND data ->> 'direction' = 'IN')
      OR document_id IS NULL AND millis > 0 AND NOT EXISTS (
        SELECT 1 FROM stock_moves AS earlier
        WHERE earlier.business_id = older.business_id AND earlier.product_id = older.product_id
          AND earlier.rowid < older.rowid AND earlier.millis > 0
          AND earlier.type IN ('OPENING', 'PURCHASE', 'ADJUSTMENT')));
  UPDATE stock_moves AS older SET cost_paise = CAST(round(millis / 1000.0 * (
      SELECT data ->> 'purchasePricePaise' FROM records WHERE records.business_id = older.business_id
        AND kind = 'product' AND id = older.product_id)) AS INTEGER)
    WHERE by_owner = 1 AND cost_paise IS NULL AND (millis > 0 OR reason = 'ON_CHALLAN');
  UPDATE stock_moves AS older SET cost_paise = 0
    WHERE type IN ('PURCHASE', 'RETURN_OUT') AND cost_paise IS NULL AND ${IS_OPEN};
`

/**
 * Closed years were worked out with the average of all that had ever come in, and with milk from the day of its
 * payment cycle. They go on showing what they did.
 */
const CLOSED = `
  INSERT INTO stock_averages (business_id, item_id, day, millis, paise)
    SELECT business_id, product_id, moved_on, millis, paise FROM (
      SELECT business_id, product_id, moved_on, sum(sum(millis)) OVER upToDay AS millis,
        sum(sum(cost_paise)) OVER upToDay AS paise
      FROM stock_moves AS older
      WHERE cost_paise IS NOT NULL AND NOT ${IS_OPEN}
        AND (type IN ('OPENING', 'PURCHASE', 'RETURN_OUT') OR reason = 'PRODUCTION')
      GROUP BY business_id, product_id, moved_on
      WINDOW upToDay AS (PARTITION BY business_id, product_id ORDER BY moved_on))
    WHERE millis > 0;
  UPDATE records SET data = json_set(data, '$.soldAheadIsFree', json('true'))
    WHERE kind = 'financialYear' AND data ->> 'status' = 'CLOSED';
  UPDATE records AS older SET data = json_set(data, '$.meltedOn',
      max(date(updated_at, '+330 minutes'), coalesce(date(${LAST_CLOSED}, '+1 day'), '')))
    WHERE kind = 'oldItem' AND data ->> 'status' = 'MELTED';
  UPDATE records AS older SET data = json_set(data, '$.owedFrom', date(${LAST_CLOSED}, '+1 day'))
    WHERE kind = 'dairyMilk' AND data ->> 'collectedOn' <= ${LAST_CLOSED} AND NOT EXISTS (
      SELECT 1 FROM records AS cycle WHERE cycle.business_id = older.business_id
        AND cycle.kind = 'dairyCycle' AND cycle.id = older.data ->> 'cycleId'
        AND cycle.data ->> 'madeOn' <= ${LAST_CLOSED});
  INSERT OR REPLACE INTO stock_averages_due
    SELECT business_id, product_id, min(moved_on) FROM stock_moves
    WHERE cost_paise IS NOT NULL GROUP BY business_id, product_id;
`

/** Stock that was moved before its owner and its cost were kept with it gets what it has today, once. */
export function renewBooks(db: Database): void {
  db.script(OWNERS)
  // The averages are running totals by day: 1000 millis for 5000 paise, then 2000 for 16000, are
  // stored as 1000 with 5000 and 3000 with 21000.
  db.script(CLOSED)
  const closed = db.rows<{ id: string; lastDay: string }>(
    `SELECT business_id AS id, ${LAST_CLOSED} AS lastDay FROM records AS older
     WHERE kind = 'financialYear' AND data ->> 'status' = 'CLOSED' GROUP BY business_id`,
  )
  for (const { id, lastDay } of closed) keepAverages(new Shop(db, id), lastDay)
}
