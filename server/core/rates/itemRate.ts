import { timesOver } from '#/billing/rounding'
import { slabRateBps } from '#/billing/priceSlabs'
import type { Product } from '../items/items'
import { slabsOf } from './rateBook'

type Taxed = Partial<Pick<Product, 'defaultGstRateBps' | 'hsnCode' | 'isLiquor'>>

/**
 * The GST rate of so much of an item, worth so much: that of clothes and shoes goes by the worth of one, whatever the
 * item says.
 *
 * @param millis how many, in thousandths
 * @param isInPrice whether the GST is in that sum
 */
export function rateOfItem(item: Taxed, paise: number, millis: number, isInPrice = false): number {
  const { defaultGstRateBps: own, hsnCode, isLiquor } = item
  if (isLiquor || own === 0) return 0
  const beforeGst = (rateBps: number) =>
    isInPrice ? timesOver(paise, 10_000, 10_000 + rateBps) : paise
  return slabRateBps(slabsOf(hsnCode), millis, beforeGst) ?? own ?? 0
}
