import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { billsHaving } from '../reports/trade/billFacts'
import { takeOldItem } from './takeOldItem'

/** Any of them says that the buyer handed something in. */
const FIELDS = ['oldWt', 'oldItemPaise', 'oldItemRs']

/**
 * Bills from before there was a register are in it, too: read once for each shop. A closed year stays as it
 * was closed.
 */
export function enterEarlierBills(shop: Shop): void {
  const done = shop.records<object>('oldItemStart')
  if (done.find(shop.id)) return
  done.add({}, shop.id)
  const bills = new Map(
    FIELDS.flatMap((field) => billsHaving(shop, field)).map((bill) => [bill.id, bill] as const),
  )
  const oldestFirst = [...bills.values()].toSorted((a, b) =>
    a.invoiceDate < b.invoiceDate ? -1 : 1,
  )
  for (const bill of oldestFirst) {
    if (!isYearClosed(shop, bill.invoiceDate)) takeOldItem(shop, bill, 'issued')
  }
}
