import { nameKey } from '#/settings/data/bring-in/rules/cells'
import { type Kept, namesThere } from '#/settings/data/bring-in/rules/namesThere'
import type { Shop } from '../../frame/shop'
import { namesIn } from '../items/otherNames'
import { listedNames } from './records'

interface InShop extends Kept {
  id: string
  aliases?: unknown
  isActive: boolean
}

/** What the shop has already, by the names under which a file has nothing new. */
export function namesInUse<One extends InShop>(shop: Shop, all: readonly One[]): Map<string, One> {
  const { live = [], gone = [] } = Object.groupBy(all, ({ isActive }) =>
    isActive ? 'live' : 'gone',
  )
  const named = namesThere(
    live.map((one) => ({ one, others: namesIn(one.aliases) })),
    gone.map(({ name }) => name),
  )
  // Whoever was renamed since would come in again, and owe all of it twice.
  const listed = listedNames(shop)
  const renamed = live.map((one): [string, One] => [nameKey(listed.get(one.id) || one.name), one])
  return new Map([...renamed, ...named.map(([name, one]): [string, One] => [nameKey(name), one])])
}
