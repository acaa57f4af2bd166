import type { StoredRow } from '../columns'
import { compareRows, type Sort } from './listOrder'
import type { Change } from './WriteBlock'

/** A record of a list with the row that it was last shown with. */
export interface Entry<R> {
  row: StoredRow
  record: R
}

export interface ListRules {
  matches: (row: StoredRow) => boolean
  sorts: readonly Sort[]
  /** How many records the list takes at most. */
  limit: number
  /** How many it leaves out before them. */
  skipped: number
}

export interface NewList<R> {
  entries: Entry<R>[]
  /** Those whose row is another than before. */
  changed: Entry<R>[]
  columns: ReadonlySet<string>
  isReordered: boolean
}

/** Beyond this many that move a read is quicker than finding each its new place. */
const MOST_MOVED = 50

export function differing(a: StoredRow, b: StoredRow): string[] {
  return a === b ? [] : Object.keys(b).filter((column) => a[column] !== b[column])
}

interface Effects {
  /** Stay where they are, with other values. */
  replaced: Map<string, StoredRow>
  left: Set<string>
  moved: StoredRow[]
  added: StoredRow[]
}

function effectsOf(
  changes: ReadonlyMap<string, Change>,
  { matches, sorts }: ListRules,
): Effects | null {
  const effects: Effects = { replaced: new Map(), left: new Set(), moved: [], added: [] }
  for (const [id, { was, now, isAnew }] of changes) {
    const before = was !== null && matches(was)
    const after = now !== null && matches(now)
    if (!before && !after) continue
    if (isAnew || effects.moved.length === MOST_MOVED) return null
    if (before && after && compareRows(was, now, sorts) === 0) {
      effects.replaced.set(id, now)
      continue
    }
    if (before) effects.left.add(id)
    if (after) (was === null ? effects.added : effects.moved).push(now)
  }
  return effects
}

/**
 * The list after saved changes, worked out in memory: a shop's list of fifty thousand bills must not
 * be read again for each sale. `null` where only a read can tell; the same list where nothing changes.
 */
export function patchList<R>(
  old: Entry<R>[],
  changes: ReadonlyMap<string, Change>,
  rules: ListRules,
  recordOf: (row: StoredRow) => R,
): NewList<R> | null {
  const { sorts, limit, skipped } = rules
  const same = { entries: old, changed: [], columns: new Set<string>(), isReordered: false }
  const effects = effectsOf(changes, rules)
  if (!effects) return null
  const { replaced, left, moved, added } = effects
  if (replaced.size + left.size + moved.length + added.length === 0) return same
  // What was left out was never read, and may come in now.
  if (skipped > 0) return null

  const changed: Entry<R>[] = []
  const columns = new Set<string>()
  const renewed = (entry: Entry<R>, row: StoredRow): Entry<R> => {
    const next = { row, record: entry.record }
    for (const column of differing(entry.row, row)) columns.add(column)
    changed.push(next)
    return next
  }

  const entries: Entry<R>[] = []
  const taken = new Map<string, Entry<R>>()
  for (const entry of old) {
    const { id } = entry.row
    const row = replaced.get(id)
    if (row) entries.push(renewed(entry, row))
    else if (left.has(id)) taken.set(id, entry)
    else entries.push(entry)
  }
  // What moves up into a list that is cut off was never read.
  if (taken.size > 0 && old.length >= limit) return null

  for (const row of moved) {
    const at = placeOf(entries, row, sorts)
    const before = entries[at - 1]
    // Equal rows stand in the order of their making, which is known of new ones only: they are the last.
    if (before && compareRows(before.row, row, sorts) === 0) return null
    if (at >= limit) continue
    const known = taken.get(row.id)
    entries.splice(at, 0, known ? renewed(known, row) : { row, record: recordOf(row) })
    if (entries.length > limit) entries.pop()
  }
  const all = added.length > 0 ? withAdded(entries, added, rules, recordOf) : entries
  const isReordered =
    left.size + moved.length + added.length > 0 &&
    (all.length !== old.length || all.some(({ row }, i) => row.id !== old[i]?.row.id))
  return { entries: all, changed, columns, isReordered }
}

/** In one go: a new phone takes in its items by the hundred, and read the whole list again after each of them. */
function withAdded<R>(
  old: readonly Entry<R>[],
  added: readonly StoredRow[],
  { sorts, limit }: ListRules,
  recordOf: (row: StoredRow) => R,
): Entry<R>[] {
  const parts: Entry<R>[][] = []
  let from = 0
  for (const row of [...added].sort((a, b) => compareRows(a, b, sorts))) {
    const at = placeOf(old, row, sorts)
    if (at >= limit) break
    parts.push(old.slice(from, at), [{ row, record: recordOf(row) }])
    from = at
  }
  parts.push(old.slice(from))
  return parts.flat().slice(0, limit)
}

/** After all that stand before the row or are equal to it. */
function placeOf(
  entries: readonly { row: StoredRow }[],
  row: StoredRow,
  sorts: readonly Sort[],
): number {
  let [from, to] = [0, entries.length]
  while (from < to) {
    const middle = (from + to) >> 1
    const other = entries[middle]?.row
    if (other && compareRows(other, row, sorts) <= 0) from = middle + 1
    else to = middle
  }
  return from
}
