import { quantityProblem } from '#/settings/business/rules/units'
import { nameOf, unitOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** Half a box is no box. What a line has been sold in stays as it was. */
export const unitProblem: BillCheck = ({ draft, shop }) => {
  for (const row of draft.rows) {
    if (row.stored) continue
    const problem = quantityProblem(shop.units, {
      name: nameOf(row),
      unit: unitOf(row),
      qty: row.qty,
    })
    if (problem) return problem
  }
  return null
}
