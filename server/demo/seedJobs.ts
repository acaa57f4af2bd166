/*
 * Fills a shop that has no jobs yet with example jobs for its industry type. The example lists
 * hold the fields that writeJob takes, plus four that steer the seeding: dueIn, step, stage and
 * advancePaise. For each example the code picks a customer from the shop's contacts, writes the
 * job, then uses the returned id to move it, set its stage and take an advance, where the example
 * asks for these. Money is in paise, so 3400_00 is ₹3,400.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { JobStatus } from '#/desks/jobs/rules/jobSteps'
import { businessOf } from '../core/business/business'
import { products, services } from '../core/items/items'
import { takeJobAdvance } from '../core/jobs/jobMoney'
import { type Job, type JobChange, jobs } from '../core/jobs/jobs'
import { moveJob, writeJob } from '../core/jobs/writeJob'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

interface Example extends JobChange {
  itemName: string
  problem: string
  /** Days until the promised day. */
  dueIn: number
  /**
   * Without a step the job keeps the status that writeJob gave it.
   */
  step?: JobStatus
  stage?: Job['stage']
  advancePaise?: number
}

/**
 * The insurance job has an estimate of ₹8,200 and an insurer's share of ₹5,000, which leaves
 * ₹3,200.
 */
const GARAGE: readonly Example[] = [
  {
    itemName: 'Maruti Swift',
    serialNo: 'GJ06KD2270',
    problem: 'Pulls to the left, brakes squeal',
    technician: 'Ravi',
    kmReading: 33_900,
    fuelLevel: 'HALF',
    damageMarks: [{ area: 'FRONT_BUMPER', kind: 'SCRATCH', note: 'near the left light' }],
    warrantyDays: 45,
    nextAfterKm: 6000,
    nextAfterMonths: 7,
    estimatePaise: 3400_00,
    dueIn: 0,
    step: 'IN_PROGRESS',
    stage: 'WAITING_APPROVAL',
  },
  {
    itemName: 'Hero Splendor',
    serialNo: 'GJ23AK5512',
    problem: 'General service, chain noise',
    technician: 'Imran',
    kmReading: 18_240,
    dueIn: -2,
    step: 'IN_PROGRESS',
    stage: 'WAITING_PARTS',
  },
  {
    itemName: 'Hyundai i10',
    serialNo: 'GJ07BQ8841',
    problem: 'Rear bumper, insurance job',
    kmReading: 61_020,
    insurerName: 'New India Assurance',
    insuranceClaimNo: 'CLM88214',
    claimType: 'CASHLESS',
    insurerSharePaise: 5000_00,
    estimatePaise: 8200_00,
    dueIn: 3,
  },
  {
    itemName: 'TVS Jupiter',
    serialNo: 'GJ23CP1107',
    problem: 'Battery does not hold',
    technician: 'Imran',
    kmReading: 9800,
    estimatePaise: 1650_00,
    dueIn: -1,
    step: 'READY',
    advancePaise: 500_00,
  },
  {
    itemName: 'Tata Nexon',
    serialNo: 'GJ06MN3030',
    problem: 'First service',
    kmReading: 4980,
    dueIn: -6,
    step: 'DELIVERED',
  },
]

const REPAIRS: readonly Example[] = [
  {
    itemName: 'Samsung A15',
    serialNo: '356938035643809',
    problem: 'Screen broken',
    technician: 'Nilesh',
    lockCode: '2580',
    dataWaiver: true,
    warrantyDays: 30,
    estimatePaise: 2360_00,
    dueIn: 0,
    step: 'IN_PROGRESS',
    advancePaise: 500_00,
  },
  { itemName: 'HP laptop', problem: 'Does not start', estimatePaise: 1800_00, dueIn: -2 },
  { itemName: 'Redmi Note 12', problem: 'Does not charge', dueIn: -1, step: 'READY' },
  { itemName: 'Sony TV 32"', problem: 'No sound', dueIn: -8, step: 'DELIVERED' },
]

const TAILORING: readonly Example[] = [
  {
    itemName: 'Two shirts',
    serialNo: 'T-118',
    problem: 'Full sleeve, one pocket',
    accessories: '4.5 m white cotton',
    technician: 'Rafik',
    measurements: { Neck: '15', Chest: '40', 'Sleeve length': '24.5' },
    estimatePaise: 1100_00,
    dueIn: 2,
    step: 'IN_PROGRESS',
    karigarPieces: 2,
    karigarRatePaise: 175_00,
  },
  {
    itemName: 'Wedding blouse',
    serialNo: 'T-121',
    problem: 'As the sample, deep back neck',
    accessories: '1 m red silk',
    estimatePaise: 950_00,
    dueIn: 6,
    advancePaise: 300_00,
  },
  { itemName: 'Trousers', problem: 'Shorten by 2 inches', dueIn: -1, step: 'READY' },
  {
    itemName: 'Kurta',
    problem: 'Stitch as measured',
    technician: 'Rafik',
    dueIn: -9,
    step: 'DELIVERED',
    karigarPieces: 1,
    karigarRatePaise: 220_00,
  },
]

