/*
 * Joins a piece that is sold to its bill, and takes from there the day and the line's trade
 * fields, beside the warranty months of its item.
 */
import { warrantyMonthsOf } from '#/trade/rules/warranty'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { products } from '../items/items'
import { soldOn } from './pieces'
import type { serialUnits } from './serialUnits'

type Unit = ReturnType<typeof serialUnits>[number]

/** A piece with the line that it was sold on: whoever brings it back asks for the warranty. */
export function withSale(shop: Shop, unit: Unit) {
  const { productId, serialNo, status } = unit
  const billId = status === 'SOLD' ? soldOn(shop, unit, '') : undefined
  // A piece gone on a challan counts as SOLD too, so there may be no bill to find: day and line
  // are then null.
  const bill = billId ? bills(shop).find(billId) : null
  const line = bill?.lines.find(
    (one) => one.productId === productId && one.serialNumbers?.some((no) => no.trim() === serialNo),
  )
  // Spreading a missing item gives an empty object, so both fields are undefined instead of the
  // destructuring throwing.
  const { tradeFields, autoPart } = { ...products(shop).find(productId) }
  return {
    ...unit,
    product: { ...unit.product, warrantyMonths: warrantyMonthsOf({ tradeFields, autoPart }) },
    soldAt: bill?.invoiceDate ?? null,
    line: line ? { tradeFields: line.tradeFields } : null,
  }
}
