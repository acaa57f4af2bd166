import { api, withQuery } from '../net/client'
import { ApiError } from '../net/errors'
import type { RateLookup } from './rateBook'

type Kind = RateLookup['kind']

/** One row of a search for a code. */
export interface RateSuggestion {
  kind: Kind
  code: string
  description: string
  rateBps: number | null
  exempt: boolean
}

export const searchRates = (q: string, kind: Kind, limit = 20): Promise<RateSuggestion[]> =>
  api.get(withQuery('/gst/rates/search', { q, kind, limit }))

/** Null for a code that the rate book does not know. */
export async function resolveRate(code: string, kind: Kind): Promise<RateLookup | null> {
  try {
    return await api.get<RateLookup>(withQuery('/gst/rates/resolve', { code, kind }))
  } catch (error) {
    if (error instanceof ApiError && error.status === 404) return null
    throw error
  }
}

export const lookupRate = (code: string, kind: Kind): Promise<RateLookup | null> =>
  api.get<RateLookup>(withQuery('/gst/rates/lookup', { code, kind })).catch(() => null)
