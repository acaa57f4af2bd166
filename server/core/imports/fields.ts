/*
 * Says which fields the columns of a list may be set to, guesses a first mapping from the file,
 * and names the fields that must have a column. Parties have one fixed list, while that of items
 * grows with the shop's trade. The planners ask for cells by these same keys, so a key changed
 * here has to change there too, and a field left out here is refused when the mapping is checked.
 */
import { findColumns } from '#/settings/data/rules/findColumns'
import type { ImportEntity, ImportField } from '#/settings/data/tools/rules/importFields'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import type { Business } from '../business/business'
import type { ImportFile } from './file'

/**
 * A balance can come as one amount with its side, or in two columns, receivable and payable.
 */
const PARTY_FIELDS: readonly ImportField[] = [
  ...(['displayName', 'phone', 'gstin', 'type', 'openingBalanceRupees'] as const),
  ...(['balanceSide', 'receivableRupees', 'payableRupees'] as const),
  ...(['addressLine1', 'city', 'state', 'pincode', 'email'] as const),
  ...(['creditLimitRupees', 'paymentTermsDays', 'legalName', 'pan', 'addressLine2'] as const),
  ...(['stateCode', 'notes', 'openingBalancePaise', 'creditLimitPaise'] as const),
]

const ITEM_FIELDS: readonly ImportField[] = [
  ...(['name', 'hsnCode', 'sellingPriceRupees', 'gstRatePercent', 'unit'] as const),
  'priceIncludesTax',
  ...(['openingStock', 'purchasePriceRupees', 'mrpRupees', 'barcode', 'sku', 'category'] as const),
]
/**
 * Offered only where the trade keeps batches. Any of the three can make a new item track them.
 */
const BATCH_FIELDS: readonly ImportField[] = ['batchNo', 'expiryDate', 'tracksBatches']
const PART_FIELDS: readonly ImportField[] = [
  ...(['partNo', 'oemNo', 'otherNos', 'rack', 'warrantyMonths'] as const),
]
/**
 * Several are the same figures in smaller units: a sellingPricePaise of 12050 is 120.50 rupees,
 * and a defaultGstRateBps of 1800 is 18 percent.
 */
const RARE_ITEM_FIELDS: readonly ImportField[] = [
  ...(['reorderLevel', 'aliases', 'description', 'sellingPricePaise'] as const),
  ...(['purchasePricePaise', 'mrpPaise', 'defaultGstRateBps'] as const),
]

/** A single cell cannot hold a list, nor other items. */
const isOneValue = ({ type }: TradeFieldDef): boolean => type !== 'items' && type !== 'list'

/**
 * The item planner asks this too, so that the part fields are offered and stored together for the
 * same shops.
 */
export const isOfParts = ({ item }: TradeProfile): boolean => item.includes('autoPart.*')

/** In the order in which a tap steps through them: what most files hold comes first. */
export function mappableFields(entity: ImportEntity, profile: TradeProfile): string[] {
  if (entity === 'contacts') return [...PARTY_FIELDS]
  const ofTrade = fieldsAt(profile, 'item').filter(isOneValue)
  // A trade may have a field that is listed already, such as rack; the set keeps it once, at its
  // first place.
  return [
    ...new Set([
      ...ITEM_FIELDS,
      ...(profile.itemBlocks.includes('batch') ? BATCH_FIELDS : []),
      ...(isOfParts(profile) ? ['brand', ...PART_FIELDS] : []),
      ...ofTrade.map(({ key }) => key),
      ...RARE_ITEM_FIELDS,
    ]),
  ]
}

/** Which column is likely to be which field, by the columns' names. */
export function suggestedMapping(
  { columns, rows }: ImportFile,
  fields: readonly string[],
): Record<string, string> {
  // Found by field, then turned round to go by column name. That loses nothing because
  // readImportFile gives each column a name of its own.
  const found = findColumns({ headings: columns, rows: rows.map(({ cells }) => cells) }, fields)
  return Object.fromEntries([...found].map(([field, at]) => [columns[at] ?? '', field]))
}

/** Without these no row could come in. */
export function requiredFields(
  entity: ImportEntity,
  { registrationType }: Pick<Business, 'registrationType'>,
  profile: TradeProfile,
): readonly ImportField[] {
  if (entity === 'contacts') return ['displayName']
  // Where items have a metal the price may be missing: the planner puts 0 for a row that names its
  // metal.
  const isPriced = !fieldsAt(profile, 'item').some(({ key }) => key === 'metal')
  return [
    'name',
    ...(registrationType === 'unregistered' ? [] : (['hsnCode'] as const)),
    ...(isPriced ? (['sellingPriceRupees'] as const) : []),
  ]
}
