import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { type Days, FIRST_DAY, type Sold } from '../books/voucher'
import { filings } from './filings'
import { newsSince } from './news'
import { daysOfPeriod } from './periods'
import { returnLines } from './returnLines'

interface FiledReturn extends Days {
  preparedAt: string
}

const isWithin = (day: string, { from, to }: Days): boolean => day >= from && day <= to

/** A day of the first return that can tell of a bill: its own month's, unless that was filed before the bill came. */
function dayOfReturn(
  filed: readonly FiledReturn[],
  { day, cameAt }: Record<'day' | 'cameAt', string>,
) {
  let told = day
  for (;;) {
    const missed = filed.find((one) => isWithin(told, one) && one.preparedAt < cameAt)
    const next = missed && addDays(missed.to, 1)
    if (!next) return told
    told = next
  }
}

/** By id and day: the bills that the return of some days has from months before, and those that it lacks. */
export function lateBills(shop: Shop, days: Days) {
  const filed = filings(shop)
    .list({ where: { returnType: 'GSTR1', status: 'FILED' } })
    .map(({ period, preparedAt }): FiledReturn => ({ ...daysOfPeriod(period), preparedAt }))
  const cameAfter = (lastDay: string, from: string) => {
    const last = filed.find((one) => isWithin(lastDay, one))
    if (!last) return []
    return newsSince(shop, { from, to: lastDay }, last.preparedAt).flatMap((bill) =>
      bill.isLate ? { id: bill.id, day: bill.day, toldOn: dayOfReturn(filed, bill) } : [],
    )
  }
  const before = addDays(days.from, -1) ?? days.from
  return {
    come: cameAfter(before, FIRST_DAY).filter(({ toldOn }) => isWithin(toldOn, days)),
    lacking: cameAfter(days.to, days.from).filter(({ toldOn }) => !isWithin(toldOn, days)),
  }
}

/**
 * What the sales return of some days tells. A bill that came after the return of its own month was filed stands in
 * the next one that is open: left out, its buyer would get no credit.
 */
export function* gstr1Lines(shop: Shop, days: Days): Generator<Sold> {
  const { come, lacking } = lateBills(shop, days)
  const [late, gone] = [come, lacking].map((bills) => new Set(bills.map(({ id }) => id)))
  for (const line of returnLines(shop, days)) if (!gone?.has(line.documentId)) yield line
  for (const day of new Set(come.map((bill) => bill.day))) {
    for (const line of returnLines(shop, { from: day, to: day })) {
      if (late?.has(line.documentId)) yield line
    }
  }
}
