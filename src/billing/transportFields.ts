import { type BillOptions, HEADER_TEXT_FIELDS } from './billOptions'

/** What a bill says of its order, and of the way that its goods go. */
export const TRANSPORT_FIELDS = [
  ...HEADER_TEXT_FIELDS.map(([field]) => field),
  'poDate',
  'deliveryDate',
] as const

export type TransportField = (typeof TRANSPORT_FIELDS)[number]

export const tellsTransport = (options: BillOptions): boolean =>
  TRANSPORT_FIELDS.some((field) => options[field])
