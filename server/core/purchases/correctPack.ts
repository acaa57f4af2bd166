import { factorMillis } from '#/billing/packUnits'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { forgetCounted } from '../counts/counts'
import { moveRecords } from '../merging/moveRecords'
import { joinBatch } from '../stock/joinBatch'
import { batchIdOf } from '../stock/stock'
import { openPurchases, type PurchaseBill, purchaseBills, type PurchaseLine } from './bills'
import { supplierReturns } from './returns'

interface Printed {
  lineId: string
  /** Null for what stays as it is. */
  batchExpDate: string | null
  mrpPaise: number | null
}

const dayOf = (date: string | null | undefined): string | null => date?.slice(0, 10) || null

type Pack = Pick<PurchaseLine, 'productId' | 'batchNo' | 'batchExpDate'>

const isSamePack = (one: Pack, other: Pack): boolean =>
  one.productId === other.productId &&
  one.batchNo === other.batchNo &&
  dayOf(one.batchExpDate) === dayOf(other.batchExpDate)

/** The batch on the shelf. Where one with the right date is there already, the two are one from now on. */
function dateBatch(shop: Shop, { productId, batchNo, batchExpDate }: Pack, to: string): void {
  const batchOn = (expDate: string | null) =>
    shop.row<{ id: string }>(
      `SELECT id FROM stock_batches
       WHERE business_id = :business AND product_id = :productId AND batch_no = :batchNo
         AND exp_date IS :expDate`,
      { productId, batchNo, expDate },
    )?.id
  const [id, keptId] = [batchOn(dayOf(batchExpDate)), batchOn(dayOf(to))]
  if (!id || !productId) return
  if (!keptId) {
    shop.run(
      'UPDATE stock_batches SET exp_date = :expDate WHERE business_id = :business AND id = :id',
      { id, expDate: dayOf(to) },
    )
    return
  }
  joinBatch(shop, id, keptId)
  // A bill that names the one that is gone could not be changed or credited, nor a count be posted.
  moveRecords(shop, new Map([[id, keptId]]))
  forgetCounted(shop, [productId])
}

/** Wherever the pack came on a bill, and where some of it waits to go back: what goes back is found by its date. */
function dateRows(shop: Shop, pack: Pack, batchExpDate: string): void {
  const ids = new Set<string>()
  for (const { id, lines } of openPurchases(shop)) {
    const own = lines.filter((line) => isSamePack(line, pack))
    if (own.length === 0) continue
    for (const line of own) ids.add(line.id)
    purchaseBills(shop).change(id, {
      lines: lines.map((line) => (own.includes(line) ? { ...line, batchExpDate } : line)),
    })
  }
  for (const draft of supplierReturns(shop).list({ where: { status: 'DRAFT' } })) {
    if (!ids.has(draft.purchaseBillLineId) || !draft.batchExpDate) continue
    if (dayOf(draft.batchExpDate) !== dayOf(pack.batchExpDate)) continue
    supplierReturns(shop).change(draft.id, { batchExpDate })
  }
}

/**
 * Puts right what stands on a pack, also once some of it is sold: neither its date nor its MRP moves goods or money. A
 * year that is closed since changes nothing in that, and medicines outlive it.
 */
export function correctPack(
  shop: Shop,
  bill: Saved<PurchaseBill>,
  { lineId, batchExpDate, mrpPaise }: Printed,
): Saved<PurchaseBill> {
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  const line = bill.lines.find(({ id }) => id === lineId)
  if (!line?.productId || !line.batchNo) return refuse(404, 'NOT_FOUND', 'Record not found')
  if (batchExpDate && dayOf(batchExpDate) !== dayOf(line.batchExpDate)) {
    dateBatch(shop, line, batchExpDate)
    dateRows(shop, line, batchExpDate)
  }
  if (mrpPaise === null) return purchaseBills(shop).get(bill.id)
  // Another bill may have brought boxes, which have an MRP of their own.
  const { lines } = purchaseBills(shop).get(bill.id)
  const { productId, batchNo, unitFactor } = line
  const expDate = batchExpDate ?? line.batchExpDate
  const packMillis = unitFactor ? factorMillis(unitFactor) : null
  if (bill.receivedAt) batchIdOf(shop, { productId, batchNo, expDate, mrpPaise, packMillis })
  return purchaseBills(shop).change(bill.id, {
    lines: lines.map((one) => (one.id === lineId ? { ...one, mrpPaise } : one)),
  })
}
