import { startOfDay } from '#/billing/indiaDay'
import { atLeast, below, eq, like, notEq, oneOf, or, sortBy, take } from '#/store/clauses'
import type { Collection } from '#/store/engine/Collection'
import { SYNC_ERROR, SYNC_PENDING, type TableName } from '#/store/schema'
import { TREND_DAYS } from '#/books/reports/rules/dailyTrend'

// A shop has fifty thousand bills, and as many payments: none of these reads them all.

type Records<T extends TableName> = Pick<Collection<T>, 'query'>

const DAY_MS = 86_400_000
const SHOWN = 5
const WAITING_DAYS = 7

const there = eq('deleted_at', null)
/**
 * What the server has. Asked for by its state, SQLite would go through all such records by the index of
 * their states; so it takes that of their days.
 */
const sent = [notEq('sync_status', SYNC_PENDING), notEq('sync_status', SYNC_ERROR)] as const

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
      ...sent,
      eq('is_estimate', false),
      atLeast('invoice_date', end - TREND_DAYS * DAY_MS),
      below('invoice_date', end),
    )
    .totalsBy('invoice_date', 'total_paise')
}

/** The payments of a day that the server has. */
export function receivedOn(payments: Records<'payments'>, day: string) {
  const start = startOfDay(day)
  return payments.query(
    there,
    ...sent,
    atLeast('received_at', start),
    below('received_at', start + DAY_MS),
  )
}

// The browser's SQLite takes the index of days only for a span of them: else it would sort all bills.
const ALWAYS = 0
const NEVER = Number.MAX_SAFE_INTEGER

export const newestBills = (bills: Records<'invoices'>) =>
  bills.query(
    there,
    atLeast('invoice_date', ALWAYS),
    sortBy('invoice_date', 'falling'),
    take(SHOWN),
  )

interface ShownBill {
  id: string
  serverId: string | null
  customerId: string
  invoiceDate: number
}

/** The money for a bill names it by its own id, or the server's among its allocations. */
function naming(bills: readonly ShownBill[]) {
  const ids = bills.flatMap(({ id, serverId }) => (serverId ? [id, serverId] : [id]))
  return or(oneOf('invoice_id', ids), ...ids.map((id) => like('allocations', `%"${id}"%`)))
}

/** What customers who have a name paid for these bills, or long before, as an advance. */
export const moneyOfNamed = (
  payments: Records<'payments'>,
  bills: readonly ShownBill[],
  isNamed: (customerId: string) => boolean,
) => {
  const customers = [...new Set(bills.map(({ customerId }) => customerId))].filter(isNamed)
  return payments.query(there, oneOf('contact_id', customers), naming(bills))
}

/**
 * What came for these bills since the first of them: half of a shop's money is from people without a name.
 * What nobody had claimed may have waited for some days.
 */
export function moneySince(payments: Records<'payments'>, bills: readonly ShownBill[]) {
  const first = Math.min(NEVER, ...bills.map(({ invoiceDate }) => invoiceDate))
  return payments.query(
    there,
    atLeast('received_at', first - WAITING_DAYS * DAY_MS),
    below('received_at', NEVER),
    naming(bills),
  )
}
