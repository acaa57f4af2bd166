import { eq, skip, take, type Clause } from '../clauses'
import { fitting, type StoredRow, type StoredValue } from '../columns'
import type { RecordOf } from '../records/classes'
import { columnsOf, type Row, type TableName } from '../schema'
import { derivedFor } from './derived'
import type { SqlRow, SqlValue } from './driver'
import { LiveQueries } from './LiveQueries'
import { LiveQuery } from './LiveQuery'
import { LiveTotals, type Groups } from './LiveTotals'
import { matcher } from './matcher'
import { partsOf } from './partsOf'
import { Query, type QueryRunner } from './Query'
import { queryText, quoted, totalsText } from './queryText'
import { emptyRow, rowsOf, wholeRows } from './rows'
import type { RecordKeeper, StoredRecord, Values } from './StoredRecord'
import type { TotalsRunner } from './Totals'
import type { Changes, WriteBlock } from './WriteBlock'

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
  readonly #derived: ReturnType<typeof derivedFor>
  readonly #Record: RecordClass<T>
  readonly #lists = new LiveQueries<T, LiveQuery<T>>()
  readonly #totals = new LiveQueries<T, LiveTotals>()
  readonly #keeper: RecordKeeper<T>
  readonly #runner: QueryRunner<T>

  constructor(table: T, Record: RecordClass<T>, access: Access) {
    this.table = table
    this.#Record = Record
    this.#access = access
    this.#derived = derivedFor(table)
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
      observe: (clauses, columns, listener, known) => {
        // Whoever asks for what cannot be is told at once.
        queryText(table, clauses)
        const { limit } = partsOf(clauses)
        const read = async (passed: number) => {
          const rest = [...clauses, skip(passed), take(limit - passed)]
          const { sql, values } = queryText(table, rest)
          return rowsOf(table, await access.readSaved(wholeRows(table) + sql, values, true))
        }
        const source = { read, record: (row: StoredRow) => this.#record(row) }
        return this.#lists.observe(
          JSON.stringify(clauses),
          clauses,
          (other) => new LiveQuery(clauses, source, known, other),
          (live) => live.add(columns, listener),
        )
      },
      totals: (clauses, by, sums) => this.#totalsOf(clauses, by, sums),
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

  /** The ids on this phone of the records that the server knows by other ids, by the server's. */
  async ownIds(serverIds: readonly string[]): Promise<ReadonlyMap<string, string>> {
    if (serverIds.length === 0) return new Map()
    const column = quoted(this.table, 'server_id')
    const rows = await this.#access.read(
      this.table,
      `SELECT id, ${column} AS known FROM "${this.table}"
       WHERE ${column} IN (SELECT value FROM json_each(?)) AND id IS NOT ${column}`,
      [JSON.stringify(serverIds)],
    )
    return new Map(rows.map(({ id, known }) => [String(known), String(id)]))
  }

  /** Inside a write block: a new record, with an id of its own unless one is given. */
  create(values: Values<T>): RecordOf<T> {
    const row = this.#fitted(values, emptyRow(this.table))
    row.id = values.id || this.#access.newId()
    Object.assign(row, this.#derived?.(row))
    this.#access.block().create(this.table, row)
    return this.#record(row)
  }

  /** For the database: tells the open queries what a block has saved. */
  saved(changes: Changes, emptied: boolean): void {
    const mine = changes.get(this.table)
    for (const live of [this.#lists, this.#totals]) {
      if (emptied) live.readAgain()
      else if (mine) live.saved(mine)
    }
  }

  /** For the database: these records were changed by a block that was then refused. */
  refused(records: ReadonlySet<unknown>): void {
    this.#lists.refused(records)
  }

  #totalsOf(
    clauses: readonly Clause<T>[],
    by: string | null,
    sums: readonly string[],
  ): TotalsRunner & { key: string } {
    const { table } = this
    const { conditions, limit, skipped } = partsOf(clauses)
    if (limit < Infinity || skipped > 0) throw new Error('Totals are of all records, not of some')
    const column = by === null ? null : columnsOf(table)[by]
    const { sql, values } = totalsText(table, conditions, by, sums)
    const groupsOf = (rows: readonly SqlRow[]): Groups =>
      new Map(
        rows.map(({ key = null, count, ...added }) => [
          column ? fitting(column, key) : key,
          { count: Number(count), sums: sums.map((_, i) => Number(added[`sum${i}`])) },
        ]),
      )
    const key = JSON.stringify([conditions, by, sums])
    const read = async () => groupsOf(await this.#access.readSaved(sql, values, true))
    return {
      key,
      fetch: async () => groupsOf(await this.#access.read(table, sql, values)),
      observe: (listener) =>
        this.#totals.observe(
          key,
          clauses,
          () => new LiveTotals({ matches: matcher(conditions), by, sums }, read),
          (live) => live.add(listener),
        ),
    }
  }

  #record(row: StoredRow): RecordOf<T> {
    // The row has the columns of this collection's table.
    return new this.#Record(row as Row<T>, this.#keeper)
  }

  #update(record: StoredRecord<T>, values: Omit<Values<T>, 'id'>): void {
    const changed = this.#fitted<Record<string, StoredValue>>(values, {})
    Object.assign(changed, this.#derived?.({ ...record.raw, ...changed }))
    this.#access.block().update(this.table, record.id, changed)
    this.#access.touched(this.table, record)
    record.become({ ...record.raw, ...changed })
  }

  /** Lays the values over the row, each as its column may hold it. */
  #fitted<R extends Record<string, StoredValue>>(values: Omit<Values<T>, 'id'>, row: R): R {
    const columns = columnsOf(this.table)
    const into: Record<string, StoredValue> = row
    const given: Readonly<Record<string, unknown>> = values
    // Lists of entries would cost more than all the rest when a whole shop comes in.
    for (const name in given) {
      const value = given[name]
      if (name === 'id' || value === undefined) continue
      const column = columns[name]
      if (!column) throw new Error(`${this.table} has no column ${name}`)
      into[name] = fitting(column, value)
    }
    return row
  }
}
