/*
 * Fills a jeweller's registers with work in progress: karigar jobs, repairs, saving schemes, a
 * girvi loan and diamond parcels. seedJewellersDesk builds one Week of helpers and hands it to the
 * five seeders. Dates are offsets from the shop's own clock, so the records keep the same age
 * whenever the demo is made. The customers must exist beforehand, and Sunita Shah stands as the
 * sign that they do.
 */
import { randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { type Charged, diamondJobs, diamondSales, parcels, valueOf } from '../core/diamonds/parcels'
import { girviLoans } from '../core/jewellery/girvi'
import { type KarigarJob, karigarJobs } from '../core/jewellery/karigarJobs'
import { registerNumber } from '../core/jewellery/registerNumber'
import { repairs, takeRepairAdvance } from '../core/jewellery/repairs'
import { schemes, takeInstalment } from '../core/jewellery/schemes'
import { contacts } from '../core/parties/parties'
import { setRegistered } from '../core/business/registrations'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

interface Week {
  shop: Shop
  /**
   * The calendar day in India that many days from now; the past is negative, unlike the daysAgo of
   * other seeds.
   */
  dayIn: (days: number) => string
  /** A customer of the demo shop. */
  idOf: (displayName: string) => string
}

/** What a jeweller has out of the house, and in it of others: with karigars, in schemes, pledged, in repair. */
export function seedJewellersDesk(shop: Shop): void {
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  // An unknown name gives an empty string, which the check below reads as absent.
  const idOf = (displayName: string) => contacts(shop).first({ displayName })?.id ?? ''
  const week: Week = { shop, dayIn, idOf }
  if (!idOf('Sunita Shah')) return
  seedKarigars(week)
  seedRepairs(week)
  seedSchemes(week)
  seedGirvi(week)
  seedDiamonds(week)
}

function seedKarigars({ shop, dayIn }: Week): void {
  const { id: contactId } = contacts(shop).add({
    type: 'VENDOR',
    displayName: 'Babubhai Soni',
    phone: '9825077310',
    isActive: true,
  })
  // 06:00 UTC is 11:30 in India, so the moment falls on the same calendar day as the date beside
  // it.
  const line = (days: number) => ({
    id: randomUUID(),
    at: `${dayIn(days)}T06:00:00Z`,
    voidReason: null,
  })
  // The common start of both jobs, still open and without any movement. Each job spreads it first
  // and then sets what differs, such as the earlier due date of the finished one.
  const job: Omit<KarigarJob, 'number' | 'title'> = {
    contactId,
    metal: 'GOLD',
    purity: '22K',
    allowedBps: 180,
    labourMode: 'PER_GRAM',
    labourRatePaise: 420_00,
    gstKind: 'METAL',
    dueOn: dayIn(4),
    issues: [],
    receipts: [],
    closedOn: null,
    closedAt: null,
    cancelReason: null,
  }
  // Zero for each weight, so that a receipt names only what came back: finished pieces in one,
  // scrap in the other.
  const receipt = { description: null, pieces: 0, netMg: 0, scrapMg: 0 }
  // The finished job. Of 60_000 mg issued, 55_250 came back net and 3_500 as scrap, together
  // 58_750, so 1_250 mg are missing. The 180 basis points of allowedBps would be 1_080 mg of the
  // issued weight, which leaves this job over that figure.
  karigarJobs(shop).add({
    ...job,
    number: registerNumber(shop, 'KJ', dayIn(-20)),
    title: 'Mangalsutra set',
    dueOn: dayIn(-8),
    issues: [{ ...line(-20), issuedOn: dayIn(-20), weightMg: 60_000 }],
    receipts: [
      { ...line(-9), ...receipt, receivedOn: dayIn(-9), pieces: 4, netMg: 55_250 },
      { ...line(-9), ...receipt, receivedOn: dayIn(-9), scrapMg: 3_500 },
    ],
    closedOn: dayIn(-8),
    closedAt: `${dayIn(-8)}T07:00:00Z`,
  })
  // The open job: metal issued three days ago, no receipts, and the due date of the template, four
  // days ahead.
  karigarJobs(shop).add({
    ...job,
    number: registerNumber(shop, 'KJ', dayIn(-3)),
    title: 'Six bangles',
    issues: [{ ...line(-3), issuedOn: dayIn(-3), weightMg: 75_000 }],
  })
}

function seedRepairs({ shop, dayIn, idOf }: Week): void {
  // Spread before the ticket's own fields, so the anklets can replace GOLD with SILVER and fill in
  // the outgoing weight.
  const ticket = {
    phone: null,
    metal: 'GOLD',
    weightOutMg: null,
    finalPaise: null,
    cancelReason: null,
  }
  const stone = repairs(shop).add({
    ...ticket,
    number: registerNumber(shop, 'RP', dayIn(-2)),
    contactId: idOf('Sunita Shah'),
    customerName: 'Sunita Shah',
    kind: 'REPAIR',
    description: 'Gold ring, stone loose',
    weightInMg: 4_200,
    receivedOn: dayIn(-2),
    promisedOn: dayIn(1),
    estimatePaise: 600_00,
    status: 'WORKING',
  })
  // Takes the record that add returned, so the repair must be saved first. The advance is 200_00
  // of an estimate of 600_00.
  takeRepairAdvance(shop, stone, { amountPaise: 200_00, source: 'CASH' })
  // A customer known by name alone, without a contact. The work is done: 100 mg were lost in
  // polishing, and the final charge is 50_00 above the estimate.
  repairs(shop).add({
    ...ticket,
    number: registerNumber(shop, 'RP', dayIn(-6)),
    contactId: null,
    customerName: 'Kavita Rana',
    kind: 'POLISH',
    description: 'Two silver anklets',
    metal: 'SILVER',
    weightInMg: 120_400,
    weightOutMg: 120_300,
    receivedOn: dayIn(-6),
    promisedOn: dayIn(-1),
    estimatePaise: 300_00,
    finalPaise: 350_00,
    status: 'READY',
  })
}

function seedSchemes({ shop, dayIn, idOf }: Week): void {
  // The list holds how many 30-day steps ago each instalment was paid, oldest first. Its length
  // also dates the scheme: [3, 2, 1, 0] starts it 120 days ago, with payments 90, 60, 30 and 0
  // days ago. The bonus equals one instalment.
  const start = (member: string, monthlyPaise: number, months: readonly number[]) => {
    let scheme = schemes(shop).add({
      number: registerNumber(shop, 'GS', dayIn(-30 * months.length)),
      contactId: idOf(member),
      monthlyPaise,
      months: 11,
      bonusPaise: monthlyPaise,
      terms: 'Pay by the 10th of each month.',
      longTermNote: null,
      paymentIds: [],
      redeemedOn: null,
      redeemedPaise: null,
      invoiceNumber: null,
      cancelReason: null,
    })
    for (const ago of months) {
      const money = { amountPaise: monthlyPaise, source: 'UPI' } as const
      // Each call gets the scheme that the last one returned, so that the next instalment builds
      // on those already taken.
      scheme = takeInstalment(shop, scheme, { ...money, receivedOn: dayIn(-30 * ago) })
    }
  }
  start('Lata Joshi', 4_000_00, [3, 2, 1, 0])
  start('Farida Sheikh', 2_000_00, [1, 0])
}

function seedGirvi({ shop, dayIn, idOf }: Week): void {
  // Marks the shop as registered for girvi before its first loan is written.
  setRegistered(shop, 'girvi')
  girviLoans(shop).add({
    number: registerNumber(shop, 'GL', dayIn(-40)),
    contactId: idOf('Mahesh Desai'),
    items: [
      { description: 'Chain and two bangles', metal: 'GOLD', purity: '22K', weightMg: 24_600 },
    ],
    principalPaise: 80_000_00,
    rateBps: 150,
    givenOn: dayIn(-40),
    mode: 'CASH',
    payments: [],
    releasedOn: null,
  })
}

function seedDiamonds({ shop, dayIn, idOf }: Week): void {
  // The cost is given in rupees and stored in paise. Multiplying by 118 gives paise too, 18% above
  // cost: 20_100 becomes a cost of 2_010_000 and an asking price of 2_371_800. The extra fields
  // come last, so they can replace the kind.
  const parcel = (days: number, points: number, costPerCarat: number, more: object) =>
    parcels(shop).add({
      number: registerNumber(shop, 'DP', dayIn(days)),
      kind: 'POLISHED',
      points,
      costPerCaratPaise: costPerCarat * 100,
      askPerCaratPaise: Math.round(costPerCarat * 118),
      receivedOn: dayIn(days),
      removeReason: null,
      ...more,
    })
  const { id: parcelId } = parcel(-12, 2_540, 20_100, {
    sizeLabel: '+11 sieve',
    clarity: 'VS2',
    colour: 'G',
    supplierName: 'Surat Gems',
  })
  parcel(-5, 8_000, 3_400, { kind: 'ROUGH', supplierName: 'Surat Gems' })
  // The terms shared by a sale and a job. A carat has 100 points, so 625 points are 6.25 carats,
  // and at 23_400 rupees a carat they come to 146_250 rupees. The broker's 100 basis points are
  // 1%.
  const charged = (customer: string, points: number, rupees: number): Charged => ({
    contactId: idOf(customer),
    points,
    ratePerCaratPaise: rupees * 100,
    amountPaise: valueOf(points, rupees * 100),
    termDays: 30,
    brokerName: 'Nileshbhai',
    brokerBps: 100,
    voidReason: null,
    invoiceId: null,
  })
  // Sells 625 of the first parcel's 2_540 points. The job below names no parcel, since it is
  // charged work and not a sale from stock.
  diamondSales(shop).add({ ...charged('Mahesh Desai', 625, 23_400), parcelId, soldOn: dayIn(0) })
  diamondJobs(shop).add({
    ...charged('Lata Joshi', 1_250, 900),
    process: 'Polishing',
    lotRef: 'L-14',
    jobOn: dayIn(0),
  })
}
