/*
 * Books two example journeys for a shop with the agent section, one by air and one tour. Their
 * dates are kept as days from now, so the journeys lie ahead whenever the shop is seeded.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { NewTravelBooking } from '#/desks/travel/rules/booking'
import { businessOf } from '../core/business/business'
import { book } from '../core/travel/bookings'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/**
 * Amounts are in paise. The first fare of 11,840 rupees has a commission of 355.20, or 3 percent,
 * and a service fee; the second has 5 percent and no fee.
 */
const EXAMPLES: readonly (NewTravelBooking & { travelsIn: number })[] = [
  {
    customerName: 'Hetal Joshi',
    customerPhone: '9825044102',
    kind: 'AIR',
    description: 'Ahmedabad → Bengaluru',
    supplier: 'Skyways',
    pnr: 'K7PQ2M',
    passengers: 2,
    farePaise: 11_840_00,
    serviceFeePaise: 500_00,
    commissionPaise: 355_20,
    passThrough: true,
    receiptNo: 'SKY-88213',
    travelsIn: 9,
  },
  {
    customerName: 'Ramesh Bhatt',
    kind: 'TOUR',
    description: 'Kutch, 3 nights',
    supplier: 'Rann Holidays',
    passengers: 4,
    farePaise: 38_000_00,
    serviceFeePaise: 0,
    commissionPaise: 1_900_00,
    passThrough: false,
    travelsIn: 30,
  },
]

/** Two journeys that nobody has billed yet. */
export function seedTravel(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('agent')) return
  // The number of days is taken out here, because a booking holds a date instead: 9 becomes the
  // day nine days from now.
  for (const { travelsIn, ...booking } of EXAMPLES) {
    book(shop, { ...booking, travelOn: indiaDay(shop.db.now() + travelsIn * DAY_MS) })
  }
}
