import { formatPaise } from '#/billing/units'
import { forgetCounted } from '#server/core/counts/counts'
import { joinAverages } from '#server/core/figures/averages'
import { isArticle, products, type Product } from '#server/core/items'
import { listedPrices } from '#server/core/priceLists'
import { pictures } from '#server/core/pictures'
import { onHandOf, signedQuantity } from '#server/core/stock'
import { namesOf } from '#server/core/otherNames'
import type { Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'

type Item = Saved<Product>

/** Their stock is one number afterwards: it has to mean the same on both sides. */
export function checkItems(shop: Shop, keep: Item, remove: Item): void {
  const differ = (field: 'tracksBatches' | 'tracksSerials') =>
    Boolean(keep[field]) !== Boolean(remove[field])
  if ((keep.unit ?? 'PCS') !== (remove.unit ?? 'PCS')) {
    refuse(422, 'OTHER_UNIT', 'These items are counted in different units.')
  }
  if (differ('tracksBatches')) {
    refuse(422, 'OTHER_BATCHES', 'Only one of these items is kept in batches.')
  }
  if (differ('tracksSerials')) {
    refuse(422, 'OTHER_SERIALS', 'Only one of these items has serial numbers.')
  }
  if (isArticle(shop, keep.id) !== isArticle(shop, remove.id)) {
    refuse(422, 'OTHER_SIZES', 'Only one of these items comes in sizes or colours.')
  }
}

export function itemNotes(shop: Shop, keep: Item, remove: Item): string[] {
  const stock = onHandOf(shop, keep.id) + onHandOf(shop, remove.id)
  return [
    `Stock is added together: ${signedQuantity(stock)} ${keep.unit ?? 'PCS'}.`,
    ...(keep.sellingPricePaise != null && keep.sellingPricePaise !== remove.sellingPricePaise
      ? [`It sells at ${formatPaise(keep.sellingPricePaise)}, the price of the one you keep.`]
      : []),
    ...(keep.barcode && remove.barcode && keep.barcode !== remove.barcode
      ? [`Barcode ${remove.barcode} finds nothing any more: the one you keep has its own.`]
      : []),
  ]
}

/** The tables of the shop's goods, also those of areas that came later: none may keep the duplicate. */
const tablesWith = (shop: Shop, column: 'product_id' | 'batch_id'): string[] =>
  shop.db
    .rows<{ name: string }>(
      `SELECT tables.name AS name FROM sqlite_master AS tables, pragma_table_info(tables.name) AS field
       WHERE tables.type = 'table' AND field.name = :column`,
      { column },
    )
    .map(({ name }) => name)

/** One batch of both items is one batch afterwards. Gives the ids that mean another one now. */
function joinBatches(shop: Shop, keep: Item, remove: Item): [string, string][] {
  const same = shop.rows<{ id: string; keptId: string }>(
    `SELECT gone.id AS id, min(kept.id) AS keptId FROM stock_batches AS gone
     JOIN stock_batches AS kept ON kept.business_id = gone.business_id
       AND kept.product_id = :keep AND kept.batch_no = gone.batch_no
       AND kept.exp_date IS gone.exp_date
     WHERE gone.business_id = :business AND gone.product_id = :remove
     GROUP BY gone.id`,
    { keep: keep.id, remove: remove.id },
  )
  const tables = same.length > 0 ? tablesWith(shop, 'batch_id') : []
  for (const { id, keptId } of same) {
    for (const table of tables) {
      shop.run(
        `UPDATE ${table} SET batch_id = :keptId WHERE business_id = :business AND batch_id = :id`,
        { id, keptId },
      )
    }
    shop.run('DELETE FROM stock_batches WHERE business_id = :business AND id = :id', { id })
  }
  return same.map(({ id, keptId }) => [id, keptId])
}

/** Where a price list names both, the price of the kept one stands. */
function dropSecondPrices(shop: Shop, keep: Item, remove: Item): void {
  const slab = ({ priceListId, minQuantity }: { priceListId: string; minQuantity: number }) =>
    `${priceListId} ${minQuantity}`
  const known = new Set(
    listedPrices(shop)
      .list({ where: { productId: keep.id } })
      .map(slab),
  )
  for (const price of listedPrices(shop).list({ where: { productId: remove.id } })) {
    if (known.has(slab(price))) listedPrices(shop).remove(price.id)
  }
}

/** Gives the further ids that mean others from now on. */
export function mergeItem(shop: Shop, keep: Item, remove: Item): [string, string][] {
  const batches = joinBatches(shop, keep, remove)
  dropSecondPrices(shop, keep, remove)
  forgetCounted(shop, [keep.id, remove.id])
  joinAverages(shop, keep.id, remove.id)
  for (const table of tablesWith(shop, 'product_id')) {
    shop.run(
      `UPDATE ${table} SET product_id = :keep WHERE business_id = :business AND product_id = :remove`,
      { keep: keep.id, remove: remove.id },
    )
  }
  const { imageDataUrl } = pictures(shop).find(remove.id) ?? {}
  if (imageDataUrl && !pictures(shop).find(keep.id)) pictures(shop).add({ imageDataUrl }, keep.id)
  products(shop).change(keep.id, {
    aliases: namesOf(keep, remove),
    // What stands on the packs goes on finding the item.
    ...(!keep.barcode && { barcode: remove.barcode }),
  })
  products(shop).change(remove.id, { isActive: false })
  return batches
}
