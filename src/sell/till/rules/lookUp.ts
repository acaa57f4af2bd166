import { findByCode } from '#/devices/scan/rules/findByCode'
import type { Product } from '#/store/records/Product'
import { valueText } from './expiry'

/** What somebody looks at on the floor phone: an item, or a code that no item has. */
export type Found = { itemId: string } | { code: string } | null

const CODE = /^(?=.*\d)[a-z\d-]{6,}$/i

/** The item with this code; an ornament's tag and HUID are codes too. */
export function itemOfCode(items: readonly Product[], code: string): Product | null {
  const sought = code.trim().toUpperCase()
  if (!sought) return null
  const isMarked = ({ tradeFields }: Product) =>
    ['tagNo', 'huid'].some((name) => valueText(tradeFields, name).toUpperCase() === sought)
  return findByCode(items, code) ?? items.find(isMarked) ?? null
}

/** What Enter means for a typed text. Null leaves the search as it is. */
export function submitted(
  items: readonly Product[],
  hits: readonly Product[],
  typed: string,
): Found {
  const text = typed.trim()
  const item = itemOfCode(items, text) ?? (hits.length === 1 ? hits[0] : null)
  if (item) return { itemId: item.id }
  return hits.length === 0 && CODE.test(text) ? { code: text } : null
}
