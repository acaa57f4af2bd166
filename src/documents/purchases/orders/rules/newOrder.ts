import {
  millisToQtyString,
  paiseToInput,
  qtyText,
  qtyToMillis,
  rupeesToPaise,
} from '#/billing/units'
import type { PurchaseOrder, PurchaseOrderLineBody } from '#/documents/purchases/client'
import { tr, trf } from '#/i18n/tr'

/** A line of an order as typed. */
export interface OrderRow {
  key: number
  item: string
  qty: string
  rate: string
  /** The shop's item, as long as its name stands there. */
  known?: { name: string; productId: string; unit?: string }
}

/** The rows of an order that was written before. */
export const rowsOfOrder = ({ lines }: Pick<PurchaseOrder, 'lines'>): OrderRow[] =>
  lines.map(({ description, quantity, unitCostPaise, productId, unit }, at) => ({
    key: at + 1,
    item: description,
    qty: qtyText(quantity),
    rate: unitCostPaise > 0 ? paiseToInput(unitCostPaise) : '',
    ...(productId && { known: { name: description, productId, ...(unit && { unit }) } }),
  }))

const isBlank = ({ item, qty, rate }: OrderRow): boolean =>
  [item, qty, rate].every((text) => text.trim() === '')

/** What is sent of the rows, those left empty aside, or why it cannot be sent yet. */
export function orderLines(rows: readonly OrderRow[]): PurchaseOrderLineBody[] | string {
  const lines: PurchaseOrderLineBody[] = []
  for (const [at, row] of rows.entries()) {
    if (isBlank(row)) continue
    const description = row.item.trim()
    const quantity = qtyToMillis(row.qty)
    const unitCostPaise = row.rate.trim() === '' ? 0 : rupeesToPaise(row.rate)
    if (!description) return trf('Item {0}: say what to send.', at + 1)
    if (quantity === null) return trf('Item {0}: type how many, such as 12 or 2.5.', at + 1)
    if (unitCostPaise === null) return trf('Item {0}: the rate is not an amount in rupees.', at + 1)
    const { name, ...item } = row.known ?? {}
    lines.push({
      description,
      quantity: millisToQtyString(quantity),
      unitCostPaise,
      ...(name === description && item),
    })
  }
  return lines.length > 0 ? lines : tr('Say what to send, and how many.')
}
