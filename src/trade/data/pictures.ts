import type { PictureName } from '#/ui/surfaces/pictures'
import type { TradeKey } from '../rules/tradeKeys'

/** The groups of the menu, each with a picture that no other has: who reads slowly finds them by it. */
export const GROUP_PICTURES = {
  pellmark: 'till',
  jewellery: 'ring',
  memberships: 'card',
  delivery: 'bottle',
  diamonds: 'diamond',
  clinic: 'firstAid',
  realty: 'flats',
  courier: 'parcel',
  laundry: 'washer',
  travel: 'suitcase',
  recharge: 'phone',
  manpower: 'worker',
  amc: 'spanner',
  empties: 'cylinder',
  coldStore: 'snow',
  dairy: 'can',
  scrap: 'scale',
  mandi: 'sack',
  factory: 'factory',
  jobWork: 'gear',
  loads: 'lorry',
  projects: 'bricks',
  salon: 'scissors',
  rentals: 'tent',
  rooms: 'bed',
  restaurant: 'plate',
  everyDay: 'sun',
  sell: 'bills',
  stock: 'goods',
  money: 'money',
  yourTrade: 'shop',
  compliance: 'seal',
  business: 'book',
  plans: 'sprout',
  settings: 'sliders',
} as const satisfies Readonly<Record<string, PictureName>>

export type GroupKey = keyof typeof GROUP_PICTURES

/** What a shop of the trade sells. */
export const TRADE_PICTURES: Readonly<Record<TradeKey, PictureName>> = {
  kirana: 'basket',
  retail: 'bag',
  pharmacy: 'pills',
  restaurant: 'plate',
  garments: 'shirt',
  automobile: 'car',
  services: 'spanner',
  transport: 'lorry',
  jewellery: 'ring',
  contractor: 'bricks',
  mandi: 'sack',
  manufacturing: 'factory',
  clinic: 'firstAid',
  realty: 'flats',
  other: 'shop',
}
