import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import type { Account } from './accounts'
import { paiseOn, sumsOf, vouchersOf } from './books'
import { isAsked } from './sums'
import { FIRST_DAY, type Asked, type Voucher } from './voucher'

/** Where a party's account stands: what they owe, less what is held for them or owed to them. */
export const PARTY_ACCOUNTS: readonly Account[] = ['receivables', 'advances', 'payables']

export interface LedgerLine {
  voucher: Voucher
  day: string
  /** A debit is above zero. */
  paise: number
  balancePaise: number
}

export interface Ledger {
  openingPaise: number
  lines: LedgerLine[]
  closingPaise: number
}

/** The movements on some accounts, of one party if it is named, each with the balance after it. */
export function ledgerOf(shop: Shop, asked: Asked, accounts: readonly Account[]): Ledger {
  const before = { ...asked, from: FIRST_DAY, to: addDays(asked.from, -1) ?? FIRST_DAY }
  const sums = sumsOf(shop, before)
  const openingPaise = accounts.reduce((all, account) => all + paiseOn(sums, { account }), 0)
  return movementsOf(shop, asked, accounts, openingPaise)
}

export function movementsOf(
  shop: Shop,
  asked: Asked,
  accounts: readonly Account[],
  openingPaise: number,
): Ledger {
  const lines = vouchersOf(shop, asked)
    .flatMap((voucher) => {
      const byDay = new Map<string, number>()
      for (const posting of voucher.postings) {
        if (!isAsked(posting, asked) || !accounts.includes(posting.account)) continue
        byDay.set(posting.day, (byDay.get(posting.day) ?? 0) + posting.paise)
      }
      return [...byDay].flatMap(([day, paise]) => (paise === 0 ? [] : { voucher, day, paise }))
    })
    .toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
  let balancePaise = openingPaise
  return {
    openingPaise,
    lines: lines.map((line) => ({ ...line, balancePaise: (balancePaise += line.paise) })),
    closingPaise: balancePaise,
  }
}
