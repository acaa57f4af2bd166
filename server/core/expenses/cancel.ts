import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { putBack } from '../till/shiftRecords'
import { cashIn, type Income } from './entries'

/** Takes an entry out of all sums. Of an expense its drawer knows by itself. */
export function cancel(shop: Shop, records: Records<Income>, id: string, voidReason: string): void {
  const entry = records.get(id)
  if (entry.voidedAt) return
  checkYearOpen(shop, entry.day)
  records.change(id, { voidedAt: shop.db.stamp(), voidReason })
  putBack(shop, entry.intoShiftId, -cashIn(entry))
}
