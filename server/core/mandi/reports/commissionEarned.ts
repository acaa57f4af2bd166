import type { CommissionByProduce } from '../../../../src/desks/mandi/types/reports'
import type { Shop } from '../../../frame/shop'
import { sharedBy } from '../commission'
import { namesFor } from '../names'
import { billedIn } from './buyersBills'
import { pattisIn } from './pattisIn'
import { type Filters, sumOf } from './read'

export const bothSides = (fromFarmersPaise: number, fromBuyersPaise: number) => ({
  ...{ fromFarmersPaise, fromBuyersPaise, totalPaise: fromFarmersPaise + fromBuyersPaise },
})

/** Each patti and each bill shares its commission over the produce in it. */
export function commissionByProduce(shop: Shop, asked: Filters): CommissionByProduce {
  const names = namesFor(shop)
  const found = new Map<string, { saleValue: number; farmers: number; buyers: number }>()
  const add = (productId: string, saleValue: number, farmers: number, buyers: number) => {
    const now = found.get(productId) ?? { saleValue: 0, farmers: 0, buyers: 0 }
    found.set(productId, {
      saleValue: now.saleValue + saleValue,
      ...{ farmers: now.farmers + farmers, buyers: now.buyers + buyers },
    })
  }
  for (const { commissionShares } of pattisIn(shop, { from: asked.from, to: asked.to })) {
    for (const { productId, valuePaise, paise } of commissionShares) {
      add(productId, valuePaise, paise, 0)
    }
  }
  for (const { produce, charged } of billedIn(shop, asked)) {
    const values = produce.map(({ valuePaise }) => valuePaise)
    for (const [at, paise] of sharedBy(values, charged('commission')).entries()) {
      add(produce[at]?.productId ?? '', 0, 0, paise)
    }
  }
  const rows = [...found]
    .filter(([, { farmers, buyers }]) => farmers + buyers > 0)
    .map(([productId, { saleValue, farmers, buyers }]) => ({
      ...{ produce: names.produce(productId), saleValuePaise: saleValue },
      ...bothSides(farmers, buyers),
    }))
  return {
    ...{ from: asked.from, to: asked.to, rows },
    totals: {
      saleValuePaise: sumOf(rows, ({ saleValuePaise }) => saleValuePaise),
      ...bothSides(
        sumOf(rows, ({ fromFarmersPaise }) => fromFarmersPaise),
        sumOf(rows, ({ fromBuyersPaise }) => fromBuyersPaise),
      ),
    },
  }
}
