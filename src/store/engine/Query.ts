import type { RecordOf } from '../records/classes'
import type { Row, TableName } from '../schema'
import type { Clause, Name, NumberColumn } from '../clauses'
import type { Group } from './LiveTotals'
import { totalOf, Totals, type Total, type TotalsRunner } from './Totals'

export interface QueryRunner<T extends TableName> {
  totals(
    clauses: readonly Clause<T>[],
    by: string | null,
    sums: readonly string[],
  ): TotalsRunner & { key: string }
  fetch(clauses: readonly Clause<T>[], savedOnly: boolean): Promise<RecordOf<T>[]>
  count(clauses: readonly Clause<T>[]): Promise<number>
  observe(
    clauses: readonly Clause<T>[],
    columns: readonly (keyof Row<T>)[],
    listener: (records: readonly RecordOf<T>[]) => void,
    known?: readonly RecordOf<T>[],
  ): () => void
}

export class Query<T extends TableName> {
  readonly table: T
  /** Equal for equal queries; can be turned into JSON. */
  readonly description: readonly Clause<T>[]
  readonly #runner: QueryRunner<T>

  constructor(table: T, clauses: readonly Clause<T>[], runner: QueryRunner<T>) {
    this.table = table
    this.description = clauses
    this.#runner = runner
  }

  fetch(): Promise<RecordOf<T>[]> {
    return this.#runner.fetch(this.description, false)
  }

  /**
   * Waits for the write block that is under way, so that nothing is read that it may still take
   * back: for what is sent elsewhere. Inside a write block it would wait for itself; use `fetch`.
   */
  fetchSaved(): Promise<RecordOf<T>[]> {
    return this.#runner.fetch(this.description, true)
  }

  count(): Promise<number> {
    return this.#runner.count(this.description)
  }

  /** How many there are, and what each of the columns adds up to. */
  total<C extends NumberColumn<T>>(...columns: C[]): Totals<Total<C>> {
    const runner = this.#runner.totals(this.description, null, columns)
    return new Totals(`${this.table}|${runner.key}`, runner, (groups) =>
      totalOf(columns, groups.get(null)),
    )
  }

  /** The same for each value of a column, such as the bills of each customer. */
  totalsBy<B extends Name<T>, C extends NumberColumn<T>>(
    by: B,
    ...columns: C[]
  ): Totals<ReadonlyMap<Row<T>[B], Total<C>>> {
    const runner = this.#runner.totals(this.description, by, columns)
    const entryOf = ([value, group]: [unknown, Group]) =>
      // A value of that column.
      [value as Row<T>[B], totalOf(columns, group)] as const
    return new Totals(
      `${this.table}|${runner.key}`,
      runner,
      (groups) => new Map([...groups].map(entryOf)),
    )
  }

  /**
   * Tells the records soon, and again when one enters or leaves the list or the order changes.
   * Only saved changes are told. Gives back what ends it.
   */
  observe(listener: (records: readonly RecordOf<T>[]) => void): () => void {
    return this.#runner.observe(this.description, [], listener)
  }

  /**
   * As `observe`, and also when one of the columns changes in a record of the list. Those that are `known`
   * from another list stay the same objects while they are unchanged, so that no row is drawn anew for them.
   */
  observeColumns(
    columns: readonly (keyof Row<T>)[],
    listener: (records: readonly RecordOf<T>[]) => void,
    known?: readonly RecordOf<T>[],
  ): () => void {
    return this.#runner.observe(this.description, columns, listener, known)
  }
}
