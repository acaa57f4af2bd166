import { sumOf } from '#/billing/sumOf'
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

const IS_OFF_MILK = `kind = 'dairyCycle' AND json_extract(data, '$.advancePaise') > 0`

/** A milk centre has thousands of payment cycles, and few that took back an advance. */
export const OFF_MILK_INDEX = `
  CREATE INDEX IF NOT EXISTS advances_off_milk ON records (business_id, json_extract(data, '$.farmerContactId'))
    WHERE ${IS_OFF_MILK};
`

/** What of a farmer's advances came off his milk. */
export const advancesOffMilk = (
  shop: Shop,
  farmerId: string,
): { number: string; date: string; at: string; paise: number }[] =>
  shop.rows(
    `SELECT json_extract(data, '$.number') AS number, json_extract(data, '$.madeOn') AS date,
       created_at AS at, json_extract(data, '$.advancePaise') AS paise
     FROM records WHERE business_id = :business AND ${IS_OFF_MILK}
       AND json_extract(data, '$.farmerContactId') = :farmerId
       AND json_extract(data, '$.status') <> 'CANCELLED'`,
    { farmerId },
  )

export const advanceRecovered = (shop: Shop, farmerId: string): number =>
  sumOf(livePattisOf(shop, farmerId), (patti) => patti.advanceRecoveredPaise) +
  sumOf(advancesOffMilk(shop, farmerId), ({ paise }) => paise)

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
