import { isDeepStrictEqual } from 'node:util'
import { textOf } from '#/billing/textOf'
import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'
import { priceLists } from '../prices/priceLists'
import type { Difference, Values } from './rules'

/** Of these an item has one each, told apart by some of their fields; with what two of them differ in. */
const ONE_EACH = [
  { kind: 'bom', apart: [], says: 'lines' },
  { kind: 'priceListItem', apart: ['priceListId', 'minQuantity'], says: 'pricePaise' },
  { kind: 'deliveryRate', apart: ['fromDay'], says: 'ratePaise' },
] as const satisfies { kind: Kind; apart: readonly string[]; says: string }[]

/** Those of the duplicate that go, since the kept item has its own. Left beside it, the older one would count. */
export const secondOnes = (shop: Shop, keepId: string, removeId: string) =>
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
        of: list?.name ?? textOf(record['fromDay']),
        stays,
        goes,
      }
      return { kind, id: record.id, difference: isDeepStrictEqual(stays, goes) ? [] : difference }
    })
  })
