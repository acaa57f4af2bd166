/*
 * Plain data for shops of different trades and GST registrations. An entry of SHOPS joins a trade
 * to its goods, and adds services or business fields where the shop needs them. Nothing is
 * computed here. The order of the keys carries meaning through the seeds, so a shop put in between
 * moves those after it to another seed.
 */
import type { Business } from '#server/core/business/business'
import type { Trade } from '#server/demo/trades'

interface Goods {
  name: string
  /**
   * In rupees with a fraction, not in paise: 47.35 is 4735 paise.
   */
  rupees: number
  /** What it costs the shop; of some nobody has typed it. */
  cost?: number
  /**
   * In hundredths of a percent: 500 is 5 % and 1800 is 18 %.
   */
  gstRateBps: number
  hsnCode: string
}

export interface Kind {
  trade: Trade
  /**
   * Partial, so that a shop names just what differs: 'without GST' sets gstin to null, which is
   * not the same as leaving it out.
   */
  business?: Partial<Business>
  goods: readonly Goods[]
  /** An advance for these bears GST at once. */
  services?: readonly { name: string; rupees: number; sacCode: string; defaultGstRateBps: number }[]
  /** How many bills of ten are paid at once. */
  paidAtOnce: number
}

/**
 * Three shops share this list and differ in their registration, so a price changed here changes
 * the goods of all three.
 */
const GROCERIES: readonly Goods[] = [
  { name: 'Rice', rupees: 62.5, cost: 51, gstRateBps: 0, hsnCode: '1006' },
  { name: 'Biscuits', rupees: 30, cost: 24.4, gstRateBps: 500, hsnCode: '1905' },
  { name: 'Soap', rupees: 47.35, gstRateBps: 1800, hsnCode: '3401' },
]

/** The shops whose figures are compared: seed 1 is the first, seed 2 the next. */
export const SHOPS: Readonly<Record<string, Kind>> = {
  grocer: { trade: 'kirana', goods: GROCERIES, paidAtOnce: 7 },
  clothes: {
    trade: 'garments',
    goods: [
      { name: 'Shirt', rupees: 899, cost: 540, gstRateBps: 500, hsnCode: '6205' },
      { name: 'Saree', rupees: 3450, cost: 2100.5, gstRateBps: 500, hsnCode: '5407' },
      { name: 'Bag', rupees: 1299.99, gstRateBps: 1800, hsnCode: '4202' },
    ],
    paidAtOnce: 6,
  },
  restaurant: {
    trade: 'restaurant',
    goods: [
      { name: 'Thali', rupees: 180, gstRateBps: 500, hsnCode: '996331' },
      { name: 'Paneer', rupees: 245, gstRateBps: 500, hsnCode: '996331' },
      { name: 'Water', rupees: 20, cost: 11, gstRateBps: 1800, hsnCode: '2201' },
    ],
    services: [{ name: 'Catering', rupees: 320, sacCode: '996334', defaultGstRateBps: 500 }],
    paidAtOnce: 8,
  },
  garage: {
    trade: 'automobile',
    goods: [
      { name: 'Brake pads', rupees: 1240, cost: 870, gstRateBps: 1800, hsnCode: '8708' },
      { name: 'Engine oil', rupees: 465.5, cost: 352, gstRateBps: 1800, hsnCode: '2710' },
    ],
    services: [{ name: 'Labour', rupees: 650, sacCode: '998729', defaultGstRateBps: 1800 }],
    paidAtOnce: 5,
  },
  distributor: {
    trade: 'retail',
    business: { tradeSections: ['general', 'wholesale'] },
    goods: [
      { name: 'Carton of tea', rupees: 4820, cost: 4410, gstRateBps: 500, hsnCode: '0902' },
      { name: 'Carton of soap', rupees: 2260.4, cost: 2012.35, gstRateBps: 1800, hsnCode: '3401' },
    ],
    paidAtOnce: 1,
  },
  'under composition': {
    trade: 'kirana',
    business: { registrationType: 'composition' },
    goods: GROCERIES,
    paidAtOnce: 7,
  },
  'without GST': {
    trade: 'retail',
    business: { registrationType: 'unregistered', gstin: null, gstRegisteredOn: null },
    goods: GROCERIES,
    paidAtOnce: 6,
  },
}
