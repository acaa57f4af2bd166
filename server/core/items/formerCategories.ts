import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Product } from './items'

/** The category that an item was in until somebody moved it. */
interface Former {
  productId: string
  categoryId: string | null
  until: string
}

const formerCategories = (shop: Shop): Records<Former> => shop.records<Former>('formerCategory')

/** Only a shop that pays by category asks for it later: whoever was paid for goods keeps what they earned then. */
export function keepFormerCategory(
  shop: Shop,
  { id: productId, categoryId: before = null }: Saved<Product>,
  { categoryId: after = null }: Saved<Product>,
): void {
  if (before === after) return
  const paysByCategory = shop
    .records<{ groupId?: string | null }>('salesmanRate')
    .list()
    .some(({ groupId }) => groupId)
  if (!paysByCategory) return
  formerCategories(shop).add({ productId, categoryId: before, until: shop.db.stamp() })
}

/** Tells the category that an item had at a moment. */
export function categoryThen(
  shop: Shop,
): (item: Saved<Product>, moment: string | undefined) => string | null {
  const former = Map.groupBy(formerCategories(shop).list(), ({ productId }) => productId)
  return ({ id, categoryId = null }, moment) => {
    const was = moment && former.get(id)?.find(({ until }) => until > moment)
    return was ? was.categoryId : categoryId
  }
}
