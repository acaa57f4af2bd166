import { z } from 'zod'
import type { OfCopy } from '#/store/fields/Field'
import type { ITEM_FIELDS } from '#/store/fields/item'
import { bps, type Named, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { whileUnchanged } from '../../frame/whileUnchanged'

const unitRate = z.looseObject({
  unit: z.string(),
  factor: z.union([z.string(), z.number()]),
  ratePaise: paise.nullish(),
})

export const productInput = z.looseObject({
  name: text(200),
  hsnCode: z.string().nullish(),
  unit: z.string().optional(),
  sellingPricePaise: paise.nullish(),
  purchasePricePaise: paise.nullish(),
  mrpPaise: paise.nullish(),
  minSellingPricePaise: paise.nullish(),
  defaultGstRateBps: bps.nullish(),
  defaultCessBps: z.int().min(0).nullish(),
  priceIncludesTax: z.boolean().nullish(),
  gstVariant: z.string().nullish(),
  sku: z.string().nullish(),
  barcode: z.string().nullish(),
  categoryId: z.string().nullish(),
  /** For customers, who read it where they order by themselves. */
  description: z.string().nullish(),
  parentProductId: z.string().nullish(),
  unitRates: z.array(unitRate).nullish(),
  negativeStockPolicy: z.enum(['ALLOW', 'WARN', 'BLOCK']).nullish(),
  tracksBatches: z.boolean().optional(),
  tracksSerials: z.boolean().optional(),
  isLiquor: z.boolean().optional(),
  tradeFields: z.record(z.string(), z.unknown()).nullish(),
})

/** What phones have another name for, or send by itself. */
type Elsewhere =
  | 'ownGstRateBps'
  | 'ownCessRateBps'
  | 'storedRateChanges'
  | 'storedRateSlabs'
  | 'imageUrl'
  | 'imagePending'
  | 'stockPending'

/** A field that is not named here cannot be read or written: merging has a rule for each of them. */
export type Product = { isActive: boolean } & Named<z.output<typeof productInput>> & {
    [Field in Exclude<keyof typeof ITEM_FIELDS, OfCopy | Elsewhere>]?: unknown
  }

export function products(shop: Shop): Records<Product> {
  return shop.records<Product>('product', 'Item')
}

/** Sold by size and colour: what lies on a shelf, and on a bill, is one of those. */
export const isArticle = (shop: Shop, id: string): boolean =>
  products(shop).count({ parentProductId: id, isActive: true }) > 0

/** Read anew by every screen that tells of stock, ten thousand items would stop the tills for as long as they take. */
const stocked = whileUnchanged('product', (shop) => {
  const active = products(shop).list({ where: { isActive: true } })
  const articles = new Set(active.map(({ parentProductId }) => parentProductId))
  return new Map(active.flatMap((item) => (articles.has(item.id) ? [] : [[item.id, item]])))
})

/** What can lie on a shelf: an article that comes in sizes and colours does so as each of them. */
export const stockedItems = (shop: Shop): Saved<Product>[] => [...stocked(shop).values()]

const beside = whileUnchanged('product', (shop) => {
  const own = stocked(shop)
  return new Set(
    products(shop)
      .list()
      .filter(({ id }) => !own.has(id)),
  )
})

/**
 * All others: what was deleted, and articles. Some of them may lie there still, of an article what came before it had
 * sizes: that is in the shop's books, so somebody has to be able to find it and take it out.
 */
export const besideStocked = (shop: Shop): Saved<Product>[] => [...beside(shop)]

export interface ServiceItem {
  name: string
  sku: string | null
  sacCode: string
  unit: string | null
  sellingPricePaise: number | null
  defaultGstRateBps: number | null
  isGstExempt: boolean
  isActive: boolean
}

export function services(shop: Shop): Records<ServiceItem> {
  return shop.records<ServiceItem>('serviceItem', 'Service')
}
