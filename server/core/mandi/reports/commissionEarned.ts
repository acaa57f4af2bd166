/*
 * Sets the commission taken from farmers beside that charged to buyers, one row per produce. Both
 * sources feed one map keyed by product id: pattis bring sale value and the farmers' side, bills
 * bring the buyers' side. The rows are built from that map, and the totals from the rows.
 */
import { sumOf } from '#/billing/sumOf'
import type { CommissionByProduce } from '#/desks/mandi/types/reports'
import type { Shop } from '#server/frame/shop'
import { namesFor } from '../names'
import { sharedByProduce } from '../sharedByProduce'
import { billedIn } from './buyersBills'
import { pattisIn } from './pattisIn'
import type { Filters } from './read'

export const bothSides = (fromFarmersPaise: number, fromBuyersPaise: number) => ({
  fromFarmersPaise,
  fromBuyersPaise,
  totalPaise: fromFarmersPaise + fromBuyersPaise,
})

/** Each patti and each bill shares its commission over the produce in it. */
export function commissionByProduce(shop: Shop, asked: Filters): CommissionByProduce {
  const names = namesFor(shop)
  const found = new Map<string, { saleValue: number; farmers: number; buyers: number }>()
  const add = (productId: string, saleValue: number, farmers: number, buyers: number) => {
    const now = found.get(productId) ?? { saleValue: 0, farmers: 0, buyers: 0 }
    found.set(productId, {
      saleValue: now.saleValue + saleValue,
      farmers: now.farmers + farmers,
      buyers: now.buyers + buyers,
    })
  }
  // Only the days are passed on, so a farmer or produce in the filters does not narrow the pattis.
  for (const { earned } of pattisIn(shop, { from: asked.from, to: asked.to })) {
    for (const { productId, valuePaise, commissionPaise } of earned) {
      add(productId, valuePaise, commissionPaise, 0)
    }
  }
  // Bills add no sale value, since that column counts what pattis settled: produce that was billed
  // but not settled shows 0 there.
  for (const { lines, charged } of billedIn(shop, asked)) {
    for (const { productId, paise } of sharedByProduce(shop, lines, charged('commission'))) {
      add(productId, 0, 0, paise)
    }
  }
  // Produce without commission on either side drops out before the totals, so its sale value is
  // missing from them too.
  const rows = [...found]
    .filter(([, { farmers, buyers }]) => farmers !== 0 || buyers !== 0)
    .map(([productId, { saleValue, farmers, buyers }]) => ({
      produce: names.produce(productId),
      saleValuePaise: saleValue,
      ...bothSides(farmers, buyers),
    }))
  return {
    from: asked.from,
    to: asked.to,
    rows,
    totals: {
      saleValuePaise: sumOf(rows, ({ saleValuePaise }) => saleValuePaise),
      ...bothSides(
        sumOf(rows, ({ fromFarmersPaise }) => fromFarmersPaise),
        sumOf(rows, ({ fromBuyersPaise }) => fromBuyersPaise),
      ),
    },
  }
}
