import type { DocKind } from './tradeProfile'
import type { TriLabel } from './triLabel'

export const FIELD_PLACES = [
  'header',
  'line',
  'item',
  'party',
  'purchaseHeader',
  'purchaseLine',
  'enrolment',
] as const

/** Where a trade field is kept. */
export type FieldPlace = (typeof FIELD_PLACES)[number]

/** Names one field everywhere, such as "line.warrantyTill". */
export type FieldRef = `${FieldPlace}.${string}`

export type FieldType =
  | 'text'
  | 'upper'
  | 'contact'
  | 'int'
  | 'date'
  | 'bool'
  | 'select'
  | 'items'
  | 'list'

/** The chip or block of a document that shows the field. */
export type FieldGroup =
  | 'vehicle'
  | 'agent'
  | 'quote'
  | 'emi'
  | 'exchange'
  | 'restaurant'
  | 'patient'
  | 'rx'
  | 'oldGold'
  | 'kyc'
  | 'jewel'

export interface TradeFieldDef {
  readonly key: string
  readonly type: FieldType
  readonly label: TriLabel
  /** Longest text, highest number or most entries. */
  readonly max?: number
  readonly min?: number
  /** A text that misses the pattern refuses the save; without it the box is only marked. */
  readonly strict?: boolean
  readonly pattern?: string
  readonly hint?: TriLabel
  /** Digits whose last one is a Luhn check digit. */
  readonly luhn?: boolean
  readonly options?: readonly (readonly [code: string, label: TriLabel])[]
  /** The documents that show a header or line field; without it, bills alone. */
  readonly docs?: readonly DocKind[]
  /** `column:name` where the record has a field of its own for the value. */
  readonly store?: 'tradeFields' | `column:${string}`
  readonly group?: FieldGroup
  readonly print?: boolean
  readonly hidden?: boolean
  /** Shown only after "More details". */
  readonly more?: boolean
  readonly readOnly?: boolean
  readonly party?: 'customer' | 'supplier'
  /** Only parties that carry this tag are offered. */
  readonly tag?: string
}

export type TradeValue = string | number | boolean | readonly string[]

/** The trade fields of one record by key. Never empty: without values it is null. */
export type TradeValues = Readonly<Record<string, TradeValue>>
