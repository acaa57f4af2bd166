import { trk } from '../i18n/tr'
import { gstRateOn, type GstRateChange, type GstRateInForce } from './gstRates'
import type { PriceSlab } from './priceSlabs'

/** At what rates a line is taxed, settled before it is priced. */
export interface TaxInput {
  gstRateBps: number
  cessRateBps: number
  slabs: readonly PriceSlab[] | null
}

/** An item of this phone, or one as the server sends it, which has no stored rates beside today's. */
export interface TaxedItem {
  gstRateBps: number | null
  cessRateBps?: number | null | undefined
  ownGstRateBps?: number | null | undefined
  ownCessRateBps?: number | undefined
  gstRateChanges?: readonly GstRateChange[] | null | undefined
  /** Undefined until the phone has read them; null when the item has none. */
  gstRateSlabs?: readonly PriceSlab[] | null | undefined
}

export const UNTAXED: TaxInput = { gstRateBps: 0, cessRateBps: 0, slabs: null }

export function rateOn(item: TaxedItem, day: string): GstRateInForce {
  const { ownGstRateBps, gstRateChanges = null } = item
  // Asked for only where needed: an item of this phone works out today's rate for it.
  const defaultGstRateBps = ownGstRateBps === undefined ? item.gstRateBps : ownGstRateBps
  return gstRateOn({ defaultGstRateBps, gstRateChanges }, day)
}

/** Null for an item without a GST rate: it cannot be billed. */
export function itemTaxInput(
  item: TaxedItem,
  billOfSupply: boolean,
  day?: string | null,
): TaxInput | null {
  if (billOfSupply) return UNTAXED
  const slabs = item.gstRateSlabs ?? null
  if (!day) {
    const { gstRateBps, cessRateBps } = item
    if (gstRateBps === 0) return UNTAXED
    return gstRateBps === null ? null : { gstRateBps, cessRateBps: cessRateBps ?? 0, slabs }
  }
  const { rateBps } = rateOn(item, day)
  if (rateBps === null) return null
  // The slabs were read while the item was taxed: they would put a rate back on what is free of it now.
  if (rateBps === 0) return UNTAXED
  const cessRateBps = item.ownCessRateBps ?? item.cessRateBps ?? 0
  return { gstRateBps: rateBps, cessRateBps, slabs }
}

export const SLAB_HSN_PREFIXES: readonly string[] = [
  '61',
  '62',
  '6301',
  '6302',
  '6303',
  '6304',
  '6307',
  '64',
]

export const SLABS_UNREAD = trk("Connect once to read this item's GST rate")

export function hsnNeedsSlabs(code: string | null | undefined): boolean {
  const digits = (code ?? '').replace(/\D/g, '')
  return SLAB_HSN_PREFIXES.some((prefix) => digits.startsWith(prefix))
}

/** True while nothing about the item's slabs has reached the phone, so that its rate is unknown. */
export const slabsUnread = (item: {
  gstRateSlabs?: readonly PriceSlab[] | null | undefined
  hsnCode?: string | null | undefined
}): boolean => item.gstRateSlabs === undefined && hsnNeedsSlabs(item.hsnCode)
