import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { fiscalYearOf } from '../documents/numbers'
import { datePieces } from '../stock/pieces'
import { openPurchases } from './bills'
import { ON_CHALLAN, supplierChallans } from './supplierChallans'

/** Once a year is open again, goods of its bills that were taken in too late for it come on the day of their bill. */
export function takeInOnOwnDay(shop: Shop): void {
  const challans = supplierChallans(shop).list()
  for (const { id, billDate: day, receivedAt } of openPurchases(shop)) {
    const isLate = receivedAt && fiscalYearOf(indiaDay(receivedAt)) > fiscalYearOf(day)
    if (!isLate || isYearClosed(shop, day)) continue
    shop.run(
      `UPDATE stock_moves SET moved_on = :day
       WHERE business_id = :business AND document_id = :id AND reason IS NOT '${ON_CHALLAN}'`,
      { id, day },
    )
    // What had come with a challan is there once, from the later of both days on.
    const days = challans.flatMap((one) =>
      one.billed.some(({ billId }) => billId === id) ? [one.day] : [],
    )
    shop.run(
      `UPDATE stock_moves SET moved_on = :day
       WHERE business_id = :business AND document_id = :id AND reason = '${ON_CHALLAN}'`,
      { id, day: [day, ...days].toSorted().at(-1) ?? day },
    )
    datePieces(shop, id, day)
  }
}
