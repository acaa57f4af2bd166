export const TRADES = [
  'kirana',
  'retail',
  'garments',
  'restaurant',
  'pharmacy',
  'automobile',
  'services',
  'transport',
  'jewellery',
  'contractor',
  'mandi',
  'clinic',
  'realty',
  'manufacturing',
  'other',
] as const
export type Trade = (typeof TRADES)[number]

export const SHOP_NAMES: Record<Trade, string> = {
  kirana: 'Mehta Kirana Store',
  retail: 'Mehta Stores',
  garments: 'Mehta Vastra Bhandar',
  restaurant: 'Mehta Bhojanalaya',
  pharmacy: 'Mehta Medical Store',
  automobile: 'Mehta Auto Parts',
  services: 'Mehta Beauty Salon',
  transport: 'Mehta Roadlines',
  jewellery: 'Mehta Jewellers',
  contractor: 'Mehta Constructions',
  mandi: 'Mehta Trading Company',
  clinic: 'Mehta Clinic',
  realty: 'Mehta Developers',
  manufacturing: 'Mehta Industries',
  other: 'Mehta General Store',
}

/** What a shop chose when it signed up. A trade that is not here has nothing to choose that matters. */
export const SHOP_SECTIONS: Partial<Record<Trade, string[]>> = {
  retail: ['general', 'electronics', 'stationery', 'optical'],
  automobile: ['parts', 'workshop', 'vehicles'],
}
