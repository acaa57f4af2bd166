import { addDays } from '../../../src/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties'
import { livePattisOf } from './pattiRecords'
import { duePattis, pattiRows } from './pattis'

type FarmerDue = ReturnType<typeof duePattis>[number] & { dueDay: string }

/** A farmer has agreed to wait some days for his money, or he is paid on the day of the patti. */
export const farmerDues = (shop: Shop): FarmerDue[] =>
  duePattis(shop).map((patti) => {
    const days = contacts(shop).find(patti.contactId)?.paymentTermsDays ?? 0
    return { ...patti, dueDay: addDays(patti.pattiDate, days) ?? patti.pattiDate }
  })

/** What farmers were paid of their balances from before. */
export function openingsPaid(shop: Shop): ReadonlyMap<string, number> {
  const rows = shop.rows<{ farmerId: string; paise: number }>(
    `SELECT json_extract(data, '$.farmerId') AS farmerId, sum(json_extract(data, '$.totalPaise')) AS paise
     FROM records WHERE business_id = :business AND kind = 'expense'
       AND json_extract(data, '$.farmerId') IS NOT NULL
       AND json_extract(data, '$.farmerPays') = 'EARLIER' AND json_extract(data, '$.voidedAt') IS NULL
     GROUP BY farmerId`,
  )
  return new Map(rows.map(({ farmerId, paise }) => [farmerId, paise]))
}

/** What a farmer's pattis come to, and what he was paid on them. */
export function settledWith(shop: Shop, contactId: string) {
  const own = livePattisOf(shop, contactId).map(pattiRows(shop))
  return {
    billedPaise: own.reduce((sum, { netPaise }) => sum + netPaise, 0),
    paidPaise: own.reduce((sum, { paidPaise }) => sum + paidPaise, 0),
  }
}
