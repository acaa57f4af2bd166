import { nameKey } from '#/settings/data/bring-in/rules/cells'
import { type Kept, namesThere } from '#/settings/data/bring-in/rules/namesThere'
import { namesIn } from '../items/otherNames'
import type { Made } from './records'

interface InShop extends Kept {
  id: string
  aliases?: unknown
  isActive: boolean
}

/**
 * What the shop has already, by the names under which a file has nothing new.
 * @param found those of which the file says surely which they are: no other row is taken for them by its price
 */
export function namesInUse<One extends InShop>(
  all: readonly One[],
  byLists: ReadonlyMap<string, Made>,
  found: ReadonlySet<string> = new Set(),
): Map<string, One> {
  const { live = [], gone = [] } = Object.groupBy(all, ({ isActive }) =>
    isActive ? 'live' : 'gone',
  )
  const named = namesThere(
    live.map((one) => ({ one, others: namesIn(one.aliases), isFound: found.has(one.id) })),
    gone.map(({ name }) => name),
  )
  // Whoever was renamed since would come in again, and owe all of it twice.
  const renamed = live.map((one): [string, One] => [
    nameKey(byLists.get(one.id)?.name || one.name),
    one,
  ])
  return new Map([...renamed, ...named.map(([name, one]): [string, One] => [nameKey(name), one])])
}
