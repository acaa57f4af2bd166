type Fields = Readonly<Record<string, unknown>>

export interface ConflictVersions {
  /** The earlier values, kept so that they can be put back. */
  server: Fields
  /** The values in use. */
  client: Fields
}

/** Two devices changed the same record. */
export interface SyncConflict {
  id: string
  entity: string
  label: string
  deviceLabel: string | null
  platform: string | null
  versions: ConflictVersions
}

export interface ConflictField {
  field: string
  before: string
  after: string
}

export function showValue(value: unknown): string {
  if (value === undefined || value === null || value === '') return '—'
  return typeof value === 'string' ? value : JSON.stringify(value)
}

/** What a person would see change, field by field. */
export const conflictFields = ({ server, client }: ConflictVersions): ConflictField[] =>
  Object.entries(client)
    .map(([field, value]) => ({
      field,
      before: showValue(server[field]),
      after: showValue(value),
    }))
    .filter(({ before, after }) => before !== after)

export const conflictDiff = ({ versions }: SyncConflict): ConflictField[] =>
  conflictFields(versions)
