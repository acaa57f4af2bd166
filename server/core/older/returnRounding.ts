/*
 * Goes through each shop with debit notes, groups the issued ones by purchase bill and puts the
 * rounding that roundingBack finds for a bill on one of its notes.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { purchaseBills } from '../purchases/bills'
import { supplierReturns } from '../purchases/returns'
import { roundingBack } from '../purchases/sendBack'

/** Of bills that went back whole, the paise by which they had been rounded were still to pay. */
export function takeRoundingBack(db: Database): void {
  for (const { id: shopId } of db.rows<{ id: string }>(
    "SELECT DISTINCT business_id AS id FROM records WHERE kind = 'purchaseDebitNote'",
  )) {
    const shop = new Shop(db, shopId)
    const issued = supplierReturns(shop).list({ where: { status: 'ISSUED' } })
    for (const [billId, notes] of Map.groupBy(issued, (note) => note.originalPurchaseBillId)) {
      const bill = purchaseBills(shop).find(billId)
      // Only the latest note takes the paise, or a bill sent back in two parts would get them
      // twice.
      const last = notes.toSorted((a, b) => a.debitNoteDate.localeCompare(b.debitNoteDate)).at(-1)
      const paise = bill ? roundingBack(shop, bill) : 0
      if (!last || paise === 0 || isYearClosed(shop, indiaDay(last.debitNoteDate))) continue
      // Both sums move by the same paise: with 40 to take back, an empty round-off becomes 40 and
      // a total of 117_60 becomes 118_00.
      supplierReturns(shop).change(last.id, {
        roundOffPaise: (last.roundOffPaise ?? 0) + paise,
        totalPaise: last.totalPaise + paise,
      })
    }
  }
}
