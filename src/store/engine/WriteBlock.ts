import { emptyValue, type StoredRow, type StoredValue } from '../columns'
import { columnsOf, tableNames, type TableName } from '../schema'
import type { Driver, SqlValue } from './driver'
import { quoted, stored } from './queryText'
import { rowsOf, wholeRows } from './rows'

/** Changed columns, each with a value of its kind. */
type ChangedValues = Readonly<Record<string, StoredValue>>

type Pending =
  | { kind: 'create'; row: StoredRow }
  | { kind: 'update'; values: ChangedValues }
  | { kind: 'delete' }

/** A row before and after a block, null where there is none. */
export interface Change {
  was: StoredRow | null
  now: StoredRow | null
  /** Whether it was deleted and made again: it then stands behind its equals. */
  isAnew: boolean
}

export type Changes = ReadonlyMap<TableName, ReadonlyMap<string, Change>>

/** Bounds the text of one statement; a bulk import would otherwise hold all of it in memory twice. */
const ROWS_AT_ONCE = 2000

const chunks = <X>(items: readonly X[]): X[][] =>
  Array.from({ length: Math.ceil(items.length / ROWS_AT_ONCE) }, (_, i) =>
    items.slice(i * ROWS_AT_ONCE, (i + 1) * ROWS_AT_ONCE),
  )

/** Up to so many values are bound one by one, which saves a bill twice as fast as one text of them all. */
const BOUND_AT_ONCE = 1000

export const KEEP_KEYS = `INSERT OR REPLACE INTO key_values (key, value)
  SELECT value->>0, value->>1 FROM json_each(?)`
const REMOVE_KEYS = 'DELETE FROM key_values WHERE key IN (SELECT value FROM json_each(?))'

/** The rows of a JSON list of lists, bound as one value: a call costs far more than a row. */
const GIVEN = 'WITH given AS MATERIALIZED (SELECT jsonb(value) AS v FROM json_each(?))'

/**
 * The changes of one write block. They wait in memory and go to SQLite in sets: when the block
 * ends, or before it reads a table that it has changed.
 */
export class WriteBlock {
  readonly #driver: Driver
  readonly #pending = new Map<TableName, Map<string, Pending>>()
  readonly #pendingKeys = new Map<string, string | null>()
  readonly #changes = new Map<TableName, Map<string, Change>>()
  #emptied = false
  #begun = false
  #sending: Promise<void> = Promise.resolve()
  #failure: { error: unknown } | null = null

  constructor(driver: Driver) {
    this.#driver = driver
  }

  get changes(): Changes {
    return this.#changes
  }

  /** Whether every table was emptied. */
  get emptied(): boolean {
    return this.#emptied
  }

  create(table: TableName, row: StoredRow): void {
    const rows = this.#pendingOf(table)
    const before = rows.get(row.id)
    if (before && before.kind !== 'delete') throw new Error(`${table} has a record ${row.id}`)
    // The deleted row is still in the table, and takes the new one's values.
    rows.set(row.id, before ? { kind: 'update', values: { ...row } } : { kind: 'create', row })
  }

  update(table: TableName, id: string, values: ChangedValues): void {
    const rows = this.#pendingOf(table)
    const before = rows.get(id)
    if (before?.kind === 'delete') throw new Error(`The record ${id} of ${table} is deleted`)
    if (before?.kind === 'create') {
      rows.set(id, { kind: 'create', row: { ...before.row, ...values } })
    } else {
      rows.set(id, { kind: 'update', values: { ...before?.values, ...values } })
    }
  }

  remove(table: TableName, id: string): void {
    const rows = this.#pendingOf(table)
    if (rows.get(id)?.kind === 'create') rows.delete(id)
    else rows.set(id, { kind: 'delete' })
  }

  /** The value that this block gave the key, undefined when it gave none. */
  keyValue(key: string): string | null | undefined {
    const given = this.#pendingKeys.get(key)
    return given === undefined && this.#emptied ? null : given
  }

  setKey(key: string, value: string | null): void {
    this.#pendingKeys.set(key, value)
  }

