import type { SplitBalance } from '#/billing/billTerms'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import type { AgingBucket } from '#/money/dues/rules/aging'
import type { Shop } from '../../frame/shop'
import {
  allOf,
  PAYMENTS_ELSEWHERE,
  PAYMENTS_OF_DAYS,
  valuesOf,
  WITH_BILLS,
  WITH_OPEN_BILLS,
  WITH_OWED_BILLS,
  WITH_PAYMENTS,
} from '../books/heads'
import { ALL_DAYS, type Days, isWithin } from '../books/voucher'
import { type BillBalance, unpaidBills } from './terms'

/** A part of a bill that falls due on a day of its own. */
export interface Asked {
  dueDay: string
  daysLate: number
  paise: number
  isRetention?: true
}

/** A bill of which its customer is asked for something: see `terms.ts` for what that leaves out. */
export interface OpenBill extends BillBalance {
  /** What the customer is asked for, by the days on which it falls due: the oldest first. */
  asked: readonly Asked[]
  isInParts: boolean
  /** All of that. */
  balanceDuePaise: number
  overduePaise: number
  /** Below zero while there is time. */
  daysLate: number
  bucket: AgingBucket
}

/** Of a bill that is to be paid on its own day nobody named one: its customer pays when they can. */
export const hasDueDay = ({ day, dueDay }: Pick<BillBalance, 'day' | 'dueDay'>): boolean =>
  dueDay > day

/** What customers have paid on bills beyond what these come to, since goods came back. */
export const owedBack = (shop: Shop, contactId?: string): number =>
  shop.row<{ paise: number }>(
    `${WITH_OPEN_BILLS}
     SELECT coalesce(sum(-balanceDuePaise), 0) AS paise FROM bill WHERE balanceDuePaise < 0`,
    valuesOf({ ...ALL_DAYS, ...(contactId && { contactId }) }),
  )?.paise ?? 0

/** The bills behind it, the oldest first. */
export const overpaidBills = (shop: Shop, contactId?: string) =>
  shop.rows<{
    id: string
    invoiceNumber: string
    contactId: string
    day: string
    heldPaise: number
  }>(
    `${WITH_OPEN_BILLS}
     SELECT id, invoiceNumber, contactId, day, -balanceDuePaise AS heldPaise FROM bill
     WHERE balanceDuePaise < 0 ORDER BY day`,
    valuesOf({ ...ALL_DAYS, ...(contactId && { contactId }) }),
  )

interface Change {
  billId: string
  paise: number
}

const PART_DAY = `coalesce(json_extract(part.value, '$.appliedOn'), json_extract(data, '$.bookedOn'),
  date(json_extract(data, '$.receivedAt'), '+330 minutes'))`
const PART = `json_extract(part.value, '$.invoiceId') AS billId, json_extract(part.value, '$.amountPaise')`

/** What bills were paid with after a day, less what was paid back since of what they had been paid with by then. */
const PAID_SINCE = `
  SELECT ${PART} AS paise FROM payment, json_each(data, '$.allocations') AS part
  WHERE ${PART_DAY} > :day
  UNION ALL
  SELECT ${PART} * -1 FROM payment, json_each(data, '$.refunds') AS refund,
    json_each(refund.value, '$.fromBills') AS part
  WHERE date(json_extract(refund.value, '$.createdAt'), '+330 minutes') > :day AND ${PART_DAY} <= :day`

/** The same of what came back, or was charged on top. */
const NOTED_SINCE = `
  SELECT json_extract(data, '$.originalInvoiceId') AS billId,
    json_extract(data, '$.totalPaise') * iif(kind = 'creditNote', 1, -1) AS paise
  FROM records
  WHERE business_id = :business AND kind IN ('creditNote', 'salesDebitNote')
    AND json_extract(data, '$.status') = 'ISSUED'
    AND date(json_extract(data, '$.noteDate'), '+330 minutes') > :day`

/** What they had paid beyond that at the end of a day, whatever was paid, came back or was given back since. */
export function owedBackAt(shop: Shop, day: string): number {
  const later = { ...ALL_DAYS, from: addDays(day, 1) ?? day }
  const since = new Map<string, number>()
  for (const { billId, paise } of [
    ...shop.rows<Change>(`WITH payment AS (${PAYMENTS_ELSEWHERE}) ${PAID_SINCE}`, {
      ...allOf(ALL_DAYS),
      day,
    }),
    ...shop.rows<Change>(
      `WITH taken AS (${PAYMENTS_OF_DAYS}),
         payment AS (SELECT data FROM taken WHERE json_extract(data, '$.countsElsewhere') IS NOT 1)
       ${PAID_SINCE}`,
      { ...allOf(later), day },
    ),
    ...shop.rows<Change>(NOTED_SINCE, { day }),
  ]) {
    since.set(billId, (since.get(billId) ?? 0) + paise)
  }
  const lowered = [...since].flatMap(([id, paise]) => (paise < 0 ? id : []))
  return shop
    .rows<Change>(
      `${WITH_OWED_BILLS}
       SELECT id AS billId, balanceDuePaise AS paise FROM bill
       WHERE balanceDuePaise < 0 OR id IN (SELECT value FROM json_each(:lowered))`,
      { ...valuesOf({ ...ALL_DAYS, to: day }), lowered: JSON.stringify(lowered) },
    )
    .reduce((sum, { billId, paise }) => sum + Math.max(0, 0 - paise - (since.get(billId) ?? 0)), 0)
}

