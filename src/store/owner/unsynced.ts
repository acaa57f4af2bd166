import { DELIVERY_FILE, parseStore, pendingCount } from '#/desks/delivery/rules/deliveryMarks'
import { parseRx, RX_FILE, rxPendingCount } from '#/desks/retail/rules/rxPhotos'
import { keptPendingCount } from '#/net/keep/store'
import { documents } from '#/platform/files'
import { eq, notEq, oneOf, or } from '../clauses'
import {
  customers,
  invoices,
  payments,
  products,
  restItems,
  restKots,
  restOrders,
} from '../database'
import type { UnsyncedCounts } from './DevicePort'

const present = eq('deleted_at', null)
const unsent = notEq('sync_status', 'synced')
/** Changed here after another phone had deleted it: the change can still be sent. */
const changedSince = [
  notEq('deleted_at', null),
  eq('pending_op', 'update'),
  eq('sync_status', 'pending'),
] as const
const waiting = oneOf('sync_status', ['pending', 'error'])

/** What cannot be read holds nobody on the phone. */
const countIn = (file: string, count: (text: string | null) => number): Promise<number> =>
  documents
    .readText(file)
    .then(count)
    .catch(() => 0)

const sum = (counts: readonly number[]): number => counts.reduce((all, count) => all + count, 0)

/**
 * The records that no server has. What was deleted here does not count: some of it never reached the
 * server, and would hold the phone for ever.
 */
export async function unsentRecords(): Promise<UnsyncedCounts> {
  const [bills, ...others] = await Promise.all([
    invoices.query(present, unsent).count(),
    customers.query(present, unsent).count(),
    products
      .query(present, or(unsent, eq('image_pending', true), notEq('stock_pending', null)))
      .count(),
    customers.query(...changedSince).count(),
    products.query(...changedSince).count(),
    payments.query(present, waiting).count(),
    restOrders.query(waiting).count(),
    restItems.query(waiting).count(),
    restKots.query(waiting).count(),
  ])
  return { bills, other: sum(others) }
}

/** Whether the server has yet to hear that something was deleted. It holds nobody on the phone. */
export async function hasUnsentDeletions(): Promise<boolean> {
  const [parties, items] = await Promise.all([
    customers.query(eq('pending_op', 'delete'), waiting).count(),
    products.query(eq('pending_op', 'delete'), waiting).count(),
  ])
  return parties + items > 0
}

/** What this phone holds that no server has. */
export async function deviceUnsynced(): Promise<UnsyncedCounts> {
  const [{ bills, other }, ...inFiles] = await Promise.all([
    unsentRecords(),
    keptPendingCount().catch(() => 0),
    countIn(DELIVERY_FILE, (text) => pendingCount(parseStore(text))),
    countIn(RX_FILE, (text) => rxPendingCount(parseRx(text))),
  ])
  return { bills, other: other + sum(inFiles) }
}
