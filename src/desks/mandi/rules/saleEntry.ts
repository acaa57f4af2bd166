import {
  aboveZero,
  asking,
  choice,
  day,
  money,
  needed,
  quantity,
  whole,
} from '#/desks/kit/rules/fields'
import type { Values } from '#/desks/kit/rules/form'
import { party } from '#/desks/kit/rules/picks'
import { timesOver } from '#/billing/rounding'
import { tr, trf, trk } from '#/i18n/tr'
import type { MandiLot } from '../types/lots'
import type { MandiSaleBody } from '../types/sales'
import { ratePerUnit } from './calledRate'
import { saleProblem } from './lotRules'
import { milliText, qtyMilli } from './quantities'
import { type RateUnit, rateUnitsFor } from './rateUnits'

const RATE_HINT = trk('Type the rate in rupees, like 2450')

export const SALE = {
  contactId: needed(party(trk('Buyer (trader)')), trk('Choose customer')),
  quantity: needed(quantity(trk('Quantity'))),
  bags: whole(trk('Bags')),
  ratePaise: needed(asking(RATE_HINT, aboveZero(money(trk('Rate ({0})')))), RATE_HINT),
  rateUnit: choice<RateUnit>(trk('The rate is'), [], 'LOT'),
  saleDate: day(trk('Sale day')),
}

export type SaleTyped = Values<typeof SALE>

export type SoldFrom = Pick<MandiLot, 'id' | 'unit' | 'leftQty' | 'bagsLeft'>

/** The whole lot, until somebody types less. */
export const restOf = ({ leftQty, bagsLeft }: SoldFrom) => ({
  quantity: leftQty,
  bags: bagsLeft || null,
})

/** What is wrong with how much is sold, translated. */
export function quantityProblem(
  lot: SoldFrom,
  { quantity: typed, bags }: SaleTyped,
): string | null {
  const left = qtyMilli(lot.leftQty) ?? 0
  const problem = typed === null ? null : saleProblem(typed, left, bags ?? 0, lot.bagsLeft)
  // Both of these name a figure, which a translation puts in another place.
  if (!problem?.startsWith('Only ')) return problem && tr(problem)
  return problem.endsWith('bags of this lot are left')
    ? trf('Only {0} bags of this lot are left', lot.bagsLeft ?? 0)
    : trf('Only {0} of this lot is left to sell', milliText(left))
}

/** How many go with a part of the lot until somebody counts them: hamali is taken by the bag. */
export function bagsByWeight(
  { leftQty, bagsLeft }: SoldFrom,
  sold: string | null | undefined,
): number | null {
  if (!bagsLeft) return null
  const [left, part] = [qtyMilli(leftQty) ?? 0, qtyMilli(sold ?? '') ?? 0]
  return part > 0 && part < left ? Math.max(1, timesOver(bagsLeft, part, left)) : bagsLeft
}

/** Nobody has counted the bags of a part yet. */
export const areBagsReckoned = (lot: SoldFrom, { quantity: sold, bags }: SaleTyped): boolean =>
  bags !== null && bags < (lot.bagsLeft ?? 0) && bags === bagsByWeight(lot, sold)

/** What the rate is for: a unit that was chosen for one lot may be none of the next one's. */
export const rateUnitOf = ({ unit }: Pick<SoldFrom, 'unit'>, { rateUnit }: SaleTyped): RateUnit =>
  rateUnitsFor(unit).includes(rateUnit) ? rateUnit : 'LOT'

/** Why the rate cannot be billed as it was called, in English: without a signal nobody else would say so in time. */
export function rateProblem(lot: SoldFrom, sale: SaleTyped): string | null {
  const { quantity: typed, ratePaise, bags } = sale
  const quantityMilli = qtyMilli(typed ?? '')
  if (!quantityMilli || ratePaise === null) return null
  const called = { ratePaise, rateUnit: rateUnitOf(lot, sale) }
  const rate = ratePerUnit(called, { unit: lot.unit, quantityMilli, bags: bags ?? 0 })
  return typeof rate === 'number' ? null : rate.problem
}

export function saleBody(lot: SoldFrom, sale: SaleTyped): MandiSaleBody {
  const rateUnit = rateUnitOf(lot, sale)
  return {
    contactId: sale.contactId ?? '',
    quantity: sale.quantity ?? '',
    bags: sale.bags ?? 0,
    ratePaise: sale.ratePaise ?? 0,
    ...(rateUnit !== 'LOT' && { rateUnit }),
    saleDate: sale.saleDate ?? '',
  }
}
