/*
 * Adds up sales by the staff member who opened the restaurant order behind each bill, and returns
 * them as a report table. A sale whose order is not found is left out.
 */
import type { Shop } from '../../frame/shop'
import { fieldOf, salesOf } from '../reports/trade/billFacts'
import { Groups, type Report, table } from '../reports/trade/table'
import { orders } from './orders'

export const nameOf = (shop: Shop, userId: string | null): string =>
  shop.db.row<{ name: string }>('SELECT name FROM users WHERE id = :userId', {
    userId: userId ?? '',
  })?.name ?? ''

/** By who opened the table. What was billed without one is the counter's. */
export const waiterSales: Report = (shop, { days }) => {
  const groups = new Groups('waiter')
  for (const { bill, type, paise } of salesOf(shop, days)) {
    const order = orders(shop).find(fieldOf(bill, 'tableOrderId'))
    if (!order) continue
    // An entry that is not an invoice adds its paise but no bill: an invoice and a later note
    // count as one.
    groups.add({
      waiter: nameOf(shop, order.openedBy),
      bills: type === 'invoice' ? 1 : 0,
      netPaise: paise,
    })
  }
  return table({
    columns: ['waiter', 'bills', 'netPaise'],
    rows: groups.rows('netPaise'),
    sums: ['bills', 'netPaise'],
  })
}
