import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { unpaidBills } from '../figures/terms'
import { tellPaidBefore } from '../purchases/paidBefore'

/** Phones asked customers for what an insurer pays of their bills, or is due later: open bills come with them. */
export function tellOlderTerms(db: Database): void {
  const shops = db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'invoice'",
  )
  for (const { id } of shops) {
    const shop = new Shop(db, id)
    const parted = unpaidBills(shop).filter((bill) => bill.othersPaise > 0 || bill.laterPaise > 0)
    for (const contactId of new Set(parted.map((bill) => bill.contactId))) {
      tellPaidBefore(shop, contactId)
    }
  }
}
