import type { Shop } from '../../frame/shop'
import { vouchersOfTypes } from './books'
import { type Part, partsOf } from './tallyParts'
import { type Days, isWithin, type VoucherType } from './voucher'
import { yearUpTo } from './years'

/**
 * What the books work out anew each time. Once an advance is cancelled, a payment cycle undone or a second-hand
 * purchase removed, no record tells of the journal that it had.
 */
const JOURNALS: readonly VoucherType[] = [
  'advance-tax',
  'credit-used',
  'driver-advance',
  'girvi',
  'loan-drawdown',
  'loan-repayment',
  'milk',
  'recharge',
  'refund',
  'second-hand',
  'storage-loan',
]

type Told = Omit<Part, 'postings'>

const journalsOf = (shop: Shop, days: Days): Told[] =>
  vouchersOfTypes(shop, days, JOURNALS).flatMap((voucher) =>
    partsOf(voucher, days).map(({ postings: _postings, ...part }) => part),
  )

/**
 * Those that an earlier file of this year had and the books have no more, up to the end of some days. What the file
 * of these days has is remembered for the next.
 */
export function goneJournals(shop: Shop, days: Days): Told[] {
  // Whoever sees a part of the shop would find the rest of it gone.
  if (shop.isLimited) return []
  const files = shop.records<{ journals: Told[] }>('tallyFile')
  const year = yearUpTo(days.to)
  const now = journalsOf(shop, year)
  const known = new Set(now.map(({ id }) => id))
  const gone = new Map<string, Told>()
  for (const { journals } of files.list()) {
    for (const one of journals) {
      if (isWithin(one.day, year) && !known.has(one.id)) gone.set(one.id, one)
    }
  }
  const journals = [...now, ...gone.values()].filter(({ day }) => isWithin(day, days))
  if (journals.length > 0) files.put(`${days.from} ${days.to}`, { journals }, { journals })
  return [...gone.values()]
}
