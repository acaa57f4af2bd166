import type { MsmeDueRow } from '#/settings/business/rules/smallSuppliers'
import type { PayablesAging, PayablesBySupplier } from '#/documents/purchases/suppliers/client'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { openingDay, openingOf } from '../books/openings'
import { paidAhead } from '../figures/owedInAll'
import { calledSo } from '../parties/calledSo'
import { contacts, type Contact } from '../parties/parties'
import { type PaidBill, paidBills } from './answers'
import { accountsIn, dueDayOf, isSupplier, nameOf, openingStanding, owedBack } from './owedBack'
import { producerDues } from './producers'

/**
 * What the shop owes a party for what it bought, and from before; below zero what it is owed. Without those with whom
 * nothing but their opening balance stands.
 */
export function owedToParties(shop: Shop): Map<string, number> {
  const standing = openingStanding(shop)
  const parties = contacts(shop).list()
  const owed = new Map(parties.map((party) => [party.id, standing(party)]))
  const add = (id: string, paise: number) => owed.set(id, (owed.get(id) ?? 0) + paise)
  const accountOf = accountsIn(shop)
  for (const bill of paidBills(shop)) {
    const account = accountOf(bill)
    // A name that is only typed may be nobody's.
    if (bill.contactId || owed.has(account)) {
      add(account, bill.totalPaise - bill.paidPaise - bill.returnedPaise)
    }
  }
  for (const { contactId, duePaise } of producerDues(shop)) add(contactId, duePaise)
  for (const party of parties) if (owed.get(party.id) === openingOf(party)) owed.delete(party.id)
  return owed
}

/**
 * What is left to be paid of what parties were owed before the shop kept its books here. Who buys here, too, is asked
 * for so much less on his bills, and is not owed it a second time.
 * @param contactId where only this one is asked for
 */
export function openingsLeft(
  shop: Shop,
  contactId?: string,
  { offOpenings } = owedBack(shop),
): (party: Saved<Contact>) => number {
  const standing = openingStanding(shop, contactId)
  let ahead: ReadonlyMap<string, number> | undefined
  return (party) => {
    const owed = Math.max(0, standing(party))
    if (party.type === 'VENDOR') return owed - (offOpenings.get(party.id) ?? 0)
    if (party.type !== 'BOTH' || owed === 0) return 0
    ahead ??= paidAhead(shop.whole, contactId)
    return Math.max(0, Math.min(owed, ahead.get(party.id) ?? 0))
  }
}

export interface Due {
  day: string
  /** The day of a bill that names none to be paid by: it is never late, and due on no day. */
  billedOn?: string
  paise: number
  /** Of a bill, or of what farmers brought without one. */
  number: string | null
  /** From before the shop kept its books here. */
  isOpening?: true
}

interface OwedToSupplier {
  /** None for a name that is only typed on bills. */
  contactId: string | null
  vendorName: string
  paymentTermsDays: number | null
  dues: Due[]
  /** What they owe the shop beyond that. */
  owesPaise: number
}

/** What a farmer owes pays what he is owed first for his produce. */
function lessOwed(dues: readonly Due[], owedPaise: number) {
  let owesPaise = owedPaise
  const left = dues
    .toSorted((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))
    .flatMap((due) => {
      const paid = Math.min(owesPaise, due.paise)
      owesPaise -= paid
      return paid < due.paise ? { ...due, paise: due.paise - paid } : []
    })
  return { left, owesPaise }
}

/** By the name that was typed on a bill, today's name of whoever is also called so, such as after a merge. */
function namesToday(suppliers: readonly Contact[]): (typed: string) => string {
  const active = suppliers.filter(({ isActive }) => isActive)
  const known = new Map<string, string>()
  return (typed) => {
    const name = known.get(typed) ?? calledSo(active, typed)[0]?.displayName ?? typed
    known.set(typed, name)
    return name
  }
}

/**
 * What the shop owes each supplier, and what they owe it: list, page, report and guide all tell this. Those that are
 * paid up are there, too: their statement is asked for most then.
 * @param contactId where only this one is asked for
 */
