import { FIELDS } from '../data/fields'
import type { FieldPlace, TradeFieldDef } from './tradeField'
import type { DocKind, TradeProfile } from './tradeProfile'

export const fieldAt = (place: FieldPlace, key: string): TradeFieldDef | undefined =>
  Object.hasOwn(FIELDS, `${place}.${key}`) ? FIELDS[`${place}.${key}`] : undefined

const BILLS_ONLY: readonly DocKind[] = ['invoice']

/** Only fields of documents differ by the kind of document. */
export const isOnDocument = (
  field: TradeFieldDef,
  place: FieldPlace,
  docKind: DocKind | null | undefined,
): boolean =>
  !docKind ||
  (place !== 'header' && place !== 'line') ||
  (field.docs ?? BILLS_ONLY).includes(docKind)

/** What a trade keeps at a place, in its own order; switches and hidden fields are for the caller. */
export const fieldsAt = (
  profile: TradeProfile,
  place: FieldPlace,
  docKind?: DocKind | null,
): TradeFieldDef[] =>
  profile[place].flatMap((key) => {
    const field = fieldAt(place, key)
    return field && isOnDocument(field, place, docKind) ? [field] : []
  })
