import type { Clause } from '../clauses'
import type { StoredRow } from '../columns'
import type { RecordOf } from '../records/classes'
import type { TableName } from '../schema'
import { matcher } from './matcher'
import { partsOf } from './partsOf'
import { differing, patchList, type Entry, type ListRules, type NewList } from './patchList'
import type { Change } from './WriteBlock'

interface Listener<T extends TableName> {
  columns: readonly string[]
  tell: (records: readonly RecordOf<T>[]) => void
  told: boolean
}

export interface Source<T extends TableName> {
  /** The rows that are saved now, without the first so many. */
  read: (passed: number) => Promise<StoredRow[]>
  record: (row: StoredRow) => RecordOf<T>
}

function rulesOf<T extends TableName>(clauses: readonly Clause<T>[]): ListRules {
  const { conditions, sorts, limit, skipped } = partsOf(clauses)
  return { matches: matcher(conditions), sorts, limit, skipped }
}

const NOTHING: readonly never[] = []

/**
 * A query that screens watch; equal ones share it. A saved change is judged in memory: most have
 * nothing to do with most open queries, and few need a read.
 */
export class LiveQuery<T extends TableName> {
  readonly #source: Source<T>
  readonly #rules: ListRules
  readonly #listeners = new Set<Listener<T>>()
  #entries: Entry<RecordOf<T>>[] | null = null
  #records: readonly RecordOf<T>[] = []
  #reading = false
  /** From another list, until this one is read. */
  #known: readonly RecordOf<T>[]
  /** From the same list in another length: while nothing of it changes, only the rest is read. */
  #begun: readonly Entry<RecordOf<T>>[]

  constructor(
    clauses: readonly Clause<T>[],
    source: Source<T>,
    known: readonly RecordOf<T>[] = NOTHING,
    other?: LiveQuery<T>,
  ) {
    this.#source = source
    this.#rules = rulesOf(clauses)
    this.#known = known
    const begun = other && !other.#reading && other.#entries
    this.#begun = begun ? begun.slice(0, this.#rules.limit) : NOTHING
  }

  get isWatched(): boolean {
    return this.#listeners.size > 0
  }

  add(columns: Listener<T>['columns'], tell: Listener<T>['tell']): () => void {
    const listener: Listener<T> = { columns, tell, told: false }
    this.#listeners.add(listener)
    if (this.#entries) {
      queueMicrotask(() => {
        if (!listener.told) this.#tell(listener)
      })
    } else this.readAgain()
    return () => void this.#listeners.delete(listener)
  }

  /** After a saved block that changed the query's table. */
  saved(changes: ReadonlyMap<string, Change>): void {
    // A read that is still to come sees the changes by itself, but only in what it reads.
    this.#begun = NOTHING
    if (this.#reading) return
    const { record } = this.#source
    const list = this.#entries && patchList(this.#entries, changes, this.#rules, record)
    if (list) this.#show(list)
    else this.readAgain()
  }

  /** After a refused block: a screen may have drawn these very records while the block had changed them. */
  refused(records: ReadonlySet<unknown>): void {
    this.#begun = this.#known = NOTHING
    const shown = this.#entries?.filter(({ record }) => records.has(record)) ?? []
    if (shown.length === 0) return
    this.#renew(shown)
    for (const listener of this.#listeners) this.#tell(listener)
  }

  readAgain(): void {
    if (this.#reading) return void (this.#begun = NOTHING)
    this.#reading = true
    const begun = this.#begun
    this.#source.read(begun.length).then(
      (rows) => {
        this.#reading = false
        if (begun !== this.#begun) return this.readAgain()
        this.#begun = NOTHING
        this.#show(begun.length > 0 ? this.#continued(begun, rows) : this.#compared(rows))
      },
      (error: unknown) => {
        this.#reading = false
        console.error('A list could not be read from the database', error)
      },
    )
  }

  #continued(
    begun: readonly Entry<RecordOf<T>>[],
    rows: readonly StoredRow[],
  ): NewList<RecordOf<T>> {
    this.#known = NOTHING
    const entries = begun.map((entry) => ({ ...entry }))
    for (const row of rows) entries.push({ row, record: this.#source.record(row) })
    return { entries, changed: [], columns: new Set(), isReordered: true }
  }

  #compared(rows: readonly StoredRow[]): NewList<RecordOf<T>> {
    const old = this.#entries ?? []
    const known = new Map(old.map((entry) => [entry.row.id, entry]))
    const elsewhere = new Map(this.#known.map((record) => [record.id, record]))
    this.#known = NOTHING
    const changed: Entry<RecordOf<T>>[] = []
    const columns = new Set<string>()
    const entries = rows.map((row) => {
      const entry = known.get(row.id)
      if (!entry) {
        const shown = elsewhere.get(row.id)
        const isSame = shown && differing(shown.raw, row).length === 0
        return { row, record: isSame ? shown : this.#source.record(row) }
      }
      const differences = differing(entry.row, row)
      if (differences.length === 0) return entry
      for (const column of differences) columns.add(column)
      const next = { row, record: entry.record }
      changed.push(next)
      return next
    })
    const isReordered =
      old.length !== rows.length || rows.some(({ id }, i) => id !== old[i]?.row.id)
    return { entries, changed, columns, isReordered }
  }

  #show({ entries, changed, columns, isReordered }: NewList<RecordOf<T>>): void {
    this.#entries = entries
    // Who is not told of a change still reads the present values when it draws next.
    for (const { row, record } of changed) record.become(row)
    const due = [...this.#listeners].filter(
      (listener) =>
        !listener.told || isReordered || listener.columns.some((column) => columns.has(column)),
    )
    if (due.length === 0) return
    this.#renew(changed)
    for (const listener of due) this.#tell(listener)
  }

  /** A new object for each changed record, so that a row which compares its record is drawn again. */
  #renew(changed: readonly Entry<RecordOf<T>>[]): void {
    for (const entry of changed) entry.record = this.#source.record(entry.row)
    this.#records = this.#entries?.map(({ record }) => record) ?? []
  }

  #tell(listener: Listener<T>): void {
    if (!this.#listeners.has(listener)) return
    listener.told = true
    try {
      listener.tell(this.#records)
    } catch (error) {
      // One screen's fault must not keep the others from hearing.
      console.error(error)
    }
  }
}
