import type { TradeKey } from '../rules/tradeKeys'

/** What a trade is called where a shop chooses it. */
export const TRADE_LABELS = {
  kirana: 'Kirana store',
  retail: 'Retail shop',
  pharmacy: 'Healthcare / Pharmacy',
  restaurant: 'Restaurant / F&B',
  garments: 'Garments / Cloth',
  automobile: 'Automobile',
  services: 'Salon & services',
  transport: 'Transport / logistics',
  jewellery: 'Jewellery',
  contractor: 'Contractor / builder',
  mandi: 'Mandi commission agent',
  clinic: 'Clinic / doctor',
  manufacturing: 'Manufacturer / factory',
  realty: 'Builder / real estate developer',
  other: 'Other — general shop',
} as const satisfies Record<TradeKey, string>

/** Trades that sign-up does not offer yet. */
export const NOT_YET_OFFERED: readonly TradeKey[] = []
