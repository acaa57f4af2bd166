import { qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'

/** What is left of an item, given the quantity as the server writes it. */
export function stockWords(quantity: string | null | undefined): string {
  if (!quantity) return ''
  const left = Number(quantity)
  if (left === 0) return tr('Out of stock')
  if (!(left > 0)) return tr('Stock below zero')
  return trf('{0} in stock', qtyText(quantity))
}
