import { millisToQtyString, paiseToInput, qtyToMillis } from '#/billing/units'
import type { ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import type { Product } from '#/store/records/Product'
import type { BillRow } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import type { BillChange } from '../draft/changeBill'

/** A code read once more is one piece more; a price that a scale printed is a line of its own. */
export function scanChange(
  rows: readonly BillRow[],
  { item, qty: weighed, pricePaise }: ScaleHit<Product>,
  inclusiveDefault: boolean,
): BillChange {
  const qty = weighed ?? '1'
  const made = newRow(item, qty, inclusiveDefault)
  if (pricePaise !== undefined) {
    return { do: 'add', rows: [{ ...made, price: paiseToInput(pricePaise), inclusive: true }] }
  }
  const there = rows.find(({ product, unit }) => product?.id === item.id && unit === null)
  if (!there) return { do: 'add', rows: [made] }
  const [before, more] = [qtyToMillis(there.qty), qtyToMillis(qty)]
  const sum = before !== null && more !== null ? millisToQtyString(before + more) : qty
  return { do: 'row', rowId: there.rowId, values: { qty: sum } }
}
