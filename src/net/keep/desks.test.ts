/*
 * Checks what the phone shows while writes are still waiting. One test compares the effects of all
 * desks with the list of writes that may be queued. The other runs a table of cases: it puts the
 * held answers into an empty document, queues the writes in their order, and asks keptAnswer for
 * each expected path. No server takes part, so what is shown has to come from the kept answers and
 * the queue.
 */
import { expect, it } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { DESKS } from './desks'
import { emptyKeep, enqueue, type KeepDocument, keepRead, shopOf } from './model'
import { keptAnswer } from './overlay'
import { isKeptRead, labelOfWrite, QUEUED_WRITE_ROUTES } from './paths'

// Guards both directions: a queued route without an effect fails, and so does an effect for a
// route that is not in the list.
it('has one effect for every write that may wait', () => {
  // Keys cannot repeat within one effects object, but two desks could name the same write. flatMap
  // keeps both, so the list is then longer than the routes and the test fails.
  const named = DESKS.flatMap(({ effects }) => Object.keys(effects))
  // Joined as method, space and path, because the effects are keyed that way.
  const waiting = QUEUED_WRITE_ROUTES.map(([method, path]) => `${method} ${path}`)
  // The order of desks and routes says nothing, so both sides are sorted. Duplicates survive the
  // sorting and still count.
  expect(named.sort()).toEqual([...waiting].sort())
})

/** What the phone held, what was written without a signal, and what is shown then. */
type Case = [
  held: Readonly<Record<string, object>>,
  written: readonly (readonly [route: string, body: object])[],
  shown: Readonly<Record<string, object>>,
]

/**
 * Used in paths and in bodies alike, so that a write falls on the day for which the list was held.
 */
const DAY = '2026-12-22'
/**
 * This is 11:30 in the morning in India, 5 hours 30 minutes ahead of UTC, so it is DAY in both.
 * The moment decides results: a rental due back at 05:00 UTC goes out an hour after that and is
 * overdue, and a recharge job, which has no day in its body, counts on DAY.
 */
const AT = Date.parse(`${DAY}T06:00:00Z`)
/**
 * Ten litres with fat 4.0; each entry adds its rate. At 4000 paise a litre one entry is 40,000,
 * and two are 80,000. The second has fatTenths 50, and as both have the same litres, the average
 * is (40 + 50) / 2 = 45.
 */
const COW = { shift: 'AM', milkType: 'COW', litresMl: 10_000, fatTenths: 40, snfTenths: 85 }
/**
 * total is counted from the items and cannot disagree with them, while totalPages stays 1 even for
 * an empty list. The diamonds case relies on total: it is 1 for the stock at first and has to be 0
 * after the sale.
 */
const page = (...items: object[]) => ({
  items,
  pagination: { total: items.length, totalPages: 1 },
})

/**
 * The numbers can be followed by hand. Mandi: 12 less 5 leaves 7, and 5 at 6,000 rupees make
 * 30,000. Cable: of 350 rupees, 300 settle I1, the last bill in the list, and the other 50 go to
 * I2, which leaves 250. Recharge: the wallet goes from 1,000 to 805, with 200 out and 5 of
 * commission in; 190 counted against 200 expected is 10 short. Storage: 4 bags at 95.50 give 382
 * of rent, while rentSeasonEnd stays as it was.
 */
