import { isRecord } from '#/net/isRecord'

/** How a pulled record's fields are stored. Absent and null both say that there is none. */

export type Pulled = Readonly<Record<string, unknown>> & { id: string }

export const textOf = (value: unknown): string | null => (typeof value === 'string' ? value : null)

export const numberOf = (value: unknown): number | null =>
  typeof value === 'number' && Number.isFinite(value) ? value : null

export const flagOf = (value: unknown): boolean | null =>
  typeof value === 'boolean' ? value : null

export const trimmedOf = (value: unknown): string | null => textOf(value)?.trim() || null

export const timeOf = (value: unknown): number | null => {
  const time = Date.parse(textOf(value) ?? '')
  return Number.isNaN(time) ? null : time
}

/** When the server's copy was last changed; the epoch says that nobody knows. */
export const serverTimeOf = (record: Pulled): number | null => timeOf(record['updatedAt']) || null

export const dayOf = (value: unknown): string | null => textOf(value)?.slice(0, 10) || null

export const jsonOf = (value: unknown): string | null =>
  value === undefined || value === null ? null : JSON.stringify(value)

export const listOf = (value: unknown): string | null =>
  Array.isArray(value) && value.length > 0 ? JSON.stringify(value) : null

/** An object that has a key; anything else says nothing. */
export const fieldsOf = (value: unknown): string | null =>
  isRecord(value) && Object.keys(value).length > 0 ? JSON.stringify(value) : null

export const recordsOf = (value: unknown): Pulled[] =>
  Array.isArray(value)
    ? value.filter((each): each is Pulled => isRecord(each) && Boolean(textOf(each['id'])))
    : []
