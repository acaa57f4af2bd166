import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { changedEntries, type TaxEntry, taxEntries, turnedEntry } from './entries'
import { filedEntries, type Filing, filings } from './filings'
import { bookedTax, isNothing, type MonthTax, NO_TAX, plus } from './monthTax'
import { daysOfMonth, isInside, monthNamesOf } from './periods'

/** Tax that is told with another month than its own: the return of its own month was filed before it came. */
export interface Moved {
  from: string
  to: string
  tax: MonthTax
  /** The return that has told it; null while that is open. */
  toldBy: Saved<Filing> | null
}

const filedReturns = (shop: Shop): Saved<Filing>[] =>
  filings(shop).list({ where: { returnType: 'GSTR3B', status: 'FILED' } })

const monthAfter = (month: string): string =>
  new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), 1)).toISOString().slice(0, 7)

function nextOpen(month: string, filed: ReadonlySet<string>): string {
  let next = monthAfter(month)
  while (filed.has(next)) next = monthAfter(next)
  return next
}

/** A filed return stays as it is: what the books have beyond it goes into the next one that is open. */
export function movedTax(shop: Shop): Moved[] {
  // Whoever sees a part of the sales would find the rest of them gone from every return.
  if (shop.isLimited) return []
  const told = new Map<string, MonthTax>()
  const filed = new Set<string>()
  const moved: Moved[] = []
  for (const filing of filedReturns(shop)) {
    const own = monthNamesOf(filing.period)
    for (const month of own) filed.add(month)
    for (const [month, tax] of Object.entries(filing.told ?? {})) {
      told.set(month, plus(told.get(month) ?? NO_TAX, tax))
      if (!own.includes(month)) moved.push({ from: month, to: own[0]!, tax, toldBy: filing })
    }
  }
  const months = [...told.keys()].toSorted()
  const [first, last] = [months[0], months.at(-1)]
  if (!first || !last) return moved
  const booked = bookedTax(shop, { from: daysOfMonth(first).from, to: daysOfMonth(last).to })
  for (const month of months) {
    const tax = plus(booked.get(month) ?? NO_TAX, told.get(month) ?? NO_TAX, -1)
    if (!isNothing(tax)) {
      moved.push({ from: month, to: nextOpen(month, filed), tax, toldBy: null })
    }
  }
  return moved
}

/** Whether the return of some days loses it, and whether it gets it. */
export const movesIn = ({ from, to }: Moved, days: Days): { leaves: boolean; comes: boolean } => {
  const [own, next] = [daysOfMonth(from), daysOfMonth(to)]
  return {
    leaves: isInside(own, days),
    comes: next.from >= days.from && next.from <= days.to,
  }
}

/** What some days come to in their returns, of what the books have in them. */
export const withMoved = (moved: readonly Moved[], days: Days, booked: MonthTax): MonthTax =>
  moved.reduce((sum, one) => {
    const { leaves, comes } = movesIn(one, days)
    return leaves === comes ? sum : plus(sum, one.tax, comes ? 1 : -1)
  }, booked)

const entriesToldOf = (month: string, { id }: Saved<Filing>, shop: Shop): TaxEntry[] =>
  (filedEntries(shop).find(id)?.entries ?? []).filter(({ day }) => day.startsWith(month))

function changedSinceFiled(shop: Shop, month: string): TaxEntry[] {
  const told = filedReturns(shop)
    .filter((filing) => filing.told?.[month])
    .flatMap((filing) => entriesToldOf(month, filing, shop))
  return changedEntries(taxEntries(shop, daysOfMonth(month)), told)
}

/** The documents of a return, and those among them whose own return was filed before they came. */
export function toldEntries(shop: Shop, days: Days): { entries: TaxEntry[]; late: TaxEntry[] } {
  const entries = taxEntries(shop, days)
  const late: TaxEntry[] = []
  for (const one of movedTax(shop)) {
    const { leaves, comes } = movesIn(one, days)
    if (leaves === comes) continue
    const moved = one.toldBy
      ? entriesToldOf(one.from, one.toldBy, shop)
      : changedSinceFiled(shop, one.from)
    if (comes) late.push(...moved)
    else entries.push(...moved.map(turnedEntry))
  }
  return { entries: [...entries, ...late], late }
}
