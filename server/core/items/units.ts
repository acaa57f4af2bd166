import { quantityProblem, type Unit } from '#/settings/business/rules/units'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { BillLine } from '../bills/price'
import { products } from './items'

export const unitsOf = (shop: Shop) => shop.records<Omit<Unit, 'id'>>('unit', 'Unit')

type Line = Pick<BillLine, 'productId' | 'sourceName' | 'unit' | 'quantity'>

/** What somebody types is in as many decimals as the shop has set up for its unit. */
export function checkUnits(shop: Shop, lines: readonly Line[]): void {
  const units = unitsOf(shop).list()
  for (const { productId, sourceName: name, unit, quantity: qty } of lines) {
    const problem = quantityProblem(units, { name, unit, qty })
    // An item without a unit is called a piece on paper, and nobody has said that it is one.
    if (problem && (unit !== 'PCS' || products(shop).find(productId ?? '')?.unit)) {
      refuse(422, 'UNIT_DECIMALS', problem)
    }
  }
}
