import { eq, oneOf } from '../clauses'
import { invoiceLines, invoices, payments, products, restItems } from '../database'
import { SYNC_PENDING } from '../schema'

const unsent = eq('sync_status', SYNC_PENDING)

/** The parties that pending bills and payments name. */
export async function partiesInUse(): Promise<ReadonlySet<string>> {
  const [bills, taken] = await Promise.all([
    invoices.query(unsent, eq('deleted_at', null)).fetchSaved(),
    payments.query(unsent, eq('deleted_at', null)).fetchSaved(),
  ])
  return new Set([
    ...bills.map((bill) => bill.customerId),
    ...taken.flatMap(({ contactId }) => contactId ?? []),
  ])
}

/** The items that pending bills, dishes and sizes need to be on the server. */
export async function itemsInUse(): Promise<ReadonlySet<string>> {
  const [bills, dishes, sizes] = await Promise.all([
    invoices.query(unsent, eq('deleted_at', null)).fetchSaved(),
    restItems.query(unsent).fetchSaved(),
    products.query(unsent).fetchSaved(),
  ])
  const ids = bills.map(({ id }) => id)
  const lines = ids.length ? await invoiceLines.query(oneOf('invoice_id', ids)).fetchSaved() : []
  const used = new Set([...lines, ...dishes].map(({ productId }) => productId))
  for (const { id, deletedAt, serverId, parentProductId } of sizes) {
    if (parentProductId && !serverId && (deletedAt === null || used.has(id))) {
      used.add(parentProductId)
    }
  }
  return used
}
