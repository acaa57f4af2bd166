import { isDeepStrictEqual } from 'node:util'
import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import { priceOn, pricesOf, rates } from '../delivery/rates'
import { priceLists } from '../prices/priceLists'
import type { Difference, Values } from './rules'

/** Of these an item has one each, told apart by some of their fields; with what two of them differ in. */
const ONE_EACH = [
  { kind: 'bom', apart: [], says: 'lines' },
  { kind: 'priceListItem', apart: ['priceListId', 'minQuantity'], says: 'pricePaise' },
] as const satisfies { kind: Kind; apart: readonly string[]; says: string }[]

interface SecondOne {
  kind: Kind
  id: string
  /** Nothing, where both say the same. */
  difference: Difference | []
}

/** Deliveries of the item that is kept go on at its price. */
function deliveryPrices(shop: Shop, keepId: string, removeId: string): SecondOne[] {
  const prices = pricesOf(shop, keepId)
  return rates(shop)
    .list({ where: { productId: removeId } })
    .map(({ id, fromDay, ratePaise: goes }) => {
      const stays = priceOn(prices, fromDay)
      const difference: Difference = { field: 'ratePaise', of: fromDay, stays, goes }
      return { kind: 'deliveryRate', id, difference: stays === goes ? [] : difference }
    })
}

/** The older one would count, if it were left beside that of the kept item. */
const ofWhichOneStays = (shop: Shop, keepId: string, removeId: string): SecondOne[] =>
  ONE_EACH.flatMap(({ kind, apart, says }) => {
    const ofItem = (productId: string) =>
      shop.records<Values & { productId: string }>(kind).list({ where: { productId } })
    const keyOf = (record: Values) => apart.map((field) => String(record[field])).join(' ')
    const own = new Map(ofItem(keepId).map((record) => [keyOf(record), record]))
    return ofItem(removeId).flatMap((record) => {
      const kept = own.get(keyOf(record))
      if (!kept) return []
      const [stays, goes] = [kept[says], record[says]]
      const list = priceLists(shop).find(String(record['priceListId']))
      const difference: Difference = {
        field: kind === 'bom' ? kind : says,
        ...(list && { of: list.name }),
        stays,
        goes,
      }
      return { kind, id: record.id, difference: isDeepStrictEqual(stays, goes) ? [] : difference }
    })
  })

/** Those of the duplicate that go, since the kept item has its own. */
export const secondOnes = (shop: Shop, keepId: string, removeId: string): SecondOne[] => [
  ...ofWhichOneStays(shop, keepId, removeId),
  ...deliveryPrices(shop, keepId, removeId),
]
