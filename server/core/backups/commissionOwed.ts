import type { Shop } from '../../frame/shop'
import { MECHANICS } from '../autoParts/commission'
import { ALL_DAYS } from '../books/voucher'
import { COMMISSION_BEFORE, type CommissionBefore, dueBefore } from '../commission/before'
import { earningsOf } from '../commission/earnings'
import { AGENTS } from '../garments/agents'
import { SALESMEN } from '../garments/salesmen'
import { STAFF } from '../jobs/staff/staffSheet'
import type { KeptRecord } from './snapshots'

/** What is due now to whoever earns a commission: the pay-outs stay behind. */
export function* commissionOwed(shop: Shop): Generator<KeptRecord> {
  const now = shop.db.stamp()
  for (const book of [MECHANICS, AGENTS, SALESMEN, STAFF]) {
    // Most shops pay none: their bills need not be read for it.
    if (!shop.records(book.rates).first({}) && dueBefore(shop, book).length === 0) continue
    for (const { personId, name, duePaise: paise } of earningsOf(shop, book, ALL_DAYS)) {
      if (paise === 0) continue
      const data: CommissionBefore = { payouts: book.payouts, personId, name, paise }
      yield {
        kind: COMMISSION_BEFORE,
        id: `${personId} ${book.payouts}`,
        created_at: now,
        updated_at: now,
        made_by: null,
        data: JSON.stringify(data),
      }
    }
  }
}
