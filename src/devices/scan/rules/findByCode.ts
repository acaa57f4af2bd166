import { partNoExact } from '../../desks/vehicles/rules/partNumbers'
import type { Product } from '../../store/records/Product'

type Coded = Pick<Product, 'barcode' | 'sku' | 'autoPart'>

const plain = (code: string | null): string => (code ?? '').trim().toUpperCase()

/** One number for a product's code, however many zeros a reader puts in front of it. */
export const gtinKey = (code: string | null): string | null =>
  /^\d{8,14}$/.test(code?.trim() ?? '') ? (code?.trim().replace(/^0+/, '') ?? null) : null

/** The item that has this code. Its barcode counts before its SKU, and that before its part numbers. */
export function findByCode<I extends Coded>(items: readonly I[], code: string): I | null {
  const sought = plain(code)
  if (!sought) return null
  const key = gtinKey(sought)
  return (
    items.find(({ barcode }) => plain(barcode) === sought) ??
    items.find(({ sku }) => plain(sku) === sought) ??
    items.find(({ autoPart }) => autoPart !== null && partNoExact(sought, autoPart)) ??
    (key ? items.find(({ barcode }) => gtinKey(barcode) === key) : undefined) ??
    null
  )
}
