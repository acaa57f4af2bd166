import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { type PurchaseBill, purchaseBills, withSchedule } from './bills'
import { returnsOn } from './returns'

interface Named {
  lineId: string
  productId: string
  /** Of an item that is kept by its batches. */
  batchNo: string | null
  batchExpDate: string | null
}

/**
 * Says which of the shop's items a line is that was saved with words alone: whoever copies bills in may not make new
 * ones. Counted in by hand, its goods would stand as the owner's own, and the bill as a loss.
 */
export function nameItem(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  { lineId, productId, batchNo, batchExpDate }: Named,
): Saved<PurchaseBill> {
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  const line = bill.lines.find(({ id }) => id === lineId)
  if (!line) return refuse(404, 'NOT_FOUND', 'Record not found')
  if (line.productId || line.laterProductId) {
    refuse(409, 'ITEM_NAMED', `"${line.description}" has its item already.`)
  }
  // What went back would come into stock.
  const notes = returnsOn(shop, bill.id).filter(
    ({ purchaseBillLineId }) => purchaseBillLineId === lineId,
  )
  if (notes.length > 0) {
    refuse(409, 'HAS_RETURNS', `This bill has ${notes.length} debit note(s) raised against it.`)
  }
  const item = products(shop).get(productId)
  if (item.tracksBatches && !(batchNo ?? line.batchNo)) {
    refuse(422, 'BATCH_MISSING', 'Type the batch number from the pack.')
  }
  const named = withSchedule(
    {
      ...line,
      ...(bill.receivedAt ? { laterProductId: item.id } : { productId: item.id }),
      batchNo: batchNo ?? line.batchNo,
      batchExpDate: batchExpDate ?? line.batchExpDate,
    },
    item,
  )
  return purchaseBills(shop).change(bill.id, {
    lines: bill.lines.map((one) => (one.id === lineId ? named : one)),
  })
}
