import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { payDayOf } from '../parties/parties'
import { cycles } from './cycles'
import { waitingMilk } from './books'

/** What farmers are owed for milk: by payment cycle, and for what has come since. That is never late. */
export function milkDues(shop: Shop) {
  const today = indiaDay(shop.db.now())
  const made = cycles(shop)
    .list({ where: { status: 'MADE' } })
    .flatMap(({ farmerContactId: contactId, number, madeOn, netPaise: duePaise }) =>
      duePaise > 0
        ? { contactId, number, duePaise, dueDay: payDayOf(shop, contactId, madeOn) }
        : [],
    )
  return [
    ...made,
    ...waitingMilk(shop).map(({ contactId, paise: duePaise }) => ({
      contactId,
      number: null,
      duePaise,
      dueDay: payDayOf(shop, contactId, today),
    })),
  ]
}

/** What one farmer's milk comes to without what was taken off for feed, and what he was paid of it. */
export function settledCycles(shop: Shop, farmerContactId: string) {
  const own = cycles(shop)
    .list({ where: { farmerContactId } })
    .filter(({ status }) => status !== 'CANCELLED')
  const sum = (some: typeof own) => some.reduce((all, { netPaise }) => all + netPaise, 0)
  const waiting = waitingMilk(shop).find(({ contactId }) => contactId === farmerContactId)
  return {
    billedPaise: sum(own) + (waiting?.paise ?? 0),
    paidPaise: sum(own.filter(({ status }) => status === 'PAID')),
  }
}
