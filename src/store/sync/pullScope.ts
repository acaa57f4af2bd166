import type { TableName } from '../schema'

/** What the server keeps this phone up to date on, and where each list is stored. */
export const STREAM_TABLES = {
  contacts: ['customers'],
  products: ['products'],
  invoices: ['invoices', 'invoice_lines'],
  payments: ['payments'],
  itemCategories: ['item_categories'],
  customFields: ['custom_field_defs'],
  restaurantAreas: ['rest_areas'],
  restaurantTables: ['rest_tables'],
  restaurantStations: ['rest_stations'],
  restaurantOrders: ['rest_orders', 'rest_items', 'rest_kots'],
} as const satisfies Record<string, readonly TableName[]>

export type Stream = keyof typeof STREAM_TABLES

export const PULL_STREAMS = Object.keys(STREAM_TABLES) as Stream[]

/** Streams of which a person may be shown only their own records. */
export const RECORD_STREAMS: readonly Stream[] = ['contacts', 'invoices', 'payments']

/** What this person may see. */
export interface SyncScope {
  key: string
  streams: readonly string[]
  recordScope?: string | null
}

export type ScopeDecision = { action: 'keep' | 'adopt' } | { action: 'reset'; drop: Stream[] }

export function decideScope(
  storedKey: string | null,
  scope: SyncScope | null | undefined,
  fromEpoch: boolean,
): ScopeDecision {
  if (!scope || storedKey === scope.key) return { action: 'keep' }
  if (storedKey === null && fromEpoch) return { action: 'adopt' }
  const isDropped = (stream: Stream) =>
    !scope.streams.includes(stream) ||
    (scope.recordScope === 'OWN' && RECORD_STREAMS.includes(stream))
  return { action: 'reset', drop: PULL_STREAMS.filter(isDropped) }
}
