import type { MsmeDueRow } from '#/settings/business/rules/smallSuppliers'
import type {
  PayablesAging,
  PayablesBySupplier,
  SupplierPayable,
} from '#/documents/purchases/suppliers/client'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { openingDay, openingOf } from '../books/openings'
import { paidAhead } from '../figures/owedInAll'
import { openingsSettled } from '../mandi/owedToFarmers'
import { calledSo } from '../parties/calledSo'
import { contacts, type Contact } from '../parties/parties'
import { type PaidBill, paidBills } from './answers'
import { paidBefore } from './paidBefore'
import { producerDues } from './producers'

/** What the shop owed a party before it kept its books here. What a customer owes is among the dues. */
const openingOwed = (type: Contact['type'], paise: number): number =>
  type === 'VENDOR' ? paise : type === 'BOTH' ? Math.max(0, paise) : 0

/** What stands of it, after what was paid of it, and what farmers have paid back. Above zero the shop owes it. */
function openingStanding(shop: Shop, contactId?: string): (party: Saved<Contact>) => number {
  const settled = openingsSettled(shop)
  const paid = paidBefore(shop, contactId)
  return (party) => settled.get(party.id) ?? openingOf(party) - (paid.get(party.id) ?? 0)
}

/**
 * What the shop owes a party for what it bought, and from before; below zero what it is owed from before. Without
 * those with whom nothing but their opening balance stands.
 */
export function owedToParties(shop: Shop): Map<string, number> {
  const standing = openingStanding(shop)
  const parties = contacts(shop).list()
  const owed = new Map(parties.map((party) => [party.id, standing(party)]))
  const add = (id: string | null, paise: number) => id && owed.set(id, (owed.get(id) ?? 0) + paise)
  for (const { contactId, payablePaise } of paidBills(shop)) add(contactId, payablePaise)
  for (const { contactId, duePaise } of producerDues(shop)) add(contactId, duePaise)
  for (const party of parties) if (owed.get(party.id) === openingOf(party)) owed.delete(party.id)
  return owed
}

/**
 * What is left of it to be paid. Who buys here, too, is asked for so
 * much less on his bills, and is not owed it a second time.
 * @param contactId where only this one is asked for
 */
export function openingsLeft(shop: Shop, contactId?: string): (party: Saved<Contact>) => number {
  const standing = openingStanding(shop, contactId)
  let ahead: ReadonlyMap<string, number> | undefined
  return (party) => {
    const { id, type } = party
    const owed = openingOwed(type, standing(party))
    if (type !== 'BOTH' || owed === 0) return owed
    ahead ??= paidAhead(shop.whole, contactId)
    return Math.max(0, Math.min(owed, ahead.get(id) ?? 0))
  }
}

/** A supplier who gives no credit days is owed from the day of the bill. */
export const dueDayOf = ({ dueDate, billDate }: PaidBill): string => dueDate ?? billDate

interface Due {
  day: string
  paise: number
}

/** What a supplier owed from before, such as money paid ahead, pays what is due first. */
export function lessOwedBack<Of extends Due>(dues: readonly Of[], opening: number): Of[] {
  let left = Math.max(0, -opening)
  if (left === 0) return [...dues]
  return dues
    .toSorted((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))
    .flatMap((due) => {
      const paid = Math.min(left, due.paise)
      left -= paid
      return paid < due.paise ? { ...due, paise: due.paise - paid } : []
    })
}

const isSupplier = ({ type }: Contact): boolean => type === 'VENDOR' || type === 'BOTH'

/** By the day on which a bill is due, else by its own. */
export function payablesAging(shop: Shop): PayablesAging {
  const today = indiaDay(shop.db.now())
  const leftOf = openingsLeft(shop)
  const suppliers = contacts(shop).list().filter(isSupplier)
  const openings = new Map(suppliers.map((party) => [party.id, leftOf(party)]))
  const billed = [
    ...paidBills(shop).map((bill) => ({
      whose: bill.contactId ?? bill.vendorName,
      day: dueDayOf(bill),
      paise: bill.payablePaise,
    })),
    ...producerDues(shop).map(({ contactId: whose, dueDay: day, duePaise: paise }) => ({
      whose,
      day,
      paise,
    })),
  ].filter(({ paise }) => paise > 0)
  const bills = [...Map.groupBy(billed, ({ whose }) => whose)].flatMap(([whose, dues]) =>
    lessOwedBack(dues, openings.get(whose) ?? 0),
  )
  const before = suppliers.flatMap((party) => {
    const paise = openings.get(party.id) ?? 0
    return paise > 0 ? { whose: party.id, day: openingDay(party), paise } : []
  })
  const buckets = { current: 0, days1To30: 0, days31To60: 0, days61To90: 0, days90Plus: 0 }
  const add = (day: string, paise: number): void => {
    const late = daysBetween(day, today) ?? 0
    if (late <= 0) buckets.current += paise
    else if (late <= 30) buckets.days1To30 += paise
    else if (late <= 60) buckets.days31To60 += paise
    else if (late <= 90) buckets.days61To90 += paise
    else buckets.days90Plus += paise
  }
  const owed = [...bills, ...before]
  for (const { day, paise } of owed) add(day, paise)
  return {
    totalPayablePaise: Object.values(buckets).reduce((sum, paise) => sum + paise, 0),
    billCount: bills.length,
    vendorCount: new Set(owed.map(({ whose }) => whose)).size,
    ...buckets,
  }
}

