import { api } from '../../net/client'
import type { RateBoard } from './rules/jewelLine'
import type { OrnamentTag } from './rules/ornamentTag'

export const getOrnamentTagByNo = (tagNo: string): Promise<OrnamentTag> =>
  api.get(`/jewellery/tags/by-no/${encodeURIComponent(tagNo)}`)

export const getRateBoard = (): Promise<RateBoard> => api.get('/metal-rates')

export interface KycFacts {
  /** The customer has bought so much that the jeweller must know who they are. */
  reached: boolean
  idOnFile: boolean
  message: string
}

export const getKycFacts = (contactId: string): Promise<KycFacts> =>
  api.get(`/jewellery/kyc/${contactId}`)
