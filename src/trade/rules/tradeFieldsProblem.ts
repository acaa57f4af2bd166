import { getLang, trf, trk } from '#/i18n/tr'
import { cleanTradeFields, isValueObject } from './cleanTradeFields'
import { fieldAt, isOnDocument } from './fieldsAt'
import { widestProfileFor } from './profileFor'
import type { FieldPlace, TradeValue } from './tradeField'
import type { DocKind, TradeProfile } from './tradeProfile'
import { labelOf } from './triLabel'
import { valueProblem } from './valueProblem'

/** The first problem of a record's trade fields, in one sentence. A switched-off field passes. */
export function tradeFieldsProblemIn(
  profile: TradeProfile,
  place: FieldPlace,
  docKind: DocKind | null | undefined,
  values: unknown,
): string | null {
  if (values === null || values === undefined) return null
  if (!isValueObject(values)) return trk('Trade fields must be an object')

  const problemOf = (key: string, value: TradeValue): string | null => {
    const field = fieldAt(place, key)
    if (!field || (field.store && field.store !== 'tradeFields')) {
      return trf('Unknown field {0}', key)
    }
    const name = labelOf(field.label, getLang())
    if (!profile[place].includes(key)) return trf('{0} is not used by your trade', name)
    if (!isOnDocument(field, place, docKind)) return trf('{0} is not used on this document', name)
    return valueProblem(field, value)
  }
  for (const [key, value] of Object.entries(cleanTradeFields(place, values) ?? {})) {
    const problem = problemOf(key, value)
    if (problem) return problem
  }
  return null
}

/**
 * The same against all that the trade knows: a value of a section that the shop has switched off
 * since must not stop an old bill from being saved.
 */
export const tradeFieldsProblem = (
  trade: string | null | undefined,
  _sections: readonly string[] | null,
  place: FieldPlace,
  docKind: DocKind | null | undefined,
  values: unknown,
): string | null => tradeFieldsProblemIn(widestProfileFor(trade), place, docKind, values)
