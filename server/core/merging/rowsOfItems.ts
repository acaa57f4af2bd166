import type { Kind } from '../../frame/kinds'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { signedMillis, signedQuantity } from '../stock/stock'

interface Row {
  productId: string
}

type Rows = Readonly<Record<string, readonly Row[] | undefined>>

/** Lists that name an item once: with it on two rows they could not be saved again. */
const LISTS = [
  ['recipe', 'lines', 'millis'],
  ['combo', 'parts', 'millis'],
  ['bom', 'lines', 'millis'],
  ['garmentBundle', 'lines', 'quantity'],
  ['schoolKit', 'lines', 'quantity'],
  ['salonService', 'usage', 'quantity'],
] as const satisfies [Kind, string, string][]

/** Of these the list is what one thing is made of. */
const MAKINGS: readonly Kind[] = ['recipe', 'combo', 'bom']

function sumOf(one: unknown, other: unknown): unknown {
  if (typeof one === 'number') return one + Number(other)
  const millis = [one, other].map((quantity) => signedMillis(String(quantity)) ?? 0)
  return signedQuantity(millis.reduce((sum, each) => sum + each, 0))
}

/** Where both items stand in one such list, the kept one is there for both. */
export function joinRows(shop: Shop, keepId: string, removeId: string): void {
  for (const [kind, list, amount] of LISTS) {
    const records = shop.records<Rows>(kind)
    for (const record of records.list()) {
      const rows = (record[list] ?? []) as readonly (Row & Record<string, unknown>)[]
      const gone = rows.find(({ productId }) => productId === removeId)
      if (!gone || !rows.some(({ productId }) => productId === keepId)) continue
      const others = rows.filter((row) => row !== gone)
      records.change(record.id, {
        [list]: others.map((row) =>
          row.productId === keepId ? { ...row, [amount]: sumOf(row[amount], gone[amount]) } : row,
        ),
      })
    }
  }
}

/** Nothing is made of itself. */
export function checkNotMadeOfEachOther(shop: Shop, ids: readonly string[]): void {
  for (const [kind, list] of LISTS.filter(([one]) => MAKINGS.includes(one))) {
    const isMadeOf = shop
      .records<Rows & { productId?: string }>(kind)
      .list()
      .filter(({ id, productId = id }) => ids.includes(productId))
      .some((record) => record[list]?.some(({ productId }) => ids.includes(productId)))
    if (isMadeOf) refuse(422, 'MADE_OF_IT', 'One of these items is made of the other.')
  }
}
