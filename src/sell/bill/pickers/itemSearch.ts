import { partNoHit } from '../../../desks/vehicles/rules/partNumbers'
import type { Product } from '../../../store/records/Product'

/** The text that an item is found by, made once: every key would make it for every item again. */
const prepared = new WeakMap<Product, string>()

function searchText(item: Product): string {
  const known = prepared.get(item)
  if (known !== undefined) return known
  const text = `${item.name}\n${item.searchNames ?? ''}`.toLowerCase()
  prepared.set(item, text)
  return text
}

export function findItems(items: readonly Product[], search: string): readonly Product[] {
  const sought = search.trim().toLowerCase()
  return sought === ''
    ? items
    : items.filter(
        (item) =>
          searchText(item).includes(sought) ||
          (item.raw.auto_part !== null && partNoHit(search, item.autoPart)),
      )
}
