import { millisToQtyString, paiseToInput, qtyToMillis } from '#/billing/units'
import { customerPays, type PricedHow } from '#/devices/labels/customerPays'
import type { ScaleHit } from '#/devices/scan/rules/scaleBarcode'
import { weighedFor } from '#/devices/scan/rules/weighedFor'
import { codedPack } from '#/masters/items/rules/codedPack'
import type { Product } from '#/store/records/Product'
import type { BillRow } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import type { BillChange } from '../draft/changeBill'
import { isGift } from '../estimate/lineOffers'

interface ScannedHow extends PricedHow {
  /** Codes are on strips there, also of what is sold by the tablet. */
  isPharmacy?: boolean
}

/** A code read once more is one piece more; a price that a scale printed is a line of its own. */
export function scanChange(
  rows: readonly BillRow[],
  { item, qty: weighed, pricePaise }: ScaleHit<Product>,
  how: ScannedHow,
  serial: string | null = null,
): BillChange {
  if (pricePaise !== undefined) {
    const { qty, unitPricePaise } = weighedFor(pricePaise, item, customerPays(item, how))
    const line = newRow(item, qty, how.includesTax)
    // The sticker's price is what the customer pays: no usual discount comes off it.
    const own = { price: paiseToInput(unitPricePaise), inclusive: true, pct: '', discount: '' }
    return { do: 'add', rows: [{ ...line, ...own, isSettled: true }] }
  }
  const qty = weighed ?? '1'
  const numbered = serial === null ? [] : [serial]
  const unit = how.isPharmacy && weighed === undefined ? (codedPack(item)?.unit ?? null) : null
  const made = { ...newRow(item, qty, how.includesTax), unit, serials: numbered }
  const same = rows.filter(({ product }) => product?.id === item.id)
  const its = same.find(({ serials }) => serial !== null && serials.includes(serial))
  // This very piece, read once more.
  if (its) return { do: 'row', rowId: its.rowId, values: {} }
  // One piece more of what is given would be free, too.
  const there = same.find((row) => row.unit === unit && !isGift(row))
  if (!there) return { do: 'add', rows: [made] }
  const [before, more] = [qtyToMillis(there.qty), qtyToMillis(qty)]
  const sum = before !== null && more !== null ? millisToQtyString(before + more) : qty
  const serials = [...there.serials, ...numbered]
  return { do: 'row', rowId: there.rowId, values: { qty: sum, serials } }
}
