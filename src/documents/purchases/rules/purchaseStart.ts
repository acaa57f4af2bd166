import { textOf } from '#/billing/textOf'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** The starting values of a new purchase bill; what is not known is empty. */
export interface PurchaseStart {
  vendorName: string
  vendorGstin: string
  contactId: string
  lines: readonly PurchaseStartLine[]
}

export interface PurchaseStartLine {
  description: string
  hsnCode: string
  quantity: string
  /** Rupees as typed. */
  unitCost: string
  /** Percent without its sign. */
  gstRate: string
  productId: string
}

type Values = Readonly<Record<string, unknown>>

/** Whoever opens the form, such as the assistant, names what it knows. */
export function purchaseStartFrom(values: Values): PurchaseStart {
  const lines = Array.isArray(values['lines']) ? values['lines'].filter(isValueObject) : []
  return {
    vendorName: textOf(values['vendorName']),
    vendorGstin: textOf(values['vendorGstin']),
    contactId: textOf(values['contactId']),
    lines: lines.map((line) => ({
      description: textOf(line['description']),
      hsnCode: textOf(line['hsnCode']),
      quantity: textOf(line['quantity']),
      unitCost: textOf(line['unitCost']),
      gstRate: textOf(line['gstRate']),
      productId: textOf(line['productId']),
    })),
  }
}
