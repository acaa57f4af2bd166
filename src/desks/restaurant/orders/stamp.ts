import type { StoredRecord, Values } from '#/store/engine/StoredRecord'
import { jsonObject } from '#/store/fields/reading'
import { SYNC_PENDING } from '#/store/schema'

export type SentTable = 'rest_orders' | 'rest_items' | 'rest_kots'

/**
 * What the server has yet to hear of a row: each column, with the number of its last change. Only that is sent.
 * A whole row would undo what another phone has done to the rest of it.
 */
export type Unsent = Readonly<Record<string, number>>

export const readUnsent = (text: string | null): Unsent => {
  const numbers = Object.entries(jsonObject(text)).flatMap(([name, n]) =>
    typeof n === 'number' ? [[name, n] as const] : [],
  )
  return Object.fromEntries(numbers)
}

export const unsentText = (unsent: Unsent): string | null =>
  Object.keys(unsent).length > 0 ? JSON.stringify(unsent) : null

/** Until the server has heard of the row itself. */
export const isNewToServer = ({ unsent }: { unsent: string | null }): boolean =>
  'created_at' in readUnsent(unsent)

function withChanged(unsent: Unsent, names: readonly string[]): Unsent {
  const next = Math.max(0, ...Object.values(unsent)) + 1
  return { ...unsent, ...Object.fromEntries(names.map((name) => [name, next])) }
}

const asChanged = (unsent: Unsent) =>
  Object.keys(unsent).length > 0
    ? { unsent: unsentText(unsent), sync_status: SYNC_PENDING, sync_error: null }
    : {}

/** The values of a new row, all of which the server has yet to hear. */
export const newRow = <V extends object>(
  values: V,
  now: number,
  extras: readonly string[] = [],
) => ({
  ...values,
  created_at: now,
  updated_at: now,
  ...asChanged(withChanged({}, [...Object.keys(values), 'created_at', ...extras])),
})

/**
 * Inside a write block, on a record that was read there: sets the columns and marks those that have changed
 * for the next sync pass.
 * @param extras what changed beside the row, by its name among the order's extras
 */
export function stamp<T extends SentTable>(
  record: StoredRecord<T>,
  values: Omit<Values<T>, 'id'>,
  now: number,
  extras: readonly string[] = [],
): void {
  const before: Readonly<Record<string, unknown>> = record.raw
  const changed = Object.entries(values).flatMap(([name, value]) =>
    value === undefined || value === before[name] ? [] : name,
  )
  const known = readUnsent(typeof before['unsent'] === 'string' ? before['unsent'] : null)
  const names = [...changed, ...extras]
  const unsent = names.length > 0 ? withChanged(known, names) : known
  const marks: Partial<Values<SentTable>> = { ...asChanged(unsent), updated_at: now }
  record.update({ ...values, ...marks })
}
