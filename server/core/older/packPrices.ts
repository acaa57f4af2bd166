import type { Database } from '../../frame/database'

/** The prices of a strip were kept as those of one tablet: the last bill that brought a batch tells what its pack holds. */
export const keepPacksOfPrices = (db: Database): void =>
  db.script(`UPDATE stock_batches SET pack_millis = (
    SELECT round((line.value ->> 'unitFactor') * 1000)
    FROM stock_moves AS move JOIN records AS bill ON bill.id = move.document_id
      AND bill.business_id = move.business_id AND bill.kind = 'purchaseBill',
      json_each(bill.data, '$.lines') AS line
    WHERE move.business_id = stock_batches.business_id AND move.product_id = stock_batches.product_id
      AND move.batch_id = stock_batches.id AND move.type = 'PURCHASE' AND move.millis > 0
      AND line.value ->> 'productId' = stock_batches.product_id
      AND line.value ->> 'batchNo' = stock_batches.batch_no
      AND coalesce(line.value ->> 'mrpPaise', line.value ->> 'ptrPaise', line.value ->> 'ptsPaise') IS NOT NULL
    ORDER BY move.moved_at DESC LIMIT 1)
  WHERE coalesce(mrp_paise, ptr_paise, pts_paise) IS NOT NULL`)
