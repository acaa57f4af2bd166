import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { PURCHASE_HEADS, valuesOf } from '../books/heads'
import { openingOf } from '../books/openings'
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
  /** What a supplier still owes, by party, or by the name on bills for which nobody was picked. */
  leftWith: (account: string) => number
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
  return (party) => settled(party.id) ?? openingOf(party) - (paid.get(party.id) ?? 0)
}

/**
 * Whose a bill is. One on which nobody was picked is that of the only supplier who is called so: their page counts it,
 * too.
 */
export function accountsIn(shop: Shop): (bill: Named) => string {
  let suppliers: Saved<Contact>[] | undefined
  const known = new Map<string, string>()
  return ({ contactId, vendorName }) => {
    if (contactId) return contactId
    const name = nameOf(vendorName)
    const before = known.get(name)
    if (before !== undefined) return before
    suppliers ??= (['VENDOR', 'BOTH'] as const).flatMap((type) =>
      contacts(shop).list({ where: { type, isActive: true } }),
    )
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

/**
 * What they have given back in cash, as far as somebody only noted it with the return: no bill may have it off once
 * more. What was booked, as all that came by bank, is among the payments.
 */
function backInCash(shop: Shop, accountOf: (bill: Named) => string): ReadonlyMap<string, number> {
  const back = new Map<string, number>()
  for (const { paise, ...named } of shop.rows<Named & { paise: number }>(
    `SELECT json_extract(note.data, '$.contactId') AS contactId,
       json_extract(note.data, '$.vendorName') AS vendorName,
       json_extract(credit.data, '$.amountPaise') AS paise
     FROM records AS credit JOIN records AS note ON note.business_id = :business
       AND note.kind = 'purchaseDebitNote' AND note.id = json_extract(credit.data, '$.debitNoteId')
     WHERE credit.business_id = :business AND credit.kind = 'supplierCreditReceipt'
       AND json_extract(credit.data, '$.mode') = 'CASH'`,
  )) {
    const account = accountOf(named)
    back.set(account, (back.get(account) ?? 0) + paise)
  }
  return back
}

/** How much of that came from one of them. */
export function notedInCash({ whole: shop }: Shop, from: Named): number {
  const accountOf = accountsIn(shop)
  return backInCash(shop, accountOf).get(accountOf(from)) ?? 0
}

/** It pays what the shop owes them from before, then the bills that are due first. */
export function owedBack({ whole: shop }: Shop): OwedBack {
  const offBills = new Map<string, number>()
  const offOpenings = new Map<string, number>()
  const left = new Map<string, number>()
  const standing = openingStanding(shop)
  // Who buys here, too, has their balance from before among the dues of customers.
  const openingWith = (account: string): number => {
    const party = contacts(shop).find(account)
    return party?.type === 'VENDOR' ? standing(party) : 0
  }
  const accountOf = accountsIn(shop)
  const inCash = backInCash(shop, accountOf)
  for (const [account, bills] of Map.groupBy(openBills(shop), accountOf)) {
    const opening = openingWith(account)
    const owesForGoods = sumOf(bills, ({ openPaise }) => Math.max(0, -openPaise))
    const owed = Math.max(0, owesForGoods - (inCash.get(account) ?? 0)) + Math.max(0, -opening)
    if (owed === 0) continue
    const before = Math.min(owed, Math.max(0, opening))
    offOpenings.set(account, before)
    let rest = owed - before
    const due = bills
      .filter(({ openPaise }) => openPaise > 0)
      .map((bill) => ({ ...bill, day: dueDayOf(purchaseBills(shop).get(bill.id)) }))
      .toSorted((a, b) => (a.day < b.day ? -1 : a.day > b.day ? 1 : 0))
    for (const { id, openPaise } of due) {
      const paise = Math.min(rest, openPaise)
      rest -= paise
      offBills.set(id, paise)
    }
    left.set(account, rest)
  }
  const leftWith = (account: string) => left.get(account) ?? Math.max(0, 0 - openingWith(account))
  return { offBills, offOpenings, leftWith }
}
