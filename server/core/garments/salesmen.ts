/*
 * Tells what salesmen earned on bills and what was paid out to them. SALESMEN describes this kind
 * of commission, and the functions after it hand that book to the shared commission code and
 * reshape the rows that come back. Reading starts from the bills: each line is given a person and,
 * where it has a product, a category. The view for a single member is put together from the other
 * three.
 */
import type {
  MyCommission,
  SalesmanBill,
  SalesmanBills,
  SalesmanSheet,
} from '#/desks/retail/garments/commission/client'
import { COMMISSION_NOTE } from '#/desks/vehicles/rules/commissionNote'
import type { Shop } from '../../frame/shop'
import { billsOfDays } from '../books/bills'
import { ALL_DAYS, type Days } from '../books/voucher'
import { nameBefore } from '../commission/before'
import type { CommissionBook } from '../commission/books'
import { earningsByBill, earningsOf } from '../commission/earnings'
import { payoutsOf } from '../commission/paid'
import { workOn } from '../commission/workOn'
import { topCategoryFinder } from './itemFacts'

/** Who wrote each bill: of one that names nobody, he sold it. */
const writersOf = (shop: Shop): ReadonlyMap<string, string> =>
  new Map(
    shop
      .rows<{ id: string; madeBy: string }>(
        `SELECT id, made_by AS madeBy FROM records
         WHERE business_id = :business AND kind = 'invoice' AND made_by IS NOT NULL`,
      )
      .map(({ id, madeBy }) => [id, madeBy]),
  )

/** Who sells in a clothes shop, with rates by the category of the goods. */
export const SALESMEN: CommissionBook = {
  rates: 'salesmanRate',
  payouts: 'salesmanPayout',
  category: 'Salesman commission',
  // The user's present name goes first, then what nameBefore finds; an id that neither knows gives
  // an empty string.
  nameOf: (shop, id) =>
    shop.db.row<{ name: string }>('SELECT name FROM users WHERE id = :id', { id })?.name ??
    nameBefore(shop, id) ??
    '',
  // Covers members, past members and names noted in 'commissionBefore' records. UNION drops
  // duplicates, so two people of the same name are listed once.
  names: (shop) =>
    shop
      .rows<{ name: string }>(
        `SELECT name FROM users WHERE id IN (
           SELECT user_id FROM members WHERE business_id = :business
           UNION SELECT id FROM records WHERE business_id = :business AND kind = 'pastMember')
         UNION SELECT json_extract(data, '$.name') FROM records
           WHERE business_id = :business AND kind = 'commissionBefore'
             AND json_extract(data, '$.name') IS NOT NULL`,
      )
      .map(({ name }) => name),
  work(shop) {
    // Read once ahead of the bills, so that finding a writer takes no query for each line.
    const writers = writersOf(shop)
    const categoryOf = topCategoryFinder(shop)
    return workOn(
      shop,
      billsOfDays(shop, ALL_DAYS),
      (bill, { id: lineId, productId, isCharge }) => {
        // A salesperson named on the bill goes before whoever made it. With neither, the line is
        // nobody's.
        const personId = bill.salespersonUserId ?? writers.get(bill.id)
        // Freight and packing are nobody's sale.
        if (!personId || isCharge) return null
        // Without a product there is no category, but the line still counts for the person.
        if (!productId) return { personId }
        return {
          personId,
          groupId: categoryOf(productId),
          // Lets the category be asked for as of a moment and for this very line, while groupId is
          // looked up with neither.
          groupAt: (moment) => categoryOf(productId, moment, lineId),
        }
      },
    )
  },
}

const total = (rows: readonly { commissionPaise: number }[]): number =>
  rows.reduce((sum, { commissionPaise }) => sum + commissionPaise, 0)

export function salesmanSheet(shop: Shop, days: Days): SalesmanSheet {
  const items = earningsOf(shop, SALESMEN, days).map(
    ({ personId: userId, name, salesPaise, returnsPaise, commissionPaise, duePaise }) => ({
      userId,
      name,
      salesPaise,
      returnsPaise,
      commissionPaise,
      duePaise,
    }),
  )
  return {
    items,
    totalCommissionPaise: total(items),
    totalDuePaise: items.reduce((sum, { duePaise }) => sum + duePaise, 0),
    note: COMMISSION_NOTE,
  }
}

type Head = Pick<SalesmanBill, 'invoiceId' | 'invoiceNumber' | 'invoiceDate' | 'customerName'>

/**
 * The ids travel as one JSON array that json_each unpacks, so one parameter serves however many
 * bills. An id with no invoice record is simply absent from the map.
 */
const headsOf = (shop: Shop, ids: readonly string[]): ReadonlyMap<string, Head> =>
  new Map(
    shop
      .rows<Head>(
        `SELECT id AS invoiceId, json_extract(data, '$.invoiceNumber') AS invoiceNumber,
           json_extract(data, '$.invoiceDate') AS invoiceDate,
           json_extract(data, '$.buyerSnapshot.displayName') AS customerName
         FROM records WHERE business_id = :business AND kind = 'invoice'
           AND id IN (SELECT value FROM json_each(:ids))`,
        { ids: JSON.stringify(ids) },
      )
      .map((head) => [head.invoiceId, head]),
  )

/** The same by bill, the newest first; of one salesman or of all. */
export function salesmanBills(shop: Shop, days: Days, userId?: string): SalesmanBills {
  // Without a userId, or with an empty one, everybody's rows stay.
  const earned = earningsByBill(shop, SALESMEN, days).filter(
    ({ personId }) => !userId || personId === userId,
  )
  const heads = headsOf(
    shop.whole,
    earned.map(({ invoiceId }) => invoiceId),
  )
  // Someone with forty bills has his name looked up once, not forty times.
  const names = new Map<string, string>()
  const nameOf = (personId: string) => {
    const name = names.get(personId) ?? SALESMEN.nameOf(shop, personId)
    names.set(personId, name)
    return name
  }
  const items = earned
    .flatMap(({ personId, invoiceId, ...paise }): SalesmanBill[] => {
      const head = heads.get(invoiceId)
      // A row whose invoice was not found is left out, and its commission with it, since the total
      // is summed over the items that remain.
      return head ? [{ ...head, name: nameOf(personId), ...paise }] : []
    })
    .toSorted((a, b) => Date.parse(b.invoiceDate) - Date.parse(a.invoiceDate))
  return { items, totalCommissionPaise: total(items), note: COMMISSION_NOTE }
}

/** What was paid to salesmen, the newest first. */
export const salesmanPayouts = (shop: Shop, userId?: string) =>
  payoutsOf(shop, SALESMEN, userId).map(({ id, personId, amountPaise, paidAt }) => ({
    id,
    userId: personId,
    amountPaise,
    settledAt: paidAt,
  }))

/** For a member who sees nobody else's. */
export function myCommission(shop: Shop, userId: string, days: Days): MyCommission {
  // The sheet is worked out for everybody, and just this user's row is taken from it.
  const row = salesmanSheet(shop, days).items.find((one) => one.userId === userId)
  // No days are passed here: settledPaise adds up payouts whatever days were asked for, while the
  // row beside it covers those days alone.
  const payouts = salesmanPayouts(shop, userId)
  const settledPaise = payouts.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // With no row on the sheet `me` is null, yet bills and payouts are still given.
  return {
    me: row ? { ...row, settledPaise } : null,
    bills: salesmanBills(shop, days, userId).items,
    payouts,
    note: COMMISSION_NOTE,
  }
}
