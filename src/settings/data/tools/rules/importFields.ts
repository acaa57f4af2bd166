/*
 * Holds the fields that a column of a file may stand for, and turns the key of a field into the
 * name people read. The type of known keys is derived from the table of names, so a new entry
 * there widens the type as well. A name is looked up in the table first, then among the item
 * fields of the trade, and the key itself is the last resort.
 */
import { getLang, type Lang, tr, trk } from '#/i18n/tr'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { labelOf } from '#/trade/rules/triLabel'

export type ImportEntity = 'products' | 'contacts'

/** What a column of a file may hold, as people call it; those of parties first. */
export const IMPORT_FIELD_NAMES = {
  displayName: trk('Name'),
  legalName: trk('Legal name'),
  gstin: trk('GSTIN'),
  pan: trk('PAN'),
  phone: trk('Phone'),
  email: trk('Email'),
  type: trk('Customer or supplier'),
  stateCode: trk('State code'),
  state: trk('State'),
  addressLine1: trk('Address'),
  addressLine2: trk('Address line 2'),
  city: trk('City'),
  pincode: trk('PIN code'),
  creditLimitRupees: trk('Credit limit (₹)'),
  creditLimitPaise: trk('Credit limit in paise (advanced)'),
  paymentTermsDays: trk('Credit days'),
  openingBalanceRupees: trk('Opening balance (₹) — supplier: you owe, customer: owed to you'),
  balanceSide: trk('Whose balance (Dr: they owe you, Cr: you owe them)'),
  receivableRupees: trk('They owe you (₹)'),
  payableRupees: trk('You owe them (₹)'),
  openingBalancePaise: trk('Opening balance in paise (advanced)'),
  notes: trk('Notes'),

  name: trk('Item name'),
  sku: trk('SKU / item code'),
  description: trk('Description'),
  hsnCode: trk('HSN / SAC'),
  unit: trk('Unit'),
  sellingPriceRupees: trk('Sale price (₹)'),
  sellingPricePaise: trk('Sale price in paise (advanced)'),
  purchasePriceRupees: trk('Purchase price (₹)'),
  purchasePricePaise: trk('Purchase price in paise (advanced)'),
  gstRatePercent: trk('GST rate (%)'),
  defaultGstRateBps: trk('GST rate in basis points (advanced)'),
  mrpRupees: trk('MRP (₹)'),
  mrpPaise: trk('MRP in paise (advanced)'),
  category: trk('Category'),
  brand: trk('Brand'),
  barcode: trk('Barcode'),
  aliases: trk('Other names'),
  tracksBatches: trk('Track batches (yes / no)'),
  saltComposition: trk('Salt / composition'),
  drugSchedule: trk('Drug schedule'),
  articleNo: trk('Article no.'),
  season: trk('Season'),
  gender: trk('For (men / women / kids)'),
  partNo: trk('Part no.'),
  oemNo: trk('OEM no.'),
  otherNos: trk('Other part nos.'),
  rack: trk('Rack / shelf'),
  warrantyMonths: trk('Warranty (months)'),
  openingStock: trk('Stock on hand (becomes the opening stock)'),
  batchNo: trk('Batch no.'),
  expiryDate: trk('Expiry date'),
  reorderLevel: trk('Low-stock level (least to keep on the shelf)'),
  priceIncludesTax: trk('Price includes GST (yes / no)'),
} as const

/** One of these, or the key of a field that the shop's trade adds to its items. */
export type ImportField = keyof typeof IMPORT_FIELD_NAMES

/**
 * Only the table's own keys count. With the "in" operator an inherited name such as "toString"
 * would pass as a field, and a function would be handed to tr.
 */
const isNamed = (key: string): key is ImportField => Object.hasOwn(IMPORT_FIELD_NAMES, key)

/**
 * The default language is read at each call, not once at load, so a name asked for after a change
 * of language follows it.
 */
export function importFieldName(key: string, lang: Lang = getLang()): string {
  if (isNamed(key)) return tr(IMPORT_FIELD_NAMES[key], lang)
  const field = fieldAt('item', key)
  // An unknown key comes back as it is, so the caller has a text in this case, too.
  return field ? labelOf(field.label, lang) : key
}
