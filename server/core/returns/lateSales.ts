import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { taxedIncome } from '../books/books'
import { type Days, FIRST_DAY, isWithin, type Sold, type TaxedIncome } from '../books/voucher'
import { type AdvanceTax, advanceTaxes } from '../orders/advanceTax'
import { filings } from './filings'
import { newsSince } from './news'
import { daysOfPeriod } from './periods'
import { returnLines } from './returnLines'

interface MadeReturn extends Days {
  preparedAt: string
}

interface Came {
  day: string
  /** When the books learned of it. */
  cameAt: string
}

const madeReturns = (shop: Shop): MadeReturn[] =>
  filings(shop)
    .list({ where: { returnType: 'GSTR1' } })
    .filter(({ status, told }) => status === 'FILED' || told)
    .map(({ period, preparedAt }) => ({ ...daysOfPeriod(period), preparedAt }))

/** A day of the first return that can tell of a sale: its own month's, unless that was made before the sale came. */
function dayOfReturn(made: readonly MadeReturn[], { day, cameAt }: Came): string {
  let told = day
  for (;;) {
    const missed = made.find((one) => isWithin(told, one) && one.preparedAt < cameAt)
    const next = missed && addDays(missed.to, 1)
    if (!next) return told
    told = next
  }
}

/** By id and day: the bills and notes that the return of some days has from months before, and those that it lacks. */
export function lateSales(shop: Shop, days: Days) {
  const made = madeReturns(shop)
  const cameAfter = (lastDay: string, from: string) => {
    const last = made.find((one) => isWithin(lastDay, one))
    if (!last) return []
    return newsSince(shop, { from, to: lastDay }, last.preparedAt).flatMap((sale) =>
      sale.isLate ? { id: sale.id, day: sale.day, toldOn: dayOfReturn(made, sale) } : [],
    )
  }
  const before = addDays(days.from, -1) ?? days.from
  return {
    come: cameAfter(before, FIRST_DAY).filter(({ toldOn }) => isWithin(toldOn, days)),
    lacking: cameAfter(days.to, days.from).filter(({ toldOn }) => !isWithin(toldOn, days)),
  }
}

/**
 * What the sales return of some days tells. A sale that came after the return of its own month was made stands in
 * the next one that is open: left out, its buyer would get no credit.
 */
export function* gstr1Lines(shop: Shop, days: Days): Generator<Sold> {
  const { come, lacking } = lateSales(shop, days)
  const [late, gone] = [come, lacking].map((sales) => new Set(sales.map(({ id }) => id)))
  for (const line of returnLines(shop, days)) if (!gone?.has(line.documentId)) yield line
  for (const day of new Set(come.map((sale) => sale.day))) {
    for (const line of returnLines(shop, { from: day, to: day })) {
      if (late?.has(line.documentId)) yield line
    }
  }
}

function toldIn<One extends Came>(shop: Shop, days: Days, read: (days: Days) => Iterable<One>) {
  const made = madeReturns(shop)
  return [...read({ from: FIRST_DAY, to: days.to })].filter((one) =>
    isWithin(dayOfReturn(made, one), days),
  )
}

/** The same for what has no bill. */
export const gstr1Income = (shop: Shop, days: Days): TaxedIncome[] =>
  toldIn(shop, days, (asked) => taxedIncome(shop, asked))

export const gstr1Advances = (shop: Shop, days: Days): AdvanceTax[] =>
  toldIn(shop, days, (asked) => advanceTaxes(shop, { ...asked, asDated: true }))
