import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { PattiFigures } from './pattiFigures'

/** The farmer's sale account. Its figures stay as they were reckoned; which lots it settles, the lots say. */
export interface Patti extends PattiFigures {
  number: string
  pattiDate: string
  contactId: string
  status: 'MADE' | 'CANCELLED'
  cancelReason: string | null
  /** What stood between the shop and him from before, when it was made. */
  previousBalancePaise: number
}

export const pattis = (shop: Shop): Records<Patti> => shop.records<Patti>('mandiPatti', 'Patti')

export const livePattisOf = (shop: Shop, contactId: string): Saved<Patti>[] =>
  pattis(shop).list({ where: { contactId, status: 'MADE' } })

export const advanceRecovered = (shop: Shop, farmerId: string): number =>
  livePattisOf(shop, farmerId).reduce((sum, patti) => sum + patti.advanceRecoveredPaise, 0)

/** What each patti has been paid, in one reading of all payments. */
export function paidByPatti(shop: Shop): Map<string, number> {
  const rows = shop.rows<{ pattiId: string; paise: number }>(
    `SELECT json_extract(data, '$.pattiId') AS pattiId, sum(json_extract(data, '$.totalPaise')) AS paise
     FROM records WHERE business_id = :business AND kind = 'expense'
       AND json_extract(data, '$.farmerId') IS NOT NULL
       AND json_extract(data, '$.pattiId') IS NOT NULL
       AND json_extract(data, '$.voidedAt') IS NULL
     GROUP BY pattiId`,
  )
  return new Map(rows.map(({ pattiId, paise }) => [pattiId, paise]))
}

/** What the shop owes the farmer by a patti: its net, and the advance that it took back. */
export const creditedBy = ({ netPaise, advanceRecoveredPaise }: Patti): number =>
  netPaise + advanceRecoveredPaise
