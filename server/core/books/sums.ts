/*
 * Adds vouchers up into one sum for each type and group. addUp puts each voucher, and then each of
 * its postings, through isAsked and groupOf, and sumOf opens a sum on first use. So a group that
 * nothing falls in has no sum, and the result keeps the order of first use.
 */
import {
  type Amount,
  isWithin,
  type Asked,
  type GroupBy,
  type Posting,
  type Sum,
  type Voucher,
} from './voucher'

export const groupOf = (
  by: GroupBy,
  { day, contactId }: Pick<Posting, 'day' | 'contactId'>,
): string => {
  switch (by) {
    case 'all':
      return ''
    case 'day':
      return day
    case 'month':
      return day.slice(0, 7)
    case 'contact':
      return contactId ?? ''
  }
}

export const isAsked = (one: Pick<Posting, 'day' | 'contactId'>, asked: Asked): boolean =>
  isWithin(one.day, asked) && (!asked.contactId || one.contactId === asked.contactId)

const isSameKind = (one: Amount, other: Amount): boolean =>
  one.account === other.account &&
  one.tax === other.tax &&
  one.mode === other.mode &&
  (one.bankAccountId ?? null) === (other.bankAccountId ?? null) &&
  Boolean(one.isUncleared) === Boolean(other.isUncleared)

/** What vouchers come to in each group. One counts where its document stands, and its postings where they do. */
export function addUp(vouchers: readonly Voucher[], asked: Asked, by: GroupBy): Sum[] {
  const sums = new Map<string, Sum>()
  const sumOf = (type: Sum['type'], group: string): Sum => {
    const name = `${type} ${group}`
    const sum = sums.get(name) ?? {
      type,
      group,
      count: 0,
      debitPaise: 0,
      entries: {},
      amounts: [],
    }
    sums.set(name, sum)
    return sum
  }
  for (const voucher of vouchers) {
    const { count = 1 } = voucher
    // A bill of 31 March with a posting on 2 April, asked for April, adds nothing to count, yet
    // that posting still reaches entries and amounts.
    if (isAsked(voucher, asked)) sumOf(voucher.type, groupOf(by, voucher)).count += count
    // An account that one voucher posts to twice in a group gains one entry, or the voucher's
    // count where it has one.
    const moved = new Set<string>()
    for (const { day, contactId, ...amount } of voucher.postings) {
      if (!isAsked({ day, contactId }, asked)) continue
      const sum = sumOf(voucher.type, groupOf(by, { day, contactId }))
      const { account, paise } = amount
      if (paise > 0) sum.debitPaise += paise
      if (!moved.has(`${sum.group} ${account}`)) {
        moved.add(`${sum.group} ${account}`)
        sum.entries[account] = (sum.entries[account] ?? 0) + count
      }
      const all = sum.amounts
      const same = all.find((one) => isSameKind(one, amount))
      // This adds to the copy that the rest pattern made, so the voucher's own posting stays as it
      // was.
      if (same) same.paise += amount.paise
      else all.push(amount)
    }
  }
  return [...sums.values()]
}
