import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { PURCHASE_HEADS, valuesOf } from '../books/heads'
import { openingOf, partiesWithOpening } from '../books/openings'
import { ALL_DAYS } from '../books/voucher'
import { openingsSettled } from '../mandi/owedToFarmers'
import { calledSo } from '../parties/calledSo'
import { type Contact, contacts } from '../parties/parties'
import { type PurchaseBill, purchaseBills } from './bills'
import { paidBefore } from './paidBefore'
import { paidByBill } from './payments'
import { returnedByBill } from './returns'

/**
 * What suppliers owe the shop, and what that pays: goods that went back once they were paid, and money that they had
 * ahead. It is worked out each time and written on no bill, so that whatever is undone undoes it.
 */
interface OwedBack {
  /** What of it came off each bill. */
  offBills: ReadonlyMap<string, number>
  /** What of it paid the balance that a party was owed from before. */
  offOpenings: ReadonlyMap<string, number>
  /** What they still owe, by party, or by the name on bills for which nobody was picked. */
  left: ReadonlyMap<string, number>
}

type Named = Pick<PurchaseBill, 'contactId' | 'vendorName'>

export const isSupplier = ({ type }: Contact): boolean => type === 'VENDOR' || type === 'BOTH'

export const nameOf = (name: string): string => name.trim().toLowerCase()

/** A supplier who gives no credit days is owed from the day of the bill. */
export const dueDayOf = ({ dueDate, billDate }: Pick<PurchaseBill, 'dueDate' | 'billDate'>) =>
  dueDate ?? billDate

/** What stands of a balance from before, after what was paid of it, and what farmers have paid back. Above zero the shop owes it. */
export function openingStanding(shop: Shop, contactId?: string): (party: Saved<Contact>) => number {
  const settled = openingsSettled(shop)
  const paid = paidBefore(shop, contactId)
  return (party) => settled.get(party.id) ?? openingOf(party) - (paid.get(party.id) ?? 0)
}

/** Who buys here, too, has their balance from before among the dues of customers. */
function openingsOfSuppliers(shop: Shop): Map<string, number> {
  const standing = openingStanding(shop)
  const known = new Map(partiesWithOpening(shop).map((party) => [party.id, party]))
  const paid = [...paidBefore(shop).keys(), ...openingsSettled(shop).keys()]
  for (const id of paid) {
    const party = known.has(id) ? null : contacts(shop).find(id)
    if (party) known.set(id, party)
  }
  return new Map(
    [...known.values()].flatMap((party) =>
      party.type === 'VENDOR' ? [[party.id, standing(party)]] : [],
    ),
  )
}

/**
 * Whose a bill is. One on which nobody was picked is that of the only supplier who is called so: their page counts it,
 * too.
 */
function accountsIn(shop: Shop): (bill: Named) => string {
  let suppliers: Saved<Contact>[] | undefined
  const known = new Map<string, string>()
  return ({ contactId, vendorName }) => {
    if (contactId) return contactId
    const name = nameOf(vendorName)
    const before = known.get(name)
    if (before !== undefined) return before
    suppliers ??= contacts(shop)
      .list({ where: { isActive: true } })
      .filter(isSupplier)
    const [party, ...others] = calledSo(suppliers, vendorName)
    const isOne = party && others.length === 0
    const account = isOne ? party.id : party ? nameOf(party.displayName) : name
    known.set(name, account)
    return account
  }
}

interface Open extends Named {
  id: string
  /** Below zero where goods went back once they were paid. */
  openPaise: number
}

function openBills(shop: Shop): Open[] {
  const paid = paidByBill(shop)
  const returned = returnedByBill(shop)
  return shop
    .rows<Named & { id: string; totalPaise: number }>(PURCHASE_HEADS, valuesOf(ALL_DAYS))
    .flatMap(({ id, contactId, vendorName, totalPaise }) => {
      const openPaise = totalPaise - (paid.get(id) ?? 0) - (returned.get(id) ?? 0)
      return openPaise === 0 ? [] : { id, contactId, vendorName, openPaise }
    })
}

/** It pays what the shop owes them from before, then the bills that are due first. */
export function owedBack({ whole: shop }: Shop): OwedBack {
  const offBills = new Map<string, number>()
  const offOpenings = new Map<string, number>()
  const left = new Map<string, number>()
  const bills = openBills(shop)
  const openings = openingsOfSuppliers(shop)
  const owing = new Map([...openings].filter(([, paise]) => paise < 0))
  for (const [id, paise] of owing) owing.set(id, 0 - paise)
  const over = bills.filter(({ openPaise }) => openPaise < 0)
  // Most shops are owed nothing: neither names nor days need be read then.
  if (owing.size + over.length === 0) return { offBills, offOpenings, left }
  const accountOf = accountsIn(shop)
  for (const bill of over) {
    const account = accountOf(bill)
    owing.set(account, (owing.get(account) ?? 0) - bill.openPaise)
  }
  const byAccount = Map.groupBy(
    bills.filter(({ openPaise }) => openPaise > 0),
    accountOf,
  )
  for (const [account, owed] of owing) {
    const before = Math.min(owed, Math.max(0, openings.get(account) ?? 0))
    if (before > 0) offOpenings.set(account, before)
    const due = (byAccount.get(account) ?? [])
      .map((bill) => ({ ...bill, day: dueDayOf(purchaseBills(shop).get(bill.id)) }))
      .toSorted((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))
    let rest = owed - before
    for (const { id, openPaise } of due) {
      const paise = Math.min(rest, openPaise)
      rest -= paise
      if (paise > 0) offBills.set(id, paise)
    }
    if (rest > 0) left.set(account, rest)
  }
  return { offBills, offOpenings, left }
}
