import { namesThere } from '#/settings/data/bring-in/rules/namesThere'
import { namesIn } from '../items/otherNames'

interface Kept {
  name: string
  aliases?: unknown
  isActive: boolean
}

/** The names of a list under which a file has nothing new. */
export function namesInUse(all: readonly Kept[]): string[] {
  const { live = [], gone = [] } = Object.groupBy(all, ({ isActive }) =>
    isActive ? 'live' : 'gone',
  )
  return namesThere(
    live.map(({ name, aliases }) => ({ name, others: namesIn(aliases) })),
    gone.map(({ name }) => name),
  ).map(([name]) => name)
}
