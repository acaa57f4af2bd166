import type { Shop } from '../../frame/shop'
import { payDayOf } from '../parties'
import { cycles } from './cycles'

/** Payment cycles that are made and not paid yet. */
export const milkDues = (shop: Shop) =>
  cycles(shop)
    .list({ where: { status: 'MADE' } })
    .flatMap(({ farmerContactId: contactId, number, madeOn, netPaise: duePaise }) =>
      duePaise > 0
        ? { contactId, number, duePaise, dueDay: payDayOf(shop, contactId, madeOn) }
        : [],
    )

/** What one farmer's cycles come to, and what he was paid of them. */
export function settledCycles(shop: Shop, farmerContactId: string) {
  const own = cycles(shop)
    .list({ where: { farmerContactId } })
    .filter(({ status }) => status !== 'CANCELLED')
  const sum = (some: typeof own) => some.reduce((all, { netPaise }) => all + netPaise, 0)
  return { billedPaise: sum(own), paidPaise: sum(own.filter(({ status }) => status === 'PAID')) }
}
