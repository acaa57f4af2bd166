import { rs } from '#/billing/moneySymbol'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { MandiLot } from '../types/lots'
import type { MandiSaleBody } from '../types/sales'
import { saleProblem } from './lotRules'
import { milliText, plainNumber, qtyMilli } from './quantities'
import type { RateUnit } from './rateUnits'

/** A sale as it is typed. */
export interface SaleEntry {
  quantity: string
  bags: string
  rate: string
  rateUnit: RateUnit
}

type SoldFrom = Pick<MandiLot, 'leftQty' | 'bagsLeft'>

/** The whole lot, until somebody types less. */
export const restOf = ({ leftQty, bagsLeft }: SoldFrom): Pick<SaleEntry, 'quantity' | 'bags'> => ({
  quantity: leftQty,
  bags: bagsLeft ? String(bagsLeft) : '',
})

const bagsIn = (text: string): number => (text.trim() ? Number(plainNumber(text)) : 0)

/** Both of these name a figure, which a translation puts in another place. */
function quantityProblem({ leftQty, bagsLeft }: SoldFrom, entry: SaleEntry): string | null {
  const left = qtyMilli(leftQty) ?? 0
  const problem = saleProblem(entry.quantity.trim(), left, bagsIn(entry.bags), bagsLeft)
  if (!problem?.startsWith('Only ')) return problem && tr(problem)
  return problem.endsWith('bags of this lot are left')
    ? trf('Only {0} bags of this lot are left', bagsLeft ?? 0)
    : trf('Only {0} of this lot is left to sell', milliText(left))
}

export interface CheckedSale {
  /** What is wrong with the quantity or the bags, translated. */
  quantityProblem: string | null
  ratePaise: number | null
  isRateBad: boolean
  needsBags: boolean
}

/** Without a lot nothing can be wrong with a quantity yet. */
export function checkSale(lot: SoldFrom | null, entry: SaleEntry): CheckedSale {
  const isBlank = entry.rate.trim() === ''
  const paise = isBlank ? null : rupeesToPaise(plainNumber(entry.rate))
  const ratePaise = paise !== null && paise >= 1 ? paise : null
  return {
    quantityProblem: lot && quantityProblem(lot, entry),
    ratePaise,
    isRateBad: !isBlank && ratePaise === null,
    needsBags: entry.rateUnit === 'BAG' && !(bagsIn(entry.bags) >= 1),
  }
}

export const RATE_HINT = () => tr('Type the rate in rupees, like 2450')
export const BAGS_HINT = () => tr('Type the number of bags: the rate is per bag')

/** What keeps a sale from being saved, as the title and the text of a message. */
export function saleStop(
  checked: CheckedSale,
  hasBuyer: boolean,
): readonly [string, string] | null {
  if (!hasBuyer) return [tr('Buyer (trader)'), tr('Choose customer')]
  if (checked.quantityProblem) return [tr('Quantity'), checked.quantityProblem]
  if (checked.ratePaise === null) return [trf('Rate ({0})', rs()), RATE_HINT()]
  return checked.needsBags ? [tr('Bags'), BAGS_HINT()] : null
}

export const saleBody = (
  entry: SaleEntry,
  { contactId, ratePaise, saleDate }: Pick<MandiSaleBody, 'contactId' | 'ratePaise' | 'saleDate'>,
): MandiSaleBody => ({
  contactId,
  quantity: plainNumber(entry.quantity),
  bags: bagsIn(entry.bags),
  ratePaise,
  ...(entry.rateUnit !== 'LOT' && { rateUnit: entry.rateUnit }),
  saleDate,
})
