/*
 * Turns a query's clauses into the SQL that follows a table's name, and totals into a whole
 * statement. Conditions become texts with `?` marks, joined by AND, while their values are
 * gathered separately in the same order. Column names cannot be bound that way, so they pass
 * through `quoted`, which checks them against the schema.
 */
import { columnsOf, type TableName } from '../schema'
import type { Clause, Condition } from '../clauses'
import { partsOf } from './partsOf'
import type { SqlValue } from './driver'

export interface QueryText {
  /** What follows the table's name. */
  sql: string
  /**
   * One for each `?` in `sql`, in the same order; whoever joins texts must join the values alike.
   */
  values: SqlValue[]
}

/** What SQLite keeps of a column's value. */
export const stored = (value: string | number | boolean | null): SqlValue =>
  typeof value === 'boolean' ? Number(value) : value

/** The column in quotes; a name that the schema lacks never becomes part of a statement. */
export function quoted(table: TableName, column: string): string {
  // `Object.hasOwn` also turns away inherited names such as `toString`, which `in` would let
  // through.
  if (column !== 'id' && !Object.hasOwn(columnsOf(table), column)) {
    throw new Error(`${table} has no column ${column}`)
  }
  return `"${column}"`
}

function conditionText<T extends TableName>(table: T, condition: Condition<T>): QueryText {
  if (condition.is === 'or') {
    // An `or` without parts becomes FALSE and matches nothing, as `some` does on an empty list.
    const parts = condition.conditions.map((part) => conditionText(table, part))
    return {
      sql: parts.length > 0 ? `(${parts.map(({ sql }) => sql).join(' OR ')})` : 'FALSE',
      values: parts.flatMap(({ values }) => values),
    }
  }
  const column = quoted(table, String(condition.column))
  switch (condition.is) {
    case 'eq':
      // With `=`, a comparison with NULL is never true; `IS` finds the empty ones, and `IS NOT`
      // below keeps them beside a filled value.
      return { sql: `${column} IS ?`, values: [stored(condition.value)] }
    case 'notEq':
      return { sql: `${column} IS NOT ?`, values: [stored(condition.value)] }
    case 'oneOf': {
      // NULL inside `IN` matches nothing, so it gets a test of its own: `['a', null]` binds
      // `["a"]` and adds `OR ... IS NULL`. The list is one bound text, however long it is.
      const filled = condition.values.filter((value) => value !== null)
      const among = `${column} IN (SELECT value FROM json_each(?))`
      const orEmpty = filled.length < condition.values.length
      return {
        sql: orEmpty ? `(${among} OR ${column} IS NULL)` : among,
        values: [JSON.stringify(filled)],
      }
    }
    case 'atLeast':
      return { sql: `${column} >= ?`, values: [condition.value] }
    case 'below':
      return { sql: `${column} < ?`, values: [condition.value] }
    case 'like':
    case 'notLike': {
      // `_` would stand for any one character, so it is escaped and `%` stays the one wildcard:
      // `a_b%` is bound as `a\_b%`.
      const pattern = condition.pattern.replaceAll(/[\\_]/g, String.raw`\$&`)
      const fits = String.raw`${column} LIKE ? ESCAPE '\'`
      // `LIKE` on NULL gives NULL, which `NOT` would leave as NULL; `IS NOT TRUE` lets `notLike`
      // keep rows whose column is empty.
      return { sql: condition.is === 'like' ? fits : `(${fits}) IS NOT TRUE`, values: [pattern] }
    }
  }
}

function whereText<T extends TableName>(table: T, conditions: readonly Condition<T>[]): QueryText {
  const parts = conditions.map((condition) => conditionText(table, condition))
  return {
    sql: parts.length > 0 ? ` WHERE ${parts.map(({ sql }) => sql).join(' AND ')}` : '',
    values: parts.flatMap(({ values }) => values),
  }
}

export function queryText<T extends TableName>(table: T, clauses: readonly Clause<T>[]): QueryText {
  const { conditions, sorts, limit, skipped } = partsOf(clauses)
  const where = whereText(table, conditions)
  const order = sorts.map(
    ({ column, descending }) => `${quoted(table, column)}${descending ? ' DESC' : ''}`,
  )
  // Equal rows keep the order in which they were made, or a list would jump about when it is read again.
  const ordered = ` ORDER BY ${[...order, 'rowid'].join(', ')}`
  if (limit === Infinity && skipped === 0) return { ...where, sql: where.sql + ordered }
  // SQLite takes no OFFSET without a LIMIT, and -1 means no limit: `skip(2)` alone binds -1 and 2.
  return {
    sql: `${where.sql}${ordered} LIMIT ? OFFSET ?`,
    values: [...where.values, limit === Infinity ? -1 : limit, skipped],
  }
}

/** The number of records and the sums of columns, for each value of a column or for all records together. */
export function totalsText<T extends TableName>(
  table: T,
  conditions: readonly Condition<T>[],
  by: string | null,
  sums: readonly string[],
): QueryText {
  const { sql, values } = whereText(table, conditions)
  // Without `by` there is no GROUP BY, so one row comes back even when nothing matches, with count
  // 0; `coalesce` makes its sums 0 instead of NULL. With `by`, a table without matches gives no
  // rows.
  const key = by === null ? 'NULL' : quoted(table, by)
  const added = sums.map((column, i) => `, coalesce(sum(${quoted(table, column)}), 0) AS sum${i}`)
  return {
    sql: `SELECT ${key} AS key, count(*) AS count${added.join('')} FROM "${table}"${sql}${by === null ? '' : ' GROUP BY 1'}`,
    values,
  }
}
