import { addDays } from '../../../src/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties'
import { duePattis } from './pattis'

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