/**
 * The wedding's estimate is its plates alone: 350 guests at ₹920 are ₹3,22,000. Of the ₹25,000 for
 * the sound vendor ₹5,000 is paid, so ₹20,000 is still open.
 */
const EVENTS: readonly Example[] = [
  {
    itemName: 'Wedding',
    problem: 'Gujarati thali, two sweets, live dhokla counter',
    venue: 'Shree Party Plot',
    guests: 350,
    eventSlot: 'EVENING',
    eventDays: 2,
    rateBasis: 'PLATE',
    ratePaise: 920_00,
    vendorCosts: [
      { vendor: 'Raj Sound', what: 'DJ and lights', amountPaise: 25_000_00, paidPaise: 5000_00 },
    ],
    estimatePaise: 3_22_000_00,
    dueIn: 24,
    advancePaise: 80_000_00,
  },
  {
    itemName: 'Birthday',
    problem: 'Snacks and cake for the evening',
    venue: 'Society hall',
    guests: 60,
    eventSlot: 'EVENING',
    estimatePaise: 18_000_00,
    dueIn: 5,
  },
]

const PRINTING: readonly Example[] = [
  {
    itemName: 'Wedding cards',
    problem: '500 cards with envelopes, gold foil',
    printJob: {
      sizeText: '5 x 7 in',
      paperKind: 'Art card',
      paperGsm: 300,
      colours: '4+1',
      printQty: 500,
      plates: 5,
      setupChargePaise: 1200_00,
      proofs: [
        { state: 'CHANGES', on: null, note: 'Spelling of the village' },
        { state: 'SENT', on: null, note: null },
      ],
    },
    estimatePaise: 9500_00,
    dueIn: 1,
    step: 'IN_PROGRESS',
  },
  { itemName: 'Bill books', problem: '10 books, duplicate', dueIn: -2 },
  { itemName: 'Visiting cards', problem: '200 pieces, matt', dueIn: 0, step: 'READY' },
]

/**
 * Copies each example with the kind set, since a services shop mixes three kinds in one list. The
 * source lists stay without a kind, because garments and other shops use them directly.
 */
const ofKind = (kind: Job['kind'], examples: readonly Example[]): readonly Example[] =>
  examples.map((example) => ({ ...example, kind }))

const EXAMPLES: Readonly<Partial<Record<string, readonly Example[]>>> = {
  automobile: GARAGE,
  retail: REPAIRS,
  garments: TAILORING,
  services: [
    ...ofKind('TAILOR', TAILORING),
    ...ofKind('EVENT', EVENTS),
    ...ofKind('PRINT', PRINTING),
  ],
  other: PRINTING,
}

/** A job at every step, one that is late, and one that waits for its customer's word. */
export function seedJobs(shop: Shop): void {
  const examples = EXAMPLES[businessOf(shop).industryType ?? ''] ?? []
  // One existing job is enough to stop the seeding, so a later run does not add the examples
  // again.
  if (jobs(shop).count() > 0) return
  // Compares the array itself, not its contents, so the table must hold GARAGE and REPAIRS as they
  // are. A copy, such as ofKind makes, would not count as a repair list and its jobs would get no
  // lines.
  const isRepair = examples === GARAGE || examples === REPAIRS
  const customers = contacts(shop)
    .list()
    .filter(({ type, phone }) => type !== 'VENDOR' && phone)
  const [work] = services(shop).list({ limit: 1 })
  // The job line below carries only a product and a quantity, with no serial or batch, so a
  // product that tracks either is passed over. At most 20 active products are looked at; if none
  // fits, the part line is left out.
  const part = products(shop)
    .list({ where: { isActive: true }, limit: 20 })
    .find(({ tracksSerials, tracksBatches }) => !tracksSerials && !tracksBatches)
  for (const [at, example] of examples.entries()) {
    const { dueIn, step, stage, advancePaise, ...sent } = example
    // Goes round the customers again when there are fewer of them than jobs: with three, jobs 0 to
    // 4 go to customers 0, 1, 2, 0, 1. With none, at % 0 is NaN, the lookup is undefined and the
    // seeding ends before its first job.
    const customer = customers[at % customers.length]
    if (!customer) return
    // Every second repair job gets lines: in the garage list these are the Swift, the i10 and the
    // Nexon, at 0, 2 and 4.
    const hasLines = at % 2 === 0 && isRepair
    const { id } = writeJob(shop, {
      ...sent,
      contactId: customer.id,
      dueDate: indiaDay(shop.db.now() + dueIn * 86_400_000),
      lines: hasLines
        ? [
            ...(work ? [{ serviceItemId: work.id, quantity: '1' }] : []),
            ...(part ? [{ productId: part.id, quantity: '1' }] : []),
          ]
        : [],
    })
    if (step) moveJob(shop, id, { status: step })
    if (stage) jobs(shop).change(id, { stage })
    if (advancePaise) takeJobAdvance(shop, id, { amountPaise: advancePaise, source: 'UPI' })
  }
}
