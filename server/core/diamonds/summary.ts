import { indiaDay } from '#/billing/indiaDay'
import type { DiamondSummary } from '#/desks/jewellery/diamonds/client'
import type { Shop } from '../../frame/shop'
import type { TakenBack } from '../bills/takenBack'
import { diamondJobBills, diamondSaleBills, soldPoints } from './bills'
import { type Charged, diamondJobs, diamondSales, parcels, valueOf } from './parcels'

/** Less what came back with a credit note. */
const amountOf = <One extends Charged>(
  all: readonly One[],
  takenBack: (one: One) => TakenBack,
): number =>
  all.reduce(
    (sum, one) => (one.voidReason === null ? sum + one.amountPaise - takenBack(one).paise : sum),
    0,
  )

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
        sales.filter(({ soldOn }) => soldOn.startsWith(month)),
        (sale) => diamondSaleBills.takenBack(shop, sale),
      ),
    },
    jobs: {
      amountPaise: amountOf(
        jobs.filter(({ jobOn }) => jobOn.startsWith(month)),
        (job) => diamondJobBills.takenBack(shop, job),
      ),
    },
  }
}
