/*
 * Turns what is given of an item's details and prices into column values for its stored row. The
 * builders return plain objects that items.ts spreads into a create or an update, so the order of
 * the spreads decides which value wins where two name the same column. The part's facts and the
 * pack rates go in as JSON text. Nothing here writes to the database.
 */
import { joinAliases } from '../catalogue'
import type { Product } from '../records/Product'
import {
  customFieldsText,
  given,
  tradeFieldsText,
  trimmedOrNull,
  type TradeFieldValues,
} from './values'

/** The parts shop's facts of an item. */
export interface AutoPart {
  partNo?: string | null
  oemNo?: string | null
  otherNos?: readonly string[] | null
  replacedById?: string | null
  rack?: string | null
  /** The vehicles that it fits. */
  fits?: readonly string[] | null
  warrantyMonths?: number | null
}

export interface ItemPricing {
  purchasePricePaise?: number | null
  mrpPaise?: number | null
  minSellingPricePaise?: number | null
  defaultDiscountBps?: number | null
  defaultDiscountPaise?: number | null
  priceIncludesTax?: boolean | null
  negativeStockPolicy?: string | null
  /** The packs in which the item is sold, each with its factor and price. */
  unitRates?: readonly unknown[] | null
}

export interface ItemExtras {
  categoryId?: string | null
  aliases?: string | null
  notForSale?: boolean
  customFields?: Record<string, string> | null
  tradeFields?: TradeFieldValues | null
  description?: string | null
  cessRateBps?: number | null
  isLiquor?: boolean
  autoPart?: AutoPart | null
  saltComposition?: unknown
  drugSchedule?: unknown
  articleNo?: unknown
  brand?: unknown
  season?: unknown
  gender?: unknown
}

const textValue = (value: unknown): string | null =>
  typeof value === 'string' ? trimmedOrNull(value) : null

/**
 * Trims before comparing, so " A1" and "A1" are kept once, while "a1" and "A1" both stay. A list
 * with nothing left gives null, as a missing one does.
 */
function distinct(texts: readonly string[] | null | undefined): string[] | null {
  const kept = new Set((texts ?? []).map((text) => text.trim()).filter(Boolean))
  return kept.size > 0 ? [...kept] : null
}

export function cleanAutoPart(part: AutoPart | null | undefined): AutoPart | null {
  if (!part) return null
  // Whole months only: 11.6 becomes 12, while 0.4 rounds to 0 and is kept as null, as is a
  // negative figure.
  const months = Math.round(part.warrantyMonths ?? 0)
  const cleaned: AutoPart = {
    partNo: trimmedOrNull(part.partNo),
    oemNo: trimmedOrNull(part.oemNo),
    otherNos: distinct(part.otherNos),
    replacedById: trimmedOrNull(part.replacedById),
    rack: trimmedOrNull(part.rack),
    fits: distinct(part.fits),
    warrantyMonths: months > 0 ? months : null,
  }
  // A part without a single fact becomes null, so that no object full of nulls is stored.
  return Object.values(cleaned).some((value) => value !== null) ? cleaned : null
}

function autoPartText(part: AutoPart | null): string | null {
  const cleaned = cleanAutoPart(part)
  return cleaned && JSON.stringify(cleaned)
}

/**
 * The liquor values come last so that they replace the cess rate above them. They also set the HSN
 * code and the GST rate, so a caller must spread this after its own values for those columns. A
 * cess rate of 0 is stored as null.
 */
export const extraValues = (extras: ItemExtras) => ({
  category_id: extras.categoryId,
  aliases: given(extras.aliases, joinAliases),
  not_for_sale: extras.notForSale,
  custom_fields: given(extras.customFields, customFieldsText),
  trade_fields: given(extras.tradeFields, tradeFieldsText),
  description: given(extras.description, trimmedOrNull),
  cess_rate_bps: given(extras.cessRateBps, (rate) => rate || null),
  is_liquor: extras.isLiquor,
  auto_part: given(extras.autoPart, autoPartText),
  salt_composition: given(extras.saltComposition, textValue),
  drug_schedule: given(extras.drugSchedule, textValue),
  article_no: given(extras.articleNo, textValue),
  brand: given(extras.brand, textValue),
  season: given(extras.season, textValue),
  gender: given(extras.gender, textValue),
  // Liquor is outside GST, whatever else is said of the item.
  ...(extras.isLiquor
    ? { hsn_code: '', gst_rate_bps: 0, gst_rate_slabs: null, cess_rate_bps: null }
    : {}),
})

/**
 * Leaves the packs out, so that applyToSizes can copy prices without replacing the packs of each
 * size.
 */
export const plainPricingValues = (pricing: ItemPricing) => ({
  purchase_price_paise: pricing.purchasePricePaise,
  mrp_paise: pricing.mrpPaise,
  min_selling_price_paise: pricing.minSellingPricePaise,
  default_discount_bps: pricing.defaultDiscountBps,
  default_discount_paise: pricing.defaultDiscountPaise,
  price_includes_tax: pricing.priceIncludesTax,
  negative_stock_policy: pricing.negativeStockPolicy,
})

/** Callers that change another price of an item with packs give its present packs along. */
export function pricingValues(pricing: ItemPricing | null | undefined, item: Product | null) {
  // Without pricing, a new item starts with an empty pack list and a stored one keeps its columns.
  if (!pricing) return item ? {} : { unit_rates: '[]' }
  const { unitRates } = pricing
  // The list is replaced as a whole: for an item with two packs, pricing without unitRates writes
  // '[]'. Only a stored item that has no packs and is given none leaves the column out.
  const writesRates = !item || item.unitRates.length > 0 || (unitRates?.length ?? 0) > 0
  return {
    ...plainPricingValues(pricing),
    ...(writesRates ? { unit_rates: JSON.stringify(unitRates ?? []) } : {}),
  }
}
