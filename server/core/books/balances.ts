import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { ACCOUNTS, type Account, type AccountType } from './accounts'
import { paiseOn, sumsOf } from './books'
import { FIRST_DAY, type Days, type Sum } from './voucher'

export interface AccountBalance {
  account: Account
  code: string
  name: string
  type: AccountType
  /** A debit is above zero. */
  openingPaise: number
  closingPaise: number
  /** How many documents of the period moved it. */
  entries: number
}

/** Income and costs begin anew with each period. */
const isOfPeriod = (account: Account): boolean =>
  ACCOUNTS[account].type === 'income' || ACCOUNTS[account].type === 'expense'

/** What was earned before a period is the owner's when it begins. */
export function openingOf(before: readonly Sum[], account: Account): number {
  if (isOfPeriod(account)) return 0
  const own = paiseOn(before, { account })
  if (account !== 'equity') return own
  return accountNames()
    .filter(isOfPeriod)
    .reduce((sum, earned) => sum + paiseOn(before, { account: earned }), own)
}

const accountNames = (): Account[] => Object.keys(ACCOUNTS) as Account[]

/** Up to the day before a period. */
export const before = ({ from }: Days): Days => ({
  from: FIRST_DAY,
  to: addDays(from, -1) ?? FIRST_DAY,
})

/**
 * Every account over a period, in the order of the chart. Their balances come to zero, at its beginning and
 * at its end. The documents are all up to then.
 */
export function balancesOver(
  shop: Shop,
  days: Days,
): { accounts: AccountBalance[]; documents: number } {
  const earlier = sumsOf(shop, before(days))
  const sums = sumsOf(shop, days)
  const accounts = accountNames().map((account): AccountBalance => {
    const openingPaise = openingOf(earlier, account)
    return {
      account,
      ...ACCOUNTS[account],
      openingPaise,
      closingPaise: openingPaise + paiseOn(sums, { account }),
      entries: sums.reduce((all, sum) => all + (sum.entries[account] ?? 0), 0),
    }
  })
  const documents = [...earlier, ...sums].reduce((all, { count }) => all + count, 0)
  return { accounts, documents }
}
