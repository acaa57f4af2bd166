import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { RateLock } from '#/trade/jewels/client'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import type { RateChange, RateKind } from '#/desks/jewellery/rules/rateRows'

export const getBoardOn = (day: string): Promise<RateBoard> =>
  api.get(withQuery('/metal-rates', { on: day }))

export interface NewRates {
  rates: readonly RateChange[]
  /** Today when missing. */
  day?: string
  confirmBigChange?: boolean
}

/** Gives the board as it is then. */
export const setMetalRates = (rates: NewRates, keyed?: Keyed): Promise<RateBoard> =>
  api.put('/metal-rates', rates, keyed)

export interface RateEntry {
  id: string
  metal: string
  purity: string
  kind: RateKind
  ratePerGramPaise: number
  /** Null for the first rate; missing where nobody kept it. */
  previousRatePerGramPaise?: number | null
  rateDay: string
  setByName: string | null
  setAt: string
}

interface Paged {
  pagination: { page: number; limit: number; total: number; totalPages: number }
}

const HISTORY_PAGE = 200

/** The newest first. */
export const getRateHistory = (
  metal: string | undefined,
  page: number,
): Promise<{ items: readonly RateEntry[] } & Paged> =>
  api.get(withQuery('/metal-rates/history', { limit: HISTORY_PAGE, page, metal }))

/** What the shop owns of one metal and purity. Grams have three decimals. */
export interface MetalStockRow {
  metal: string
  purity: string
  netGrams: string
  items: number
  pieces: number
  pieceGrams: string
  bullionGrams: string
  /** Items without a net weight. */
  noWeight: number
  fineGrams?: string | null
  ratePerGramPaise?: number | null
  /** Null without a rate on the board; missing for whoever may not see values. */
  valuePaise?: number | null
}

export interface MetalStock {
  items: readonly MetalStockRow[]
  /** Items of which more was sold than came in. */
  negative: readonly { name: string; quantity: string }[]
  /** Pure metal, which is not taken off the items. */
  withKarigars: readonly { metal: string; fineGrams: string }[]
  /** What else is with them, which is. */
  offShelf?: readonly { metal: string; fineGrams: string }[]
  totalValuePaise?: number
  unpriced?: number
}

export const getMetalStock = (): Promise<MetalStock> => api.get('/jewellery/stock-by-metal')

export interface NewRateLock {
  contactId: string
  metal: string
  purity: string
  validTill: string
}

/** The rate is that of the board at this moment. */
export const holdRate = (lock: NewRateLock, keyed: Keyed): Promise<RateLock> =>
  api.post('/jewellery/rate-locks', lock, keyed)

export const releaseRate = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/jewellery/rate-locks/${id}`, keyed)

export interface KycFacts {
  /** The customer has bought so much that the jeweller must know who they are. */
  reached: boolean
  idOnFile: boolean
  message: string
}

/** @param plusPaise what the bill in hand would add */
export const getKycFacts = (contactId: string, plusPaise = 0): Promise<KycFacts> =>
  api.get(withQuery(`/jewellery/kyc/${contactId}`, { plusPaise: plusPaise || undefined }))
