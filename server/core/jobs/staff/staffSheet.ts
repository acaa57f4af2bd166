/*
 * Makes the monthly sheet of staff commission. STAFF describes the commission book from which
 * earnings are worked out for people on the staff list. Names on bills that the list does not know
 * are gathered separately from the same kind of work and shown with no commission. Both go into
 * one list sorted by name, while the totals come from the known staff.
 */
import type { StaffSheet, StaffSheetRow } from '#/desks/jobs/people/client'
import { COMMISSION_NOTE } from '#/desks/vehicles/rules/commissionNote'
import type { Shop } from '#server/frame/shop'
import { type Days, isWithin } from '../../books/voucher'
import type { CommissionBook, Work } from '../../commission/books'
import { type Earnings, earningsOf } from '../../commission/earnings'
import { namesEver, people, whoIs } from '../../commission/people'
import { workOn } from '../../commission/workOn'
import { sessionsGiven } from '../../salon/sessionsGiven'
import { billsHaving, fieldOf, type TradeBill, tradeBills } from '../../reports/trade/billFacts'

/** The lines of some bills that name whoever did the work, and the sessions of packages. */
function* workBy(
  shop: Shop,
  some: Iterable<TradeBill>,
  personOf: (name: string, at: string) => string | null,
): Generator<Work> {
  // A line that names nobody, or a name that personOf does not know, gives null in place of a
  // person.
  yield* workOn(shop, some, ({ invoiceDate }, line) => {
    const name = fieldOf(line, 'doneBy')
    const personId = name && personOf(name, invoiceDate)
    return personId ? { personId } : null
  })
  yield* sessionsGiven(shop, personOf)
}

/** Whoever does the work, as its bill line names them. */
export const STAFF: CommissionBook = {
  rates: 'staffRate',
  payouts: 'staffPayout',
  category: 'Staff commission',
  nameOf: (shop, id) => people(shop, 'staffMember').find(id)?.name ?? '',
  names: (shop) => namesEver(shop, 'staffMember'),
  work: (shop) => workBy(shop, billsHaving(shop, 'doneBy'), whoIs(shop, 'staffMember')),
}

/**
 * Names that differ only in capitals or outer spaces fall into one row.
 */
const plain = (name: string): string => name.trim().toLowerCase()

/** Names on bills that were not on the staff list then: they earn nothing until somebody adds them. */
function unknownIn(shop: Shop, days: Days): StaffSheetRow[] {
  const who = whoIs(shop, 'staffMember')
  // The lookup is turned round here: a name on the list gives null, and an unknown one gives
  // itself, trimmed, as the person's id.
  const works = [
    ...workBy(shop.whole, tradeBills(shop.whole, days), (name, at) =>
      who(name, at) ? null : name.trim(),
    ),
  ]
  // The bills were already asked for by these days, but workBy adds package sessions without being
  // given any, so the day is checked here.
  const inMonth = Map.groupBy(
    works.filter(({ day }) => isWithin(day, days)),
    ({ personId }) => plain(personId),
  )
  const salesOf = (same: readonly Work[]) => same.reduce((sum, { paise }) => sum + paise, 0)
  // Negative amounts lower the sales but are not counted as lines: 50000 and -20000 give 30000 and
  // one line. A group has at least one entry, so the first can lend its spelling.
  return [...inMonth.values()].map((same) => ({
    name: same[0]!.personId,
    staffId: null,
    lines: same.filter(({ paise, isOfLine }) => paise >= 0 && !isOfLine).length,
    salesPaise: salesOf(same),
    commissionPaise: 0,
    duePaise: 0,
    allDuePaise: 0,
  }))
}

/**
 * Mind the names: duePaise of the row is unpaidPaise of the earnings, while their own duePaise
 * becomes allDuePaise.
 */
const rowOf = (earned: Earnings): StaffSheetRow => ({
  name: earned.name,
  staffId: earned.personId,
  lines: earned.lines,
  salesPaise: earned.salesPaise - earned.returnsPaise,
  commissionPaise: earned.commissionPaise,
  duePaise: earned.unpaidPaise,
  allDuePaise: earned.duePaise,
})

/** Who did how much in a month, and what is still to be paid of it. */
export function staffSheet(shop: Shop, month: Days): StaffSheet {
  // Staff with nothing in the month are left out unless something is unpaid; an amount in
  // allDuePaise alone does not keep a row.
  const known = earningsOf(shop, STAFF, month)
    .filter(
      (one) => one.lines > 0 || one.salesPaise > 0 || one.returnsPaise > 0 || one.unpaidPaise > 0,
    )
    .map(rowOf)
  const unknown = unknownIn(shop, month)
  // Unknown names carry 0 in both fields, so leaving them out changes nothing.
  const total = (of: 'commissionPaise' | 'duePaise') => known.reduce((sum, row) => sum + row[of], 0)
  return {
    items: [...known, ...unknown].toSorted((a, b) => a.name.localeCompare(b.name)),
    totalCommissionPaise: total('commissionPaise'),
    totalDuePaise: total('duePaise'),
    unknownNames: unknown.map(({ name }) => name),
    note: COMMISSION_NOTE,
  }
}
