import { qtyText } from '#/billing/units'
import { trf } from '#/i18n/tr'

export const isShort = (quantity: string): boolean => quantity.startsWith('-')

/** " PCS", for a text that goes on after the quantity. */
export const unitSuffix = (unit: string | null | undefined): string => (unit ? ` ${unit}` : '')

/** "12 PCS left", or how much more was sold than there ever was. */
export const leftWords = (quantity: string, unit: string | null | undefined): string =>
  isShort(quantity)
    ? trf('Short by {0}{1}', qtyText(quantity.slice(1)), unitSuffix(unit))
    : trf('{0}{1} left', qtyText(quantity), unitSuffix(unit))
