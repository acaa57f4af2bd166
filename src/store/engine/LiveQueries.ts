import type { Clause } from '../clauses'
import type { StoredValue } from '../columns'
import type { TableName } from '../schema'
import type { Change } from './WriteBlock'

/** The column and value by which a query's records are found again: the first text that it asks for. */
interface Anchor {
  column: string
  value: string
}

function anchorOf<T extends TableName>(clauses: readonly Clause<T>[]): Anchor | null {
  for (const clause of clauses) {
    if (clause.is === 'eq' && typeof clause.value === 'string') {
      return { column: clause.column, value: clause.value }
    }
  }
  return null
}

/** Equal for lists that differ in nothing but their length. */
const listOf = <T extends TableName>(clauses: readonly Clause<T>[]): string =>
  JSON.stringify(clauses.filter(({ is }) => is !== 'take'))

/** What screens watch: a list of records, or totals. */
export interface Live {
  readonly isWatched: boolean
  saved: (changes: ReadonlyMap<string, Change>) => void
  refused: (records: ReadonlySet<unknown>) => void
  readAgain: () => void
}

/**
 * The open queries of one table. Most lists ask for one value of a column (the lines of a bill, the
 * bills of a party), so that a change finds those that it may concern without asking the others.
 */
export class LiveQueries<T extends TableName, L extends Live> {
  readonly #all = new Map<string, L>()
  /** By column, then by value. */
  readonly #anchored = new Map<string, Map<StoredValue, Set<L>>>()
  readonly #others = new Set<L>()
  /** The newest one of each list, whatever its length. */
  readonly #newest = new Map<string, L>()

  /** Equal ones have the same key and are shared; a new one can begin with the same list in another length. */
  observe(
    key: string,
    clauses: readonly Clause<T>[],
    begin: (other: L | undefined) => L,
    join: (live: L) => () => void,
  ): () => void {
    const live = this.#all.get(key) ?? this.#begin(key, clauses, begin)
    const leave = join(live)
    return () => {
      leave()
      // Not at once: a screen leaves its list before it joins the longer one.
      queueMicrotask(() => {
        if (!live.isWatched && this.#all.get(key) === live) this.#end(key, clauses, live)
      })
    }
  }

  saved(changes: ReadonlyMap<string, Change>): void {
    const concerned = new Set(this.#others)
    for (const [column, byValue] of this.#anchored) {
      for (const { was, now } of changes.values()) {
        for (const row of [was, now]) {
          const found = row && byValue.get(row[column] ?? null)
          if (found) for (const live of found) concerned.add(live)
        }
      }
    }
    for (const live of concerned) live.saved(changes)
  }

  refused(records: ReadonlySet<unknown>): void {
    for (const live of this.#all.values()) live.refused(records)
  }

  readAgain(): void {
    for (const live of this.#all.values()) live.readAgain()
  }

  #begin(key: string, clauses: readonly Clause<T>[], begin: (other: L | undefined) => L): L {
    const list = listOf(clauses)
    const live = begin(this.#newest.get(list))
    this.#newest.set(list, live)
    this.#all.set(key, live)
    const anchor = anchorOf(clauses)
    if (anchor) {
      const byValue = this.#anchored.get(anchor.column) ?? new Map<StoredValue, Set<L>>()
      this.#anchored.set(anchor.column, byValue)
      byValue.set(anchor.value, (byValue.get(anchor.value) ?? new Set()).add(live))
    } else this.#others.add(live)
    return live
  }

  #end(key: string, clauses: readonly Clause<T>[], live: L): void {
    this.#all.delete(key)
    const list = listOf(clauses)
    if (this.#newest.get(list) === live) this.#newest.delete(list)
    const anchor = anchorOf(clauses)
    if (!anchor) return void this.#others.delete(live)
    const byValue = this.#anchored.get(anchor.column)
    const equals = byValue?.get(anchor.value)
    equals?.delete(live)
    if (equals?.size === 0) byValue?.delete(anchor.value)
  }
}
