import type { StoredRow, StoredValue } from '../columns'
import type { Change } from './WriteBlock'

/** How many records there are, and what their columns add up to, in the order asked. */
export interface Group {
  count: number
  sums: readonly number[]
}

export type Groups = ReadonlyMap<StoredValue, Group>

export interface TotalsRules {
  matches: (row: StoredRow) => boolean
  /** The column whose values are told apart; null for one total of all. */
  by: string | null
  sums: readonly string[]
}

const numberIn = (row: StoredRow, column: string): number => Number(row[column] ?? 0)

/**
 * Totals that screens watch. A saved change is added or taken off in memory: adding up a shop's bills
 * anew for each sale would be felt at the till.
 */
export class LiveTotals {
  readonly #read: () => Promise<Groups>
  readonly #rules: TotalsRules
  readonly #listeners = new Set<(groups: Groups) => void>()
  #groups: Groups | null = null
  #reading = false

  constructor(rules: TotalsRules, read: () => Promise<Groups>) {
    this.#rules = rules
    this.#read = read
  }

  get isWatched(): boolean {
    return this.#listeners.size > 0
  }

  add(tell: (groups: Groups) => void): () => void {
    // Two screens may hand over the same function.
    const listener = (groups: Groups) => tell(groups)
    this.#listeners.add(listener)
    const groups = this.#groups
    if (groups) {
      queueMicrotask(() => {
        if (this.#groups === groups && this.#listeners.has(listener)) listener(groups)
      })
    } else this.readAgain()
    return () => void this.#listeners.delete(listener)
  }

  saved(changes: ReadonlyMap<string, Change>): void {
    // A read that is still to come sees the changes by itself.
    if (this.#reading || !this.#groups) return
    const { matches } = this.#rules
    const groups = new Map(this.#groups)
    let isOther = false
    for (const { was, now } of changes.values()) {
      const before = was && matches(was) ? was : null
      const after = now && matches(now) ? now : null
      if (!this.#differs(before, after)) continue
      isOther = true
      if (before) this.#count(groups, before, -1)
      if (after) this.#count(groups, after, 1)
    }
    if (isOther) this.#show(groups)
  }

  refused(): void {
    // Only saved rows were ever counted.
  }

  readAgain(): void {
    if (this.#reading) return
    this.#reading = true
    this.#read().then(
      (groups) => {
        this.#reading = false
        this.#show(groups)
      },
      (error: unknown) => {
        this.#reading = false
        console.error('Totals could not be read from the database', error)
      },
    )
  }

  #differs(before: StoredRow | null, after: StoredRow | null): boolean {
    if (!before || !after) return before !== after
    const { by, sums } = this.#rules
    const counted = by === null ? sums : [by, ...sums]
    return counted.some((column) => before[column] !== after[column])
  }

  #count(groups: Map<StoredValue, Group>, row: StoredRow, times: 1 | -1): void {
    const { by, sums: columns } = this.#rules
    const key = by === null ? null : (row[by] ?? null)
    const group = groups.get(key)
    const count = (group?.count ?? 0) + times
    const sums = columns.map((column, i) => (group?.sums[i] ?? 0) + times * numberIn(row, column))
    if (count === 0) groups.delete(key)
    else groups.set(key, { count, sums })
  }

  #show(groups: Groups): void {
    this.#groups = groups
    for (const listener of this.#listeners) listener(groups)
  }
}
