import { emptyValue, isFlag, type StoredRow, type StoredValue } from '../columns'
import { columnsOf, tableNames, type TableName } from '../schema'
import type { SqlRow } from './driver'

type NewRow = Record<string, StoredValue> & { id: string }

interface Shape {
  empty: NewRow
  columns: readonly { name: string; isFlag: boolean }[]
  /** What a statement selects to read whole rows. */
  selected: string
}

function shapeOf(table: TableName): Shape {
  const columns = Object.entries(columnsOf(table))
  const values = columns.map(([name, column]) => [name, emptyValue(column)])
  const names = ['id', ...columns.map(([name]) => name)]
  return {
    // Built column by column, an object this wide is kept as a slow dictionary; parsed, it is not.
    empty: JSON.parse(JSON.stringify({ id: '', ...Object.fromEntries(values) })),
    columns: names.map((name) => ({ name, isFlag: isFlag(columnsOf(table)[name] ?? 'text') })),
    selected: `json_array(${names.map((name) => `"${name}"`).join(', ')}) AS row`,
  }
}

const shapes = new Map(tableNames.map((table) => [table, shapeOf(table)]))

function shape(table: TableName): Shape {
  const found = shapes.get(table)
  if (!found) throw new Error(`There is no table ${table}`)
  return found
}

/**
 * The row of a new record. All rows are copies of it, since engines handle objects of one shape
 * many times faster: it shows with ten thousand items.
 */
export const emptyRow = (table: TableName): NewRow => ({ ...shape(table).empty })

/** A row comes as one text: fifty values, each handed over by itself, take many times longer. */
export const wholeRows = (table: TableName): string =>
  `SELECT ${shape(table).selected} FROM "${table}"`

/** The rows that a statement made with `wholeRows` gave. */
export function rowsOf(table: TableName, given: readonly SqlRow[]): StoredRow[] {
  const { empty, columns } = shape(table)
  const rows: StoredValue[][] = JSON.parse(`[${given.map(({ row }) => row).join()}]`)
  return rows.map((values) => {
    const row = { ...empty }
    columns.forEach(({ name, isFlag }, i) => {
      const value = values[i] ?? null
      row[name] = isFlag && value !== null ? value !== 0 : value
    })
    return row
  })
}
