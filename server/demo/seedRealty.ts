/*
 * Fills a realty shop with the units of one tower and sells some of them. Each row of the table
 * becomes an available unit; a row with a sale then looks up its buyer, books the unit with dated
 * stages and bills the first few. The buyers must be among the contacts before this runs, because
 * they are found by display name.
 */
import { indiaDay } from '#/billing/indiaDay'
import { draftOfTemplate, type STAGE_TEMPLATES, stagesOfDraft } from '#/desks/realty/rules/stages'
import type { RealtyKind } from '#/desks/realty/types'
import { issueBill } from '../core/bills/bills'
import { businessOf } from '../core/business/business'
import { contacts } from '../core/parties/parties'
import { billStage } from '../core/realty/stageBills'
import { stagesOf, units } from '../core/realty/units'
import { bookUnit } from '../core/realty/writeUnit'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000
const PROJECT = 'Shanti Heights'

type Flat = readonly [
  unitNo: string,
  kind: RealtyKind,
  sqft: number,
  /** In rupees. */
  amount: number,
  sold?: {
    buyer: string
    daysAgo: number
    plan?: keyof typeof STAGE_TEMPLATES
    /** How many stages have their bill. */
    billed: number
  },
]

/** Half of the tower is sold; the third stage of one flat should have been billed by now. */
const FLATS: readonly Flat[] = [
  ['G-1', 'SHOP', 320, 38_50_000],
  [
    'G-2',
    'SHOP',
    410,
    49_00_000,
    { buyer: 'Hetal Amin', daysAgo: 60, plan: 'possession', billed: 2 },
  ],
  ['101', 'FLAT', 839.59, 42_00_000, { buyer: 'Kiran Patel', daysAgo: 210, billed: 3 }],
  ['102', 'FLAT', 1120, 58_00_000, { buyer: 'Sunita Shah', daysAgo: 150, billed: 2 }],
  ['201', 'FLAT', 839.59, 42_50_000, { buyer: 'Anil Thakkar', daysAgo: 40, billed: 1 }],
  ['202', 'FLAT', 1120, 58_75_000],
  ['301', 'FLAT', 839.59, 43_00_000, { buyer: 'Pooja Bhatt', daysAgo: 6, billed: 0 }],
  ['302', 'FLAT', 1120, 59_50_000],
  ['401', 'FLAT', 839.59, 43_50_000],
  ['402', 'FLAT', 1460, 81_00_000],
]

/** A tower that is half sold. */
export function seedRealty(shop: Shop): void {
  if (businessOf(shop).industryType !== 'realty') return
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  // Amounts turn from rupees to paise here, and areas to hundredths of a square foot. Flat 101 has
  // 839.59 sqft for 42,00,000 rupees, which gives 83959 and a rate of 500244 paise; the rounding
  // keeps both whole.
  for (const [unitNo, kind, sqft, rupees, sold] of FLATS) {
    const agreementPaise = rupees * 100
    const { id } = units(shop).add({
      projectName: PROJECT,
      block: 'A',
      unitNo,
      floor: unitNo.charAt(0),
      kind,
      carpetSqftX100: Math.round(sqft * 100),
      ratePerSqftPaise: Math.round(agreementPaise / sqft),
      agreementPaise,
      affordable: kind === 'FLAT' && rupees <= 45_00_000,
      metro: false,
      affordableReason: null,
      siteStateCode: null,
      reraNo: 'PR/GJ/ANAND/12045',
      notes: null,
      status: 'AVAILABLE',
      buyerContactId: null,
      bookedOn: null,
      completionOn: null,
      possessionOn: null,
    })
    const buyer = sold && contacts(shop).first({ displayName: sold.buyer })
    // An unsold row and a buyer who is not among the contacts end alike: the unit stays AVAILABLE.
    if (!buyer) continue
    const { daysAgo, plan = 'construction', billed } = sold
    const { stages = [] } = stagesOfDraft(draftOfTemplate(plan))
    // Due days count from the booking. Flat 102 was booked 150 days ago, so its stages fall 150,
    // 90 and 30 days ago; with two billed, the third is past its day.
    bookUnit(shop, id, {
      buyerContactId: buyer.id,
      bookedOn: dayIn(-daysAgo),
      // A stage every two months.
      stages: stages.map((stage, at) => ({ ...stage, dueOn: dayIn(at * 60 - daysAgo) })),
    })
    // The stages are read back because billing needs their stored ids.
    for (const stage of stagesOf(shop, id).slice(0, billed)) {
      issueBill(shop, billStage(shop, stage.id))
    }
  }
}
