import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { LATE_BILLS, read } from '../books/heads'
import { ALL_DAYS, type Days, isWithin } from '../books/voucher'
import { type Bill, bills } from './bills'
import { tellFollowers } from './followers'

/** For a year that is open again: its bills that came too late for it count on their own day, with their goods. */
export function sellOnOwnDay(shop: Shop, days: Days, isOpen: (day: string) => boolean): void {
  for (const { id, invoiceDate, bookedOn } of Array.from(read<Bill>(shop, LATE_BILLS, ALL_DAYS))) {
    const day = indiaDay(invoiceDate)
    if (!bookedOn || !isOpen(bookedOn) || !isWithin(day, days)) continue
    shop.run(
      `UPDATE stock_moves SET moved_on = :day WHERE business_id = :business AND document_id = :id`,
      { id, day },
    )
    tellFollowers(shop, bills(shop).change(id, { bookedOn: null }), 'changed')
  }
}
