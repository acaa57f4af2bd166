import { computeLine, type LineAmounts } from './computeLine'
import { packStockQuantity } from './packUnits'
import { slabRateBps } from './priceSlabs'
import { timesOver } from './rounding'
import { rateOn, type TaxedItem } from './taxInput'
import { percentToBps } from './typedFields'
import {
  baseQtyMillis,
  estimateTaxPaise,
  lineSubtotalPaise,
  millisToQtyString,
  qtyToMillis,
  rupeesToPaise,
} from './units'

/** A line of a supplier's bill as typed; prices are without tax. */
export interface PurchaseLineText {
  qty: string
  rate: string
  discountPct: string
  discountRs: string
  free: string
}

/** Null while the line's item has no GST rate: such a line is not complete. */
export function purchaseLineRateBps(
  typedBps: number | null,
  item: TaxedItem | null | undefined,
  qtyMillis: number | null,
  unitCostPaise: number | null,
  day?: string | null,
  factorMillis = 1000,
): number | null {
  if (typedBps !== null) return typedBps
  if (!item) return 0
  if (qtyMillis !== null && unitCostPaise !== null) {
    const taxable = lineSubtotalPaise(qtyMillis, unitCostPaise)
    const pieces = baseQtyMillis(qtyMillis, factorMillis)
    const slabRate = slabRateBps(item.gstRateSlabs, pieces, () => taxable)
    if (slabRate !== null) return slabRate
  }
  return day ? rateOn(item, day).rateBps : item.gstRateBps
}

/** Of a price that has the buyer's own GST in it: what is taxed, and the tax. */
export function taxWithin(paidPaise: number, gstRateBps: number) {
  const taxablePaise = timesOver(paidPaise, 10_000, 10_000 + gstRateBps)
  return { taxablePaise, taxPaise: estimateTaxPaise(taxablePaise, gstRateBps) }
}

const orZero = (text: string, read: (text: string) => number | null): number | null =>
  text.trim() === '' ? 0 : read(text)

export function purchaseDiscount(
  line: Pick<PurchaseLineText, 'discountPct' | 'discountRs'>,
): { discountBps: number; discountPaise: number } | null {
  const discountBps = orZero(line.discountPct, percentToBps)
  const discountPaise = orZero(line.discountRs, rupeesToPaise)
  return discountBps === null || discountPaise === null ? null : { discountBps, discountPaise }
}

export const purchaseFreeMillis = (text: string): number | null =>
  /^(0+(\.0{1,3})?)?$/.test(text.trim()) ? 0 : qtyToMillis(text)

/** Free goods are checked here, but cost nothing. */
export function purchaseLineAmounts(
  line: PurchaseLineText,
  gstRateBps: number,
): LineAmounts | null {
  const qtyMillis = qtyToMillis(line.qty)
  const unitPricePaise = rupeesToPaise(line.rate)
  const discount = purchaseDiscount(line)
  if (qtyMillis === null || unitPricePaise === null || !discount) return null
  if (purchaseFreeMillis(line.free) === null) return null
  return computeLine({ qtyMillis, unitPricePaise, gstRateBps, ...discount })
}

/** What a line brings into stock, free goods too, in the item's own unit. */
export function purchaseStockQty(qty: string, free: string, factor = '1'): string | null {
  const [bought, given] = [qtyToMillis(qty), purchaseFreeMillis(free)]
  if (bought === null || given === null) return null
  return packStockQuantity(millisToQtyString(bought + given), factor)
}

export interface PurchaseFreight {
  freightPaise: number
  gstPaise: number
}

export function purchaseFreight(text: string, rateBps: number): PurchaseFreight | null {
  const freightPaise = orZero(text, rupeesToPaise)
  if (freightPaise === null) return null
  return { freightPaise, gstPaise: estimateTaxPaise(freightPaise, rateBps) }
}

/** A supplier rounds a bill by less than a rupee; anything more was typed into the wrong box. */
export function purchaseRoundOff(text: string): number | null {
  const typed = text.trim()
  if (typed === '') return 0
  const found = /^(-?)(\d{1,2}(?:\.\d{1,2})?)$/.exec(typed)
  const paise = found?.[2] ? rupeesToPaise(found[2]) : null
  if (paise === null || paise > 99) return null
  return found?.[1] && paise > 0 ? -paise : paise
}

export interface PurchaseBill {
  lines: readonly (LineAmounts | null | undefined)[]
  /** Reverse charge: the shop pays the GST to the government, not to the supplier. */
  rcm: boolean
  freight: PurchaseFreight
  tcsPaise: number
  roundOffPaise: number
}

export function purchaseBillEstimate(bill: PurchaseBill): number {
  const { lines, rcm, freight, tcsPaise, roundOffPaise } = bill
  let total = freight.freightPaise + tcsPaise + roundOffPaise
  if (!rcm) total += freight.gstPaise
  for (const line of lines) {
    if (line) total += line.taxablePaise + (rcm ? 0 : line.taxPaise)
  }
  return total
}
