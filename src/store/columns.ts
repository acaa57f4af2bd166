/** How a column is declared: its kind, `?` where it may be empty, and whether it has an index. */
export type Column = `${'text' | 'number' | 'flag'}${'' | '?'}${'' | ' indexed'}`

export type Columns = Readonly<Record<string, Column>>

type ValueOfKind<C extends Column> = C extends `text${string}`
  ? string
  : C extends `number${string}`
    ? number
    : boolean

export type ColumnValue<C extends Column> = C extends `${string}?${string}`
  ? ValueOfKind<C> | null
  : ValueOfKind<C>

export type StoredValue = string | number | boolean | null

/** A row of any table; `Row` knows the columns of one. */
export interface StoredRow {
  readonly id: string
  readonly [column: string]: StoredValue
}

export const isOptional = (column: Column): boolean => column.includes('?')
export const isIndexed = (column: Column): boolean => column.endsWith(' indexed')
export const isFlag = (column: Column): boolean => column.startsWith('flag')

/** What a new record holds in a column that nobody set. */
export function emptyValue(column: Column): StoredValue {
  if (isOptional(column)) return null
  if (isFlag(column)) return false
  return column.startsWith('text') ? '' : 0
}

/** The value as the column may hold it; what is of another kind counts as none. */
export function fitting(column: Column, value: unknown): StoredValue {
  if (isFlag(column)) {
    if (value === true || value === 1) return true
    if (value === false || value === 0) return false
  } else if (column.startsWith('text')) {
    if (typeof value === 'string') return value
  } else if (typeof value === 'number' && Number.isFinite(value)) {
    return value
  }
  return emptyValue(column)
}
