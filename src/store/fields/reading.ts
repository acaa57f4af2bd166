import { isRecord } from '#/net/isRecord'
import { parseJson } from '../catalogue'

const isList = (value: unknown): value is unknown[] => Array.isArray(value)
const isAnything = (value: unknown): value is unknown => value !== undefined

/** The stored text, or null where there is none: writers leave either null or "". */
export const strOpt = (text: string | null): string | null => text || null

/** The parsed text, whatever it holds. */
export const jsonValue = (text: string | null): unknown => parseJson(text, isAnything, null)

/** The parsed list, its elements as they are. */
export const jsonItems = (text: string | null): unknown[] => parseJson(text, isList, [])

/** The texts of the parsed list. */
export const jsonList = (text: string | null): string[] =>
  jsonItems(text).filter((item) => typeof item === 'string')

export const jsonObjectOrNull = (text: string | null): Record<string, unknown> | null =>
  parseJson<Record<string, unknown> | null>(text, isRecord, null)

export const jsonObject = (text: string | null): Record<string, unknown> =>
  jsonObjectOrNull(text) ?? {}

export const tradeFieldsOf = (raw: { trade_fields: string | null }): Record<string, unknown> =>
  jsonObject(raw.trade_fields)
