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

/** The trades of a list such as "jewellery, clinic"; a sentence for whoever names one that is not there. */
export function tradesIn(list = ''): Trade[] | string {
  const names = list.match(/[^\s,]+/g) ?? ['kirana']
  const unknown = names.find((name) => name !== 'all' && !TRADES.some((trade) => trade === name))
  return unknown === undefined
    ? TRADES.filter((trade) => names.includes(trade) || names.includes('all'))
    : `There is no demo shop for “${unknown}”. There are: ${TRADES.join(', ')}, or all.`
}

export const SHOP_NAMES: Record<Trade, string> = {
  kirana: 'Mehta Kirana Store',
  retail: 'Mehta Stores',
  garments: 'Mehta Vastra Bhandar',
  restaurant: 'Mehta Bhojanalaya',
  pharmacy: 'Mehta Medical Store',
  automobile: 'Mehta Auto Parts',
  services: 'Mehta Services',
  transport: 'Mehta Roadlines',
  jewellery: 'Mehta Jewellers',
  contractor: 'Mehta Constructions',
  mandi: 'Mehta Trading Company',
  clinic: 'Mehta Clinic',
  realty: 'Mehta Developers',
  manufacturing: 'Mehta Industries',
  other: 'Mehta General Store',
}

/**
 * What a shop chose when it signed up: all that has a desk of its own, so that each desk is in some shop's
 * menu. A trade that is not here has nothing to choose that matters.
 */
export const SHOP_SECTIONS: Partial<Record<Trade, string[]>> = {
  kirana: ['general', 'delivery'],
  retail: ['general', 'electronics', 'stationery', 'optical', 'empties'],
  garments: ['general', 'wholesale', 'textile'],
  restaurant: ['general', 'rooms'],
  automobile: ['parts', 'workshop', 'vehicles'],
  services: [
    'general',
    'salon',
    'gym',
    'coaching',
    'subscription',
    'rental',
    'tailoring',
    'events',
    'laundry',
    'manpower',
    'amc',
    'agent',
    'recharge',
    'printing',
  ],
  transport: ['general', 'courier'],
  jewellery: ['general', 'diamonds'],
  mandi: ['general', 'warehouse', 'dairy'],
  clinic: ['general', 'lab', 'dental', 'physio', 'vet'],
  manufacturing: ['factory', 'jobwork', 'mill', 'tiles', 'chemicals'],
}
