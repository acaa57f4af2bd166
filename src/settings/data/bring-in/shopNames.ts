import { aliasList } from '#/store/catalogue'
import { customers, products } from '#/store/database'
import { nameKey } from './rules/cells'
import { type Kept, namesThere } from './rules/namesThere'

export interface ShopNames {
  items: string[]
  parties: string[]
  /** Items that may have sizes and colours, by their names. */
  mains: ReadonlyMap<string, string>
  /** Whether most of its prices have GST in them: those of the next list do, too. */
  hasTaxInPrices: boolean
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
  const live = items.filter(({ deletedAt }) => !deletedAt)
  const withTax = live.filter(({ priceIncludesTax }) => priceIncludesTax)
  return {
    items: named.map(([name]) => name),
    parties: there(parties).map(([name]) => name),
    hasTaxInPrices: withTax.length * 2 > live.length,
    mains: new Map(
      named.flatMap(([name, one]) => (one.parentProductId ? [] : [[nameKey(name), one.id]])),
    ),
  }
}
