import { columnsOf, type TableName } from './schema'

/** Columns that tell how far a record has come, not what it says. */
const BOOKKEEPING = new Set([
  'server_id',
  'server_updated_at',
  'sync_status',
  'sync_error',
  'pending_op',
  'server_knows',
  'created_at',
  'updated_at',
  'deleted_at',
  // It follows from the names and the phone.
  'sought_as',
  // Sent by themselves.
  'image_url',
  'image_pending',
  'stock_pending',
])

export type Values = Readonly<Record<string, unknown>>

/** What a record says, to tell whether it has changed since it was sent. */
export const contentOf = (table: TableName, values: Values): string =>
  JSON.stringify(
    Object.keys(columnsOf(table))
      .filter((name) => !BOOKKEEPING.has(name))
      .map((name) => values[name]),
  )

/** The columns that say it, for another row to take them over, or to compare a later one with. */
export const contentValues = (values: Values): Values =>
  Object.fromEntries(
    Object.entries(values).filter(([name]) => name !== 'id' && !BOOKKEEPING.has(name)),
  )
