import type { BundleBody } from '#/desks/retail/garments/client'
import type { BundleLine, GarmentBundle } from '#/desks/retail/garments/types'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'

interface Kept extends Pick<GarmentBundle, 'kind' | 'name'> {
  /** The article whose sizes a pack holds. */
  parentProductId: string | null
  lines: Omit<BundleLine, 'name'>[]
}

const bundles = (shop: Shop): Records<Kept> => shop.records<Kept>('garmentBundle', 'Pack or set')

const named = (shop: Shop, lines: Kept['lines']): BundleLine[] =>
  lines.map((line) => ({ ...line, name: products(shop).find(line.productId)?.name ?? '—' }))

const sent = (shop: Shop, { lines, ...bundle }: Saved<Kept>): GarmentBundle => ({
  ...bundle,
  pieces: lines.reduce((sum, { quantity }) => sum + quantity, 0),
  lines: named(shop, lines),
})

/** Mixes of pieces that are bought and sold as one. They have no stock: their sizes and parts do. */
export const listBundles = (shop: Shop): GarmentBundle[] =>
  bundles(shop)
    .list()
    .map((bundle) => sent(shop, bundle))

/** The one article that all sizes of a pack are of. */
function articleOf(shop: Shop, { lines }: Pick<BundleBody, 'lines'>): string {
  const articles = new Set(
    lines.map(({ productId }) => products(shop).get(productId).parentProductId ?? null),
  )
  const [article, ...others] = articles
  if (!article) {
    refuse(422, 'NO_SIZE', 'Pick a size of an article: a size-run pack is made of sizes.')
  }
  if (others.length > 0) {
    refuse(422, 'TWO_ARTICLES', 'A size-run pack takes only the sizes of one article.')
  }
  return article
}

export function saveBundle(
  shop: Shop,
  id: string | null,
  { kind, name, lines }: BundleBody,
): GarmentBundle {
  const bundle: Kept = {
    kind,
    name,
    parentProductId: kind === 'PACK' ? articleOf(shop, { lines }) : null,
    lines: lines.map(({ productId, quantity }) => ({
      productId: products(shop).get(productId).id,
      quantity,
    })),
  }
  return sent(shop, id === null ? bundles(shop).add(bundle) : bundles(shop).replace(id, bundle))
}

export function removeBundle(shop: Shop, id: string): void {
  bundles(shop).remove(bundles(shop).get(id).id)
}

/** The pieces of each size or part in so many packs. */
export const expandBundle = (shop: Shop, id: string, packs: number): BundleLine[] =>
  named(shop, bundles(shop).get(id).lines).map((line) => ({
    ...line,
    quantity: line.quantity * packs,
  }))
