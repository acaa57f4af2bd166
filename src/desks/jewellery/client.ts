import { api } from '../../net/client'
import type { RateBoard } from './rules/jewelLine'
import type { OrnamentTag } from './rules/ornamentTag'

export const getOrnamentTagByNo = (tagNo: string): Promise<OrnamentTag> =>
  api.get(`/jewellery/tags/by-no/${encodeURIComponent(tagNo)}`)

export const getRateBoard = (): Promise<RateBoard> => api.get('/metal-rates')
