import { isWithin, type Days, type GroupBy, type Posting, type Sum, type Voucher } from './voucher'

const groupOf = (by: GroupBy, { day, contactId }: Pick<Posting, 'day' | 'contactId'>): string => {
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

/** What vouchers come to in each group. One counts where its document stands, and its postings where they do. */
export function addUp(vouchers: readonly Voucher[], days: Days, by: GroupBy): Sum[] {
  const sums = new Map<string, Sum>()
  const sumOf = (type: Sum['type'], group: string): Sum => {
    const name = `${type} ${group}`
    const sum = sums.get(name) ?? { type, group, count: 0, amounts: [] }
    sums.set(name, sum)
    return sum
  }
  for (const voucher of vouchers) {
    if (isWithin(voucher.day, days)) sumOf(voucher.type, groupOf(by, voucher)).count++
    for (const { day, contactId, ...amount } of voucher.postings) {
      if (!isWithin(day, days)) continue
      const all = sumOf(voucher.type, groupOf(by, { day, contactId })).amounts
      const same = all.find(
        ({ account, tax, mode }) =>
          account === amount.account && tax === amount.tax && mode === amount.mode,
      )
      if (same) same.paise += amount.paise
      else all.push(amount)
    }
  }
  return [...sums.values()]
}