const CASES: Readonly<Record<string, Case>> = {
  'laundry: shirts, then sarees are made dearer; a bag is priced by that': [
    {
      '/laundry/settings': { rates: [{ name: 'Shirt', ratePaise: 2000 }], expressBps: 5000 },
      '/laundry/tickets?status=open': page(),
    },
    [
      ['PUT /laundry/settings', { rates: [{ name: 'Shirt', ratePaise: 2500 }] }],
      [
        'POST /laundry/tickets',
        { tagNo: '7', customerName: 'Meena', lines: [{ item: 'Shirt', quantity: 4 }] },
      ],
    ],
    {
      '/laundry/settings': { rates: [{ name: 'Shirt', ratePaise: 2500 }], expressBps: 5000 },
      '/laundry/tickets?status=open': { items: [{ tagNo: '7', pieces: 4, totalPaise: 10_000 }] },
    },
  ],
  'laundry: a walk-in takes the clothes and has not paid yet': [
    {
      '/laundry/tickets?status=unbilled': page(
        { id: 'B1', status: 'READY', receivedOn: indiaDay(), totalPaise: 180_00 },
        { id: 'B2', status: 'RECEIVED', receivedOn: indiaDay() },
      ),
    },
    [
      ['POST /laundry/tickets/B1/status', { status: 'DELIVERED' }],
      ['POST /laundry/tickets/B2/status', { status: 'CANCELLED' }],
    ],
    { '/laundry/tickets?status=unbilled': { items: [{ id: 'B1', totalPaise: 180_00 }] } },
  ],
  'mandi: a lot that stood in a list only is sold in part, on its page': [
    {
      [`/mandi/lots?day=${DAY}`]: page({
        id: 'L1',
        unit: 'QTL',
        sales: 0,
        soldQty: '0',
        leftQty: '12',
        bagsLeft: 20,
        saleValuePaise: 0,
      }),
    },
    [
      [
        'POST /mandi/lots/L1/sales',
        { contactId: 'B1', quantity: '5', bags: 8, ratePaise: 6_000_00, saleDate: DAY },
      ],
    ],
    {
      '/mandi/lots/L1': {
        leftQty: '7',
        bagsLeft: 12,
        status: 'PART_SOLD',
        salesList: [{ quantity: '5', amountPaise: 30_000_00 }],
      },
    },
  ],
  'manpower: the man-days of one post stay when the next is typed': [
    { '/manpower/contracts/M1/month?month=2026-12': { mandays: [0, 0] } },
    [['PUT /manpower/contracts/M1/month', { month: '2026-12', mandays: [300, 0] }]],
    { '/manpower/contracts/M1/month?month=2026-12': { mandays: [300, 0] } },
  ],
  'dairy: the milk of the morning stands on its day': [
    {
      [`/dairy/collections?date=${DAY}&status=all`]: { items: [] },
      [`/dairy/day?date=${DAY}`]: {
        total: { farmers: 0, litresMl: 0, entries: 0, avgFatTenths: null, amountPaise: 0 },
      },
    },
    [
      ['POST /dairy/collections', { ...COW, collectedOn: DAY, ratePaise: 4000 }],
      ['POST /dairy/collections', { ...COW, collectedOn: DAY, ratePaise: 4000, fatTenths: 50 }],
    ],
    {
      [`/dairy/collections?date=${DAY}&status=all`]: { items: [{}, { amountPaise: 40_000 }] },
      [`/dairy/day?date=${DAY}`]: {
        total: { litresMl: 20_000, entries: 2, avgFatTenths: 45, amountPaise: 80_000 },
      },
    },
  ],
  'diamonds: what is sold is no longer there for the next buyer': [
    {
      '/diamonds/parcels?status=instock': page({ id: 'D1', leftPoints: 1000, soldPoints: 0 }),
      '/diamonds/parcels?status=sold': page(),
      '/diamonds/parcels/D1': { id: 'D1', leftPoints: 1000, soldPoints: 0, sales: [] },
    },
    [['POST /diamonds/parcels/D1/sell', { points: 1000, ratePerCaratPaise: 500_00 }]],
    {
      '/diamonds/parcels?status=instock': { items: [], pagination: { total: 0 } },
      '/diamonds/parcels?status=sold': { items: [{ id: 'D1', leftPoints: 0 }] },
      '/diamonds/parcels/D1': { leftPoints: 0, sales: [{ amountPaise: 5000_00 }] },
    },
  ],
  'rentals: a deposit is not taken again, and may be given back': [
    { '/rentals/R1': { id: 'R1', depositHeldPaise: 0 } },
    [
      ['POST /rentals/R1/deposit', { amountPaise: 3000_00, source: 'CASH' }],
      ['POST /rentals/R1/return-deposit', { amountPaise: 1000_00 }],
    ],
    { '/rentals/R1': { depositHeldPaise: 2000_00 } },
  ],
  'rentals: what goes out after it was due back is late': [
    {
      '/rentals/R1': {
        id: 'R1',
        status: 'BOOKED',
        dueBackAt: '2026-12-22T05:00:00.000Z',
        overdue: false,
        lines: [],
      },
    },
    [['POST /rentals/R1/status', { status: 'OUT' }]],
    { '/rentals/R1': { status: 'OUT', overdue: true } },
  ],
  'care: what is planned has the price of that moment, also when the list is changed after it': [
    {
      '/care/settings?section=dental': {
        procedures: [{ section: 'dental', name: 'Scaling', ratePaise: 800_00, sac: null }],
      },
      '/care/plans/P1': { id: 'P1', section: 'dental', status: 'OPEN', visits: [] },
    },
    [
      [
        'POST /care/plans/P1/repeat',
        { startOn: DAY, everyDays: 7, times: 2, procedure: 'Scaling' },
      ],
      [
        'PUT /care/settings/dental',
        { procedures: [{ section: 'dental', name: 'Scaling', ratePaise: 900_00, sac: null }] },
      ],
    ],
    {
      '/care/plans/P1': {
        visits: [
          { seq: 1, ratePaise: 800_00 },
          { seq: 2, ratePaise: 800_00 },
        ],
      },
    },
  ],
  'memberships: a renewal waits, a new area stays, and who came is present': [
    {
      '/enrolments/E1': { id: 'E1', billingNow: false, tradeFields: { area: 'East' } },
      '/member-desk/attendance': {
        counts: { present: 0, absent: 1, total: 1 },
        items: [{ enrolmentId: 'E1', present: false }],
      },
    },
    [
      ['POST /enrolments/E1/renew', {}],
      ['PATCH /enrolments/E1', { tradeFields: { area: 'West' } }],
      ['POST /enrolments/E1/attendance', {}],
      ['POST /enrolments/E1/attendance', {}],
    ],
    {
      '/enrolments/E1': { billingNow: true, tradeFields: { area: 'West' } },
      '/member-desk/attendance': { counts: { present: 1, absent: 0 }, items: [{ present: true }] },
    },
  ],
  'cable: what was paid at the door is with the collector, and not asked for again': [
    {
      '/enrolments/E1': {
        id: 'E1',
        bills: [
          { id: 'I2', status: 'ISSUED', balanceDuePaise: 300_00 },
          { id: 'I1', status: 'ISSUED', balanceDuePaise: 300_00 },
        ],
        payments: [],
      },
      '/enrolments/collection?month=2026-12': {
        areas: [{ rows: [{ id: 'E1', billState: 'due', balanceDuePaise: 350_00 }] }],
      },
      '/enrolments/fees-due': {
        items: [
          { enrolmentId: 'E1', balanceDuePaise: 300_00 },
          { enrolmentId: 'E2', balanceDuePaise: 300_00 },
          { enrolmentId: 'E1', balanceDuePaise: 300_00 },
        ],
      },
      '/member-desk/cable/books': page({ id: 'B1', collectorUserId: 'U1', nextNo: 8, left: 3 }),
      '/member-desk/cable/day': {
        collectors: [{ collectorUserId: 'U2', collectedCashPaise: 0 }],
      },
    },
    [
      [
        'POST /member-desk/cable/collect',
        { enrolmentId: 'E1', amountPaise: 350_00, source: 'CASH', bookId: 'B1' },
      ],
    ],
    {
      '/enrolments/E1': {
        bills: [{ balanceDuePaise: 250_00 }, { balanceDuePaise: 0 }],
        payments: [{ amountPaise: 350_00 }],
      },
      '/enrolments/collection?month=2026-12': {
        unpaid: 0,
        areas: [{ rows: [{ billState: 'paid' }] }],
      },
      '/enrolments/fees-due': {
        items: [{ enrolmentId: 'E2' }, { enrolmentId: 'E1', balanceDuePaise: 250_00 }],
      },
      '/member-desk/cable/books': { items: [{ nextNo: 9, left: 2 }] },
      '/member-desk/cable/day': {
        collectors: [
          { collectedCashPaise: 0 },
          { collectorUserId: 'U1', differencePaise: 350_00, receipts: [{ receiptNo: '8' }] },
        ],
      },
    },
  ],
  'recharge: jobs and the wallet count on the day on which they were done': [
    {
      '/recharge/day': {
        day: DAY,
        walletPaise: 1000_00,
        figures: {
          jobs: 0,
          cashJobsPaise: 0,
          expectedCashPaise: 0,
          commissionPaise: 0,
          feePaise: 0,
        },
        entries: [],
        close: null,
      },
    },
    [
      [
        'POST /recharge/jobs',
        { facePaise: 200_00, feePaise: 0, commissionPaise: 5_00, useWallet: true, payMode: 'CASH' },
      ],
      ['PUT /recharge/close', { day: DAY, countedCashPaise: 190_00 }],
    ],
    {
      '/recharge/day': {
        walletPaise: 805_00,
        entries: [{ facePaise: 200_00 }],
        close: { expectedCashPaise: 200_00, differencePaise: -10_00 },
      },
    },
  ],
  'courier, storage, empties: parcels, bags and cans are in their lists': [
    {
      '/courier/consignments?page=1&status=open': page(),
      '/warehouse/lots/W1': {
        id: 'W1',
        ratePerBagPaise: 95_50,
        bagsIn: 10,
        bagsOut: 0,
        bagsBalance: 10,
        rentDelivered: { bags: 0, paise: 0 },
        rentSeasonEnd: { bags: 10, paise: 955_00 },
        entries: [],
      },
      '/warehouse/summary': { bagsInside: 10, loanPaise: 0, interestDuePaise: 0 },
      '/empties/summary': { containersHeld: 5, depositHeldPaise: 500_00 },
      '/empties/holdings?page=1': page(),
    },
    [
      ['POST /courier/consignments', { consignorName: 'Meena', codPaise: 0 }],
      ['POST /warehouse/lots/W1/entries', { kind: 'OUT', bags: 4, onDate: DAY }],
      [
        'POST /empties/moves',
        { contactId: 'C1', kind: 'GIVE', containerName: 'Can', qty: 2, depositPaise: 200_00 },
      ],
    ],
    {
      '/courier/consignments?page=1&status=open': { items: [{ consignorName: 'Meena' }] },
      '/warehouse/lots/W1': {
        bagsBalance: 6,
        rentDelivered: { bags: 4, paise: 382_00 },
        rentSeasonEnd: { bags: 10, paise: 955_00 },
        entries: [{ bags: 4 }],
      },
      '/warehouse/summary': { bagsInside: 6 },
      '/empties/summary': { containersHeld: 7, depositHeldPaise: 700_00 },
      '/empties/holdings?page=1': { items: [{ qty: 2 }] },
    },
  ],
  'lab: results are in': [
    { '/lab/orders/L1': { id: 'L1', resultsIn: 0, tests: [{ name: 'Hb', result: null }] } },
    [['POST /lab/orders/L1/results', { results: [{ name: 'Hb', result: '13', flag: '' }] }]],
    { '/lab/orders/L1': { resultsIn: 1, tests: [{ result: '13' }] } },
  ],
  'sites: a corrected sheet, its signature, the muster and an advance': [
    {
      '/contract-projects/P1': { id: 'P1', advances: [], status: 'ACTIVE' },
      '/contract-projects/P1/measurements': { items: [{ id: 'S1', rowCount: 1 }] },
      '/contract-projects/measurements/S1': { id: 'S1', rowCount: 1, status: 'DRAFT' },
      '/contract-projects/P1/muster?from=2026-12-21&to=2026-12-27': { entries: [] },
    },
    [
      ['PUT /contract-projects/measurements/S1', { measuredOn: DAY, rows: [{}, {}] }],
      ['POST /contract-projects/measurements/S1/sign', { signedByName: 'Mr Rao' }],
      [
        'PUT /contract-projects/P1/muster',
        { day: DAY, marks: [{ workerId: 'W1', halfDays: 2, otMinutes: 0 }] },
      ],
      ['POST /contract-projects/P1/advance', { amountPaise: 50_000_00, source: 'BANK' }],
      ['POST /contract-projects/P1/measurements', { measuredOn: DAY, rows: [{}] }],
    ],
    {
      '/contract-projects/P1': { advances: [{ amountPaise: 50_000_00, receivedAt: DAY }] },
      '/contract-projects/P1/measurements': {
        items: [
          { rowCount: 1, queued: true },
          { id: 'S1', rowCount: 2, status: 'SIGNED' },
        ],
      },
      '/contract-projects/measurements/S1': { rows: [{}, { rowNo: 2 }], signedByName: 'Mr Rao' },
      '/contract-projects/P1/muster?from=2026-12-21&to=2026-12-27': {
        entries: [{ workerId: 'W1', day: DAY, halfDays: 2 }],
      },
    },
  ],
  'factory: a recipe is saved anew': [
    { '/manufacturing/boms': { items: [{ id: 'B1', productId: 'I1', outputQty: '10' }] } },
    [['PUT /manufacturing/boms', { productId: 'I1', outputQty: '12', lines: [] }]],
    { '/manufacturing/boms': { items: [{ id: 'B1', outputQty: '12' }] } },
  ],
  'pharmacy: a warm fridge, a new doctor, a batch to be sold first': [
    {
      [`/pharmacy/fridge-log?from=${DAY}&to=${DAY}`]: { items: [], out: 0 },
      '/pharmacy/doctors': { items: [] },
      '/pharmacy/near-expiry?days=90': {
        items: [{ batches: [{ batchId: 'B1', expDate: '2028-01-01', shortExpiry: false }] }],
      },
    },
    [
      ['POST /pharmacy/fridge-log', { tempTenths: 120, readAt: `${DAY}T05:00:00Z` }],
      ['POST /pharmacy/doctor-master', { name: 'Dr Shah' }],
      ['PUT /pharmacy/batches/B1/short-expiry', { on: true }],
    ],
    {
      [`/pharmacy/fridge-log?from=${DAY}&to=${DAY}`]: { items: [{ tempTenths: 120 }], out: 1 },
      '/pharmacy/doctors': { items: [{ name: 'Dr Shah', source: 'master' }] },
      '/pharmacy/near-expiry?days=90': { items: [{ batches: [{ shortExpiry: true }] }] },
    },
  ],
}

