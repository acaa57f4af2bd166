import { aliasList } from '#/store/catalogue'
import { customers, products } from '#/store/database'
import { notDeleted } from '#/store/writes/bills'
import { nameKey } from './rules/cells'

export interface ShopNames {
  items: string[]
  parties: string[]
  /** Items that may have sizes and colours, by their names. */
  mains: ReadonlyMap<string, string>
}

interface Named {
  name: string
  aliases: string | null
}

/** A duplicate that was merged is there under its other name: the next file has it once more. */
const namesOf = ({ name, aliases }: Named): string[] => [name, ...aliasList(aliases)]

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
    items: items.flatMap(namesOf),
    parties: parties.flatMap(namesOf),
    mains: new Map(
      items.flatMap(({ id, name, parentProductId }) =>
        parentProductId ? [] : [[nameKey(name), id]],
      ),
    ),
  }
}
