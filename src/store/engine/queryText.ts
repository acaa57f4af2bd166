import { columnsOf, type TableName } from '../schema'
import type { Clause, Condition } from '../clauses'
import type { SqlValue } from './driver'

export interface QueryText {
  /** What follows the table's name. */
  sql: string
  values: SqlValue[]
}

/** What SQLite keeps of a column's value. */
export const stored = (value: string | number | boolean | null): SqlValue =>
  typeof value === 'boolean' ? Number(value) : value

/** The column in quotes; a name that the schema lacks never becomes part of a statement. */
export function quoted(table: TableName, column: string): string {
  if (column !== 'id' && !Object.hasOwn(columnsOf(table), column)) {
    throw new Error(`${table} has no column ${column}`)
  }
  return `"${column}"`
}

function conditionText<T extends TableName>(table: T, condition: Condition<T>): QueryText {
  if (condition.is === 'or') {
    const parts = condition.conditions.map((part) => conditionText(table, part))
    return {
      sql: parts.length > 0 ? `(${parts.map(({ sql }) => sql).join(' OR ')})` : 'FALSE',
      values: parts.flatMap(({ values }) => values),
    }
  }
  const column = quoted(table, String(condition.column))
  switch (condition.is) {
    case 'eq':
      return { sql: `${column} IS ?`, values: [stored(condition.value)] }
    case 'notEq':
      return { sql: `${column} IS NOT ?`, values: [stored(condition.value)] }
    case 'oneOf': {
      const filled = condition.values.filter((value) => value !== null)
      const among = `${column} IN (SELECT value FROM json_each(?))`
      const orEmpty = filled.length < condition.values.length
      return {
        sql: orEmpty ? `(${among} OR ${column} IS NULL)` : among,
        values: [JSON.stringify(filled)],
      }
    }
    case 'like': {
      const pattern = condition.pattern.replaceAll(/[\\_]/g, String.raw`\$&`)
      return { sql: String.raw`${column} LIKE ? ESCAPE '\'`, values: [pattern] }
    }
  }
}

export function queryText<T extends TableName>(table: T, clauses: readonly Clause<T>[]): QueryText {
  const where: QueryText[] = []
  const order: string[] = []
  let limit: number | null = null
  for (const clause of clauses) {
    if (clause.is === 'take') limit = Math.min(limit ?? Infinity, Math.max(0, clause.count))
    else if (clause.is === 'sortBy') {
      order.push(`${quoted(table, clause.column)}${clause.descending ? ' DESC' : ''}`)
    } else where.push(conditionText(table, clause))
  }
  // Equal rows keep the order in which they were made, or a list would jump about when it is read again.
  const ordered = ` ORDER BY ${[...order, 'rowid'].join(', ')}`
  return {
    sql:
      (where.length > 0 ? ` WHERE ${where.map(({ sql }) => sql).join(' AND ')}` : '') +
      ordered +
      (limit === null ? '' : ' LIMIT ?'),
    values: [...where.flatMap(({ values }) => values), ...(limit === null ? [] : [limit])],
  }
}
