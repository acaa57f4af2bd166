import { fitting, type StoredRow, type StoredValue } from '../columns'
import type { RecordOf } from '../records/classes'
import { columnsOf, type Row, type TableName } from '../schema'
import { eq, type Clause } from '../clauses'
import { LiveQuery } from './LiveQuery'
import { Query, type QueryRunner } from './Query'
import { queryText } from './queryText'
import { emptyRow, rowsOf, wholeRows } from './rows'
import type { RecordKeeper, StoredRecord, Values } from './StoredRecord'
import type { Changes, WriteBlock } from './WriteBlock'
import type { SqlRow, SqlValue } from './driver'

/** What a collection asks of its database. */
export interface Access {
  newId(): string
  /** Sees the changes of the write block that is under way. */
  read(table: TableName, sql: string, values: SqlValue[]): Promise<SqlRow[]>
  /** Waits for the write block that is under way; see `Turns` for who is patient. */
  readSaved(sql: string, values: SqlValue[], patient?: boolean): Promise<SqlRow[]>
  /** The write block that is under way; fails when there is none. */
  block(): WriteBlock
  /** The record was changed by the block: it takes its saved values when the block ends. */
  touched(table: TableName, record: StoredRecord<TableName>): void
}

type RecordClass<T extends TableName> = new (raw: Row<T>, keeper: RecordKeeper<T>) => RecordOf<T>

/** The records of one table. */
export class Collection<T extends TableName> {
  readonly table: T
  readonly #access: Access
  readonly #Record: RecordClass<T>
  readonly #live = new Map<string, LiveQuery<T>>()
  readonly #keeper: RecordKeeper<T>
  readonly #runner: QueryRunner<T>

  constructor(table: T, Record: RecordClass<T>, access: Access) {
    this.table = table
    this.#Record = Record
    this.#access = access
    this.#keeper = {
      update: (record, values) => this.#update(record, values),
      remove: (record) => access.block().remove(table, record.id),
    }
    this.#runner = {
      fetch: async (clauses, savedOnly) => {
        const { sql, values } = queryText(table, clauses)
        const text = wholeRows(table) + sql
        const rows = savedOnly
          ? await access.readSaved(text, values)
          : await access.read(table, text, values)
        return rowsOf(table, rows).map((row) => this.#record(row))
      },
      count: async (clauses) => {
        const { sql, values } = queryText(table, clauses)
        const text = `SELECT count(*) AS n FROM (SELECT 1 FROM "${table}"${sql})`
        return Number((await access.read(table, text, values))[0]?.['n'] ?? 0)
      },
      observe: (clauses, columns, listener) => this.#liveQuery(clauses).add(columns, listener),
    }
  }

  /** All conditions must hold; several sorts apply in the order given. */
  query(...clauses: Clause<T>[]): Query<T> {
    return new Query(this.table, clauses, this.#runner)
  }

  /** Fails when there is no such record. */
  async find(id: string): Promise<RecordOf<T>> {
    const { sql, values } = queryText<T>(this.table, [eq('id', id) as Clause<T>])
    const found = await this.#access.read(this.table, wholeRows(this.table) + sql, values)
    const [row] = rowsOf(this.table, found)
    if (!row) throw new Error(`${this.table} has no record ${id}`)
    return this.#record(row)
  }

  /** Inside a write block: a new record, with an id of its own unless one is given. */
  create(values: Values<T>): RecordOf<T> {
    const row = Object.assign(emptyRow(this.table), this.#fitting(values))
    row.id = values.id || this.#access.newId()
    this.#access.block().create(this.table, row)
    return this.#record(row)
  }

  /** For the database: tells the open queries what a block has saved. */
  saved(changes: Changes, emptied: boolean): void {
    const mine = changes.get(this.table)
    for (const [key, live] of this.#live) {
      if (!live.isWatched) this.#live.delete(key)
      else if (emptied) live.readAgain()
      else if (mine) live.saved(mine)
    }
  }

  /** For the database: these records were changed by a block that was then refused. */
  refused(ids: ReadonlySet<string>): void {
    for (const live of this.#live.values()) live.refused(ids)
  }

  #record(row: StoredRow): RecordOf<T> {
    // The row has the columns of this collection's table.
    return new this.#Record(row as Row<T>, this.#keeper)
  }

  #update(record: StoredRecord<T>, values: Omit<Values<T>, 'id'>): void {
    const changed = this.#fitting(values)
    this.#access.block().update(this.table, record.id, changed)
    this.#access.touched(this.table, record)
    record.become({ ...record.raw, ...changed })
  }

  #fitting(values: Omit<Values<T>, 'id'>): Record<string, StoredValue> {
    const columns = columnsOf(this.table)
    const fit: Record<string, StoredValue> = {}
    for (const [name, value] of Object.entries(values)) {
      if (name === 'id' || value === undefined) continue
      const column = columns[name]
      if (!column) throw new Error(`${this.table} has no column ${name}`)
      fit[name] = fitting(column, value)
    }
    return fit
  }

  #liveQuery(clauses: readonly Clause<T>[]): LiveQuery<T> {
    const key = JSON.stringify(clauses)
    let live = this.#live.get(key)
    if (!live?.isWatched) {
      const { sql, values } = queryText(this.table, clauses)
      live = new LiveQuery(clauses, {
        read: async () => {
          const text = wholeRows(this.table) + sql
          const rows = await this.#access.readSaved(text, values, true)
          return rowsOf(this.table, rows)
        },
        record: (row) => this.#record(row),
      })
      this.#live.set(key, live)
    }
    return live
  }
}
