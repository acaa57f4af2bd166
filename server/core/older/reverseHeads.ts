/*
 * Replaces the single reverse charge sum in each month of a filing by heads worked out from the
 * entries kept under the same id.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { filedEntries, filings } from '../returns/filings'
import type { MonthTax } from '../returns/monthTax'
import { headsIn } from '../returns/reverseToPay'

type Told = MonthTax & { reverseChargePaise?: number }

/** Returns kept the tax of reverse charge in one sum, and their documents tell which tax it was. */
export function splitReverseCharge(db: Database): void {
  for (const { id: shopId } of db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'gstFiling'",
  )) {
    const shop = new Shop(db, shopId)
    for (const { id, told } of filings(shop).list()) {
      const months = Object.entries((told ?? {}) as Record<string, Told>)
      // A filing without any old sum is left alone. As the sum is dropped below, a second run
      // passes over what the first has split.
      if (!months.some(([, { reverseChargePaise }]) => reverseChargePaise !== undefined)) continue
      const entries = filedEntries(shop).find(id)?.entries ?? []
      const reverseIn = (month: string) =>
        headsIn(
          entries.filter(({ day, table }) => table === 'reverseCharge' && day.startsWith(month)),
        )
      // Once one month has the old sum, all months of that filing are worked out anew from the
      // entries. Without kept entries, headsIn gets an empty list.
      const split = months.map(
        ([month, { reverseChargePaise: _sum, ...tax }]): [string, MonthTax] => [
          month,
          { ...tax, reverseCharge: reverseIn(month) },
        ],
      )
      filings(shop).change(id, { told: Object.fromEntries(split) })
    }
  }
}
