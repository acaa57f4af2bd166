/*
 * Fills a mandi shop with farmers, traders, a vehicle, lots that arrived from two days ago until
 * today, and the sales made from them. Contacts are created first, in table order, because
 * arrivals and sales refer to them by position. Each arrival then becomes a lot, and each of its
 * sold parts a sale that points to the lot and a trader. The charges are saved before the first
 * lot is entered.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { products } from '../core/items/items'
import { enterLot } from '../core/mandi/enterLot'
import { sales } from '../core/mandi/sales'
import { mandiSettingsOf, saveMandiSettings } from '../core/mandi/settings'
import { vehicles } from '../core/mandi/vehicles'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

const FARMERS = [
  ['Ranchhodbhai Patel', 'Sojitra', '9824410021'],
  ['Savitaben Parmar', 'Borsad', '9824410158'],
  ['Ishwarbhai Solanki', 'Petlad', '9824410295'],
  ['Gulabsinh Vaghela', 'Tarapur', '9824410432'],
] as const

const TRADERS = [
  ['Jai Ambe Traders', '9879911024'],
  ['Charotar Flour Mill', '9879911161'],
  ['Laxmi Vegetable Company', '9879911298'],
] as const

/**
 * trader is a position in TRADERS, counted from 0. The parts of one arrival together stay within
 * its kilos and bags: 2000 and 1000 kg make up the 3000 kg of the first wheat lot.
 */
interface Sold {
  trader: number
  kilos: number
  bags: number
  /** For 20 kg, as it is called. */
  rupees: number
}

/**
 * farmer is a position in FARMERS, counted from 0. Without sold the whole lot still waits; the
 * potatoes are partly sold, 1500 of 2500 kg, so 1000 kg and 20 bags are left.
 */
interface Arrival {
  daysAgo: number
  farmer: number
  produce: string
  bags: number
  kilos: number
  vehicleNo?: string
  sold?: readonly Sold[]
}

const ARRIVALS: readonly Arrival[] = [
  {
    daysAgo: 2,
    farmer: 0,
    produce: 'Wheat',
    bags: 60,
    kilos: 3000,
    vehicleNo: 'GJ23AT4410',
    sold: [
      { trader: 1, kilos: 2000, bags: 40, rupees: 536 },
      { trader: 0, kilos: 1000, bags: 20, rupees: 528 },
    ],
  },
  {
    daysAgo: 1,
    farmer: 2,
    produce: 'Onions',
    bags: 80,
    kilos: 4000,
    vehicleNo: 'GJ23X7712',
    sold: [{ trader: 2, kilos: 4000, bags: 80, rupees: 470 }],
  },
  {
    daysAgo: 0,
    farmer: 1,
    produce: 'Potatoes',
    bags: 50,
    kilos: 2500,
    sold: [{ trader: 2, kilos: 1500, bags: 30, rupees: 352 }],
  },
  { daysAgo: 0, farmer: 0, produce: 'Wheat', bags: 45, kilos: 2250, vehicleNo: 'GJ23AT4410' },
  { daysAgo: 0, farmer: 3, produce: 'Cumin', bags: 12, kilos: 600 },
  { daysAgo: 0, farmer: 2, produce: 'Onions', bags: 70, kilos: 3465, vehicleNo: 'GJ23X7712' },
]

/**
 * Bps are hundredths of a percent, so 200 is 2 percent; the charges per bag are in paise, so 6_00
 * is ₹6.
 */
const CHARGES = {
  farmerCommissionBps: 200,
  buyerCommissionBps: 150,
  marketFeeBps: 50,
  farmerHamaliPerBagPaise: 6_00,
  buyerHamaliPerBagPaise: 8_00,
  weighingPerBagPaise: 2_00,
}

/** A commission agent's yard in the middle of a morning: some lots are sold, others wait for the auction. */
export function seedMandi(shop: Shop): void {
  if (businessOf(shop).industryType !== 'mandi') return
  // The present settings are spread first, so those that CHARGES does not name are kept.
  saveMandiSettings(shop, { ...mandiSettingsOf(shop), ...CHARGES })
  const farmers = FARMERS.map(([displayName, city, phone]) =>
    contacts(shop).add({
      displayName,
      type: 'VENDOR',
      phone: `+91${phone}`,
      stateCode: '24',
      isActive: true,
      billingAddress: { city },
    }),
  )
  const traders = TRADERS.map(([displayName, phone]) =>
    contacts(shop).add({
      displayName,
      type: 'CUSTOMER',
      phone: `+91${phone}`,
      stateCode: '24',
      isActive: true,
      billingAddress: { line1: 'Market Yard', city: 'Anand', pincode: '388001' },
    }),
  )
  vehicles(shop).add({
    vehicleNo: 'GJ23AT4410',
    driverName: 'Mukesh',
    driverPhone: '9824455110',
    isActive: true,
  })
  for (const { daysAgo, farmer, produce, bags, kilos, vehicleNo = null, sold = [] } of ARRIVALS) {
    // Products are found by names such as Wheat loose; an arrival whose product the shop lacks is
    // skipped together with its sales.
    const item = products(shop).first({ name: `${produce} loose` })
    if (!item) continue
    const day = indiaDay(shop.db.now() - daysAgo * DAY_MS)
    const lot = enterLot(shop, {
      contactId: farmers[farmer]!.id,
      productId: item.id,
      arrivalDate: day,
      bags,
      netQty: String(kilos),
      vehicleNo,
      vehicleId: null,
      grossQty: null,
      tarePerBagGm: 0,
      moisturePct: null,
      sampleCut: null,
      grade: null,
      notes: null,
      driverName: null,
      driverPhone: null,
    })
    for (const { trader, rupees, ...part } of sold) {
      // A rate for 20 kg in rupees is five times as many paise for one.
      const ratePaise = rupees * 5
      // Wheat at ₹536 for 20 kg gives a ratePaise of 2680 for one kilo, so 2000 kg come to
      // 5,360,000 paise, or ₹53,600. rateTypedPaise keeps the price for 20 kg, here 53,600 paise.
      sales(shop).add({
        lotId: lot.id,
        contactId: traders[trader]!.id,
        bags: part.bags,
        saleDate: day,
        quantityMilli: part.kilos * 1000,
        amountPaise: part.kilos * ratePaise,
        ratePaise,
        rateUnit: 'KG20',
        rateTypedPaise: rupees * 100,
        cancelReason: null,
        invoiceId: null,
      })
    }
  }
}
