import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { LATE_BILLS, read } from '../books/heads'
import { ALL_DAYS } from '../books/voucher'
import { type Bill, bills } from './bills'
import { tellFollowers } from './followers'

/** Once a year is open again, bills that came too late for it count on their own day, with their goods. */
export function sellOnOwnDay(shop: Shop): void {
  for (const { id, invoiceDate } of Array.from(read<Bill>(shop, LATE_BILLS, ALL_DAYS))) {
    if (isYearClosed(shop, invoiceDate)) continue
    shop.run(
      'UPDATE stock_moves SET moved_on = :day WHERE business_id = :business AND document_id = :id',
      { id, day: indiaDay(invoiceDate) },
    )
    tellFollowers(shop, bills(shop).change(id, { bookedOn: null }), 'changed')
  }
}