const nameOf = (name: string): string => name.trim().toLowerCase()

/** By the name that was typed on a bill, today's name of whoever is also called so, such as after a merge. */
function namesToday(shop: Shop): (typed: string) => string {
  const suppliers = contacts(shop)
    .list({ where: { isActive: true } })
    .filter(isSupplier)
  const known = new Map<string, string>()
  return (typed) => {
    const name = known.get(typed) ?? calledSo(suppliers, typed)[0]?.displayName ?? typed
    known.set(typed, name)
    return name
  }
}

/** Suppliers that are paid up are listed too: their statement is asked for most then. */
export function payablesBySupplier(shop: Shop): PayablesBySupplier {
  const today = indiaDay(shop.db.now())
  const leftOf = openingsLeft(shop)
  const rows = new Map<string, { row: SupplierPayable; opening: Due; dues: Due[] }>()
  const start = { payablePaise: 0, overduePaise: 0, billCount: 0 }
  for (const party of contacts(shop).list().filter(isSupplier)) {
    const { id: contactId, displayName: vendorName, paymentTermsDays = null } = party
    const opening = { day: openingDay(party), paise: leftOf(party) }
    if (!party.isActive && opening.paise === 0) continue
    const row = { contactId, vendorName, paymentTermsDays, ...start }
    rows.set(contactId, { row, opening, dues: [] })
  }
  const nameToday = namesToday(shop)
  const duesOf = (contactId: string | null, typed: string): Due[] => {
    const vendorName = contactId ? typed : nameToday(typed)
    const name = contactId ?? nameOf(vendorName)
    const row = { contactId, vendorName, ...start }
    const found = rows.get(name) ?? { row, opening: { day: today, paise: 0 }, dues: [] }
    rows.set(name, found)
    return found.dues
  }
  for (const bill of paidBills(shop)) {
    const dues = duesOf(bill.contactId, bill.vendorName)
    if (bill.payablePaise > 0) dues.push({ day: dueDayOf(bill), paise: bill.payablePaise })
  }
  // Whoever brings milk may be kept as a customer.
  for (const { contactId, dueDay: day, duePaise: paise } of producerDues(shop)) {
    duesOf(contactId, contacts(shop).find(contactId)?.displayName ?? '').push({ day, paise })
  }
  const sumOf = (dues: readonly Due[]) => dues.reduce((sum, { paise }) => sum + paise, 0)
  const items = [...rows.values()]
    .map(({ row, opening, dues }) => {
      const left = lessOwedBack(dues, opening.paise)
      const late = [opening, ...left].filter(({ day, paise }) => paise > 0 && day < today)
      return {
        ...row,
        payablePaise: opening.paise + sumOf(dues),
        overduePaise: sumOf(late),
        billCount: dues.length,
      }
    })
    .toSorted((a, b) => b.payablePaise - a.payablePaise)
  return { items, totalPayablePaise: items.reduce((sum, row) => sum + row.payablePaise, 0) }
}

/** The bills that suppliers are to be paid for, less what they owe the shop from before. */
export function billsToPay(shop: Shop): (Due & { bill: PaidBill })[] {
  const leftOf = openingsLeft(shop)
  const open = paidBills(shop)
    .filter(({ payablePaise }) => payablePaise > 0)
    .map((bill) => ({ bill, day: dueDayOf(bill), paise: bill.payablePaise }))
  return [...Map.groupBy(open, ({ bill }) => bill.contactId)].flatMap(([id, dues]) => {
    const party = id && contacts(shop).find(id)
    return lessOwedBack(dues, party ? leftOf(party) : 0)
  })
}

const LIMIT_DAYS = 45
const LIMIT_WITHOUT_TERMS = 15
const WARN_DAYS = 10

/** A small supplier is paid within the agreed days, at most 45; without an agreement within 15. */
export function msmeDue(shop: Shop): MsmeDueRow[] {
  const today = indiaDay(shop.db.now())
  const small = new Map(
    contacts(shop)
      .list()
      .filter(({ msmeType }) => msmeType === 'MICRO' || msmeType === 'SMALL')
      .map((party) => [party.id, party]),
  )
  const rowOf = (bill: PaidBill): MsmeDueRow[] => {
    const party = bill.contactId ? small.get(bill.contactId) : undefined
    if (!party || bill.payablePaise <= 0) return []
    const agreed = party.paymentTermsDays
    const limitDays = agreed ? Math.min(agreed, LIMIT_DAYS) : LIMIT_WITHOUT_TERMS
    const daysUsed = daysBetween(bill.billDate, today) ?? 0
    const daysLeft = limitDays - daysUsed
    if (daysLeft > WARN_DAYS) return []
    return [
      {
        supplierName: party.displayName,
        billNumber: bill.billNumber,
        daysLeft,
        daysUsed,
        payablePaise: bill.payablePaise,
        level: daysLeft < 0 ? 'late' : 'soon',
        limitDays,
        lastDay: addDays(bill.billDate, limitDays) ?? bill.billDate,
      },
    ]
  }
  return paidBills(shop)
    .flatMap(rowOf)
    .toSorted((a, b) => a.daysLeft - b.daysLeft)
}
