import { FIRST_BATCH } from '#/trade/rules/startsInBatches'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Edit, takeEdit } from '../changes/edits'
import { followItemPrice } from '../delivery/rates'
import { priceTypedWrong, priceUnpriced } from '../figures/costs'
import { batchesOf } from '../stock/pieces'
import { putInBatch, takeOutOfBatch } from '../stock/stock'
import { keepFormerCategory } from './formerCategories'
import { type Product, products } from './items'

/** Stock that lies in no batch could not be sold by batch, and batches of an item without them would be forgotten. */
function switchBatches(
  shop: Shop,
  { id, name, tracksBatches }: Saved<Product>,
  wanted: boolean | null | undefined,
): void {
  if (wanted === undefined || Boolean(wanted) === Boolean(tracksBatches)) return
  if (wanted) return putInBatch(shop.whole, id, FIRST_BATCH)
  const held = batchesOf(shop.whole, id).filter((batch) => Number(batch.quantityInStock) !== 0)
  if (held.some(({ batchNo, expDate }) => batchNo !== FIRST_BATCH || expDate)) {
    refuse(409, 'STOCK_IN_BATCHES', `"${name}" has stock in batches. Bring it to none first.`)
  }
  for (const { batchId } of held) takeOutOfBatch(shop.whole, id, batchId)
}

/** An item as somebody has changed it. A first purchase price is also that of the stock which came without one. */
export function editProduct(shop: Shop, edit: Omit<Edit<Product>, 'kind'>): Saved<Product> {
  const before = products(shop).get(edit.id)
  switchBatches(shop, before, edit.changes.tracksBatches)
  const item = takeEdit(shop, products(shop), ({ name }) => name, { kind: 'product', ...edit })
  keepFormerCategory(shop, before, item)
  const { id, purchasePricePaise: paise } = item
  if (paise && edit.changes.purchasePricePaise) {
    const [was, now] = [before.purchasePricePaise, { paise, millis: 1000 }]
    priceUnpriced(shop, id, now)
    if (was && was !== paise) priceTypedWrong(shop, id, { paise: was, millis: 1000 }, now)
  }
  if ((item.sellingPricePaise ?? null) !== (before.sellingPricePaise ?? null)) {
    followItemPrice(shop, before, item)
  }
  return item
}
