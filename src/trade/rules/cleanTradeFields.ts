/*
 * Reduces unknown input to the trade values worth storing. `cleanTradeFields` passes each entry
 * through `cleaned`, using the field's definition at that place only to decide on capitals, and
 * leaves out what comes back null.
 */
import { fieldAt } from './fieldsAt'
import type { FieldPlace, TradeValue, TradeValues } from './tradeField'

export const isValueObject = (values: unknown): values is Record<string, unknown> =>
  typeof values === 'object' && values !== null && !Array.isArray(values)

function cleaned(value: unknown, upper: boolean): TradeValue | null {
  if (typeof value === 'number' || typeof value === 'boolean') return value
  if (typeof value === 'string') {
    const text = value.trim()
    // Blank text becomes null and its key is dropped, whereas 0 and false are answers and were
    // returned above.
    return (upper ? text.toUpperCase() : text) || null
  }
  if (!Array.isArray(value)) return null
  // Entries that are blank or not text fall out: [' a ', '', 5] becomes ['a'].
  const texts = value.flatMap((entry) => (typeof entry === 'string' ? entry.trim() || [] : []))
  return texts.length > 0 ? texts : null
}

/** The values that a record can keep; null where none is left. */
export function cleanTradeFields(place: FieldPlace, values: unknown): TradeValues | null {
  if (!isValueObject(values)) return null
  const kept = Object.entries(values).flatMap(([key, value]) => {
    const clean = cleaned(value, fieldAt(place, key)?.type === 'upper')
    return clean === null ? [] : [[key, clean] as const]
  })
  return kept.length > 0 ? Object.fromEntries(kept) : null
}
