import { mainKey, nameKey } from '#/settings/data/bring-in/rules/cells'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { Saved } from '../../frame/records'
import type { Product } from '../items/items'
import type { Made } from './records'
import type { Cell } from './values'

/** A row of goods, as its list has it. */
interface Listed {
  name: string
  article: string | undefined
  cell: Cell
}

/** What tells an article, in a list and in the shop. */
interface Told {
  inList: (row: Listed) => string | undefined
  inShop: (one: Saved<Product>) => unknown
  /** Nothing else has it, whatever the names are. */
  isSure: boolean
}

/** That of its maker: a short one may be a number of the list itself. */
const makersCode = (barcode: string | null | undefined): string =>
  /^\d{8,14}$/.exec(barcode ?? '')?.[0] ?? ''

const waysToTell = (byLists: ReadonlyMap<string, Made>): Told[] => [
  {
    inList: ({ article }) => article,
    inShop: ({ id }) => byLists.get(id)?.article,
    isSure: true,
  },
  {
    inList: ({ cell }) => makersCode(cell('barcode')),
    inShop: ({ barcode }) => makersCode(barcode),
    isSure: true,
  },
  {
    inList: ({ cell }) => cell('sku') || cell('barcode') || cell('partNo'),
    inShop: ({ sku, barcode, autoPart }) =>
      sku || barcode || (isValueObject(autoPart) && autoPart['partNo']),
    isSure: false,
  },
]

/**
 * The rows whose article the shop has. What a list calls it depends on what else it has: with a second brand it has its
 * own in its name, and with a raised MRP another one. What tells it in its list, or a code, says that it is there, if only
 * one has it.
 */
export function knownArticles(
  all: readonly Saved<Product>[],
  byLists: ReadonlyMap<string, Made>,
  rows: readonly Listed[],
): { at: number; one: Saved<Product> }[] {
  const names = rows.map(({ name }) => nameKey(name))
  const live = all.filter(({ isActive }) => isActive)
  return waysToTell(byLists).flatMap(({ inList, inShop, isSure }) => {
    const there = Map.groupBy(live, inShop)
    const listed = Map.groupBy(rows.keys(), (at) => inList(rows[at]!))
    return [...listed].flatMap(([told, places]) => {
      const [one, ...others] = (told ? there.get(told) : null) ?? []
      // Each batch of a medicine has a row.
      const [name = '', ...otherNames] = new Set(places.map((at) => names[at]))
      if (!one || others.length > 0 || otherNames.length > 0) return []
      const own = nameKey(one.name)
      const isAlike = mainKey(name) === mainKey(own) && !names.includes(own)
      return isSure || name === own || isAlike ? places.map((at) => ({ at, one })) : []
    })
  })
}
