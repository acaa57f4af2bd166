import { nameKey } from '#/settings/data/bring-in/rules/cells'
import { namesThere } from '#/settings/data/bring-in/rules/namesThere'
import { namesIn } from '../items/otherNames'

interface Kept {
  name: string
  aliases?: unknown
  mrpPaise?: number | null | undefined
  isActive: boolean
}

/** What the shop has already, by the names under which a file has nothing new. */
export function namesInUse<One extends Kept>(all: readonly One[]): Map<string, One> {
  const { live = [], gone = [] } = Object.groupBy(all, ({ isActive }) =>
    isActive ? 'live' : 'gone',
  )
  const named = namesThere(
    live.map((one) => ({
      name: one.name,
      others: namesIn(one.aliases),
      mrpPaise: one.mrpPaise,
      one,
    })),
    gone.map(({ name }) => name),
  )
  return new Map(named.map(([name, { one }]) => [nameKey(name), one]))
}
