import { fefoPick } from '../../src/sell/bill/rules/fefoPick'
import type { Shop } from '../frame/shop'
import type { Bill } from './bills/bills'
import { signedQuantity } from './stock'

interface SoldFrom {
  productId: string | null
  batchId: string | null
}

interface BatchRow {
  id: string
  batch_no: string
  exp_date: string | null
  mfg_date: string | null
  millis: number
}

export interface Batch {
  batchId: string
  batchNo: string
  expDate: string | null
  mfgDate: string | null
  mrpPaise: null
  quantityInStock: string
}

/** The batch that a bill names, by the move that first brought it in. */
export const batchNoOf = (shop: Shop, batchId: string | null): string | null =>
  shop.row<{ batch_no: string | null }>(
    'SELECT batch_no FROM stock_moves WHERE business_id = :business AND id = :batchId',
    { batchId },
  )?.batch_no ?? null

/** An item's batches, the first to expire first. */
export function batchesOf(shop: Shop, productId: string): Batch[] {
  const rows = shop.rows<BatchRow>(
    `SELECT min(id) FILTER (WHERE millis > 0) AS id, batch_no, min(exp_date) AS exp_date,
       min(mfg_date) AS mfg_date, sum(millis) AS millis
     FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND batch_no IS NOT NULL
     GROUP BY batch_no ORDER BY exp_date IS NULL, min(exp_date)`,
    { productId },
  )
  // What left without a batch left from the one that expires first.
  let left = -shop.row<{ millis: number }>(
    `SELECT coalesce(sum(millis), 0) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND batch_no IS NULL`,
    { productId },
  )!.millis
  return rows.map(({ id, batch_no, exp_date, mfg_date, millis }) => {
    const taken = Math.min(Math.max(left, 0), Math.max(millis, 0))
    left -= taken
    return {
      batchId: id,
      batchNo: batch_no,
      expDate: exp_date,
      mfgDate: mfg_date,
      mrpPaise: null,
      quantityInStock: signedQuantity(millis - taken),
    }
  })
}

/** What a bill says of the batch that a line sells from: the one it names, else what expires first. */
export function batchSold(shop: Shop, { productId, batchId }: SoldFrom) {
  const batches = productId ? batchesOf(shop, productId) : []
  const batchNo = batchId ? batchNoOf(shop, batchId) : fefoPick(batches, shop.db.now())?.batchNo
  const batch = batches.find((each) => each.batchNo === batchNo)
  return { batchNo: batch?.batchNo ?? null, batchExpDate: batch?.expDate ?? null }
}

export interface SerialPiece {
  productId: string
  serialNo: string
  imei2?: string
  colour?: string
  engineNo?: string
  keyNo?: string
}

export const serials = (shop: Shop) => shop.records<SerialPiece>('serialPiece', 'Serial')

/** The pieces of an item that no issued bill has sold. */
export function serialsInStock(shop: Shop, productId: string): SerialPiece[] {
  const sold = new Set(
    shop
      .records<Bill>('invoice')
      .list({ where: { status: 'ISSUED' } })
      .flatMap(({ lines }) => lines.flatMap(({ serialNumbers }) => serialNumbers ?? [])),
  )
  return serials(shop)
    .list({ where: { productId } })
    .filter(({ serialNo }) => !sold.has(serialNo))
}
