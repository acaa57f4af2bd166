import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { inTurns } from '../../frame/inTurns'
import type { Shop } from '../../frame/shop'
import { moneyAccounts } from '../banking/accounts'
import { placeAt } from '../banking/places'
import { businessOf } from '../business/business'
import { merged } from '../merging/merged'
import { vouchersOf } from './books'
import { daysInParts } from './dayBook'
import { daysOfFiles } from './tallyJournals'
import { type Days, isWithin, type Voucher, type VoucherType } from './voucher'

const AT_A_TIME = 1500
const BOUGHT: readonly VoucherType[] = ['purchase', 'debit-note']

/**
 * What earlier files have in a ledger in which it counts no more, since some days changed that: two parties were made
 * one, a new account took over the money that had named none, or GST had begun on another day than the shop had said.
 */
export async function movedDocuments(shop: Shop, days: Days): Promise<Voucher[]> {
  const isNews = (time: string): boolean => isWithin(indiaDay(time), days)
  const joined = new Set(
    merged(shop)
      .list()
      .flatMap(({ keptId, updatedAt }) => (keptId && isNews(updatedAt) ? keptId : [])),
  )
  const opened = new Set<string | null>(
    moneyAccounts(shop)
      .list()
      .flatMap(({ id, createdAt }) => (isNews(createdAt) ? id : [])),
  )
  const { purchasesRecounted } = businessOf(shop)
  const recounted = purchasesRecounted && isNews(purchasesRecounted.at) && purchasesRecounted.from
  if (joined.size === 0 && opened.size === 0 && !recounted) return []
  const placeOf = placeAt(shop)
  const isMoved = ({ type, day, contactId, postings }: Voucher): boolean =>
    (recounted && day >= recounted ? BOUGHT.includes(type) : false) ||
    (contactId ? joined.has(contactId) : false) ||
    postings.some(
      (posting) =>
        posting.account === 'money' &&
        !posting.bankAccountId &&
        opened.has(placeOf(posting, posting.day)),
    )

  const files = daysOfFiles(shop)
  const from = files.map((file) => file.from).toSorted()[0]
  const to = addDays(days.from, -1) ?? days.from
  if (!from || from > to) return []
  const found: Voucher[] = []
  await inTurns([...daysInParts(shop, { from, to }, AT_A_TIME)], (part) => {
    for (const voucher of vouchersOf(shop, part)) {
      if (voucher.type === 'opening-balance' || !isMoved(voucher)) continue
      if (files.some((file) => isWithin(voucher.day, file))) found.push(voucher)
    }
  })
  return found
}
