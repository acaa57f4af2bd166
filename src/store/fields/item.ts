import { always, asName, fieldsIn, isEmpty, never, ownWay, whenFilled, type Push } from './Field'
import {
  choice,
  figure,
  flag,
  json,
  list,
  note,
  number,
  object,
  sum,
  text,
  traded,
  words,
} from './kinds'
import { jsonObjectOrNull } from './reading'
import { jsonOf, listOf, numberOf, serverTimeOf, textOf, type Pulled } from './pulledValues'

/** What an item's body needs beside the item. */
export interface ItemContext {
  /** Whether the server knows the fields of trades. */
  knowsTrade: boolean
  barMode: boolean
  /** Of the main item of a size or colour, by the server's id. */
  parentId: string | null
  deletedCategories: ReadonlySet<string>
}

const field = fieldsIn<'products', ItemContext>()
type PushItem = Push<'products', ItemContext>

const onlyNew: PushItem = (value, { patch }) => (patch ? undefined : value || undefined)

/** In a patch a null clears what the server has, once this phone knows the item's prices. */
const priced: PushItem = (value, { raw, patch }) => {
  if (!isEmpty(value)) return value
  return patch && raw.unit_rates ? null : undefined
}

/** Left out, a size or colour that was taken off would come back with the next pull. */
const ofSize: PushItem = (value, { raw, patch }) =>
  value ?? (patch && raw.parent_product_id ? null : undefined)

export const productRateBps = (item: Pulled): number | null =>
  item['isGstExempt'] ? 0 : numberOf(item['defaultGstRateBps'])

export const productCessBps = (item: Pulled): number | null =>
  item['isGstExempt'] ? 0 : numberOf(item['defaultCessBps'])

/** An empty column says that nothing is known of the item's slabs, the text "null" that it has none. */
export const slabsColumn = (item: Pulled): string | null =>
  item['gstRateSlabs'] === undefined
    ? null
    : JSON.stringify(item['isGstExempt'] ? null : item['gstRateSlabs'])

/** What an item always has stays where an answer leaves it out. */
const kept = (name: string) => (item: Pulled) => textOf(item[name]) ?? undefined

export const ITEM_FIELDS = {
  name: field('name', words, { push: asName }),
  hsnCode: field('hsn_code', words, {
    // A shop without GST takes a wrong one off again.
    push: (code, { patch }) => code || (patch ? '' : undefined),
    pull: (item) => (item['hsnCode'] === '' ? '' : kept('hsnCode')(item)),
  }),
  unit: field('unit', words, { push: always, pull: kept('unit') }),
  sellingPricePaise: field('selling_price_paise', figure, {
    push: always,
    pull: (item) => numberOf(item['sellingPricePaise']) ?? undefined,
  }),
  /** Its own, not the one in force: a rate that the law changed since would be sent as the item's. */
  ownGstRateBps: field('gst_rate_bps', number, {
    as: 'defaultGstRateBps',
    push: whenFilled,
    pull: productRateBps,
  }),
  ownCessRateBps: field('cess_rate_bps', sum, {
    as: 'defaultCessBps',
    push: (rate, { raw, patch, context }) =>
      context.knowsTrade && !raw.is_liquor && (patch || rate) ? rate : undefined,
    pull: productCessBps,
  }),
  tracksBatches: field('tracks_batches', flag, {
    push: (tracks, { patch }) => (patch ? undefined : tracks),
  }),
  tracksSerials: field('tracks_serials', flag, { push: onlyNew }),
  /** The answer for one code says nothing of the next. */
  gstVariant: field('gst_variant', text),
  sku: field('sku', text),
  barcode: field('barcode', text),
  parentProductId: field('parent_product_id', text, {
    push: (_, { patch, context }) => (patch ? undefined : (context.parentId ?? undefined)),
  }),
  variantSize: field('variant_size', text, { push: ofSize }),
  variantColour: field('variant_colour', text, { push: ofSize }),

  mrpPaise: field('mrp_paise', number, { push: priced }),
  minSellingPricePaise: field('min_selling_price_paise', number, { push: priced }),
  defaultDiscountBps: field('default_discount_bps', number, { push: priced }),
  defaultDiscountPaise: field('default_discount_paise', number, { push: priced }),
  priceIncludesTax: field('price_includes_tax', choice, { push: priced }),
  unitRates: field('unit_rates', list, {
    push: priced,
    pull: (item) => JSON.stringify(item['unitRates'] ?? []),
  }),
  negativeStockPolicy: field('negative_stock_policy', text, { push: priced }),
  /** Empty on the phones of those who may not see it, of whom the server takes no empty one. */
  purchasePricePaise: field('purchase_price_paise', number, { push: priced }),

  categoryId: field('category_id', text, {
    // A category that was made a moment ago may not be on this phone yet.
    push: (id, { patch, context }) =>
      typeof id === 'string' && !context.deletedCategories.has(id) ? id : patch ? null : undefined,
  }),
  aliases: field('aliases', text),
  notForSale: field('not_for_sale', flag, {
    push: (is, { patch }) => (patch ? is : is || undefined),
  }),
  customFields: field('custom_fields', object),
  saltComposition: field('salt_composition', text),
  drugSchedule: field('drug_schedule', text),
  articleNo: field('article_no', text),
  brand: field('brand', text),
  season: field('season', text),
  gender: field('gender', text),
  autoPart: field(
    'auto_part',
    { read: jsonObjectOrNull, store: jsonOf },
    { pull: (item) => (item['autoPart'] ? jsonOf(item['autoPart']) : null) },
  ),
  tradeFields: field('trade_fields', traded, {
    push: (fields, { patch, context }) => {
      if (!context.knowsTrade) return undefined
      return isEmpty(fields) ? (patch ? null : undefined) : fields
    },
  }),
  description: field(
    'description',
    { read: (stored: string | null) => stored ?? '', store: note.store },
    {
      push: (described, { patch }) => (patch ? described : described || undefined),
    },
  ),
  isLiquor: field('is_liquor', flag, {
    push: (is, { patch, context }) => is || (patch && context.barMode ? false : undefined),
  }),
  // The law's, by the item's code. The record's class reads both.
  storedRateChanges: field('gst_rate_changes', text, {
    push: never,
    pull: (item) => listOf(item['gstRateChanges']),
  }),
  storedRateSlabs: field('gst_rate_slabs', text, { push: never, pull: slabsColumn }),

  serverId: field('server_id', text, { as: 'id', push: never }),
  serverUpdatedAt: field('server_updated_at', number, { push: never, pull: serverTimeOf }),
  pendingOp: field('pending_op', text, { push: never, pull: () => null }),
  serverKnows: field('server_knows', object, ownWay),
  syncState: field('sync_status', words, ownWay),
  syncError: field('sync_error', text, ownWay),
  deletedAt: field('deleted_at', number, ownWay),
  /** These are sent by themselves. */
  imageUrl: field('image_url', text, ownWay),
  imagePending: field('image_pending', flag, ownWay),
  stockPending: field('stock_pending', json, ownWay),
}
