import { startOfDay } from '../../../../billing/indiaDay'
import { atLeast, below, eq, like, oneOf, or, sortBy, take } from '../../../../store/clauses'
import type { Collection } from '../../../../store/engine/Collection'
import { SYNC_SYNCED, type TableName } from '../../../../store/schema'
import { TREND_DAYS } from '../../rules/dailyTrend'

// A shop has fifty thousand bills, and as many payments: none of these reads them all.

type Records<T extends TableName> = Pick<Collection<T>, 'query'>

const DAY_MS = 86_400_000
const SHOWN = 5

const there = eq('deleted_at', null)

/** What was sold on a day in India, also what the server has not got yet. */
export function salesOn(bills: Records<'invoices'>, day: string) {
  const start = startOfDay(day)
  return bills
    .query(there, atLeast('invoice_date', start), below('invoice_date', start + DAY_MS))
    .total('total_paise')
}

/** What the books have of the days up to one, by the moment at which it was sold. */
export function salesUpTo(bills: Records<'invoices'>, day: string) {
  const end = startOfDay(day) + DAY_MS
  return bills
    .query(
      there,
      eq('sync_status', SYNC_SYNCED),
      eq('is_estimate', false),
      atLeast('invoice_date', end - TREND_DAYS * DAY_MS),
      below('invoice_date', end),
    )
    .totalsBy('invoice_date', 'total_paise')
}

/** The payments of a day that the server has put against bills. */
export function appliedOn(payments: Records<'payments'>, day: string) {
  const start = startOfDay(day)
  return payments.query(
    there,
    // Payments that came from the server carry no state of their own.
    oneOf('sync_status', [SYNC_SYNCED, '']),
    oneOf('status', ['MATCHED', 'PARTIALLY_ALLOCATED']),
    atLeast('received_at', start),
    below('received_at', start + DAY_MS),
  )
}

export const newestBills = (bills: Records<'invoices'>) =>
  bills.query(there, sortBy('invoice_date', 'falling'), take(SHOWN))

/** @param ids the bills' own, and the server's */
export const moneyFor = (payments: Records<'payments'>, ids: readonly string[]) =>
  payments.query(
    there,
    or(oneOf('invoice_id', ids), ...ids.map((id) => like('allocations', `%"${id}"%`))),
  )
