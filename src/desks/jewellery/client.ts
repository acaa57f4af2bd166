import { api, withQuery } from '#/net/client'
import type { RateBoard } from './rules/jewelLine'
import type { RateChange } from './rules/rateRows'
import type { OrnamentTag } from './rules/ornamentTag'

export const getOrnamentTagByNo = (tagNo: string): Promise<OrnamentTag> =>
  api.get(`/jewellery/tags/by-no/${encodeURIComponent(tagNo)}`)

export const getRateBoard = (): Promise<RateBoard> => api.get('/metal-rates')

export const getBoardOn = (day: string): Promise<RateBoard> =>
  api.get(withQuery('/metal-rates', { on: day }))

export interface NewRates {
  rates: readonly RateChange[]
  /** Today when missing. */
  day?: string
  confirmBigChange?: boolean
}

/** Gives the board as it is then. */
export const setMetalRates = (rates: NewRates): Promise<RateBoard> => api.put('/metal-rates', rates)

export interface KycFacts {
  /** The customer has bought so much that the jeweller must know who they are. */
  reached: boolean
  idOnFile: boolean
  message: string
}

export const getKycFacts = (contactId: string): Promise<KycFacts> =>
  api.get(`/jewellery/kyc/${contactId}`)
