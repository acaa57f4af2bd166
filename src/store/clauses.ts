import type { Row, TableName } from './schema'

export interface Eq<C, V> {
  is: 'eq' | 'notEq'
  column: C
  value: V
}
export interface OneOf<C, V> {
  is: 'oneOf'
  column: C
  values: readonly V[]
}
export interface Like<C> {
  is: 'like' | 'notLike'
  column: C
  pattern: string
}
export interface Range<C> {
  is: 'atLeast' | 'below'
  column: C
  value: number
}
export interface Or<X> {
  is: 'or'
  conditions: readonly X[]
}
export interface SortBy<C> {
  is: 'sortBy'
  column: C
  descending: boolean
}
export interface Take {
  is: 'take'
  count: number
}
export interface Skip {
  is: 'skip'
  count: number
}

export type Name<T extends TableName> = keyof Row<T> & string

type TextColumn<T extends TableName> = {
  [C in Name<T>]: string extends Row<T>[C] ? C : never
}[Name<T>]

/** Amounts and times. */
export type NumberColumn<T extends TableName> = {
  [C in Name<T>]: number extends Row<T>[C] ? C : never
}[Name<T>]

export type Condition<T extends TableName> =
  | { [C in Name<T>]: Eq<C, Row<T>[C]> | OneOf<C, Row<T>[C]> }[Name<T>]
  | Like<TextColumn<T>>
  | Range<NumberColumn<T>>
  | Or<Condition<T>>

export type Clause<T extends TableName> = Condition<T> | SortBy<Name<T>> | Take | Skip

type Value = string | number | boolean | null

/** `eq('deleted_at', null)` finds the rows without one. */
export const eq = <const C extends string, const V extends Value>(
  column: C,
  value: V,
): Eq<C, V> => ({
  is: 'eq',
  column,
  value,
})

/** Finds empty values too: they differ from every other. */
export const notEq = <const C extends string, const V extends Value>(
  column: C,
  value: V,
): Eq<C, V> => ({ is: 'notEq', column, value })

export const oneOf = <const C extends string, const V extends Value>(
  column: C,
  values: readonly V[],
): OneOf<C, V> => ({ is: 'oneOf', column, values })

/** `%` stands for any run of characters, and nothing else is special; A to Z match a to z. */
export const like = <const C extends string>(column: C, pattern: string): Like<C> => ({
  is: 'like',
  column,
  pattern,
})

/** Finds empty values too. */
export const notLike = <const C extends string>(column: C, pattern: string): Like<C> => ({
  is: 'notLike',
  column,
  pattern,
})

/** With `below` for a span of time, or of amounts: its end belongs to the next. Finds no empty values. */
export const atLeast = <const C extends string>(column: C, value: number): Range<C> => ({
  is: 'atLeast',
  column,
  value,
})

export const below = <const C extends string>(column: C, value: number): Range<C> => ({
  is: 'below',
  column,
  value,
})

export const or = <const X extends readonly unknown[]>(...conditions: X): Or<X[number]> => ({
  is: 'or',
  conditions,
})

export const sortBy = <const C extends string>(
  column: C,
  order: 'rising' | 'falling' = 'rising',
): SortBy<C> => ({ is: 'sortBy', column, descending: order === 'falling' })

export const take = (count: number): Take => ({ is: 'take', count })

/** Leaves out the first so many, which a longer list has shown already. */
export const skip = (count: number): Skip => ({ is: 'skip', count })
