import { millisToQtyString } from '#/billing/units'
import { trf } from '#/i18n/tr'

const QUANTITY = /^(\d+)(?:\.(\d{1,3}))?$/

/** Thousandths of a unit. Nothing is a quantity too: whoever needs more than that looks himself. */
export function qtyMillis(quantity: string | number): number {
  const text = String(quantity).trim()
  const found = QUANTITY.exec(text)
  const millis = found && Number(found[1]) * 1000 + Number((found[2] ?? '').padEnd(3, '0'))
  if (millis === null || !Number.isSafeInteger(millis)) {
    throw new Error(trf('Bad quantity "{0}"', text))
  }
  return millis
}

/** 2500 is "2.5". */
export const millisToQty = millisToQtyString