export function bucketOf(daysLate: number): AgingBucket {
  if (daysLate <= 0) return 'current'
  if (daysLate <= 30) return 'days1To30'
  if (daysLate <= 60) return 'days31To60'
  return daysLate <= 90 ? 'days61To90' : 'days90Plus'
}

const paiseIn = (parts: readonly Asked[]): number =>
  parts.reduce((sum, { paise }) => sum + paise, 0)

/** What of a bill is due by a day: of one that is paid bit by bit, not all. */
export const dueBy = ({ asked }: Pick<OpenBill, 'asked'>, day: string): number =>
  paiseIn(asked.filter((part) => part.dueDay <= day))

/** What a reminder asks for: of a bill that is paid bit by bit, what is due by today, or else its next part. */
export const toRemindOf = (bill: Pick<OpenBill, 'asked' | 'dueDay'>, today: string): number =>
  dueBy(bill, bill.dueDay > today ? bill.dueDay : today)

/** The bill with these parts of it still asked for; none when nothing is. */
export function asking<Balance extends BillBalance & Pick<SplitBalance, 'isInParts'>>(
  bill: Balance,
  asked: readonly Asked[],
): (Balance & OpenBill) | [] {
  const [first] = asked
  if (!first) return []
  const { dueDay, daysLate } = first
  return {
    ...bill,
    asked,
    dueDay,
    daysLate,
    balanceDuePaise: paiseIn(asked),
    overduePaise: paiseIn(asked.filter((part) => part.daysLate > 0)),
    bucket: bucketOf(daysLate),
  }
}

/** The bills that customers are asked for today, the longest overdue first. */
export function openBills(shop: Shop, contactId?: string): OpenBill[] {
  const today = indiaDay(shop.db.now())
  return unpaidBills(shop, contactId)
    .flatMap(({ othersPaise: _others, laterPaise: _later, asked, ...bill }): OpenBill | [] =>
      asking(
        bill,
        asked.map((part) => ({ ...part, daysLate: daysBetween(part.dueDay, today) ?? 0 })),
      ),
    )
    .toSorted((a, b) => (a.dueDay === b.dueDay ? 0 : a.dueDay < b.dueDay ? -1 : 1))
}

export type Aging = Record<AgingBucket, number>

export function agingOf(bills: readonly Pick<OpenBill, 'asked'>[]): Aging {
  const aging = { current: 0, days1To30: 0, days31To60: 0, days61To90: 0, days90Plus: 0 }
  for (const { asked } of bills) {
    for (const { daysLate, paise } of asked) aging[bucketOf(daysLate)] += paise
  }
  return aging
}

/** Tells what nobody owes yet on the bills of up to a day, such as retentions: it is no receivable. */
export function notOwedYet(shop: Shop): (upTo?: string) => number {
  const later = unpaidBills(shop).filter(({ laterPaise }) => laterPaise > 0)
  return (upTo = ALL_DAYS.to) =>
    later.reduce((sum, { day, laterPaise }) => sum + (day <= upTo ? laterPaise : 0), 0)
}

export interface PartyDues {
  contactId: string
  owedPaise: number
  overduePaise: number
  /** Of the bill that is longest overdue; below zero while none is. */
  daysLate: number
  bills: OpenBill[]
}

type Late = Pick<PartyDues, 'daysLate' | 'owedPaise'>

export const longestLateFirst = (a: Late, b: Late): number =>
  b.daysLate - a.daysLate || b.owedPaise - a.owedPaise

/** Who owes on bills, whoever is longest overdue first. */
export function duesByParty(bills: readonly OpenBill[]): PartyDues[] {
  return [...Map.groupBy(bills, ({ contactId }) => contactId)]
    .map(([contactId, own]) => {
      const total = (of: (bill: OpenBill) => number) => own.reduce((sum, bill) => sum + of(bill), 0)
      return {
        contactId,
        owedPaise: total((bill) => bill.balanceDuePaise),
        overduePaise: total((bill) => bill.overduePaise),
        daysLate: Math.max(...own.map((bill) => bill.daysLate)),
        bills: own,
      }
    })
    .toSorted(longestLateFirst)
}

/**
 * How many bills of some days are paid, still have time, or are overdue by what is `asked` for. Money on account pays
 * them, too, and an advance that waits for its bill: few who sell on credit ever put it on one bill or another.
 */
export function billStates(shop: Shop, days: Days, asked: readonly OpenBill[]) {
  const row = shop.row<{ total: number }>(
    `${WITH_BILLS} SELECT count(*) AS total FROM bill`,
    valuesOf(days),
  )
  const { total = 0 } = row ?? {}
  const askedOn = new Map(asked.map((bill) => [bill.id, bill]))
  const open = unpaidBills(shop).filter(
    ({ id, day, isOld, laterPaise, advancePaise, othersPaise }) =>
      !isOld &&
      isWithin(day, days) &&
      (askedOn.has(id) || laterPaise > advancePaise || othersPaise > 0),
  )
  const overdue = open.filter(({ id }) => (askedOn.get(id)?.daysLate ?? 0) > 0).length
  return {
    totalCount: total,
    paidCount: total - open.length,
    pendingCount: open.length - overdue,
    overdueCount: overdue,
  }
}

export interface Advance {
  paymentId: string
  contactId: string | null
  day: string
  heldPaise: number
}

/** Money that no bill has used yet, the oldest first. */
export const advancesHeld = (shop: Shop): Advance[] =>
  shop.rows<Advance>(
    `${WITH_PAYMENTS}
     SELECT id AS paymentId, contactId, day, unappliedAmountPaise AS heldPaise FROM payment
     WHERE unappliedAmountPaise > 0 ORDER BY day`,
    valuesOf(ALL_DAYS),
  )
