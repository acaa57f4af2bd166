/*
 * Deletes the rows of given streams from the phone, sparing what unsent work depends on. The ids
 * that such work names are gathered first, and then each table of the streams is swept against
 * them. Both happen within one database block. Bill lines are not swept by themselves but follow
 * the bills that were deleted.
 */
import { eq, notEq, oneOf, or } from '../clauses'
import {
  customers,
  database,
  invoiceLines,
  invoices,
  payments,
  products,
  restItems,
  restKots,
  restOrders,
} from '../database'
import type { Block } from '../engine/Database'
import { SYNC_SYNCED, type TableName } from '../schema'
import { STREAM_TABLES, type Stream } from './pullScope'

/**
 * Any status other than synced counts, not only pending.
 */
const unsent = notEq('sync_status', SYNC_SYNCED)

/** Tables that hold work of this phone; of the others the server has every row. */
const RECORD_TABLES = new Set<TableName>([
  'customers',
  'products',
  'invoices',
  'payments',
  'rest_orders',
  'rest_items',
  'rest_kots',
])

/** Every id, own or the server's, that unsent work names: without its row the work could not go out. */
async function idsInUse(): Promise<ReadonlySet<string>> {
  // An item can be synced while its picture or a stock entry still waits, so those two columns are
  // asked for as well.
  const [parties, items, bills, taken, orders, dishes, tickets] = await Promise.all([
    customers.query(unsent).fetch(),
    products.query(or(unsent, eq('image_pending', true), notEq('stock_pending', null))).fetch(),
    invoices.query(unsent).fetch(),
    payments.query(unsent).fetch(),
    restOrders.query(unsent).fetch(),
    restItems.query(unsent).fetch(),
    restKots.query(unsent).fetch(),
  ])
  // Lines are found through their unsent bills, by the bill's own id; without such bills the query
  // is left out.
  const billIds = bills.map(({ id }) => id)
  const lines = billIds.length ? await invoiceLines.query(oneOf('invoice_id', billIds)).fetch() : []
  const ids = [
    ...parties.flatMap((party) => Object.keys(party.customFields)),
    ...items.flatMap((item) => [
      item.id,
      item.parentProductId,
      item.categoryId,
      ...Object.keys(item.customFields),
    ]),
    ...bills.map((bill) => bill.customerId),
    ...lines.map((line) => line.productId),
    ...taken.flatMap(({ contactId, invoiceId }) => [contactId, invoiceId]),
    ...orders.map(({ tableId }) => tableId),
    ...dishes.flatMap(({ productId, orderId, kotId, stationId }) => [
      productId,
      orderId,
      kotId,
      stationId,
    ]),
    ...tickets.flatMap(({ orderId, stationId }) => [orderId, stationId]),
  ]
  return new Set(ids.filter((id) => id !== null))
}

/** Takes off the phone what its person may no longer see, but nothing that unsent work needs. */
export async function dropStreams(streams: readonly Stream[], block: Block): Promise<void> {
  if (streams.length === 0) return
  await block.write(async () => {
    // Gathered once, before the first deletion, and only one step deep: a sent bill that stays for
    // its payment does not keep its own customer.
    const used = await idsInUse()
    for (const table of streams.flatMap((stream): readonly TableName[] => STREAM_TABLES[stream])) {
      // The lines go with their bills.
      if (table === 'invoice_lines') continue
      const gone: string[] = []
      for (const record of await database.collection(table).query().fetch()) {
        const { id, server_id, sync_status }: Readonly<Record<string, unknown>> = record.raw
        // Both ids are compared, since a bill may name its party by the phone's id or by the
        // server's.
        const isUsed = used.has(String(id)) || used.has(String(server_id))
        // The status counts only in tables that hold work of this phone; a row elsewhere, such as
        // a category, stays only if it is named.
        if (isUsed || (RECORD_TABLES.has(table) && sync_status !== SYNC_SYNCED)) continue
        record.deletePermanently()
        gone.push(record.id)
      }
      if (table !== 'invoices' || gone.length === 0) continue
      // Only lines of deleted bills go, so a bill that was kept keeps its lines too.
      for (const line of await invoiceLines.query(oneOf('invoice_id', gone)).fetch()) {
        line.deletePermanently()
      }
    }
  })
}
