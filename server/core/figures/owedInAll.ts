import { turnsOf } from '#/billing/billTerms'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { EXCHANGE } from '#/sell/issued/detail/rules/oldItem'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { openingDay } from '../books/openings'
import { askedBill } from '../deskBills/askedBill'
import { contacts } from '../parties/parties'
import { openingsOfCustomers } from '../purchases/paidBefore'
import {
  type Asked,
  asking,
  longestLateFirst,
  type OpenBill,
  openBills,
  overpaidBills,
  type PartyDues,
} from './dues'
import { PAID_BY_INSURER } from './paidByInsurer'
import { seenOf } from './seenOf'
import { toPayOn } from './terms'

/** What a customer is asked for in all: khata, dues, balance link, paper and messages name this one sum. */
export interface OwedInAll extends PartyDues {
  /** What is left of it from before the shop kept its books here. */
  openingPaise: number
  /** The same with its day; none where nothing of it is left. */
  openingAsked: readonly Asked[]
}

/** The payments that have something left: few among all. Without the kind SQLite would rather read them all. */
export const WAITING_INDEX = `
  DROP INDEX IF EXISTS payments_waiting;
  CREATE INDEX IF NOT EXISTS payments_on_account ON records (business_id, kind, json_extract(data, '$.contactId'))
    WHERE kind = 'payment' AND json_extract(data, '$.unappliedAmountPaise') > 0;
`

/** Work that was handed back, and has nothing that could be billed. */
const IS_FREE_JOB = `
  (source.kind = 'jobOrder' AND json_extract(source.data, '$.status') = 'DELIVERED'
    AND json_extract(source.data, '$.invoiceId') IS NULL
    AND coalesce(json_extract(source.data, '$.estimatePaise'), 0) = 0
    AND coalesce(json_extract(source.data, '$.linesTotalPaise'), 0) = 0
    AND NOT EXISTS (
      SELECT 1 FROM records AS offer
      WHERE offer.business_id = :business AND offer.kind = 'estimate'
        AND json_extract(offer.data, '$.jobOrderId') = source.id
        AND json_extract(offer.data, '$.status') NOT IN ('DECLINED', 'CANCELLED')
    ))`

/** Only an insurer is still to pay its bill: that may take weeks, and the customer's money pays none of it. */
const IS_INSURERS = `
  (source.kind = 'jobOrder' AND json_extract(source.data, '$.claimType') = 'CASHLESS' AND EXISTS (
    SELECT 1 FROM records AS job
    JOIN records AS bill ON bill.business_id = :business AND bill.kind = 'invoice'
      AND bill.id = json_extract(job.data, '$.invoiceId')
    WHERE job.id = source.id AND json_extract(bill.data, '$.status') = 'ISSUED'
      AND json_extract(bill.data, '$.balanceDuePaise')
        <= json_extract(job.data, '$.insurerSharePaise') - ${PAID_BY_INSURER}
  ))`

/** Only old goods that were handed in are still to pay a `bill`, and nobody has taken those as its payment yet. */
const IS_HANDED_IN = `EXISTS (
  SELECT 1 FROM records AS item
  WHERE item.business_id = :business AND item.kind = 'oldItem' AND item.id = 'old-' || bill.id
    AND json_extract(item.data, '$.status') <> 'VOID'
    AND json_extract(bill.data, '$.balanceDuePaise')
      <= json_extract(item.data, '$.valuePaise') - json_extract(item.data, '$.excessPaise') - coalesce((
        SELECT sum(json_extract(taken.data, part.path || '.amountPaise'))
        FROM records AS taken, json_tree(taken.data) AS part
        WHERE taken.business_id = :business AND taken.kind = 'payment'
          AND +taken.updated_at >= bill.created_at AND json_extract(taken.data, '$.source') = 'OTHER'
          AND json_extract(taken.data, '$.reference') LIKE '${EXCHANGE}%'
          AND instr(taken.data, bill.id) > 0 AND part.key = 'invoiceId' AND part.atom = bill.id
      ), 0))`

/**
 * Of what no bill will use an advance any more: it was cancelled or is over, its guest never came, or its bill is paid.
 * A repair that was delivered without one never finds its advance, and a booked vehicle has set all that it can against
 * its bill.
 */
