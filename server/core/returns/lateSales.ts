import { addDays } from '#/billing/lawDays'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { taxedIncome } from '../books/books'
import { type Days, FIRST_DAY, isWithin, type Sold, type TaxedIncome } from '../books/voucher'
import { type AdvanceTax, advanceTaxes } from '../orders/advanceTax'
import { addTaxes, noTaxes, turned } from './documents'
import { filings } from './filings'
import { newsSince } from './news'
import { daysOfPeriod } from './periods'
import { returnLines } from './returnLines'

interface MadeReturn extends Days {
  id: string
  preparedAt: string
}

interface Came {
  day: string
  /** When the books learned of it. */
  cameAt: string
}

export const madeReturns = (shop: Shop): MadeReturn[] =>
  filings(shop)
    .list({ where: { returnType: 'GSTR1' } })
    .filter(({ status, told }) => status === 'FILED' || told)
    .map(({ id, period, preparedAt }) => ({ ...daysOfPeriod(period), id, preparedAt }))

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

/**
 * By id and day: the bills and notes that the return of some days has from months before, and those that it lacks. Of
 * those that were cancelled since it tells the number alone.
 */
export function lateSales(shop: Shop, days: Days) {
  const made = madeReturns(shop)
  const cameAfter = (lastDay: string, from: string) => {
    const last = made.find((one) => isWithin(lastDay, one))
    if (!last) return []
    return newsSince(shop, { from, to: lastDay }, last.preparedAt).flatMap((sale) => {
      const { id, day, isLate, isCancelled } = sale
      return isLate ? { id, day, isCancelled, toldOn: dayOfReturn(made, sale) } : []
    })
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

/** Those of what is read that the return of some days tells. */
export function toldIn<One extends Came>(
  shop: Shop,
  days: Days,
  read: (days: Days) => Iterable<One>,
): One[] {
  const made = madeReturns(shop)
  return [...read({ from: FIRST_DAY, to: days.to })].filter((one) =>
    isWithin(dayOfReturn(made, one), days),
  )
}

/** The same for what has no bill. */
export const gstr1Income = (shop: Shop, days: Days): TaxedIncome[] =>
  toldIn(shop, days, (asked) => taxedIncome(shop, asked))

/** What each sales return that was made has told of advances, by its id. */
export const toldAdvances = (shop: Shop): Records<{ advances: AdvanceTax[] }> =>
  shop.records<{ advances: AdvanceTax[] }>('gstFilingAdvances')

/** What the books have of them beyond what was told. */
function notTold(booked: readonly AdvanceTax[], told: readonly AdvanceTax[]): AdvanceTax[] {
  const left = new Map<string, AdvanceTax>()
  const less = told.map((one) => ({
    ...one,
    taxablePaise: 0 - one.taxablePaise,
    taxes: turned(one.taxes),
  }))
  for (const one of [...booked, ...less]) {
    const name = `${one.paymentId} ${one.day}`
    const sum = left.get(name) ?? { ...one, taxablePaise: 0, taxes: noTaxes() }
    left.set(name, sum)
    sum.taxablePaise += one.taxablePaise
    addTaxes(sum.taxes, one.taxes)
  }
  return [...left.values()].filter(({ taxablePaise }) => taxablePaise !== 0)
}

/**
 * An advance changes with the bills that use it, and those may come, change or be cancelled later than the return of
 * its month was made. So what the returns have told is taken off what the books have now, and the next one tells the
 * rest.
 */
export function gstr1Advances(shop: Shop, days: Days): AdvanceTax[] {
  const booked = advanceTaxes(shop, { from: FIRST_DAY, to: days.to, asDated: true })
  // Whoever sees a part of the sales would find the rest of them taken back.
  if (shop.isLimited) return booked.filter(({ day }) => isWithin(day, days))
  const made = madeReturns(shop)
  const told = made.map((one) => ({
    from: one.from,
    advances: toldAdvances(shop).find(one.id)?.advances ?? [],
  }))
  const left = notTold(
    booked,
    told.flatMap(({ advances }) => advances),
  )
  const nextOpen = (day: string): string => {
    const closed = made.find((one) => isWithin(day, one))
    const next = closed && addDays(closed.to, 1)
    return next ? nextOpen(next) : day
  }
  return [
    ...told.flatMap(({ from, advances }) => (isWithin(from, days) ? advances : [])),
    ...left.filter(({ day }) => isWithin(nextOpen(day), days)),
  ]
}
