/*
 * Turns typed or received values into what a column stores. Text is trimmed, and blank text
 * becomes null; records become JSON text, or null when no entry is left. The helpers at the end
 * check whole numbers, drop undefined keys and let a row that fails its check be reported instead
 * of thrown.
 */
import { cleanFieldValues } from '../catalogue'

/** How typed values are stored. Undefined means: the column stays as it is. */

export const trimmedOrNull = (value: string | null | undefined): string | null =>
  (value ?? '').trim() || null

export const capitalsOrNull = (value: string | null | undefined): string | null =>
  trimmedOrNull(value)?.toUpperCase() ?? null

/**
 * Null goes through `store` like other values; only undefined skips it.
 */
export const given = <V, R>(value: V | undefined, store: (value: V) => R): R | undefined =>
  value === undefined ? undefined : store(value)

const jsonOfEntries = (entries: readonly (readonly [string, unknown])[]): string | null =>
  entries.length > 0 ? JSON.stringify(Object.fromEntries(entries)) : null

export type TradeFieldValues = Readonly<Record<string, unknown>>

/**
 * Zero and false are kept: { a: 0, b: '' } is stored as {"a":0}.
 */
export const tradeFieldsText = (fields: TradeFieldValues | null | undefined): string | null =>
  jsonOfEntries(Object.entries(fields ?? {}).filter(([, value]) => value != null && value !== ''))

export function customFieldsText(values: Record<string, string> | null): string | null {
  const cleaned = cleanFieldValues(values ?? {})
  return cleaned && JSON.stringify(cleaned)
}

export type Address = Readonly<Record<string, string | null | undefined>>

export const addressText = (address: Address | null): string | null =>
  jsonOfEntries(
    Object.entries(address ?? {}).flatMap(([part, value]) => {
      const text = (value ?? '').trim()
      return text ? [[part, text] as const] : []
    }),
  )

/**
 * Fractions, NaN and numbers beyond 2^53 - 1 fail, as do numeric strings: '5' is not 5.
 */
export const isWholeFrom = (least: number, value: unknown): value is number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= least

/** Without the keys whose value says nothing. */
export const present = <V extends object>(values: V): V =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined)) as V

/** One bad row of many keeps none of the others out. */
export function madeOrWhyNot<Made>(check: () => void, make: () => Made): Made | Error {
  try {
    check()
  } catch (error) {
    return error instanceof Error ? error : new Error(String(error))
  }
  // Stands outside the try, so an error thrown by `make` reaches the caller instead of being
  // returned.
  return make()
}
