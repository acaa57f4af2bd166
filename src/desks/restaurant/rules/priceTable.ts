import type { BillCharge } from '#/billing/billCharge'
import { billRoundOffPaise, type RoundOff } from '#/billing/computeBill'
import { computeInvoiceLines, type PricedBill } from '#/billing/computeInvoiceLines'
import type { LineAmounts, LineInput } from '#/billing/computeLine'
import { tr, trk } from '#/i18n/tr'
import type { BillPick } from './split'

export const SERVICE_CHARGE_SAC = '996331'
export const SERVICE_CHARGE = trk('Service charge')

interface Priced {
  unitPricePaise: number
  qtyMillis: number
}

/** What the dishes cost on the menu, before discounts and GST. */
export const menuValue = (lines: readonly Priced[]): number =>
  lines.reduce(
    (sum, { unitPricePaise, qtyMillis }) =>
      sum + Math.floor((unitPricePaise * qtyMillis + 500) / 1000),
    0,
  )

export interface BillLine {
  productId: string
  unitPricePaise: number
  qtyMillis: number
}

/** The dishes of one bill: the same dish at the same price is one line, however often it was ordered. */
export function billLines(
  dishes: readonly { id: string; productId: string; unitPricePaise: number }[],
  picks: readonly BillPick[],
): BillLine[] {
  const byId = new Map(dishes.map((dish) => [dish.id, dish]))
  const lines = new Map<string, BillLine>()
  for (const { itemId, qtyMillis } of picks) {
    const dish = byId.get(itemId)
    if (!dish) throw new Error(tr('A dish in the bill is not on this order'))
    const { productId, unitPricePaise } = dish
    const key = `${productId} ${unitPricePaise}`
    const before = lines.get(key)?.qtyMillis ?? 0
    lines.set(key, { productId, unitPricePaise, qtyMillis: before + qtyMillis })
  }
  return [...lines.values()]
}

export const serviceChargePaise = (basePaise: number, rateBps: number): number =>
  basePaise <= 0 || rateBps <= 0 ? 0 : Math.floor((basePaise * rateBps + 5000) / 10_000)

export const serviceChargeRateBps = (rates: readonly number[]): number => Math.max(0, ...rates)

export interface TableOptions {
  discountBps: number
  discountPaise: number
  serviceChargeBps: number
  roundOff: RoundOff
}

export interface PricedTable {
  priced: PricedBill
  serviceCharge: BillCharge | null
}

/** The charge is worked out on what is left after the discounts, and takes no part of them. */
export function priceTable(
  lines: readonly LineInput[],
  { discountBps, discountPaise, serviceChargeBps, roundOff }: TableOptions,
): PricedTable {
  const discount = { bps: discountBps || null, paise: discountPaise || null }
  const price = (charges: BillCharge[]) =>
    computeInvoiceLines(lines, charges, discount, roundOff, null, true)
  const priced = price([])
  const taxable = priced.items.reduce((sum, { taxablePaise }) => sum + taxablePaise, 0)
  const amountPaise = serviceChargePaise(taxable, serviceChargeBps)
  if (amountPaise <= 0) return { priced, serviceCharge: null }
  const serviceCharge = {
    name: SERVICE_CHARGE,
    amountPaise,
    gstRateBps: serviceChargeRateBps(lines.map(({ gstRateBps }) => gstRateBps)),
    sacCode: SERVICE_CHARGE_SAC,
  }
  return { priced: price([serviceCharge]), serviceCharge }
}

/**
 * What a table comes to with what is brought and packed: amounts before GST, which bear the rate of the meal and
 * take no part of the discounts.
 */
export function totalWithExtras(
  { priced: { bill, rates } }: PricedTable,
  amounts: readonly number[],
  roundOff: RoundOff,
): number {
  const gstRateBps = serviceChargeRateBps(rates)
  const extras = amounts
    .filter((amountPaise) => amountPaise > 0)
    .map((amountPaise) => ({ name: '', amountPaise, gstRateBps }))
  if (extras.length === 0) return bill.totalPaise
  const beside = computeInvoiceLines([], extras, {}, false, null, true).bill.totalPaise
  const payablePaise = bill.totalPaise - bill.roundOffPaise + beside
  return payablePaise + (roundOff ? billRoundOffPaise(payablePaise) : 0)
}

/** The discounts as a guest's bill shows them: without the GST that they save. */
export const discountExGstPaise = (
  lines: readonly Pick<LineAmounts, 'grossPaise' | 'taxablePaise'>[],
): number => lines.reduce((sum, { grossPaise, taxablePaise }) => sum + grossPaise - taxablePaise, 0)
