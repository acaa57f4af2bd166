import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Product, products } from './items'

/** The category that an item was in until somebody moved it. */
interface Former {
  productId: string
  categoryId: string | null
  until: string
  /** What was sold of a duplicate until that was merged: its lines name the kept item since. */
  lineIds?: readonly string[]
}

const formerCategories = (shop: Shop): Records<Former> => shop.records<Former>('formerCategory')

/** Only such a shop asks for it later: whoever was paid for goods keeps what they earned then. */
const paysByCategory = (shop: Shop): boolean =>
  shop
    .records<{ groupId?: string | null }>('salesmanRate')
    .list()
    .some(({ groupId }) => groupId)

export function keepFormerCategory(
  shop: Shop,
  { id: productId, categoryId: before = null }: Saved<Product>,
  { categoryId: after = null }: Saved<Product>,
): void {
  if (before === after || !paysByCategory(shop)) return
  formerCategories(shop).add({ productId, categoryId: before, until: shop.db.stamp() })
}

/** Call it before a duplicate becomes one with another item. */
export function keepMergedCategory(shop: Shop, keep: Saved<Product>, remove: Saved<Product>): void {
  if (!paysByCategory(shop)) return
  const lineIds = shop
    .rows<{ id: string }>(
      `SELECT line.value ->> 'id' AS id FROM records, json_each(data, '$.lines') AS line
       WHERE business_id = :business AND kind = 'invoice' AND instr(data, :productId)
         AND line.value ->> 'productId' = :productId`,
      { productId: remove.id },
    )
    .map(({ id }) => id)
  // A size has the category of its article.
  const article = remove.parentProductId ? products(shop).find(remove.parentProductId) : null
  const categoryId = remove.categoryId ?? article?.categoryId ?? null
  const records = formerCategories(shop)
  for (const former of records.list({ where: { productId: remove.id } })) {
    records.change(former.id, { productId: keep.id, lineIds: former.lineIds ?? lineIds })
  }
  records.add({ productId: keep.id, categoryId, until: shop.db.stamp(), lineIds })
}

/** Tells the category that an item had at a moment, or the duplicate of it that a line had sold. */
export function categoryThen(
  shop: Shop,
): (item: Saved<Product>, moment?: string, lineId?: string) => string | null {
  const former = Map.groupBy(formerCategories(shop).list(), ({ productId }) => productId)
  const merged = new Map<string, Former[]>()
  for (const one of [...former.values()].flat()) {
    for (const id of one.lineIds ?? []) merged.set(id, [...(merged.get(id) ?? []), one])
  }
  return ({ id, categoryId = null }, moment, lineId = '') => {
    const own = former.get(id)?.filter(({ lineIds }) => !lineIds) ?? []
    const was =
      moment && [...(merged.get(lineId) ?? []), ...own].find(({ until }) => until > moment)
    return was ? was.categoryId : categoryId
  }
}
