import { serverTime } from './decisions'
import {
  fieldsOf,
  flagOf,
  jsonOf,
  listOf,
  numberOf,
  textOf,
  trimmedOf,
  type Pulled,
} from './pulledValues'

export const productRateBps = (item: Pulled): number | null =>
  item['isGstExempt'] ? 0 : numberOf(item['defaultGstRateBps'])

export const productCessBps = (item: Pulled): number | null =>
  item['isGstExempt'] ? 0 : numberOf(item['defaultCessBps'])

/** An empty column says that nothing is known of the item's slabs, the text "null" that it has none. */
export const slabsColumn = (item: Pulled): string | null =>
  item['gstRateSlabs'] === undefined
    ? null
    : JSON.stringify(item['isGstExempt'] ? null : item['gstRateSlabs'])

export const rateChangesColumn = (item: Pulled): string | null => listOf(item['gstRateChanges'])

/** Liquor is outside GST and has no code; everything else needs one to be billed. */
export const isUsable = (item: Pulled): boolean =>
  (Boolean(textOf(item['hsnCode'])) || item['isLiquor'] === true) &&
  typeof item['sellingPricePaise'] === 'number'

/** `parentId` is the main item's id on this phone. A field that is undefined stays as it is. */
export const itemValues = (item: Pulled, parentId: string | null, isNew: boolean) => ({
  server_id: item.id,
  name: textOf(item['name']) ?? '',
  hsn_code: textOf(item['hsnCode']) ?? undefined,
  unit: textOf(item['unit']) ?? (isNew ? 'PCS' : undefined),
  selling_price_paise: numberOf(item['sellingPricePaise']) ?? undefined,
  gst_rate_bps: productRateBps(item),
  cess_rate_bps: productCessBps(item),
  gst_rate_slabs: slabsColumn(item),
  gst_rate_changes: rateChangesColumn(item),
  gst_variant: textOf(item['gstVariant']),
  sku: textOf(item['sku']),
  barcode: textOf(item['barcode']),
  category_id: textOf(item['categoryId']),
  aliases: textOf(item['aliases']),
  not_for_sale: item['notForSale'] === true,
  custom_fields: jsonOf(item['customFields']),
  salt_composition: textOf(item['saltComposition']),
  drug_schedule: textOf(item['drugSchedule']),
  article_no: textOf(item['articleNo']),
  brand: textOf(item['brand']),
  season: textOf(item['season']),
  gender: textOf(item['gender']),
  auto_part: item['autoPart'] ? jsonOf(item['autoPart']) : null,
  trade_fields: fieldsOf(item['tradeFields']),
  description: trimmedOf(item['description']),
  is_liquor: item['isLiquor'] === true,
  server_updated_at: serverTime(textOf(item['updatedAt'])),
  parent_product_id: parentId,
  variant_size: parentId || !isNew ? textOf(item['variantSize']) : null,
  variant_colour: parentId || !isNew ? textOf(item['variantColour']) : null,
  purchase_price_paise: numberOf(item['purchasePricePaise']),
  mrp_paise: numberOf(item['mrpPaise']),
  min_selling_price_paise: numberOf(item['minSellingPricePaise']),
  default_discount_bps: numberOf(item['defaultDiscountBps']),
  default_discount_paise: numberOf(item['defaultDiscountPaise']),
  price_includes_tax: flagOf(item['priceIncludesTax']),
  negative_stock_policy: textOf(item['negativeStockPolicy']),
  unit_rates: JSON.stringify(item['unitRates'] ?? []),
  tracks_serials: item['tracksSerials'] === true,
  tracks_batches: item['tracksBatches'] === true,
  pending_op: null,
})