  /** Removes every record and every key, those of this block included. */
  empty(): void {
    this.#pending.clear()
    this.#pendingKeys.clear()
    this.#emptied = true
    this.#send(async () => {
      for (const table of tableNames) await this.#driver.run(`DELETE FROM "${table}"`)
      await this.#driver.run('DELETE FROM key_values')
    })
  }

  /** Brings a table up to this block's changes, so that a read sees them. What fails here fails the block. */
  send(table: TableName): Promise<void> {
    if (this.#pending.get(table)?.size) this.#send(() => this.#sendTable(table))
    return this.#sending
  }

  /** After an error inside a joined block, what it had begun must not be saved. */
  fail(error: unknown): void {
    this.#failure ??= { error }
  }

  async commit(): Promise<void> {
    for (const table of this.#pending.keys()) void this.send(table)
    if (this.#pendingKeys.size > 0) this.#sendKeys()
    await this.#sending
    if (this.#failure) throw this.#failure.error
    if (this.#begun) await this.#driver.run('COMMIT')
  }

  async rollBack(): Promise<void> {
    this.#failure ??= { error: new Error('The write block was refused') }
    await this.#sending
    if (!this.#begun) return
    // After some failures, a full disk among them, SQLite has rolled back by itself and refuses this.
    await this.#driver.run('ROLLBACK').catch(() => undefined)
  }

  #pendingOf(table: TableName): Map<string, Pending> {
    let rows = this.#pending.get(table)
    if (!rows) this.#pending.set(table, (rows = new Map()))
    return rows
  }

  /** A block of one statement needs no transaction around it. */
  #send(work: () => Promise<void>, isWholeBlock = false): void {
    this.#sending = this.#sending.then(async () => {
      if (this.#failure) return
      try {
        if (!this.#begun && !isWholeBlock) {
          await this.#driver.run('BEGIN IMMEDIATE')
          this.#begun = true
        }
        await work()
      } catch (error) {
        this.fail(error)
      }
    })
  }

  async #sendTable(table: TableName): Promise<void> {
    const pending = this.#pending.get(table) ?? new Map<string, Pending>()
    this.#pending.delete(table)
    const created: StoredRow[] = []
    const updated: { id: string; values: ChangedValues }[] = []
    const removed: string[] = []
    for (const [id, change] of pending) {
      if (change.kind === 'create') created.push(change.row)
      else if (change.kind === 'update') updated.push({ id, values: change.values })
      else removed.push(id)
    }

    const before = await this.#rowsBefore(table, [...updated.map(({ id }) => id), ...removed])
    for (const { id, values } of updated) {
      const was = before.get(id)
      if (!was) throw new Error(`${table} has no record ${id}`)
      this.#note(table, id, was, { ...was, ...values })
    }
    for (const id of removed) this.#note(table, id, before.get(id) ?? null, null)
    for (const row of created) this.#note(table, row.id, null, row)

    await this.#insert(table, created)
    await this.#update(table, updated)
    if (removed.length > 0) {
      await this.#driver.run(
        `DELETE FROM "${table}" WHERE id IN (SELECT value FROM json_each(?))`,
        [JSON.stringify(removed)],
      )
    }
  }

  async #rowsBefore(table: TableName, ids: string[]): Promise<Map<string, StoredRow>> {
    if (ids.length === 0) return new Map()
    const rows = await this.#driver.all(
      `${wholeRows(table)} WHERE id IN (SELECT value FROM json_each(?))`,
      [JSON.stringify(ids)],
    )
    return new Map(rowsOf(table, rows).map((row) => [row.id, row]))
  }

  #note(table: TableName, id: string, was: StoredRow | null, now: StoredRow | null): void {
    let changes = this.#changes.get(table)
    if (!changes) this.#changes.set(table, (changes = new Map()))
    const earlier = changes.get(id)
    changes.set(id, {
      was: earlier ? earlier.was : was,
      now,
      isAnew: Boolean(earlier?.isAnew || (earlier?.now === null && now)),
    })
  }

  async #insert(table: TableName, rows: readonly StoredRow[]): Promise<void> {
    const columns = Object.entries(columnsOf(table))
    for (const part of chunks(rows)) {
      // Most columns of most records hold nothing, and SQLite fills those in by itself.
      const used = columns.filter(([name, column]) => {
        const empty = emptyValue(column)
        return part.some((row) => row[name] !== empty)
      })
      const names = ['id', ...used.map(([name]) => name)]
      const into = `INTO "${table}" (${names.map((name) => quoted(table, name)).join(', ')})`
      if (part.length * names.length <= BOUND_AT_ONCE) {
        const places = `(${names.map(() => '?').join()})`
        // "OR FAIL" spares SQLite its own way back from half a statement: the whole block goes back.
        await this.#driver.run(
          `INSERT OR FAIL ${into} VALUES ${part.map(() => places).join()}`,
          part.flatMap((row) => valuesOf(names, row)),
        )
      } else {
        await this.#driver.run(
          `${GIVEN} INSERT ${into} SELECT ${names.map((_, i) => `v->>${i}`).join(', ')} FROM given`,
          [valuesText(names, part)],
        )
      }
    }
  }

  async #update(table: TableName, updates: { id: string; values: ChangedValues }[]): Promise<void> {
    const groups = new Map<string, ChangedValues[]>()
    for (const { id, values } of updates) {
      const names = Object.keys(values).filter((name) => name !== 'id')
      if (names.length === 0) continue
      const key = [...names].sort().join()
      const group = groups.get(key)
      if (group) group.push({ ...values, id })
      else groups.set(key, [{ ...values, id }])
    }
    for (const [key, group] of groups) {
      const names = key.split(',')
      const set = names.map((name, i) => `${quoted(table, name)} = v->>${i + 1}`).join(', ')
      for (const part of chunks(group)) {
        await this.#driver.run(
          `${GIVEN} UPDATE "${table}" SET ${set} FROM given WHERE "${table}".id = v->>0`,
          [valuesText(['id', ...names], part)],
        )
      }
    }
  }

  /** The last of a block. */
  #sendKeys(): void {
    const entries = [...this.#pendingKeys]
    const kept = entries.filter(([, value]) => value !== null)
    const removed = entries.filter(([, value]) => value === null).map(([key]) => key)
    const isOne = kept.length === 0 || removed.length === 0
    if (removed.length > 0)
      this.#send(() => this.#driver.run(REMOVE_KEYS, [JSON.stringify(removed)]), isOne)
    if (kept.length > 0)
      this.#send(() => this.#driver.run(KEEP_KEYS, [JSON.stringify(kept)]), isOne)
  }
}

const valuesOf = (names: string[], row: ChangedValues): SqlValue[] =>
  names.map((name) => stored(row[name] ?? null))

const valuesText = (names: string[], rows: readonly ChangedValues[]): string =>
  JSON.stringify(rows.map((row) => valuesOf(names, row)))