// Object.entries gives pairs of name and case, and each pair is spread over the two parameters.
// The name goes into the title through %s and is not needed again.
it.each(Object.entries(CASES))('%s', (_, [held, written, shown]) => {
  // A new document for each case, so that no read or write reaches the next one.
  let doc: KeepDocument = emptyKeep()
  // Only what is put in here is known beforehand. That is why the care case holds the price list:
  // the body that plans the visits names a procedure but no price.
  for (const [path, data] of Object.entries(held)) {
    // A case may only hold answers that the app would keep. The path stands in both pairs so that
    // a failure says which one it was.
    expect([path, isKeptRead(path)]).toEqual([path, true])
    // The result replaces doc, so the reads add up. Each is stamped AT, the same moment as the
    // writes.
    doc = keepRead(doc, 'shop', path, data, AT)
  }
  // The place in the list is the place in the queue, and cases depend on it. The laundry rate goes
  // to 2500 before the bag is entered, so four shirts make 10,000. In the care case the visits are
  // planned first and keep 800 rupees, although the list says 900 afterwards.
  for (const [place, [route, body]] of written.entries()) {
    // A route has a single space, between method and path, so the split gives just these two
    // parts.
    const [method = '', path = ''] = route.split(' ')
    const label = labelOfWrite(method, path)
    // The label Change is refused, so a write used in a case needs another one from labelOfWrite.
    // The route is in both pairs to name the write in the message.
    expect([route, label]).not.toEqual([route, 'Change'])
    // The body is queued as JSON text and not as an object. The keys k0, k1 and so on keep two
    // equal writes apart: in the memberships case attendance is entered twice under different
    // keys, and still present has to end at 1.
    const write = { method, path, label, key: `k${place}`, body: JSON.stringify(body), at: AT }
    // When enqueue gives null or undefined, doc stays as it was and the case goes on without that
    // write. Only the comparison below can then show that it is missing.
    doc = enqueue(doc, 'shop', write) ?? doc
  }
  // The paths need not be the held ones. The mandi case asks for the page of a lot that was held
  // in a list only, and the care case leaves the settings out.
  for (const [path, expected] of Object.entries(shown)) {
    // toMatchObject looks only at the fields written in the case, but an array must have the same
    // length. So an empty items proves that the parcel has left the list, and an empty object in
    // an array stands for an entry about which nothing more is asked. A path without any answer
    // fails, and the second argument puts that path into the message.
    expect(keptAnswer(shopOf(doc, 'shop'), path), path).toMatchObject(expected)
  }
})
