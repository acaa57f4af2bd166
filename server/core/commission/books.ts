import type { Kind } from '../../frame/kinds'
import type { Shop } from '../../frame/shop'

/** What somebody brought on a day, or what came back of it. */
export interface Work {
  personId: string
  /** When it was sold: the rate of then counts for what comes back of it, too. */
  at: string
  /** The day on which it counts. */
  day: string
  /** Before GST; below zero for what came back. */
  paise: number
  /** Thousandths of pieces, where a rate pays for each. */
  millis?: number
  /** What has rates of its own, such as the top category of an item. */
  groupId?: string | null
  /** The same at a moment, where it may change: a commission that was paid stays as it was paid. */
  groupAt?: (moment: string) => string | null
  invoiceId?: string
  /** It adds to a line that counts by itself. */
  isOfLine?: boolean
}

/**
 * One kind of people who earn a commission: each has its own rates and pay-outs. What is due to somebody is all
 * that they ever earned, less all that they were paid, whatever days are looked at.
 *
 *     const SALESMEN: CommissionBook = {
 *       rates: 'salesmanRate',
 *       payouts: 'salesmanPayout',
 *       category: 'Salesman commission',
 *       nameOf: ({ db }, userId) => userWithId(db, userId).name,
 *       work: (shop) => workOn(shop, billsOfDays(shop, ALL_DAYS), ({ salespersonUserId }) =>
 *         salespersonUserId ? { personId: salespersonUserId } : null),
 *     }
 *
 *     setRate(shop, SALESMEN, { personId, rateBps: 150 })
 *     const rows = earningsOf(shop, SALESMEN, days)
 *     payCommission(shop, SALESMEN, { personId, amountPaise, paymentSource: 'CASH' })
 */
export interface CommissionBook {
  /** Two kinds of records that nothing else has. */
  rates: Kind
  payouts: Kind
  /** The head of the expense that a pay-out is. */
  category: string
  nameOf: (shop: Shop, personId: string) => string
  /** Of everybody who may have earned something, without reading a bill. */
  names: (shop: Shop) => readonly string[]
  /** The first rate, too, counts for every sale so far, as its page promises. */
  paysThePast?: true
  /** All of it, of all days, a piece at a time: a shop may have 50,000 bills. */
  work: (shop: Shop) => Iterable<Work>
}
