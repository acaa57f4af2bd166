import type { ScaleLayout } from '#/devices/scan/rules/scaleBarcode'

/** The shop's rules that bills need on every phone, also without a connection. */
export interface BillingPrefs {
  /** A new line takes the price that the party last paid. */
  partyPriceMemoryEnabled: boolean
  /** Prices include GST unless the item says otherwise. */
  priceIncludesTaxDefault: boolean
  belowMinPriceBlockStaff: boolean
  /** For a party over its credit limit. */
  creditLimitAction: 'WARN' | 'BLOCK'
  /** For an item that has run out. */
  negativeStockPolicy: 'ALLOW' | 'WARN' | 'BLOCK'
  tcsRateBps: number
  tcsSection: string | null
  /** The most off the making charge that staff may give; null for no limit. */
  jewelStaffMakingDiscMaxBps: number | null
  /** How its weighing scale prints a sticker; null until somebody has said. */
  scaleSticker: ScaleLayout | null
  /** Boxes that forms leave out where the shop has no use for them. */
  itemDiscountEnabled: boolean
  partyShippingAddressEnabled: boolean
}

export const BILLING_DEFAULTS: BillingPrefs = {
  partyPriceMemoryEnabled: true,
  priceIncludesTaxDefault: false,
  belowMinPriceBlockStaff: false,
  creditLimitAction: 'WARN',
  negativeStockPolicy: 'ALLOW',
  tcsRateBps: 0,
  tcsSection: null,
  jewelStaffMakingDiscMaxBps: null,
  scaleSticker: null,
  itemDiscountEnabled: true,
  partyShippingAddressEnabled: true,
}

/** These fields of a larger record, each with its default where the record has none. */
export function completeBillingPrefs(source: object): BillingPrefs {
  const known = new Map<string, unknown>(Object.entries(source))
  const fields = Object.entries(BILLING_DEFAULTS).map(([key, usual]) => [
    key,
    known.get(key) ?? usual,
  ])
  // The server's record has these types; a field that it lacks has the default's.
  return Object.fromEntries(fields) as BillingPrefs
}
