import type { Shop } from '../../frame/shop'
import { payDayOf } from '../parties/parties'
import { paidTo, standingOf } from './farmerMoney'
import { lots } from './lots'
import { livePattisOf } from './pattiRecords'
import { duePattis, pattiRows } from './pattis'
import { hasYard } from './hasYard'

type FarmerDue = ReturnType<typeof duePattis>[number] & { dueDay: string }

export const farmerDues = (shop: Shop): FarmerDue[] =>
  duePattis(shop).map((patti) => ({
    ...patti,
    dueDay: payDayOf(shop, patti.contactId, patti.pattiDate),
  }))

/** Whoever has brought goods to sell, or got money for them: he is paid on the mandi desk. */
export const isFarmer = (shop: Shop, contactId: string): boolean =>
  lots(shop).first({ contactId }) !== null || paidTo(shop, contactId).length > 0

/** The pattis on which a farmer still gets something; null for whoever is none. */
export const unpaidPattisOf = (shop: Shop, contactId: string): string[] | null =>
  hasYard(shop) && isFarmer(shop, contactId)
    ? livePattisOf(shop, contactId)
        .map(pattiRows(shop))
        .flatMap(({ id, duePaise }) => (duePaise > 0 ? id : []))
    : null

/** What a farmer's balance from before has become; null where neither money nor a patti has settled a part of it. */
export function openingsSettled(shop: Shop): (farmerId: string) => number | null {
  const rows = shop.rows<{ farmerId: string }>(
    `SELECT json_extract(data, '$.farmerId') AS farmerId FROM records
     WHERE business_id = :business AND kind = 'expense'
       AND json_extract(data, '$.farmerId') IS NOT NULL
       AND json_extract(data, '$.farmerPays') = 'EARLIER' AND json_extract(data, '$.voidedAt') IS NULL
     UNION
     SELECT json_extract(data, '$.contactId') FROM records
     WHERE business_id = :business AND kind = 'mandiPatti'
       AND json_extract(data, '$.status') = 'MADE'
       AND json_extract(data, '$.advanceRecoveredPaise') > 0
     UNION
     SELECT json_extract(data, '$.farmerContactId') FROM records
     WHERE business_id = :business AND kind = 'dairyCycle'
       AND json_extract(data, '$.advancePaise') > 0
       AND json_extract(data, '$.status') <> 'CANCELLED'`,
  )
  const settled = new Set(rows.map(({ farmerId }) => farmerId))
  return (id) => (settled.has(id) ? standingOf(shop, id).earlier.remainingPaise : null)
}

/** What a farmer's pattis come to, and what he was paid on them. */
export function settledWith(shop: Shop, contactId: string) {
  const own = livePattisOf(shop, contactId).map(pattiRows(shop))
  return {
    billedPaise: own.reduce((sum, { netPaise }) => sum + netPaise, 0),
    paidPaise: own.reduce((sum, { paidPaise }) => sum + paidPaise, 0),
  }
}