const IS_SETTLED = `
  (${IS_FREE_JOB} OR ${IS_INSURERS} OR 'CANCELLED' IN (upper(json_extract(source.data, '$.status')), json_extract(source.data, '$.stage'))
    OR (source.kind = 'roomStay' AND json_extract(source.data, '$.status') = 'NO_SHOW')
    OR (source.kind = 'contractProject' AND json_extract(source.data, '$.status') = 'CLOSED')
    OR (source.kind = 'jewelRepair' AND json_extract(source.data, '$.status') = 'DELIVERED'
      AND json_extract(source.data, '$.invoiceId') IS NULL)
    OR EXISTS (
      SELECT 1 FROM records AS bill
      WHERE bill.business_id = :business AND bill.kind = 'invoice'
        AND bill.id = json_extract(source.data, '$.invoiceId')
        AND json_extract(bill.data, '$.status') = 'ISSUED'
        AND (json_extract(bill.data, '$.balanceDuePaise') <= 0 OR source.kind = 'vehicleDeal'
          OR ${IS_HANDED_IN})
    ))`

const SOURCES = `'salesOrder', 'vehicleDeal', 'jobOrder', 'rental', 'roomStay', 'jewelRepair',
  'contractProject'`

/**
 * An advance waits for the bill of its own order, for as long as there is to be one, and freight for that of its
 * goods. What is held for one thing alone, such as a deposit, is none of the customer's to spend.
 */
const ON_ACCOUNT = `
  SELECT id, json_extract(data, '$.contactId') AS contactId,
    date(json_extract(data, '$.receivedAt'), '+330 minutes') AS day,
    json_extract(data, '$.unappliedAmountPaise') AS paise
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
        WHERE source.business_id = :business
          AND source.kind IN (${SOURCES})
          AND source.id = json_extract(advance.data, '$.sourceId') AND ${IS_SETTLED}
      )
    )
    AND (json_extract(data, '$.lorryReceiptId') IS NULL OR EXISTS (
      SELECT 1 FROM records AS source
      WHERE source.business_id = :business AND source.kind = 'consignmentNote'
        AND source.id = json_extract(payment.data, '$.lorryReceiptId') AND ${IS_SETTLED}
    ))`

/**
 * From which day on some advances pay whatever their customers owe: that of their own bill, or on which none was to come
 * any more. One that still waits has none.
 */
export function advancesFreeFrom(
  { whole }: Shop,
  paymentIds: readonly string[],
): ReadonlyMap<string, string> {
  const rows = whole.rows<{ id: string; day: string }>(
    `WITH taken AS (
       SELECT json_extract(data, '$.paymentId') AS id, json_extract(data, '$.sourceId') AS sourceId
       FROM records WHERE business_id = :business AND kind = 'advance'
       UNION ALL
       SELECT id, json_extract(data, '$.lorryReceiptId') FROM records
       WHERE business_id = :business AND kind = 'payment' AND id IN (SELECT value FROM json_each(:ids))
     )
     SELECT taken.id, coalesce(
       (SELECT coalesce(json_extract(data, '$.bookedOn'),
          date(json_extract(data, '$.invoiceDate'), '+330 minutes')) FROM records
        WHERE business_id = :business AND kind = 'invoice'
          AND id = json_extract(source.data, '$.invoiceId') AND json_extract(data, '$.status') = 'ISSUED'),
       CASE WHEN ${IS_SETTLED} THEN date(source.updated_at, '+330 minutes') END
     ) AS day
     FROM taken JOIN records AS source ON source.business_id = :business
       AND source.kind IN (${SOURCES}, 'consignmentNote') AND source.id = taken.sourceId
     WHERE taken.id IN (SELECT value FROM json_each(:ids)) AND day IS NOT NULL`,
    { ids: JSON.stringify(paymentIds) },
  )
  return new Map(rows.map(({ id, day }) => [id, day]))
}

/** One name that stands for many people: what one of them has paid or bought is no other one's. */
export function isStranger(shop: Shop, contactId: string): boolean {
  const party = contacts(shop).find(contactId)
  return !party || isWalkInParty({ name: party.displayName, gstin: party.gstin ?? null })
}

export interface OnAccount {
  /** The payment, or the bill on which more was paid than it comes to now. */
  id: string
  contactId: string
  day: string
  paise: number
}

/** What customers have paid and no bill has used, what they are owed for goods that came back included. */
export function moneyOnAccount(shop: Shop, contactId?: string): OnAccount[] {
  const { whole } = shop
  const money = seenOf(shop, [
    ...whole.rows<OnAccount>(ON_ACCOUNT, { contactId: contactId ?? null }),
    ...overpaidBills(whole, contactId).map(({ heldPaise: paise, ...part }) => ({ ...part, paise })),
  ])
  // What one stranger has paid ahead pays no other one's bill.
  const strangers = new Set(
    [...new Set(money.map((part) => part.contactId))].filter((id) => isStranger(whole, id)),
  )
  return money.filter((part) => !strangers.has(part.contactId))
}

const onAccountBy = (shop: Shop, contactId?: string): Map<string, OnAccount[]> =>
  Map.groupBy(moneyOnAccount(shop, contactId), (part) => part.contactId)

