import { trk } from '#/i18n/tr'
import { ean13CheckDigit } from './ean13CheckDigit'

/** A barcode of the range that is kept for numbers used inside a shop: it starts with 2. */
export function localBarcode(
  inUse: ReadonlySet<string>,
  random: () => number = Math.random,
): string {
  for (let attempt = 0; attempt < 50; attempt++) {
    const digits = Array.from({ length: 11 }, () => Math.floor(random() * 10) % 10).join('')
    const body = `2${digits}`
    const barcode = `${body}${ean13CheckDigit(body)}`
    if (!inUse.has(barcode)) return barcode
  }
  throw new Error(trk('Could not make a new barcode — try again.'))
}
