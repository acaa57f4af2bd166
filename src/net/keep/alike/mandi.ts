/*
 * Describes a dairy, a warehouse and a market yard for the tests. `start` puts earlier work on the
 * server, dated 2026-12-21, and the deeds do the work of the 22nd on the phone. Records that a
 * deed must hit exactly are handed back by `start` under a name, and the others are found as the
 * first row of a list.
 */
import type { Desk } from './desk'

const PRICES = { cowFatPaise: 310_00, cowSnfPaise: 205_00, buffaloFatPaise: 0, buffaloSnfPaise: 0 }
/**
 * Fat and SNF count in tenths, so 42 is 4.2. Manu's milk is sent like this without a rate, while
 * Kanta's evening milk has 61 and brings its own 47 rupees.
 */
const MILK = { shift: 'AM', milkType: 'COW', fatTenths: 42, snfTenths: 84 }
/**
 * A deed voids the first row of this list. In the test that begins a day without a signal the
 * phone has not read this date before, so the rows can only come from writes that wait.
 */
const TODAY = '/dairy/collections?date=2026-12-22&status=all'

/**
 * There is no `later` here: sums and prices, too, must be the same on the phone as on the server.
 */
export const dairy: Desk = {
  trade: 'mandi',
  async start({ make, send }) {
    await send('PUT /dairy/settings', PRICES)
    const [kanta, manu] = [
      await make('/contacts', { displayName: 'Kanta', type: 'BOTH' }),
      await make('/contacts', { displayName: 'Manu', type: 'BOTH' }),
    ]
    // Being of the day before, this milk stays out of TODAY, so the void there cannot hit it.
    const before = { ...MILK, collectedOn: '2026-12-21', litresMl: 9_000 }
    await make('/dairy/collections', { ...before, farmerContactId: kanta.id })
    return { kanta: kanta.id, manu: manu.id }
  },
  reads: ['/dairy/settings', TODAY, '/dairy/day?date=2026-12-22', '/dairy/entries?status=open'],
  deeds: [
    [
      'POST /dairy/collections',
      { ...MILK, farmerContactId: '$manu', collectedOn: '2026-12-22', litresMl: 11_500 },
    ],
    [
      'POST /dairy/collections',
      {
        ...MILK,
        farmerContactId: '$kanta',
        collectedOn: '2026-12-22',
        shift: 'PM',
        litresMl: 8_500,
        fatTenths: 61,
        ratePaise: 47_00,
      },
    ],
    ['POST /dairy/collections/{id}/void', { reason: 'Typed twice' }, [TODAY]],
    [
      'POST /dairy/entries',
      { farmerContactId: '$kanta', kind: 'FEED', itemName: 'Cattle feed', amountPaise: 900_00 },
    ],
    ['POST /dairy/entries/{id}/void', { reason: 'Typed twice' }, ['/dairy/entries?status=open']],
    ['PUT /dairy/settings', { ...PRICES, cowFatPaise: 320_00 }],
  ],
}

const LOTS = '/warehouse/lots?page=1&status=open'

/**
 * At 150 rupees a bag the 80 bags of the deeds carry up to 12,000, and the loan of 9,000 stays
 * below that. After 1,000 is repaid and 20 bags have left, 8,000 stands against 60 bags, or 9,000.
 */
const POTATOES = {
  commodity: 'Potatoes',
  goodsKind: 'VEGETABLES',
  season: '2026-27',
  ratePerBagPaise: 110_00,
  loanPerBagPaise: 150_00,
  interestBps: 1200,
}

/**
 * The loan is dated 20 days before its repayment, so that there is time for interest between the
 * two.
 */
export const storage: Desk = {
  trade: 'mandi',
  async start({ make, send }) {
    const ravi = (await make('/contacts', { displayName: 'Ravi Farms' })).id
    const { id: billed } = await make('/warehouse/lots', { ...POTATOES, depositorContactId: ravi })
    await send(`POST /warehouse/lots/${billed}/entries`, {
      kind: 'IN',
      bags: 50,
      onDate: '2026-12-21',
    })
    // The bags must be in before the lot is billed. Its id goes back as `billed`, since the first
    // row of LOTS is meant to be the lot that the deeds make.
    await send(`POST /warehouse/lots/${billed}/bill`, { basis: 'SEASON_END' })
    return { ravi, billed }
  },
  reads: ['/warehouse/summary', LOTS, '/warehouse/lots/{id}'],
  deeds: [
    ['POST /warehouse/lots', { ...POTATOES, depositorContactId: '$ravi' }],
    ['POST /warehouse/lots/{id}/entries', { kind: 'IN', bags: 80, onDate: '2026-12-22' }, [LOTS]],
    [
      'POST /warehouse/lots/{id}/entries',
      { kind: 'LOAN', amountPaise: 9_000_00, source: 'CASH', onDate: '2026-12-02' },
      [LOTS],
    ],
    [
      'POST /warehouse/lots/{id}/entries',
      { kind: 'REPAY', amountPaise: 1_000_00, source: 'CASH', onDate: '2026-12-22' },
      [LOTS],
    ],
    ['POST /warehouse/lots/{id}/entries', { kind: 'OUT', bags: 20, onDate: '2026-12-22' }, [LOTS]],
    // Their rent is billed already.
    ['POST /warehouse/lots/$billed/entries', { kind: 'OUT', bags: 5, onDate: '2026-12-22' }],
  ],
  later: ['number'],
}

