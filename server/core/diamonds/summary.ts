/*
 * Adds up the stock left in parcels that were not removed, at cost, and what the sales and jobs of
 * the current month in India are worth. Stock comes from soldPoints and money from the desks'
 * bills, so a credit note raises the one and lowers the other.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { DiamondSummary } from '#/desks/jewellery/diamonds/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { DeskBills } from '../deskBills/DeskBills'
import { diamondJobBills, diamondSaleBills, soldPoints, worthOf } from './bills'
import { type Charged, diamondJobs, diamondSales, parcels, valueOf } from './parcels'

/** Less what came back with a credit note. */
const amountOf = <One extends Charged>(
  shop: Shop,
  desk: DeskBills<One>,
  all: readonly Saved<One>[],
): number =>
  all.reduce((sum, one) => {
    // Worked out only when called, so the bill of a cancelled charge is not looked up. What came
    // back lowers the month of the sale or job, not that of the credit note.
    const left = () => worthOf(shop, desk, one) - desk.takenBack(shop, one).paise
    return one.voidReason === null ? sum + left() : sum
  }, 0)

/** What lies in the safe, and what this month has brought. */
export function diamondSummary(shop: Shop): DiamondSummary {
  const month = indiaDay(shop.db.now()).slice(0, 7)
  const sold = soldPoints(shop)
  const there = parcels(shop)
    .list()
    .filter(({ removeReason }) => removeReason === null)
    .map((parcel) => ({ ...parcel, leftPoints: parcel.points - (sold.get(parcel.id) ?? 0) }))
  const sales = diamondSales(shop).list()
  const jobs = diamondJobs(shop).list()
  return {
    stock: (['POLISHED', 'ROUGH'] as const).map((kind) => {
      // Costs are per carat and weights in points: 250 points at 1,000,000 paise are 2,500,000.
      const own = there.filter((parcel) => parcel.kind === kind)
      return {
        kind,
        leftPoints: own.reduce((sum, { leftPoints }) => sum + leftPoints, 0),
        costPaise: own.reduce(
          (sum, { leftPoints, costPerCaratPaise }) => sum + valueOf(leftPoints, costPerCaratPaise),
          0,
        ),
      }
    }),
    sales: {
      amountPaise: amountOf(
        shop,
        diamondSaleBills,
        sales.filter(({ soldOn }) => soldOn.startsWith(month)),
      ),
    },
    jobs: {
      amountPaise: amountOf(
        shop,
        diamondJobBills,
        jobs.filter(({ jobOn }) => jobOn.startsWith(month)),
      ),
    },
  }
}
