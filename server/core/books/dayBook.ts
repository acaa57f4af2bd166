/*
 * Serves the day book a page at a time. dayBook takes its totals from the sums of all the days,
 * has daysInParts find how few of the newest days cover the page, and reads whole documents for
 * those alone. rowOf then shapes each one, with its postings merged by account.
 */
import type { DaybookPage, DaybookVoucher, Posting } from '#/books/accounting/client'
import type { Shop } from '../../frame/shop'
import { ACCOUNTS, type Account } from './accounts'
import { sumsOf, vouchersOf } from './books'
import { sideOf } from './journals'
import { addDays } from '#/billing/lawDays'
import { isWithin, type Days, type Voucher } from './voucher'

/** A debit is above zero. */
export const sidesOf = (paise: number) => ({
  debitPaise: Math.max(paise, 0),
  creditPaise: Math.max(-paise, 0),
})

/**
 * Amounts on one account become one posting, and an account that comes to zero gets none: 500 and
 * -500 leave no row.
 */
function postingsOf({ postings }: Voucher): Posting[] {
  const byAccount = new Map<Account, number>()
  for (const { account, paise } of postings) {
    byAccount.set(account, (byAccount.get(account) ?? 0) + paise)
  }
  return [...byAccount].flatMap(([account, paise]) =>
    paise === 0 ? [] : { accountCode: ACCOUNTS[account].code, ...sidesOf(paise) },
  )
}

const rowOf = (voucher: Voucher): DaybookVoucher => ({
  id: voucher.id,
  date: voucher.day,
  voucherType: voucher.type,
  voucherNumber: voucher.number ?? '',
  partyName: voucher.partyName,
  narration: voucher.narration,
  amountPaise: voucher.amountPaise,
  debitPaise: sideOf(voucher.postings),
  postings: postingsOf(voucher),
})

/**
 * Some days in parts that hold about so many documents each, the newest first: a year's would take seconds to
 * read at once.
 */
export function* daysInParts(shop: Shop, { from, to }: Days, count: number): Generator<Days> {
  // Each source hands over sums of its own, so the same day can turn up several times.
  const perDay = new Map<string, number>()
  for (const { group, count: more } of sumsOf(shop, { from, to }, 'day')) {
    perDay.set(group, (perDay.get(group) ?? 0) + more)
  }
  // With a count of 100, 60 on the 30th and 70 on the 29th make one part, and the next ends on the
  // 28th. The first day is left to the yield after the loop.
  let [last, found] = [to, 0]
  for (const [day, more] of [...perDay].toSorted(([a], [b]) => (a < b ? 1 : -1))) {
    found += more
    if (found < count || day === from) continue
    yield { from: day, to: last }
    ;[last, found] = [addDays(day, -1) ?? day, 0]
  }
  yield { from, to: last }
}

/** A page of what was booked, the newest first. */
export function dayBook(shop: Shop, days: Days, page: number, limit: number): DaybookPage {
  const sums = sumsOf(shop, days)
  const total = sums.reduce((all, { count }) => all + count, 0)
  // Page 2 of 50 needs the newest 100, of which the slice keeps positions 50 to 99.
  const needed = page * limit
  const [lastDays = days] = daysInParts(shop, days, needed)
  const rows = vouchersOf(shop, lastDays)
    // A part of an older document may count on these days.
    .filter(({ day }) => isWithin(day, days))
    .toReversed()
    .slice(needed - limit, needed)
    .map(rowOf)
  return {
    from: days.from,
    totals: {
      voucherCount: total,
      debitPaise: sums.reduce((all, { debitPaise }) => all + debitPaise, 0),
    },
    meta: { total },
    rows,
  }
}