const ARRIVED = '/mandi/lots?status=open&page=1&limit=50'
/**
 * The sales that `start` makes are of the 21st, so the first row here is the one that the deeds
 * made and then cancel.
 */
const SALES = '/mandi/sales?day=2026-12-22&page=1&limit=100'
/**
 * The names with "$" are filled in only when a deed is done. The deeds correct this lot from 25 to
 * 24, sell 9 of it, cancel that sale and then cancel the lot.
 */
const ARRIVAL = {
  contactId: '$ramu',
  productId: '$wheat',
  bags: 50,
  netQty: '25',
  arrivalDate: '2026-12-22',
  moisturePct: '',
  sampleCut: '',
  grade: '',
  tarePerBagGm: 0,
  driverName: '',
  driverPhone: '',
}
const PAID = { source: 'CASH', paidOn: '2026-12-22' }

export const yard: Desk = {
  trade: 'mandi',
  async start({ make, send }) {
    const farmer = { displayName: 'Ramu', type: 'VENDOR', billingAddress: { city: 'Gondal' } }
    const ids = {
      ramu: (await make('/contacts', farmer)).id,
      mill: (await make('/contacts', { displayName: 'Asha Mills' })).id,
      wheat: (
        await make('/products', {
          name: 'Wheat',
          hsnCode: '1001',
          unit: 'QTL',
          sellingPricePaise: 2400_00,
        })
      ).id,
    }
    // `start` sends straight to the server, where nobody fills in "$ramu" or "$wheat", so the real
    // ids have to replace them here.
    const named = {
      ...ARRIVAL,
      arrivalDate: '2026-12-21',
      contactId: ids.ramu,
      productId: ids.wheat,
      netQty: '10',
      bags: 20,
    }
    const { id: sold } = await make('/mandi/lots', named)
    // Takes the whole of a lot, 10 at 2,000 rupees, which makes 20,000. The lot is sold out before
    // its patti is made.
    const sale = { contactId: ids.mill, quantity: '10', bags: 20, ratePaise: 2_000_00 }
    await send(`POST /mandi/lots/${sold}/sales`, { ...sale, saleDate: '2026-12-21' })
    const { id: patti } = await make('/mandi/pattis', {
      contactId: ids.ramu,
      lotIds: [sold],
      pattiDate: '2026-12-21',
      advanceRecoveredPaise: 0,
    })
    // What was not sold of this one went home, and its sale is on a draft.
    const { id: partly } = await make('/mandi/lots', named)
    // A buyer of his own keeps the mill's sale of the same day out of this bill, which is made for
    // one contact and one day.
    const trader = await make('/contacts', { displayName: 'Bharat Traders' })
    const part = { ...sale, contactId: trader.id, quantity: '4', saleDate: '2026-12-21' }
    const { id: drafted } = await make(`/mandi/lots/${partly}/sales`, { ...part, bags: 8 })
    await send(`POST /mandi/lots/${partly}/return`, { reason: 'Nobody wanted it' })
    await send('POST /mandi/buyer-bills', { contactId: trader.id, day: '2026-12-21' })
    return { ...ids, patti, drafted }
  },
  reads: [
    '/mandi/settings',
    ARRIVED,
    '/mandi/lots/{id}',
    '/mandi/lots?day=2026-12-22&page=1&limit=50',
    '/mandi/lots/{id}',
    '/mandi/lots?status=unsettled&page=1&limit=50',
    '/mandi/lots/{id}',
    SALES,
    '/mandi/sales?status=unbilled&page=1&limit=100',
    '/mandi/sales?day=2026-12-21&page=1&limit=100',
    '/mandi/pattis?status=due&page=1&limit=50',
    '/mandi/pattis?status=paid&page=1&limit=50',
    '/mandi/pattis/$patti',
    '/mandi/farmers/$ramu',
  ],
  deeds: [
    ['POST /mandi/lots', ARRIVAL],
    ['PATCH /mandi/lots/{id}', { ...ARRIVAL, netQty: '24', grade: 'A' }, [ARRIVED]],
    [
      'POST /mandi/lots/{id}/sales',
      { contactId: '$mill', quantity: '9', bags: 18, ratePaise: 2_100_00, saleDate: '2026-12-22' },
      [ARRIVED],
    ],
    ['POST /mandi/sales/{id}/cancel', { reason: 'Called wrong' }, [SALES]],
    ['POST /mandi/lots/{id}/cancel', { reason: 'Taken home' }, [ARRIVED]],
    ['POST /mandi/sales/$drafted/cancel', { reason: 'Called wrong' }],
    ['POST /mandi/pattis/$patti/pay', { ...PAID, amountPaise: 5_000_00 }],
    ['POST /mandi/farmers/$ramu/advance', { ...PAID, amountPaise: 1_000_00 }],
  ],
  later: ['lotNo', 'label', 'farmerVillage', 'canEditRate', 'lotsToSettle', 'ref', 'reference'],
}
