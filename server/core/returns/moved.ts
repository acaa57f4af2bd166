import type { GstReturn } from '#/tax/returns/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { changedEntries, sideOf, type TaxEntry, taxEntries, turnedEntry } from './entries'
import { filedEntries, type Filing, preparedFilings } from './filings'
import { bookedTax, isNothing, type MonthTax, NO_TAX, partOf, plus, type Side } from './monthTax'
import { daysOfMonth, daysOfPeriod, isInside, monthAfter, monthNamesOf } from './periods'

/** Tax that is told with another month than its own: the return of its own month was made before it came. */
export interface Moved {
  side: Side
  from: string
  to: string
  tax: MonthTax
  /** The return that has told it; null while that is open. */
  toldBy: Saved<Filing> | null
}

/**
 * The returns that say what each month's documents came to. The portal fills the sales of a GSTR-3B from the
 * GSTR-1, so these stand as that was filed, also while the other is open. What a filed GSTR-3B has told comes before
 * both: it is paid.
 */
function tellers(shop: Shop, side: Side, form: GstReturn): Saved<Filing>[] {
  const all = preparedFilings(shop)
  const of = (returnType: GstReturn, status: Filing['status']) =>
    all.filter((one) => one.returnType === returnType && one.status === status)
  const paid = of('GSTR3B', 'FILED')
  const inOrder =
    side === 'bought'
      ? [...paid, ...of('GSTR3B', 'REVIEWED')]
      : [...paid, ...of('GSTR1', 'FILED'), ...of(form, 'REVIEWED')]
  const months = new Set<string>()
  return inOrder.filter(({ period }) => {
    const own = monthNamesOf(period)
    if (own.some((month) => months.has(month))) return false
    for (const month of own) months.add(month)
    return true
  })
}

function nextOpen(month: string, closed: ReadonlySet<string>): string {
  let next = month
  while (closed.has(next)) next = monthAfter(next)
  return next
}

const SIDES: readonly Side[] = ['sold', 'bought']

/**
 * A return that was made stays as it is: what the books have beyond it goes into the next one that is open.
 * @param form whose sales are asked for: until it is filed, each of the two was prepared at its own moment
 */
export function movedTax(shop: Shop, form: GstReturn = 'GSTR3B'): Moved[] {
  // Whoever sees a part of the sales would find the rest of them gone from every return.
  if (shop.isLimited) return []
  const moved: Moved[] = []
  const sides = SIDES.map((side) => {
    const told = new Map<string, MonthTax>()
    const closed = new Set<string>()
    for (const filing of tellers(shop, side, form)) {
      const own = monthNamesOf(filing.period)
      for (const month of own) closed.add(month)
      for (const [month, all] of Object.entries(filing.told ?? {})) {
        const tax = partOf(all, side)
        told.set(month, plus(told.get(month) ?? NO_TAX, tax))
        if (own.includes(month) || isNothing(tax)) continue
        moved.push({ side, from: month, to: own[0]!, tax, toldBy: filing })
      }
    }
    return { side, told, closed }
  })
  const months = sides.flatMap(({ told }) => [...told.keys()]).toSorted()
  const [first, last] = [months[0], months.at(-1)]
  if (!first || !last) return moved
  const booked = bookedTax(shop, { from: daysOfMonth(first).from, to: daysOfMonth(last).to })
  for (const { side, told, closed } of sides) {
    for (const [month, before] of told) {
      const tax = plus(partOf(booked.get(month) ?? NO_TAX, side), before, -1)
      const to = nextOpen(month, closed)
      if (to !== month && !isNothing(tax)) moved.push({ side, from: month, to, tax, toldBy: null })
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

const entriesToldOf = (shop: Shop, month: string, { id }: Saved<Filing>, side: Side): TaxEntry[] =>
  (filedEntries(shop).find(id)?.entries ?? []).filter(
    ({ day, table }) => day.startsWith(month) && sideOf(table) === side,
  )

function changedSinceTold(shop: Shop, { from, side }: Moved, form: GstReturn): TaxEntry[] {
  const told = tellers(shop, side, form)
    .filter((filing) => filing.told?.[from])
    .flatMap((filing) => entriesToldOf(shop, from, filing, side))
  const booked = taxEntries(shop, daysOfMonth(from)).filter(({ table }) => sideOf(table) === side)
  return changedEntries(booked, told)
}

/** The documents of a return, and those among them whose own return was made before they came. */
export function toldEntries(
  shop: Shop,
  days: Days,
  form: GstReturn = 'GSTR3B',
): { entries: TaxEntry[]; late: TaxEntry[] } {
  const entries = taxEntries(shop, days)
  const late: TaxEntry[] = []
  for (const one of movedTax(shop, form)) {
    const { leaves, comes } = movesIn(one, days)
    if (leaves === comes) continue
    const moved = one.toldBy
      ? entriesToldOf(shop, one.from, one.toldBy, one.side)
      : changedSinceTold(shop, one, form)
    if (comes) late.push(...moved)
    else entries.push(...moved.map(turnedEntry))
  }
  return { entries: [...entries, ...late], late }
}

/** What a return tells of each month: its own, and what came after the return of an earlier one was made. */
export function toldBy(shop: Shop, period: string, form: GstReturn): Record<string, MonthTax> {
  const own = monthNamesOf(period)
  const booked = bookedTax(shop, daysOfPeriod(period))
  const told = Object.fromEntries(own.map((month) => [month, booked.get(month) ?? NO_TAX]))
  for (const { from, to, tax } of movedTax(shop, form)) {
    const comes = own.includes(to)
    if (comes === own.includes(from)) continue
    told[from] = plus(told[from] ?? NO_TAX, tax, comes ? 1 : -1)
  }
  return told
}
