import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties'
import { standingOf } from './farmerMoney'
import { livePattisOf } from './pattiRecords'
import { duePattis, pattiRows } from './pattis'

type FarmerDue = ReturnType<typeof duePattis>[number] & { dueDay: string }

/** A farmer has agreed to wait some days for his money, or he is paid on the day of the patti. */
export const farmerDues = (shop: Shop): FarmerDue[] =>
  duePattis(shop).map((patti) => {
    const days = contacts(shop).find(patti.contactId)?.paymentTermsDays ?? 0
    return { ...patti, dueDay: addDays(patti.pattiDate, days) ?? patti.pattiDate }
  })

/** What farmers' balances from before have become, of those that money or a patti has settled a part of. */
export function openingsSettled(shop: Shop): ReadonlyMap<string, number> {
  const rows = shop.rows<{ farmerId: string }>(
    `SELECT json_extract(data, '$.farmerId') AS farmerId FROM records
     WHERE business_id = :business AND kind = 'expense'
       AND json_extract(data, '$.farmerId') IS NOT NULL
       AND json_extract(data, '$.farmerPays') = 'EARLIER' AND json_extract(data, '$.voidedAt') IS NULL
     UNION
     SELECT json_extract(data, '$.contactId') FROM records
     WHERE business_id = :business AND kind = 'mandiPatti'
       AND json_extract(data, '$.status') = 'MADE'
       AND json_extract(data, '$.advanceRecoveredPaise') > 0`,
  )
  return new Map(
    rows.map(({ farmerId }) => [farmerId, standingOf(shop, farmerId).earlier.remainingPaise]),
  )
}

/** What a farmer's pattis come to, and what he was paid on them. */
export function settledWith(shop: Shop, contactId: string) {
  const own = livePattisOf(shop, contactId).map(pattiRows(shop))
  return {
    billedPaise: own.reduce((sum, { netPaise }) => sum + netPaise, 0),
    paidPaise: own.reduce((sum, { paidPaise }) => sum + paidPaise, 0),
  }
}
