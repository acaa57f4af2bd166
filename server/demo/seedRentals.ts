/*
 * Sets up a rental trade inside a services shop: goods for hire with their stock terms, extra
 * charges, and bookings at different steps. Goods become services first, and the map from name to
 * id then links the bookings to them. A booking is driven through the same calls in a fixed order:
 * book, take money, send out, return. Customers are looked up by display name, so the contacts
 * must be there already.
 */
import { startOfDay, indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { services } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { bookRental } from '../core/rentals/bookRental'
import { moveRental, returnRental } from '../core/rentals/moveRental'
import { takeDeposit, takeRentAdvance } from '../core/rentals/rentalBills'
import { changeStock } from '../core/rentals/stock'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000
const HOUR_MS = 3_600_000

/** Rent a day in rupees, how many there are, and what is asked for each. */
const GOODS: readonly (readonly [name: string, rent: number, owned: string, deposit: number])[] = [
  ['Sofa, two seats', 900, '12', 500],
  ['Chair with cover', 12, '400', 0],
  ['Round table', 60, '40', 50],
  ['Shamiyana 20x20', 2400, '6', 2000],
  ['Generator 15 kVA', 3500, '2', 5000],
]

/**
 * Transport has to stay first, because its id is picked by position below. A null amount makes a
 * service without a price.
 */
const CHARGES = [
  ['Transport', 650],
  ['Loading and labour', 400],
  ['Late fee', 500],
  ['Damage charge', null],
] as const

interface Example {
  customer: string
  /**
   * Names must match those in GOODS exactly, as they are the keys for finding the service id.
   */
  goods: readonly (readonly [name: string, quantity: string])[]
  /** Days from today. */
  out: number
  back: number
  /**
   * The step where the booking stops; RETURNED passes through OUT on its way.
   */
  step: 'BOOKED' | 'OUT' | 'RETURNED'
  /**
   * The examples take the deposit per piece times the quantity: two shamiyanas at 2,000 rupees
   * make 4,000.
   */
  depositPaise?: number
  advancePaise?: number
  site?: string
}

/** One is late, one comes back today, one waits for its bill, and a wedding is booked. */
const EXAMPLES: readonly Example[] = [
  {
    customer: 'Suresh Iyer',
    goods: [['Generator 15 kVA', '1']],
    out: -4,
    back: -1,
    step: 'OUT',
    depositPaise: 5_000_00,
  },
  {
    customer: 'Pooja Bhatt',
    goods: [
      ['Chair with cover', '80'],
      ['Round table', '10'],
    ],
    out: -1,
    back: 0,
    step: 'OUT',
    depositPaise: 500_00,
    site: 'Community hall, Navrangpura',
  },
  {
    customer: 'Dinesh Rana',
    goods: [['Shamiyana 20x20', '2']],
    out: -3,
    back: -1,
    step: 'RETURNED',
    depositPaise: 4_000_00,
    advancePaise: 2_000_00,
  },
  {
    customer: 'Kavita Nair',
    goods: [
      ['Sofa, two seats', '6'],
      ['Chair with cover', '250'],
      ['Shamiyana 20x20', '4'],
    ],
    out: 6,
    back: 8,
    step: 'BOOKED',
    advancePaise: 10_000_00,
    site: 'Shanti party plot, Anand',
  },
]

/** A tent house beside the other services. */
export function seedRentals(shop: Shop): void {
  const { industryType, tradeSections } = businessOf(shop)
  // Both are needed: the services industry and the rental section.
  if (industryType !== 'services' || !tradeSections?.includes('rental')) return
  const now = shop.db.now()
  const dayIn = (days: number) => indiaDay(now + days * DAY_MS)
  const service = (name: string, rupees: number | null) =>
    services(shop).add({
      name,
      sku: null,
      sacCode: '997319',
      unit: null,
      sellingPricePaise: rupees === null ? null : rupees * 100,
      defaultGstRateBps: 1800,
      isGstExempt: false,
      isActive: true,
    }).id
  const ids = new Map(
    GOODS.map(([name, rent, ownedQty, deposit]) => {
      const id = service(name, rent)
      // The rent is in rupees, so times 125 gives paise with a quarter added: 900 becomes 112500
      // paise, or 1,125 rupees. The penalty below is likewise four days' rent, 3,600 rupees for
      // the sofa.
      const season = { label: 'Wedding season', ratePaise: Math.round(rent * 125) }
      // The season starts in three days, so the wedding booked for days 6 to 8 falls inside it
      // while the other examples lie before it.
      changeStock(shop, id, {
        ownedQty,
        depositPaise: deposit * 100,
        penaltyPaise: rent * 400,
        seasons: [{ ...season, from: dayIn(3), to: dayIn(60) }],
      })
      return [name, id]
    }),
  )
  // All four charges are added as services, though the bookings use transport alone.
  const [transport] = CHARGES.map(([name, rupees]) => service(name, rupees))

  for (const { customer, goods, out, back, step, ...more } of EXAMPLES) {
    const contactId = contacts(shop).first({ displayName: customer })?.id
    if (!contactId) continue
    // Counts hours from the start of the day, so 23.5 means half past eleven at night.
    const at = (days: number, hour: number) =>
      new Date(startOfDay(dayIn(days)) + hour * HOUR_MS).toISOString()
    const outAt = at(out, 10)
    const { id } = bookRental(shop, {
      contactId,
      rateBasis: 'DAY',
      graceHours: 3,
      outAt,
      // Whatever the time is now, it is due later today.
      dueBackAt: at(back, back === 0 ? 23.5 : 10),
      lines: goods.map(([name, quantity]) => ({ serviceItemId: ids.get(name) ?? '', quantity })),
      chargeLines: transport ? [{ serviceItemId: transport, quantity: '1' }] : [],
      siteAddress: more.site ?? null,
    })
    const { depositPaise, advancePaise } = more
    if (depositPaise) takeDeposit(shop, id, { amountPaise: depositPaise, source: 'UPI' })
    if (advancePaise) takeRentAdvance(shop, id, { amountPaise: advancePaise, source: 'UPI' })
    // It leaves at the booked time, not at the moment of seeding, so a late example is late from
    // its first day.
    if (step !== 'BOOKED') moveRental(shop, id, { status: 'OUT', wentOutAt: outAt })
    if (step !== 'RETURNED') continue
    // Everything comes back whole; the inner name back is the quantity, not the day. The return at
    // 12 is two hours after the due time of 10, within the three hours of grace.
    returnRental(shop, id, {
      lines: goods.map(([, back]) => ({ back, damaged: '0', missing: '0' })),
      returnedAt: at(back, 12),
    })
  }
}
