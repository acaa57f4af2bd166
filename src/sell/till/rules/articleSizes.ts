import type { Product } from '#/store/records/Product'

type Item = Pick<Product, 'id' | 'parentProductId' | 'variantSize' | 'variantColour'>

/** Every size and colour of the article to which an item belongs. */
export function articleSizes<I extends Item>(item: Item, items: readonly I[]): I[] {
  const article = item.parentProductId ?? item.id
  return items.filter(
    ({ parentProductId, variantSize, variantColour }) =>
      parentProductId === article && Boolean(variantSize || variantColour),
  )
}
