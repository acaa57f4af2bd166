import { customers, products } from '#/store/database'
import { notDeleted } from '#/store/writes/bills'
import { nameKey } from './rules/cells'

export interface ShopNames {
  items: string[]
  parties: string[]
  /** Items that may have sizes and colours, by their names. */
  mains: ReadonlyMap<string, string>
}

/**
 * Read once and after each import, not watched: with 5,000 rows on their way in, the whole file would be
 * planned anew for each of them.
 */
export async function readShopNames(): Promise<ShopNames> {
  const [items, parties] = await Promise.all([
    products.query(notDeleted).fetch(),
    customers.query(notDeleted).fetch(),
  ])
  return {
    items: items.map(({ name }) => name),
    parties: parties.map(({ name }) => name),
    mains: new Map(
      items.flatMap(({ id, name, parentProductId }) =>
        parentProductId ? [] : [[nameKey(name), id]],
      ),
    ),
  }
}
