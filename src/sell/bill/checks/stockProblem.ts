import { inBaseUnit } from '#/billing/packUnits'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { moreThanShelf, tooFewWords } from '#/sell/counter/rules/moreThanShelf'
import { unitFactorOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** More than there is, where that is not sold: the server would refuse the bill. */
export const stockProblem: BillCheck = ({ draft, shop, bill }) => {
  // What a saved bill sold is off the shelf already.
  if (draft.bill !== null) return null
  const items = new Map(
    draft.rows.flatMap(({ product }) => (product ? [[product.id, product]] : [])),
  )
  const lines = draft.rows.flatMap((row, at) => {
    if (!row.product) return []
    const free = qtyToMillis(bill.lines[at]?.freeQty ?? '') ?? 0
    const millis = inBaseUnit((qtyToMillis(row.qty) ?? 0) + free, unitFactorOf(row))
    return [{ productId: row.product.id, qty: millisToQtyString(millis) }]
  })
  const few = moreThanShelf(lines, items, shop.stock, {
    shopRule: shop.prefs?.negativeStockPolicy,
    trade: shop.trade.trade,
  })
  return few?.refused ? tooFewWords(few) : null
}
