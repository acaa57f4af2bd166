import { trk } from '#/i18n/tr'

/** Money that a desk took before there was a bill, and that is not set against the bill yet. */
export interface InvoiceAdvance {
  /** What it was taken for. */
  kind: string
  sourceId: string
  sourceNumber?: string | null
  availablePaise: number
  /** What the customer is asked for today without the advance, and once it is applied. */
  balanceDuePaise: number
  stillDuePaise: number
  /** It was taken for something else, which was called off or paid otherwise. */
  isFree?: true
}

/** English; the card translates them. */
export const ADVANCE_SOURCE_WORD: Readonly<Partial<Record<string, string>>> = {
  'sales-order': trk('order'),
  'job-order': trk('job'),
  'room-stay': trk('stay'),
  'room-group': trk('group booking'),
  project: trk('project'),
  rental: trk('rental'),
  'jewellery-order': trk('repair'),
  'service-wallet': trk('Wallet'),
}

/** An advance of another kind has no name here. */
export const showAdvance = (
  advance: InvoiceAdvance | null | undefined,
  status: string,
): advance is InvoiceAdvance =>
  Boolean(advance && advance.availablePaise > 0 && ADVANCE_SOURCE_WORD[advance.kind]) &&
  status === 'ISSUED'
