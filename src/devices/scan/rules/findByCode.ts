import { textOf } from '#/billing/textOf'
import { partNoExact } from '#/desks/vehicles/rules/partNumbers'
import type { Product } from '#/store/records/Product'
import { ean13CheckDigit } from '#/store/rules/ean13CheckDigit'
import { parseGs1 } from './gs1'

export type CodedItem = Pick<Product, 'barcode' | 'sku' | 'autoPart'> &
  Partial<Pick<Product, 'tradeFields'>>

const plain = (code: string | null): string => (code ?? '').trim().toUpperCase()

/** One text for a product's number, however many zeros stand before it; null for other codes. */
export function gtinKey(code: string | null): string | null {
  const digits = code?.trim() ?? ''
  return /^\d{8,14}$/.test(digits) ? digits.replace(/^0+/, '') : null
}

const hasCheckDigit = (code: string): boolean =>
  code.length === 13 && String(ean13CheckDigit(code.slice(0, -1))) === code.slice(-1)

const barcodes = new WeakMap<readonly CodedItem[], Map<string, number>>()

/** Where in the list each barcode stands first; thousands are so read once, not for every scan. */
function barcodesOf(items: readonly CodedItem[]): Map<string, number> {
  const known = barcodes.get(items)
  if (known) return known
  const places = new Map<string, number>()
  for (const [i, { barcode }] of items.entries()) {
    const code = plain(barcode)
    if (!places.has(code)) places.set(code, i)
  }
  barcodes.set(items, places)
  return places
}

/** By its barcode, even when that was changed in an item of a list that was read before. */
function withBarcode<Item extends CodedItem>(
  items: readonly Item[],
  sought: string,
): Item | undefined {
  const has = ({ barcode }: Item) => plain(barcode) === sought
  const item = items[barcodesOf(items).get(sought) ?? -1]
  return item && has(item) ? item : items.find(has)
}

/** The item that has this code. Its barcode counts before its SKU, and that before its part numbers. */
export function findByCode<Item extends CodedItem>(
  items: readonly Item[],
  code: string,
): Item | null {
  const sought = plain(code)
  if (!sought) return null
  const own =
    withBarcode(items, sought) ??
    items.find(({ sku }) => plain(sku) === sought) ??
    items.find(({ autoPart }) => autoPart !== null && partNoExact(sought, autoPart))
  if (own) return own
  const key = gtinKey(parseGs1(code)?.gtin ?? code)
  return (
    // A jeweller's tag, where it was typed on the ornament itself.
    items.find(({ tradeFields }) => plain(textOf(tradeFields?.['tagNo'])) === sought) ??
    (key ? items.find(({ barcode }) => gtinKey(barcode) === key) : null) ??
    // An item that was typed without its check digit has one on the labels that are printed for it.
    (hasCheckDigit(sought) ? withBarcode(items, sought.slice(0, -1)) : null) ??
    null
  )
}
