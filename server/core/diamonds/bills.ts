/*
 * Turns sales and jobs charged by the carat into the contents of desk bills, and reckons how much
 * of each parcel counts as sold. Both desks share the lines by the carat and the due date; only
 * the one for sales also guards the stock. The two lean on each other: soldPoints asks
 * diamondSaleBills what came back, and its cameBack asks soldPoints in turn. That holds because
 * neither is called while the module loads.
 */
import { caratText } from '#/trade/rules/typedUnits'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Contents, DeskLine } from '../deskBills/contents'
import { DeskBills } from '../deskBills/DeskBills'
import {
  type Charged,
  type DiamondJob,
  diamondJobs,
  type DiamondSale,
  diamondSales,
  GST_BPS,
  parcels,
} from './parcels'

const DAY_MS = 86_400_000

/** The earliest of the days by which the customer promised to pay. */
function dueDateOf(all: readonly (Charged & { on: string })[]): string | null {
  // Noon in India is 06:30 UTC, so the date is the same in both: 2027-03-01 with 30 days gives
  // 2027-03-31T06:30Z. Zero days is a promise too; only null is left out.
  const days = all.flatMap(({ on, termDays }) =>
    termDays === null ? [] : Date.parse(`${on}T12:00:00+05:30`) + termDays * DAY_MS,
  )
  // Math.min of nothing is Infinity, and toISOString would throw on that.
  return days.length > 0 ? new Date(Math.min(...days)).toISOString() : null
}

const byCarat = ({ id, points, ratePerCaratPaise }: Saved<Charged>) => ({
  of: id,
  quantity: caratText(points),
  unit: 'CT',
  unitPricePaise: ratePerCaratPaise,
  priceIncludesTax: false,
})

/**
 * The contact is taken from the first row alone, so rows of different customers must not come here
 * together.
 */
const contentsOf = (
  all: readonly [Charged & { on: string }, ...(Charged & { on: string })[]],
  lines: readonly DeskLine[],
): Contents => {
  const dueDate = dueDateOf(all)
  return { contactId: all[0].contactId, lines, ...(dueDate && { dueDate }) }
}

const customerOf = ({ contactId }: Charged): string => contactId

const HSN = { POLISHED: '71023910', ROUGH: '71023100' } as const

function soldLine(shop: Shop, sale: Saved<DiamondSale>): DeskLine {
  const { number, kind, sizeLabel, certificateNo, labName } = parcels(shop.whole).get(sale.parcelId)
  // The name of the lab is told only along with a certificate number.
  const certificate = certificateNo && [labName, certificateNo].filter(Boolean).join(' ')
  const what = kind === 'ROUGH' ? 'Rough diamonds' : 'Cut and polished diamonds'
  return {
    ...byCarat(sale),
    description: [what, number, sizeLabel, certificate].filter(Boolean).join(', '),
    hsnCode: HSN[kind],
    gstRateBps: GST_BPS[kind],
  }
}

/** Hundredths of a carat that came back with a credit note. */
const pointsBack = (shop: Shop, sale: Saved<DiamondSale>): number => {
  const { isAll, millis } = diamondSaleBills.takenBack(shop, sale)
  // Millis are thousandths of a carat and points hundredths: 1,250 millis are 125 points. More
  // than was sold cannot come back.
  return isAll ? sale.points : Math.min(sale.points, Math.round(millis / 10))
}

/** How many points of each parcel are sold, whoever sold them. */
export function soldPoints({ whole }: Shop): ReadonlyMap<string, number> {
  // A parcel without a sale that counts has no entry, so callers read a missing one as 0.
  const sold = new Map<string, number>()
  for (const sale of diamondSales(whole).list()) {
    const { parcelId, points, voidReason } = sale
    if (voidReason !== null) continue
    // Sales of 150 and 100 points with 30 back from the second make 150 + 70 = 220.
    sold.set(parcelId, (sold.get(parcelId) ?? 0) + points - pointsBack(whole, sale))
  }
  return sold
}

export const diamondSaleBills = new DeskBills<DiamondSale>({
  origin: 'DIAMOND_SALE',
  records: diamondSales,
  nameOf: ({ points }) => `The sale of ${caratText(points)} ct`,
  customerOf,
  quantityWords:
    'The weight of these diamonds is that of their sale from the parcel. What came back is taken back with a credit note.',
  cameBack(shop, _bill, sales) {
    const sold = soldPoints(shop)
    for (const { parcelId } of sales) {
      const { number, points } = parcels(shop.whole).get(parcelId)
      // Of a parcel of 500 points all were sold, and 200 came back and were sold again. Without
      // the note that would be 700 of 500.
      if ((sold.get(parcelId) ?? 0) > points) {
        refuse(
          409,
          'SOLD_AGAIN',
          `Diamonds of parcel ${number} that came back are sold again, so the note stays as it is.`,
        )
      }
    }
  },
  write: (shop, [first, ...others]) =>
    contentsOf(
      [{ ...first, on: first.soldOn }, ...others.map((sale) => ({ ...sale, on: sale.soldOn }))],
      [first, ...others].map((sale) => soldLine(shop, sale)),
    ),
})

/** Cutting and polishing of diamonds that others own. */
const JOB_WORK = { hsnCode: '998892', gstRateBps: 150 } as const

export const diamondJobBills = new DeskBills<DiamondJob>({
  origin: 'DIAMOND_JOB',
  records: diamondJobs,
  nameOf: ({ process }) => process,
  customerOf,
  write: (_shop, [first, ...others]) =>
    contentsOf(
      [{ ...first, on: first.jobOn }, ...others.map((job) => ({ ...job, on: job.jobOn }))],
      [first, ...others].map((job) => ({
        ...byCarat(job),
        ...JOB_WORK,
        description: [job.process, job.lotRef].filter(Boolean).join(', '),
      })),
    ),
})

/** What was charged in the end: the price of a bill is free, whatever was written down before. */
export const worthOf = <One extends Charged>(
  shop: Shop,
  desk: DeskBills<One>,
  charged: Saved<One>,
): number => desk.billedPaise(shop, charged) ?? charged.amountPaise
