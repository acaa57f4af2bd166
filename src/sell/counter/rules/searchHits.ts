import { partNoHit } from '../../../desks/vehicles/rules/partNumbers'
import type { Product } from '../../../store/records/Product'

export type SearchedItem = Pick<
  Product,
  'raw' | 'name' | 'searchNames' | 'brand' | 'barcode' | 'sku' | 'autoPart' | 'tradeFields'
>

interface Prepared {
  /** Found by any part of them. */
  texts: string
  /** Found whole only: a few digits are in nearly every barcode. */
  codes: readonly string[]
  autoPart: SearchedItem['autoPart']
}

/** By the stored row, which is another one after every change: reading it anew for each key press takes too long. */
const prepared = new WeakMap<object, Prepared>()

const text = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

function prepare(item: SearchedItem): Prepared {
  const { name, searchNames, brand, barcode, sku, autoPart, tradeFields } = item
  const texts = [name, searchNames, brand, tradeFields['modelNo']]
  return {
    texts: texts.map(text).join('\n').toLowerCase(),
    codes: [barcode, sku].map((code) => text(code).toLowerCase()),
    autoPart,
  }
}

function preparedOf(item: SearchedItem): Prepared {
  const known = prepared.get(item.raw)
  if (known) return known
  const made = prepare(item)
  prepared.set(item.raw, made)
  return made
}

/** The items that somebody may mean, in the order given; all of them while nothing is typed. */
export function searchHits<I extends SearchedItem>(items: readonly I[], query: string): I[] {
  const sought = query.trim().toLowerCase()
  if (!sought) return [...items]
  return items.filter((item) => {
    const { texts, codes, autoPart } = preparedOf(item)
    return (
      texts.includes(sought) ||
      codes.includes(sought) ||
      (autoPart !== null && partNoHit(sought, autoPart))
    )
  })
}
