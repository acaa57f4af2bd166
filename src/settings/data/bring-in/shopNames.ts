import { aliasList } from '#/store/catalogue'
import { customers, products } from '#/store/database'
import { nameKey } from './rules/cells'
import { type Kept, namesThere } from './rules/namesThere'

export interface ShopNames {
  items: string[]
  parties: string[]
  /** Items that may have sizes and colours, by their names. */
  mains: ReadonlyMap<string, string>
  /** Whether the price of each item has GST in it. */
  hasTax: ReadonlyMap<string, boolean>
}

interface Saved extends Kept {
  aliases: string | null
  deletedAt: number | null
}

const there = <One extends Saved>(all: readonly One[]) =>
  namesThere(
    all.flatMap((one) => (one.deletedAt ? [] : { one, others: aliasList(one.aliases) })),
    all.flatMap(({ name, deletedAt }) => (deletedAt ? name : [])),
  )

/**
 * Read once and after each import, not watched: with 5,000 rows on their way in, the whole file would be
 * planned anew for each of them.
 */
export async function readShopNames(): Promise<ShopNames> {
  const [items, parties] = await Promise.all([products.query().fetch(), customers.query().fetch()])
  const named = there(items)
  return {
    items: named.map(([name]) => name),
    parties: there(parties).map(([name]) => name),
    hasTax: new Map(named.map(([name, one]) => [nameKey(name), one.priceIncludesTax === true])),
    mains: new Map(
      named.flatMap(([name, one]) => (one.parentProductId ? [] : [[nameKey(name), one.id]])),
    ),
  }
}
