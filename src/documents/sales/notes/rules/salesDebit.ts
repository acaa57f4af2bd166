import { present } from '#/billing/present'
import { lineSubtotalPaise, millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { type Built, failed } from '#/documents/rules/built'
import { typedDescription } from '#/documents/rules/docLine'

/** One line of a bill on which the customer is charged more. */
export interface SalesDebitRow {
  originalInvoiceLineId: string
  name: string
  invoicedQty: string
  /** As typed: more for each unit, before tax. */
  extraRupees: string
  /** As typed: how many units cost more; empty for the whole line. */
  qty: string
  description?: string | undefined
}

export interface SalesDebitLineBody {
  originalInvoiceLineId: string
  additionalUnitPricePaise: number
  /** Absent for the whole line. */
  quantity?: string | undefined
  description?: string | undefined
}

export function buildSalesDebitLines(rows: readonly SalesDebitRow[]): Built<SalesDebitLineBody[]> {
  const value: SalesDebitLineBody[] = []
  for (const row of rows) {
    const line = buildLine(row)
    if (line && !line.ok) return line
    if (line) value.push(line.value)
  }
  return value.length > 0
    ? { ok: true, value }
    : failed(tr('Enter an extra amount on at least one item.'))
}

/** Null for a row on which nothing was typed. */
function buildLine(row: SalesDebitRow): Built<SalesDebitLineBody> | null {
  const [extra, qty] = [row.extraRupees.trim(), row.qty.trim()]
  if (!extra) {
    return qty
      ? failed(trf('{0}: enter the extra per unit, or clear the quantity.', row.name))
      : null
  }
  const additionalUnitPricePaise = rupeesToPaise(extra)
  if (!additionalUnitPricePaise) {
    return failed(trf('{0}: the extra per unit must be more than ₹0.', row.name))
  }
  const quantity = qty ? qtyToMillis(qty) : undefined
  if (quantity === null) return failed(trf('{0}: the quantity must be more than 0.', row.name))
  return {
    ok: true,
    value: present({
      originalInvoiceLineId: row.originalInvoiceLineId,
      additionalUnitPricePaise,
      quantity: quantity === undefined ? undefined : millisToQtyString(quantity),
      description: typedDescription(row.description),
    }),
  }
}

/** What the note adds before GST; null while it cannot be worked out. */
export function extraBeforeTaxPaise(rows: readonly SalesDebitRow[]): number | null {
  const built = buildSalesDebitLines(rows)
  if (!built.ok) return null
  let sum = 0
  for (const line of built.value) {
    const row = rows.find((one) => one.originalInvoiceLineId === line.originalInvoiceLineId)
    const millis = qtyToMillis(line.quantity ?? row?.invoicedQty ?? '')
    if (millis === null) return null
    sum += lineSubtotalPaise(millis, line.additionalUnitPricePaise)
  }
  return sum
}