const paiseOf = (parts: readonly Pick<Asked, 'paise'>[]): number =>
  sumOf(parts, ({ paise }) => paise)

/** What of their money on account pays customers' debts from before the shop kept its books here: no advance. */
export function paidOfOpenings(shop: Shop): Map<string, number> {
  const before = openingsOfCustomers(shop)
  return new Map(
    [...onAccountBy(shop)].map(([id, parts]) => [
      id,
      Math.min(paiseOf(parts), Math.max(0, before.get(id) ?? 0)),
    ]),
  )
}

/** What bills ask for, in the order in which money on account pays it: what is due first, whichever bill that is on. */
export function askedInTurn(
  bills: readonly OpenBill[],
  paid: readonly Pick<OnAccount, 'paise'>[],
): Asked[] {
  const asked = bills.flatMap((bill) => bill.asked)
  const turnOf = turnsOf(
    asked,
    paid.map(({ paise }) => paise),
  )
  return asked.toSorted(
    (a, b) => turnOf(a) - turnOf(b) || (a.dueDay === b.dueDay ? 0 : a.dueDay < b.dueDay ? -1 : 1),
  )
}

function less(bills: readonly OpenBill[], money: number, paid: readonly OnAccount[]): OpenBill[] {
  if (money === 0) return [...bills]
  const left = new Map<Asked, number>()
  let unused = money
  for (const part of askedInTurn(bills, paid)) {
    const paise = Math.min(unused, part.paise)
    unused -= paise
    left.set(part, part.paise - paise)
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

/** What was owed before the shop kept its books here was due by then: it is late from the day on which it stood. */
function openingParts(shop: Shop, contactId: string, paise: number): Asked[] {
  if (paise === 0) return []
  const dueDay = openingDay(contacts(shop.whole).get(contactId))
  const days = daysBetween(dueDay, indiaDay(shop.db.now())) ?? 0
  return [{ dueDay, daysLate: Math.max(1, days), paise }]
}

/** What a customer owes on these bills, and from before. */
export function owedOn(
  shop: Shop,
  contactId: string,
  bills: readonly OpenBill[],
  openingPaise: number,
): OwedInAll | [] {
  const openingAsked = openingParts(shop, contactId, openingPaise)
  const parts = [...openingAsked, ...bills.flatMap(({ asked }) => asked)]
  if (parts.length === 0) return []
  return {
    contactId,
    owedPaise: paiseOf(parts),
    overduePaise: paiseOf(parts.filter(({ daysLate }) => daysLate > 0)),
    daysLate: Math.max(...parts.map(({ daysLate }) => daysLate)),
    bills: [...bills],
    openingPaise,
    openingAsked,
  }
}

/**
 * Money on account pays what was owed before the shop kept its books here, then what is due longest, and retentions
 * last.
 */
function owedByAll(shop: Shop, contactId?: string): OwedInAll[] {
  const money = onAccountBy(shop, contactId)
  const before = openingsOfCustomers(shop, contactId)
  const open = Map.groupBy(openBills(shop, contactId), (bill) => bill.contactId)
  return [...new Set([...open.keys(), ...before.keys()])]
    .flatMap((id): OwedInAll | [] => {
      const paid = money.get(id) ?? []
      const left = (before.get(id) ?? 0) - paiseOf(paid)
      return owedOn(shop, id, less(open.get(id) ?? [], Math.max(0, -left), paid), Math.max(0, left))
    })
    .toSorted(longestLateFirst)
}

/** Who sees only their own is told of these bills alone, but a colleague may have taken the money that paid them. */
function ownOf(shop: Shop, owed: readonly OwedInAll[], contactId?: string): OwedInAll[] {
  const own = new Set(openBills(shop, contactId).map(({ id }) => id))
  const before = openingsOfCustomers(shop, contactId)
  return owed.flatMap((one) => {
    const openingPaise = before.has(one.contactId) ? one.openingPaise : 0
    const bills = one.bills.filter(({ id }) => own.has(id))
    return owedOn(shop, one.contactId, bills, openingPaise)
  })
}

/** Who owes how much in all, whoever is longest overdue first. */
export function owedInAll(shop: Shop, contactId?: string): OwedInAll[] {
  const owed = owedByAll(shop.whole, contactId)
  return shop.isAll ? owed : ownOf(shop, owed, contactId).toSorted(longestLateFirst)
}

/** Whose money on account is with colleagues of the member who asks: few customers, of whom alone more has to be read. */
export function withMoneyOfOthers(shop: Shop): ReadonlySet<string> {
  if (shop.isAll) return new Set()
  const all = moneyOnAccount(shop.whole)
  const own = new Set(seenOf(shop, all))
  return new Set(all.flatMap((part) => (own.has(part) ? [] : part.contactId)))
}

interface PaidToOthers {
  openingPaise: number
  /** By the bill. */
  onBills: ReadonlyMap<string, number>
  /** Both of them. */
  paise: number
}

/**
 * What money on account that colleagues took has paid of what a member is told of, by customer: who sees only their own
 * sees none of that money, and would ask for it again.
 */
export function paidToOthers(shop: Shop, contactId?: string): ReadonlyMap<string, PaidToOthers> {
  if (shop.isAll) return new Map()
  const told = new Map(owedInAll(shop, contactId).map((one) => [one.contactId, one]))
  return new Map(
    owedByAll(shop, contactId).map(({ contactId: id, owedPaise, openingPaise, bills }) => {
      const asked = told.get(id)
      const paise = Math.max(0, owedPaise - (asked?.owedPaise ?? 0))
      let left = paise
      const take = (seenPaise: number, askedPaise = 0): number => {
        const part = Math.min(left, Math.max(0, seenPaise - askedPaise))
        left -= part
        return part
      }
      const ofOpening = take(openingPaise, asked?.openingPaise)
      const askedOn = new Map(asked?.bills.map((bill) => [bill.id, bill.balanceDuePaise]))
      const onBills = bills.map(
        (bill) => [bill.id, take(bill.balanceDuePaise, askedOn.get(bill.id))] as const,
      )
      return [id, { openingPaise: ofOpening, onBills: new Map(onBills), paise }]
    }),
  )
}

/** The same sum of one customer. */
export const owedInAllBy = (shop: Shop, contactId: string): number =>
  owedInAll(shop, contactId)[0]?.owedPaise ?? 0

/** What each customer has paid beyond all that they owe: it pays their next bill. Of the others it is below zero. */
export function paidAhead(shop: Shop, contactId?: string): ReadonlyMap<string, number> {
  const left = new Map<string, number>()
  const add = (id: string, paise: number) => left.set(id, (left.get(id) ?? 0) + paise)
  for (const [id, paise] of openingsOfCustomers(shop, contactId)) add(id, -paise)
  for (const { contactId: id, paise } of moneyOnAccount(shop, contactId)) add(id, paise)
  for (const { contactId: id, balanceDuePaise } of openBills(shop, contactId)) {
    add(id, -balanceDuePaise)
  }
  return left
}

export const paidAheadBy = (shop: Shop, contactId: string): number =>
  Math.max(0, paidAhead(shop, contactId).get(contactId) ?? 0)

/** The bills of which customers are asked for something, with what their money on account leaves of each. */
export const billsAsked = (shop: Shop, contactId?: string): OpenBill[] =>
  owedInAll(shop, contactId).flatMap(({ bills }) => bills)

/** Most customers have not, also not before the shop kept its books here: all that they owe need not be read then. */
const hasPaidAhead = (shop: Shop, contactId: string): boolean =>
  (openingsOfCustomers(shop, contactId).get(contactId) ?? 0) < 0 ||
  moneyOnAccount(shop, contactId).length > 0

/**
 * What is paid ahead and drafts of the customer will not use once they are issued: those before this one, or all of
 * them. Asked one by one, each would take off the same money.
 */
export function paidAheadBesideDrafts(
  { whole }: Shop,
  contactId: string,
  draftId?: string,
): number {
  const aheadPaise = hasPaidAhead(whole, contactId) ? paidAheadBy(whole, contactId) : 0
  if (aheadPaise === 0) return 0
  const drafts = bills(whole).list({ where: { contactId, status: 'DRAFT' } })
  const at = drafts.findIndex(({ id }) => id === draftId)
  const before = drafts.slice(0, at === -1 ? undefined : at)
  return Math.max(0, aheadPaise - sumOf(before, (draft) => toPayOn(whole, askedBill(draft))))
}

/**
 * What of a bill its customer had paid on account, also of one that came back from a backup; of a draft, as `askedBill`
 * gives it, what they will have paid once it is issued.
 */
export function onAccountOf(shop: Shop, bill: Saved<Bill>): number {
  if (fitsOn(bill) <= 0) return 0
  const paise = toPayOn(shop.whole, bill)
  return bill.status === 'DRAFT'
    ? Math.min(paise, paidAheadBesideDrafts(shop, bill.contactId, bill.id))
    : paise - toAskOn(shop, bill)
}

/** What a bill asks for, on its screen, its paper and behind its links: what the dues have left on it. */
export function toAskOn({ whole }: Shop, bill: Saved<Bill>): number {
  const paise = toPayOn(whole, bill)
  if (paise === 0 || !hasPaidAhead(whole, bill.contactId)) return paise
  const [owed] = owedInAll(whole, bill.contactId)
  return owed?.bills.find(({ id }) => id === bill.id)?.balanceDuePaise ?? 0
}
