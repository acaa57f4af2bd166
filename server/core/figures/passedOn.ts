import { sumOf } from '#/billing/sumOf'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { linesOf } from '../books/bills'
import { soldLines } from '../books/books'
import { BILL, read, RECEIPT_BILLS } from '../books/heads'
import { inMonths } from '../books/keptMonths'
import type { Asked, Days, Sold } from '../books/voucher'
import { businessOf } from '../business/business'
import { netSalesByDay, netSalesOf } from './figures'

/** A commission agent's bills are the farmers' and the committee's, and have accounts of their own. */
const onBills = (shop: Shop, asked: Asked): Sold[] =>
  [...read<Bill>(shop, RECEIPT_BILLS, asked)]
    .filter(({ origin, bookedOn }) => !isMandiBill(origin) && (bookedOn ?? '') <= asked.to)
    .flatMap(linesOf)
    .filter(({ onBehalf }) => onBehalf)

const onNotes = (shop: Shop, days: Days): Sold[] =>
  [...soldLines(shop, days, ['credit-note', 'sales-debit-note'])].filter(({ onBehalf }) => onBehalf)

const netOf = (lines: readonly Sold[]): number => sumOf(lines, ({ netPaise }) => netPaise)

/** What bills have charged for what was paid for their customers, such as the fare of a ticket: others have earned it. */
export function passedOn(shop: Shop, days: Days): number {
  if (businessOf(shop).industryType === 'mandi') return 0
  const billed = inMonths(shop, days, 'all', {
    heads: BILL,
    name: 'collected for others',
    read: (asked) => [{ paise: netOf(onBills(shop, asked)) }],
  })
  return sumOf(billed, ({ paise }) => paise) + netOf(onNotes(shop, days))
}

/** Sales before GST, as the law's limits count them: an agent of tickets would have to register for his customers' fares. */
export const turnoverOf = (shop: Shop, days: Days): number =>
  netSalesOf(shop, days) - passedOn(shop, days)

export function turnoverByDay(shop: Shop, days: Days): Map<string, number> {
  const sold = netSalesByDay(shop, days)
  if (passedOn(shop, days) === 0) return sold
  for (const { day, netPaise } of [...onBills(shop, days), ...onNotes(shop, days)]) {
    sold.set(day, (sold.get(day) ?? 0) - netPaise)
  }
  return sold
}
