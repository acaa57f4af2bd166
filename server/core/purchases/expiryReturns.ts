/*
 * Lists stock that has expired or soon will, grouped by supplier, and drafts its return. The list
 * matches each batch with the purchase bills it came on, which give the supplier, what can still
 * go back and its worth. Drafting looks up each picked batch or item afresh, caps the quantity at
 * what is in stock and hands it to one shared drafter. Quantities are counted in thousandths of
 * the item's unit throughout.
 */
import type { ExpiryDesk, ExpiryRow } from '#/masters/stock/client'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { expiringGoods } from '../stock/expiryDesk'
import { products } from '../items/items'
import { batchesOf } from '../stock/pieces'
import { onHandOf, signedMillis } from '../stock/stock'
import { costsToday } from '../stock/stockWorth'
import { arrivalsOf, cameByItem, canGoBack, draftedOf, goodsDrafter, worthBack } from './goodsBack'

type Group = ExpiryDesk['items'][number]

/** What is past its day or will be soon, by the supplier who brought it; what nobody is known for comes last. */
export function expiryDesk(shop: Shop, days: number, showsCosts: boolean): ExpiryDesk {
  const came = cameByItem(shop)
  const cameOn = arrivalsOf(shop, came)
  // Only issued notes count as gone here, so drafted pieces still on the shelf keep their worth;
  // `cameOn` takes drafts off too.
  const hereOf = arrivalsOf(shop, came, ({ status }) => status === 'ISSUED')
  const drafted = draftedOf(shop)
  const costOf = costsToday(shop)
  const groups = new Map<string, Group>()
  const unknown: Group = { supplierId: null, supplierName: '', rows: [] }
  const goods = expiringGoods(shop, days)
  for (const { item, ...row } of goods) {
    const { batchNo, expDate: batchExpDate } = row
    const batch = { productId: item.id, batchNo, batchExpDate }
    const arrivals = cameOn(batch)
    // The newest bill with something left names the supplier; when all are used up, the newest
    // still does.
    const arrival = arrivals.find(({ leftMillis }) => leftMillis > 0) ?? arrivals[0]
    const millis = signedMillis(row.quantityInStock) ?? 0
    // With 10000 in stock and 4000 waiting, the row stays returnable while a bill has room; once
    // none has, any waiting amount marks it drafted.
    const waiting = drafted(batch)
    const canGo = canGoBack(arrivals) > 0
    // Pieces that came on no bill wait for none.
    const isDrafted = waiting > 0 && (waiting >= millis || !canGo)
    const { contactId, vendorName: supplierName = '', billNumber = null } = arrival?.bill ?? {}
    const supplierId = contactId ?? supplierName
    const group = supplierId
      ? (groups.get(supplierId) ?? { supplierId, supplierName, rows: [] })
      : unknown
    // `unknown` lands under the empty key, which is deleted after the loop so that it can be
    // appended last, and only with rows.
    groups.set(supplierId, group)
    const sent: ExpiryRow = {
      ...row,
      productName: item.name,
      unit: item.unit ?? null,
      returnable: canGo && !isDrafted,
      drafted: isDrafted,
      billNumber,
      valuePaise: showsCosts ? (worthBack(hereOf(batch), millis) ?? costOf(item.id, millis)) : null,
    }
    group.rows.push(sent)
  }
  groups.delete('')
  const expired = goods.filter((row) => row.expired).length
  return {
    counts: { expired, soon: goods.length - expired },
    items: [...groups.values(), ...(unknown.rows.length > 0 ? [unknown] : [])],
  }
}

export interface ExpiryPick {
  batchId?: string | undefined
  productId?: string | undefined
  /** Absent for all that is there. */
  quantity?: string | undefined
}

/** A batch knows its item, and an item may have no batches. */
function goodsOf(shop: Shop, { batchId, productId }: ExpiryPick) {
  if (!batchId) {
    const { id } = products(shop).get(productId ?? '')
    return { productId: id, millis: onHandOf(shop, id) }
  }
  const row = shop.row<{ productId: string }>(
    `SELECT product_id AS productId FROM stock_batches
     WHERE business_id = :business AND id = :batchId`,
    { batchId },
  )
  const batch = row && batchesOf(shop, row.productId).find((one) => one.batchId === batchId)
  if (!batch) return refuse(404, 'NO_BATCH', 'This item has no such batch.')
  const { batchNo, expDate: batchExpDate, quantityInStock } = batch
  const millis = signedMillis(quantityInStock) ?? 0
  return { productId: row.productId, batchNo, batchExpDate, millis }
}

export function draftExpiryReturns(shop: Shop, picks: readonly ExpiryPick[], reason: string) {
  // One drafter serves all picks, so those of one supplier share a note.
  const draft = goodsDrafter(shop)
  return picks.map((pick) => {
    const { millis, ...goods } = goodsOf(shop, pick)
    // Asking for 12000 where 10000 is there drafts at most 10000.
    const asked = pick.quantity === undefined ? millis : (signedMillis(pick.quantity) ?? 0)
    const { debitNoteId, error } = draft({ ...goods, reason, millis: Math.min(asked, millis) })
    // Both keys appear when only a part could be drafted.
    return { ...(debitNoteId && { debitNoteId }), ...(error && { error }) }
  })
}
