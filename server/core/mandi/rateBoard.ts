import { timesOver } from '#/billing/rounding'
import { milliText } from '#/desks/mandi/rules/quantities'
import type { MandiRateBoard } from '#/desks/mandi/types/sales'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { lots } from './lots'
import { namesFor } from './names'
import { findSales } from './saleList'
import type { Sale } from './sales'

/** What each produce fetched on a day; without one on the last day on which anything was sold. */
export function rateBoard(shop: Shop, day: string | undefined): MandiRateBoard {
  const found = findSales(shop, { from: day, to: day }).filter((sale) => sale.cancelReason === null)
  const lastDay = day ?? found[0]?.saleDate
  const names = namesFor(shop)
  const sold = found
    .filter(({ saleDate }) => saleDate === lastDay)
    .map((sale) => ({ sale, lot: lots(shop).get(sale.lotId) }))
  const groups = Map.groupBy(sold, ({ lot }) => JSON.stringify([lot.productId, lot.unit]))
  return {
    items: [...groups.values()]
      .map((own) => {
        const { productId, unit } = own[0]!.lot
        const figures = figuresOf(own.map(({ sale }) => sale))
        return { productId, produce: names.produce(productId), unit, ...figures }
      })
      .toSorted((a, b) => a.produce.localeCompare(b.produce)),
  }
}

/** The newest sale comes first. */
function figuresOf(sold: readonly Saved<Sale>[]) {
  const rates = sold.map(({ ratePaise }) => ratePaise)
  const milli = sold.reduce((sum, { quantityMilli }) => sum + quantityMilli, 0)
  const paise = sold.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  return {
    sales: sold.length,
    qty: milliText(milli),
    // By weight: a small lot at a high rate moves no market.
    avgRatePaise: timesOver(paise, 1000, milli),
    lowRatePaise: Math.min(...rates),
    highRatePaise: Math.max(...rates),
    lastRatePaise: rates[0] ?? 0,
  }
}
