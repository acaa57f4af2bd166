/*
 * Gives access to a shop's units, and checks the quantities of bill lines against them.
 */
import { quantityProblem, type Unit } from '#/settings/business/rules/units'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'
import type { BillLine } from './bills/price'

export const unitsOf = (shop: Shop) => shop.records<Omit<Unit, 'id'>>('unit', 'Unit')

export function checkUnits(
  shop: Shop,
  { lines }: { lines: readonly Pick<BillLine, 'sourceName' | 'unit' | 'quantity'>[] },
): void {
  // Read once before the loop, so every line is judged by the same list; without lines nothing is
  // refused.
  const units = unitsOf(shop).list()
  for (const { sourceName: name, unit, quantity: qty } of lines) {
    const problem = quantityProblem(units, { name, unit, qty })
    if (problem) refuse(422, 'UNIT_DECIMALS', problem)
  }
}
