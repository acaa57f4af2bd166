import { inBaseUnit } from '#/billing/packUnits'
import { present } from '#/billing/present'
import { millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { type Built, failed } from './built'
import { typedDescription } from './docLine'

/** What came back of one line of a bill, while the credit note is being written. */
export interface CreditLineRow {
  originalInvoiceLineId: string
  name: string
  invoicedQty: string
  /** As typed; empty when nothing came back. */
  qty: string
  /** Where pieces are counted of what was sold in a larger unit, such as a strip. */
  loose?: { typed: string; perUnit: string } | undefined
  /** As typed, in rupees, where an amount is credited in place of the price. */
  amount?: string | undefined
  /** The amount only tells what the quantity is worth: sent, it would not be rounded as the bill was. */
  isWorth?: boolean | undefined
  /** The amount is off the price of goods of which none came back. */
  isMoneyOff?: boolean | undefined
  description?: string | undefined
}

export interface CreditLineBody {
  originalInvoiceLineId: string
  quantity: string
  amountPaise?: number | undefined
  description?: string | undefined
}

export function buildCreditLines(rows: readonly CreditLineRow[]): Built<CreditLineBody[]> {
  const value: CreditLineBody[] = []
  for (const row of rows) {
    // An amount alone is no empty row: left out, it would be credited to nobody.
    if (!row.qty.trim() && !row.amount?.trim()) continue
    const line = buildLine(row)
    if (!line.ok) return line
    value.push(line.value)
  }
  return value.length > 0
    ? { ok: true, value }
    : failed(tr('Enter how many came back on at least one item.'))
}

function buildLine(row: CreditLineRow): Built<CreditLineBody> {
  const typedAmount = row.isWorth ? undefined : row.amount?.trim()
  const amountPaise = typedAmount ? rupeesToPaise(typedAmount) : undefined
  if (amountPaise === null || amountPaise === 0) {
    return failed(trf('{0}: type the amount as a number, like 5460 or 5460.50.', row.name))
  }
  const quantity = row.isMoneyOff ? 0 : qtyToMillis(row.qty)
  if (quantity === null) {
    return failed(trf('{0}: the quantity returned must be more than 0.', row.name))
  }
  const billed = qtyToMillis(row.invoicedQty)
  if (billed !== null && quantity > billed) {
    const most = inBaseUnit(billed, row.loose?.perUnit)
    return failed(trf('{0}: only {1} was billed.', row.name, millisToQtyString(most)))
  }
  return {
    ok: true,
    value: present({
      originalInvoiceLineId: row.originalInvoiceLineId,
      quantity: millisToQtyString(quantity),
      amountPaise,
      description: typedDescription(row.description),
    }),
  }
}
