import { sameValues } from '#/billing/sameValues'
import type { StoredValue } from '../columns'
import { StoredRecord, type RecordKeeper, type Values } from '../engine/StoredRecord'
import { withCompanions } from '../rules/together'
import type { ColumnName, Row, TableName } from '../schema'
import type { Kind } from './kinds'
import type { Pulled } from './pulledValues'

/**
 * A record's fields stand in one table each, by the names that screens use: what the server is told,
 * what is taken from its answers and what the record's class reads all come from there. Written down
 * three times, a field was forgotten in one of them and lost without a sound.
 */
export interface Field<T extends TableName, Context, V> extends Sync<T, Context> {
  column: ColumnName<T>
  kind: { read: (stored: never) => V; store: (sent: unknown) => StoredValue }
}

export interface Sync<T extends TableName, Context> {
  /** What the server calls it, where that is another name. */
  as?: string
  /**
   * What the server is told; undefined tells nothing. Without it a field that is empty is left out of
   * a new record and emptied by a patch.
   */
  push?: Push<T, Context>
  /** What is stored of a record of the server's; undefined leaves the column as it is. */
  pull?: (record: Pulled) => StoredValue | undefined
}

export type Push<T extends TableName, Context> = (
  value: unknown,
  about: { raw: Row<T>; patch: boolean; context: Context },
) => unknown

export type Fields<T extends TableName, Context> = Readonly<
  Record<string, Field<T, Context, unknown>>
>

/** For the fields of one table; `Context` is what their `push` needs beside the record. */
export const fieldsIn =
  <T extends TableName, Context = unknown>() =>
  <C extends ColumnName<T>, V>(
    column: C,
    kind: Kind<Row<T>[C] & StoredValue, V>,
    sync: Sync<T, Context> = {},
  ): Field<T, Context, V> => ({ column, kind, ...sync })

export const isEmpty = (value: unknown): boolean =>
  value === null ||
  value === undefined ||
  value === '' ||
  (typeof value === 'object' && Object.keys(value).length === 0)

const LONGEST_NAME = 200

/** A longer one would be refused, and with it every bill that names the record. */
export const asName = (name: unknown): string => String(name).slice(0, LONGEST_NAME)

/** For what says nothing when it is empty, in a patch neither. */
export const whenFilled = (value: unknown): unknown => (isEmpty(value) ? undefined : value)
export const always = (value: unknown): unknown => value
/** The server's own to decide. */
export const never = (): undefined => undefined
const nothingPulled = (): undefined => undefined

/** How far the phone's copy has come; no server knows of it. */
export const ownWay = { push: never, pull: nothingPulled }

/** What tells how far the phone's copy has come, in the tables of items and of parties alike. */
export type OfCopy =
  | 'serverId'
  | 'serverUpdatedAt'
  | 'pendingOp'
  | 'serverKnows'
  | 'syncState'
  | 'syncError'
  | 'deletedAt'

const usual = (value: unknown, { patch }: { patch: boolean }): unknown => {
  if (!isEmpty(value)) return value
  return patch ? null : undefined
}

/** A record as the server takes it. */
export function bodyOf<T extends TableName, Context>(
  fields: Fields<T, Context>,
  about: { raw: Row<T>; patch: boolean; context: Context },
): Record<string, unknown> {
  const body: Record<string, unknown> = {}
  for (const [name, { column, kind, as = name, push = usual }] of Object.entries(fields)) {
    const value = push(kind.read(about.raw[column] as never), about)
    if (value !== undefined) body[as] = value
  }
  return body
}

/** What a patch tells: the fields that say something else than the server knows, and what belongs to them. */
export function changesOf<T extends TableName, Context>(
  fields: Fields<T, Context>,
  about: { raw: Row<T>; context: Context },
  known: Readonly<Record<string, unknown>>,
): Record<string, unknown> {
  const body = bodyOf(fields, { ...about, patch: true })
  // Changed by a version of the application that did not note what was there before.
  if (isEmpty(known)) return body
  const before = bodyOf(fields, { ...about, patch: true, raw: { ...about.raw, ...known } })
  const changed = Object.keys(body).filter((name) => !sameValues(body[name], before[name]))
  const told = withCompanions(changed)
  return Object.fromEntries(Object.entries(body).filter(([name]) => told.has(name)))
}

/** Gives what stores the server's records: their values by column. */
export function puller<T extends TableName, Context>(
  fields: Fields<T, Context>,
): (record: Pulled) => Omit<Values<T>, 'id'> {
  const columns = Object.entries(fields).flatMap(([name, { column, kind, as = name, pull }]) =>
    pull === nothingPulled ? [] : [{ column, as, store: kind.store, pull }],
  )
  // Built column by column, an object this wide is kept as a slow dictionary; a copy of a parsed one is not.
  const empty: Record<string, StoredValue | undefined> = JSON.parse(
    JSON.stringify(Object.fromEntries(columns.map(({ column }) => [column, null]))),
  )
  return (record) => {
    const values = { ...empty }
    for (const { column, as, store, pull } of columns) {
      values[column] = pull ? pull(record) : store(record[as])
    }
    // Each column got a value of its own kind.
    return values as Omit<Values<T>, 'id'>
  }
}

type Read<F> = {
  readonly [N in keyof F]: F[N] extends { kind: { read: (stored: never) => infer V } } ? V : never
}

/** The class that a table's records are made from: it reads each field from its column. */
export function recordWith<T extends TableName, F extends object>(
  fields: F & Fields<T, never>,
): new (raw: Row<T>, keeper: RecordKeeper<T>) => StoredRecord<T> & Read<F> {
  class Record extends StoredRecord<T> {}
  for (const [name, { column, kind }] of Object.entries<Field<T, never, unknown>>(fields)) {
    Object.defineProperty(Record.prototype, name, {
      get(this: StoredRecord<T>) {
        return kind.read(this.raw[column] as never)
      },
    })
  }
  // The getters are those of the fields.
  return Record as new (raw: Row<T>, keeper: RecordKeeper<T>) => StoredRecord<T> & Read<F>
}
