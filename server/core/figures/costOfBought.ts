/*
 * Adds up what the bill lines of the given items cost in the given days, less the issued returns
 * to suppliers in those days. Bills are narrowed to one supplier first, and their lines then
 * decide which returns belong.
 */
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
import { openPurchases } from '../purchases/bills'
import { supplierReturns } from '../purchases/returns'

const totalOf = ({ totalPaise }: { totalPaise: number }): number => totalPaise

/** What some items have cost that were bought in some days, of one supplier or all, less those that went back in them. */
export function costOfBought(
  shop: Shop,
  days: Days & { contactId?: string | undefined },
  items: readonly { id: string }[],
): number {
  const ids = new Set(items.map(({ id }) => id))
  const bills = openPurchases(shop).filter(
    ({ contactId }) => !days.contactId || contactId === days.contactId,
  )
  const linesOf = (some: typeof bills) =>
    some.flatMap(({ lines }) => lines.filter(({ productId }) => ids.has(productId ?? '')))
  // Taken from the bills of any day: a return counts on the day of its debit note, so goods billed
  // in May and sent back in June lower the sum for June.
  const lineIds = new Set(linesOf(bills).map(({ id }) => id))
  const back = supplierReturns(shop)
    .list({ where: { status: 'ISSUED' } })
    .filter(
      ({ purchaseBillLineId, debitNoteDate }) =>
        lineIds.has(purchaseBillLineId) && isWithin(indiaDay(debitNoteDate), days),
    )
  const bought = linesOf(bills.filter(({ billDate }) => isWithin(billDate, days)))
  return sumOf(bought, totalOf) - sumOf(back, totalOf)
}
