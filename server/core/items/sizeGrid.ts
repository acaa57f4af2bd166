import {
  APPLY_TO_SIZES_KEYS,
  gridCount,
  GRID_LIST_MAX,
  GRID_MAX,
} from '#/masters/items/list/rules/sizeGrid'
import { variantName } from '#/store/rules/variants'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products, type Product } from './items'

/** What the price and the tax of an item hang on, beside what an edit passes on to its sizes. */
const COPIED = [
  ...APPLY_TO_SIZES_KEYS,
  'hsnCode',
  'defaultGstRateBps',
  'defaultCessBps',
  'gstVariant',
  'unit',
  'unitRates',
  'negativeStockPolicy',
  // Nobody can say later that each phone of a colour has an IMEI.
  'tracksSerials',
  // A peg of rum is liquor as well, and half a dish has the mark and the add-ons of the whole one.
  'isLiquor',
  'tradeFields',
] as const

const keyOf = (size: unknown, colour: unknown): string =>
  JSON.stringify([size, colour].map((one) => (typeof one === 'string' ? one.toUpperCase() : '')))

/** Makes an item for every pair that the article does not have yet. */
export function makeSizes(
  shop: Shop,
  parentId: string,
  { sizes, colours }: { sizes: readonly string[]; colours: readonly string[] },
) {
  const parent = products(shop).get(parentId)
  if (!parent.isActive || parent.parentProductId) {
    refuse(422, 'NOT_A_MAIN_ITEM', 'Sizes and colours can be made of a main item only.')
  }
  if (
    sizes.length > GRID_LIST_MAX ||
    colours.length > GRID_LIST_MAX ||
    gridCount(sizes, colours) > GRID_MAX
  ) {
    refuse(422, 'TOO_MANY_SIZES', 'These are too many sizes and colours at a time.')
  }
  const there = new Set(
    products(shop)
      .list({ where: { parentProductId: parentId, isActive: true } })
      .map((item) => keyOf(item['variantSize'], item['variantColour'])),
  )
  const copied = Object.fromEntries(COPIED.map((key) => [key, parent[key] ?? null]))
  const created: { id: string; name: string }[] = []
  const skipped: { size: string | null; colour: string | null }[] = []
  for (const size of sizes.length > 0 ? sizes : [null]) {
    for (const colour of colours.length > 0 ? colours : [null]) {
      if (size === null && colour === null) continue
      const key = keyOf(size, colour)
      if (there.has(key)) {
        skipped.push({ size, colour })
        continue
      }
      there.add(key)
      const made = products(shop).add({
        ...(copied satisfies Partial<Product>),
        name: variantName(parent.name, size, colour),
        parentProductId: parentId,
        variantSize: size,
        variantColour: colour,
        isActive: true,
      })
      created.push({ id: made.id, name: made.name })
    }
  }
  return { created, skipped }
}
