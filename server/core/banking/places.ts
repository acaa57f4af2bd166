import { addDays } from '#/billing/lawDays'
import { isBankMode, unnamedAccountId } from '#/books/banking/rules/depositAccount'
import type { Shop } from '../../frame/shop'
import { movingTypes, sumsOf, vouchersOfTypes } from '../books/books'
import {
  type Amount,
  type Days,
  FIRST_DAY,
  isWithin,
  LAST_DAY,
  type Voucher,
  type VoucherType,
} from '../books/voucher'
import { moneyAccounts } from './accounts'

/** Days on which money that names no account landed in the same places. Null is no account at all. */
interface Stretch extends Days {
  bankId: string | null
  cashId: string | null
}

/** An account that is switched off keeps what was in it: only later money lands somewhere else. */
function stretchesOf(shop: Shop): Stretch[] {
  const accounts = moneyAccounts(shop).list()
  const ends = [...new Set(accounts.flatMap(({ switchedOffOn }) => switchedOffOn ?? []))]
  let from = FIRST_DAY
  return [...ends.toSorted(), LAST_DAY].map((to) => {
    const open = accounts
      .filter(({ switchedOffOn }) => !switchedOffOn || switchedOffOn >= to)
      .map((account) => ({ ...account, isActive: true }))
    const cashId = unnamedAccountId('CASH', open) || null
    const stretch = { from, to, cashId, bankId: unnamedAccountId('BANK', open) || null }
    from = addDays(to, 1) ?? LAST_DAY
    return stretch
  })
}

const placeOf = (
  { bankId, cashId }: Stretch,
  { bankAccountId, mode = '' }: Pick<Amount, 'bankAccountId' | 'mode'>,
) => bankAccountId ?? (isBankMode(mode) ? bankId : cashId)

/** Where money counts that came on a day. */
export function placeAt(
  shop: Shop,
): (money: Pick<Amount, 'bankAccountId' | 'mode'>, day: string) => string | null {
  const stretches = stretchesOf(shop)
  return (money, day) => {
    const stretch = stretches.find((one) => isWithin(day, one))
    return stretch ? placeOf(stretch, money) : null
  }
}

/** While a shop has no bank account, its UPI money counts with the cash; it never lies in the drawer. */
export const isInDrawer = (isNamed: boolean, mode = ''): boolean => isNamed || !isBankMode(mode)

export interface Held {
  paise: number
  /** On cheques that the bank has not paid yet: not in the other. */
  unclearedPaise: number
}

/** Which money is counted; all of it, if left out. */
interface Counts {
  counts?: (amount: Amount) => boolean
  types?: readonly VoucherType[]
}

/** What the books say that each account held at the end of a day, by its id. */
export function heldAt(
  shop: Shop,
  day = LAST_DAY,
  { counts = () => true, types }: Counts = {},
): Map<string | null, Held> {
  const held = new Map<string | null, Held>()
  for (const stretch of stretchesOf(shop)) {
    if (stretch.from > day) break
    const to = stretch.to < day ? stretch.to : day
    const sums = sumsOf(shop, { from: stretch.from, to }, 'all', types)
    for (const amount of sums.flatMap((sum) => sum.amounts)) {
      if (amount.account !== 'money' || !counts(amount)) continue
      const id = placeOf(stretch, amount)
      const { paise, unclearedPaise } = held.get(id) ?? { paise: 0, unclearedPaise: 0 }
      held.set(
        id,
        amount.isUncleared
          ? { paise, unclearedPaise: unclearedPaise + amount.paise }
          : { paise: paise + amount.paise, unclearedPaise },
      )
    }
  }
  return held
}

export interface Movement {
  voucher: Voucher
  /** Where it counts. */
  accountId: string | null
  day: string
  /** In is above zero. */
  paise: number
  isUncleared: boolean
  /** Whether it was booked to this account by its name. */
  isNamed: boolean
  mode: string | undefined
}

/** What came into the shop's accounts and went out, the oldest first. What they opened with is none of it. */
export function movementsOf(shop: Shop, days: Days, types = movingTypes()): Movement[] {
  const stretches = stretchesOf(shop)
  const movements = vouchersOfTypes(shop, days, types)
    .filter(({ isKept }) => !isKept)
    .flatMap((voucher) =>
      voucher.postings.flatMap((posting): Movement[] => {
        const { account, day, paise, isUncleared = false, bankAccountId, mode } = posting
        if (account !== 'money' || !isWithin(day, days)) return []
        const stretch = stretches.find((one) => isWithin(day, one))
        if (!stretch) return []
        const accountId = placeOf(stretch, posting)
        const isNamed = Boolean(bankAccountId)
        return [{ voucher, accountId, day, paise, isUncleared, isNamed, mode }]
      }),
    )
  // Each is asked once when it was, not at every comparison.
  return movements
    .map((movement) => ({ movement, time: `${movement.day} ${movement.voucher.at ?? ''}` }))
    .toSorted((a, b) => (a.time === b.time ? 0 : a.time < b.time ? -1 : 1))
    .map(({ movement }) => movement)
}

/** The first day from which on an account moved at least so often: what is older need not be read. */
export function dayOfNewest(shop: Shop, accountId: string, count: number): string {
  const stretches = stretchesOf(shop)
  const days = sumsOf(shop, { from: FIRST_DAY, to: LAST_DAY }, 'day').flatMap(
    ({ group: day, amounts }) => {
      const stretch = stretches.find((one) => isWithin(day, one))
      return stretch &&
        amounts.some((one) => one.account === 'money' && placeOf(stretch, one) === accountId)
        ? day
        : []
    },
  )
  return days.toSorted().at(-count) ?? days.toSorted()[0] ?? LAST_DAY
}
