import type { Clause, Condition } from '../clauses'
import type { StoredRow } from '../columns'
import type { RecordOf } from '../records/classes'
import type { TableName } from '../schema'
import { matcher } from './matcher'
import type { Change } from './WriteBlock'

interface Listener<T extends TableName> {
  columns: readonly string[]
  tell: (records: readonly RecordOf<T>[]) => void
  told: boolean
}

export interface Source<T extends TableName> {
  /** The rows that are saved now. */
  read(): Promise<StoredRow[]>
  record(row: StoredRow): RecordOf<T>
}

type Entry<T extends TableName> = { row: StoredRow; record: RecordOf<T> }

const isCondition = <T extends TableName>(clause: Clause<T>): clause is Condition<T> =>
  clause.is !== 'sortBy' && clause.is !== 'take'

/**
 * A query that screens watch; equal ones share it. A saved change is judged in memory: most have
 * nothing to do with most open queries, and those cost no read.
 */
export class LiveQuery<T extends TableName> {
  readonly #source: Source<T>
  readonly #matches: (row: StoredRow) => boolean
  readonly #order: string[]
  readonly #listeners = new Set<Listener<T>>()
  #entries: Entry<T>[] | null = null
  #records: readonly RecordOf<T>[] = []
  #reading = false

  constructor(clauses: readonly Clause<T>[], source: Source<T>) {
    this.#source = source
    this.#matches = matcher(clauses.filter((clause) => isCondition(clause)))
    this.#order = clauses.flatMap((clause) => (clause.is === 'sortBy' ? [clause.column] : []))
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
    // A read that is still to come sees the changes by itself.
    if (this.#reading) return
    if (!this.#entries) return this.readAgain()
    let inPlace = false
    for (const { was, now } of changes.values()) {
      const before = was !== null && this.#matches(was)
      const after = now !== null && this.#matches(now)
      if (!before && !after) continue
      if (!before || !after || this.#order.some((column) => was[column] !== now[column])) {
        return this.readAgain()
      }
      inPlace = true
    }
    if (!inPlace) return
    this.#settle(this.#entries.map(({ row }) => changes.get(row.id)?.now ?? row))
  }

  /** After a refused block: a screen may have drawn these very records while the block had changed them. */
  refused(records: ReadonlySet<unknown>): void {
    if (!this.#entries?.some(({ record }) => records.has(record))) return
    this.#show(
      this.#entries.map(({ row, record }) => ({
        row,
        record: records.has(record) ? this.#source.record(row) : record,
      })),
    )
    for (const listener of this.#listeners) this.#tell(listener)
  }

  readAgain(): void {
    if (this.#reading) return
    this.#reading = true
    this.#source.read().then(
      (rows) => {
        this.#reading = false
        this.#settle(rows)
      },
      (error: unknown) => {
        this.#reading = false
        console.error('A list could not be read from the database', error)
      },
    )
  }

  #settle(rows: readonly StoredRow[]): void {
    const old = this.#entries
    const known = new Map(old?.map((entry) => [entry.row.id, entry]))
    const sameList =
      old?.length === rows.length && rows.every((row, i) => row.id === old[i]?.row.id)
    const changedColumns = new Set<string>()
    const entries = rows.map((row): Entry<T> => {
      const entry = known.get(row.id)
      if (!entry) return { row, record: this.#source.record(row) }
      const changed = differing(entry.row, row)
      if (changed.length === 0) return entry
      for (const column of changed) changedColumns.add(column)
      // Who is not told of the change still reads the present values when it draws next.
      entry.record.become(row)
      return { row, record: entry.record }
    })
    const due = [...this.#listeners].filter(
      (listener) =>
        !listener.told ||
        !sameList ||
        listener.columns.some((column) => changedColumns.has(column)),
    )
    // A new object for each changed record, so that a row which compares its record is drawn again.
    this.#show(
      due.length === 0
        ? entries
        : entries.map((entry) =>
            entry.row === known.get(entry.row.id)?.row || !known.has(entry.row.id)
              ? entry
              : { row: entry.row, record: this.#source.record(entry.row) },
          ),
    )
    for (const listener of due) this.#tell(listener)
  }

  #show(entries: Entry<T>[]): void {
    this.#entries = entries
    this.#records = entries.map(({ record }) => record)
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

function differing(a: StoredRow, b: StoredRow): string[] {
  if (a === b) return []
  return Object.keys(b).filter((column) => a[column] !== b[column])
}