export function owedToSuppliers(shop: Shop, contactId?: string): OwedToSupplier[] {
  const today = indiaDay(shop.db.now())
  const back = owedBack(shop)
  const openingLeft = openingsLeft(shop, contactId, back)
  const parties = contactId ? [contacts(shop).get(contactId)] : contacts(shop).list()
  const suppliers = parties.filter(isSupplier)
  const nameToday = namesToday(suppliers)
  const rows = new Map<string, OwedToSupplier>()
  const rowOf = (id: string | null, name: string, paymentTermsDays: number | null = null) => {
    const vendorName = id ? name : nameToday(name)
    const account = id ?? nameOf(vendorName)
    const known = rows.get(account)
    if (known) return known
    const owesPaise = back.leftWith(account)
    const row: OwedToSupplier = { contactId: id, vendorName, paymentTermsDays, dues: [], owesPaise }
    rows.set(account, row)
    return row
  }
  for (const party of suppliers) {
    const paise = openingLeft(party)
    if (!party.isActive && paise === 0 && back.leftWith(party.id) === 0) continue
    const { dues } = rowOf(party.id, party.displayName, party.paymentTermsDays)
    if (paise > 0) dues.push({ day: openingDay(party), paise, number: null, isOpening: true })
  }
  for (const bill of paidBills(shop, contactId, back)) {
    const { dues } = rowOf(bill.contactId, bill.vendorName)
    const { payablePaise: paise, billNumber: number, billDate, dueDate } = bill
    const when = dueDate ? { day: dueDate } : { day: today, billedOn: billDate }
    if (paise > 0) dues.push({ ...when, paise, number })
  }
  // Whoever brings milk may be kept as a customer.
  const produce = Map.groupBy(producerDues(shop), (due) => due.contactId)
  for (const [id, brought] of produce) {
    if (contactId && id !== contactId) continue
    const row = rowOf(id, contacts(shop).find(id)?.displayName ?? '')
    const dues = brought.map(({ dueDay: day, duePaise: paise, number }) => ({ day, paise, number }))
    const { left, owesPaise } = lessOwed(dues, row.owesPaise)
    row.dues.push(...left)
    row.owesPaise = owesPaise
  }
  return [...rows.values()]
}

const paiseOf = (dues: readonly Due[]): number => sumOf(dues, ({ paise }) => paise)

/** By the day on which a bill is due. */
export function payablesAging(shop: Shop): PayablesAging {
  const today = indiaDay(shop.db.now())
  const owed = owedToSuppliers(shop).filter(({ dues }) => dues.length > 0)
  const buckets = { current: 0, days1To30: 0, days31To60: 0, days61To90: 0, days90Plus: 0 }
  const dues = owed.flatMap((supplier) => supplier.dues)
  for (const { day, paise } of dues) {
    const late = daysBetween(day, today) ?? 0
    if (late <= 0) buckets.current += paise
    else if (late <= 30) buckets.days1To30 += paise
    else if (late <= 60) buckets.days31To60 += paise
    else if (late <= 90) buckets.days61To90 += paise
    else buckets.days90Plus += paise
  }
  return {
    totalPayablePaise: paiseOf(dues),
    billCount: dues.filter(({ isOpening }) => !isOpening).length,
    vendorCount: owed.length,
    ...buckets,
  }
}

export function payablesBySupplier(shop: Shop): PayablesBySupplier {
  const today = indiaDay(shop.db.now())
  const items = owedToSuppliers(shop)
    .map(({ dues, ...row }) => ({
      ...row,
      payablePaise: paiseOf(dues),
      overduePaise: paiseOf(dues.filter(({ day }) => day < today)),
      billCount: dues.filter(({ isOpening }) => !isOpening).length,
    }))
    .toSorted((a, b) => b.payablePaise - a.payablePaise)
  return { items, totalPayablePaise: sumOf(items, ({ payablePaise }) => payablePaise) }
}

/** The bills that suppliers are to be paid for. */
export const billsToPay = (shop: Shop) =>
  paidBills(shop).flatMap((bill) =>
    bill.payablePaise > 0 ? { bill, day: dueDayOf(bill), paise: bill.payablePaise } : [],
  )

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
