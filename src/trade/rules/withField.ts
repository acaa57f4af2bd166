/*
 * Edits one entry in a record of trade field values and counts how many defined fields are filled.
 * An edit builds a new object and leaves the one passed in unchanged, so the caller has to keep
 * the result. Missing values are accepted throughout, and an edit that leaves no keys gives null
 * rather than an empty object.
 */
import type { TradeFieldDef, TradeValue, TradeValues } from './tradeField'

/**
 * Null and undefined both stand for a record with nothing filled in, so callers need no check
 * before passing one on.
 */
export type FieldValues = TradeValues | null | undefined

/**
 * Decides between storing a value and removing its key. Undefined, an empty string and an empty
 * list count as not given. The checks are explicit because a plain truthiness test would also
 * throw away 0 and false, which are real answers.
 */
const isGiven = (value: TradeValue | undefined): value is TradeValue =>
  value !== undefined && value !== '' && !(typeof value === 'object' && value.length === 0)

/** The values with one of them changed, or taken out; null when none is left. */
export function withField(
  values: FieldValues,
  key: string,
  value: TradeValue | undefined,
): TradeValues | null {
  // The rest pattern copies all entries but the one under key into a fresh object. Null has to
  // become an empty object first, since destructuring null throws. If the key was not there, the
  // copy simply holds the same entries.
  const { [key]: _old, ...others } = values ?? {}
  // Clearing a field removes its key instead of storing a blank. With { a: 'x' } and key 'a', the
  // value 'y' gives { a: 'y' }, while '' gives an empty object, which the return then turns into
  // null. Spreading null or undefined values is harmless and adds no entries.
  const next = isGiven(value) ? { ...values, [key]: value } : others
  return Object.keys(next).length > 0 ? next : null
}

/**
 * Walks the definitions, not the stored record, so a value whose key has no definition is left out
 * of the count. With definitions for a, b and c and values { a: 'x', b: '', z: 'y' }, the result
 * is 1. Missing values give 0.
 */
export const filledCount = (fields: readonly TradeFieldDef[], values: FieldValues): number =>
  fields.filter(({ key }) => {
    // Optional chaining turns a missing record into undefined, which the next line treats as
    // unfilled. Comparing against the three blank values one by one lets 0 and false count as
    // filled.
    const value = values?.[key]
    return value !== undefined && value !== null && value !== ''
  }).length
