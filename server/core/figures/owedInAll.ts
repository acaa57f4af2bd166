import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { partiesWithOpening } from '../books/openings'
import { contacts } from '../parties'
import {
  type Asked,
  asking,
  duesByParty,
  type OpenBill,
  openBills,
  overpaidBills,
  type PartyDues,
} from './dues'
import { toPayOn } from './terms'

/** What a customer is asked for in all: khata, dues, balance link, paper and messages name this one sum. */
export interface OwedInAll extends PartyDues {
  /** What is left of it from before the shop kept its books here. */
  openingPaise: number
}

/** The payments that have something left: few among all. */
export const WAITING_INDEX = `
  CREATE INDEX IF NOT EXISTS payments_waiting ON records (business_id, json_extract(data, '$.contactId'))
    WHERE kind = 'payment' AND json_extract(data, '$.unappliedAmountPaise') > 0;
`

/**
 * An advance waits for the bill of its own order, for as long as there is to be one. What is held for one thing
 * alone, such as a deposit, is none of the customer's to spend.
 */
const ON_ACCOUNT = `
  SELECT json_extract(data, '$.contactId') AS contactId,
    sum(json_extract(data, '$.unappliedAmountPaise')) AS paise
  FROM records AS payment
  WHERE business_id = :business AND kind = 'payment'
    AND json_extract(data, '$.unappliedAmountPaise') > 0
    AND json_extract(data, '$.contactId') IS NOT NULL
    AND (:contactId IS NULL OR json_extract(data, '$.contactId') = :contactId)
    AND json_extract(data, '$.heldFor.sourceId') IS NULL
    AND id NOT IN (
      SELECT json_extract(advance.data, '$.paymentId') FROM records AS advance
      WHERE advance.business_id = :business AND advance.kind = 'advance' AND NOT EXISTS (
        SELECT 1 FROM records AS source
        WHERE source.business_id = :business AND source.kind IN ('salesOrder', 'vehicleDeal')
          AND source.id = json_extract(advance.data, '$.sourceId')
          AND 'CANCELLED' IN (
            upper(json_extract(source.data, '$.status')), json_extract(source.data, '$.stage')
          )
      )
    )
  GROUP BY contactId`

function isStranger(shop: Shop, contactId: string): boolean {
  const party = contacts(shop).find(contactId)
  return !party || isWalkInParty({ name: party.displayName, gstin: party.gstin ?? null })
}

/** What customers have paid and no bill has used, what they are owed for goods that came back included. */
function moneyOnAccount(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const rows = shop.rows<{ contactId: string; paise: number }>(ON_ACCOUNT, {
    contactId: contactId ?? null,
  })
  const money = new Map(rows.map((row) => [row.contactId, row.paise]))
  for (const { contactId: whose, heldPaise } of overpaidBills(shop, contactId)) {
    money.set(whose, (money.get(whose) ?? 0) + heldPaise)
  }
  // What one stranger has paid ahead pays no other one's bill.
  for (const id of money.keys()) if (isStranger(shop, id)) money.delete(id)
  return money
}

function openings(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const parties = contactId ? [contacts(shop).find(contactId)] : partiesWithOpening(shop)
  return new Map(
    parties.flatMap((party) =>
      party && party.type !== 'VENDOR' ? [[party.id, party.openingBalancePaise ?? 0]] : [],
    ),
  )
}

/** Takes money off what is due first, whichever bill that is on. */
function less(bills: readonly OpenBill[], money: number): OpenBill[] {
  if (money === 0) return [...bills]
  const left = new Map<Asked, number>()
  const byDay = bills
    .flatMap(({ asked }) => asked)
    .toSorted((a, b) => (a.dueDay === b.dueDay ? 0 : a.dueDay < b.dueDay ? -1 : 1))
  let unused = money
  for (const part of byDay) {
    const paid = Math.min(unused, part.paise)
    unused -= paid
    left.set(part, part.paise - paid)
  }
  return bills.flatMap((bill) =>
    asking(
      bill,
      bill.asked.flatMap((part) => {
        const paise = left.get(part) ?? 0
        return paise > 0 ? [{ ...part, paise }] : []
      }),
    ),
  )
}

/**
 * Who owes how much in all, whoever is longest overdue first. Money on account pays what was owed before the
 * shop kept its books here, then what is due longest.
 */
export function owedInAll(shop: Shop, contactId?: string): OwedInAll[] {
  const money = moneyOnAccount(shop, contactId)
  const before = openings(shop, contactId)
  const open = Map.groupBy(openBills(shop, contactId), (bill) => bill.contactId)
  return [...new Set([...open.keys(), ...before.keys()])]
    .flatMap((id): OwedInAll | [] => {
      const left = (before.get(id) ?? 0) - (money.get(id) ?? 0)
      const openingPaise = Math.max(0, left)
      const [dues] = duesByParty(less(open.get(id) ?? [], Math.max(0, -left)))
      if (!dues && openingPaise === 0) return []
      const { bills = [], owedPaise = 0, overduePaise = 0, daysLate = 0 } = dues ?? {}
      return {
        contactId: id,
        owedPaise: owedPaise + openingPaise,
        overduePaise,
        daysLate,
        bills,
        openingPaise,
      }
    })
    .toSorted((a, b) => b.daysLate - a.daysLate || b.owedPaise - a.owedPaise)
}

/** The same sum of one customer. */
export const owedInAllBy = (shop: Shop, contactId: string): number =>
  owedInAll(shop, contactId)[0]?.owedPaise ?? 0

/** What a bill asks for where nobody looks up the account beside it: never more than is owed in all. */
export function toAskOn(shop: Shop, bill: Saved<Bill>): number {
  const paise = toPayOn(shop, bill)
  // Most customers have paid nothing ahead: all that they owe need not be read then.
  const isLess = paise > 0 && moneyOnAccount(shop, bill.contactId).size > 0
  return isLess ? Math.min(paise, owedInAllBy(shop, bill.contactId)) : paise
}
