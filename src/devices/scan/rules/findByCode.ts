import { partNoExact } from '../../../desks/vehicles/rules/partNumbers'
import type { Product } from '../../../store/records/Product'
import { parseGs1 } from './gs1'

export type CodedItem = Pick<Product, 'barcode' | 'sku' | 'autoPart'>

const plain = (code: string | null): string => (code ?? '').trim().toUpperCase()

/** One text for a product's number, however many zeros stand before it; null for other codes. */
export function gtinKey(code: string | null): string | null {
  const digits = code?.trim() ?? ''
  return /^\d{8,14}$/.test(digits) ? digits.replace(/^0+/, '') : null
}

/** The item that has this code. Its barcode counts before its SKU, and that before its part numbers. */
export function findByCode<Item extends CodedItem>(
  items: readonly Item[],
  code: string,
): Item | null {
  const sought = plain(code)
  if (!sought) return null
  const own =
    items.find(({ barcode }) => plain(barcode) === sought) ??
    items.find(({ sku }) => plain(sku) === sought) ??
    items.find(({ autoPart }) => autoPart !== null && partNoExact(sought, autoPart))
  if (own) return own
  const key = gtinKey(parseGs1(code)?.gtin ?? code)
  return (key ? items.find(({ barcode }) => gtinKey(barcode) === key) : null) ?? null
}
