import { decodeOptions } from '#/billing/billOptions'
import { textOf } from '#/billing/textOf'
import { HELPER_FIELDS } from '#/trade/rules/helperFields'
import { eq, oneOf } from '../clauses'
import { invoiceLines, invoices, payments, products, restItems } from '../database'
import type { Product } from '../records/Product'
import { SYNC_PENDING } from '../schema'

const unsent = eq('sync_status', SYNC_PENDING)

/** The parties that pending bills and payments name. */
export async function partiesInUse(): Promise<ReadonlySet<string>> {
  const [bills, taken] = await Promise.all([
    invoices.query(unsent, eq('deleted_at', null)).fetchSaved(),
    payments.query(unsent, eq('deleted_at', null)).fetchSaved(),
  ])
  return new Set([
    ...bills.flatMap(({ customerId, billOptions }) => {
      const { tradeFields } = decodeOptions(billOptions)
      return [customerId, ...HELPER_FIELDS.flatMap((field) => textOf(tradeFields?.[field]) || [])]
    }),
    ...taken.flatMap(({ contactId }) => contactId ?? []),
  ])
}

/** What is offered with an item, by its own ids or the server's. */
export function addOnsOf({ tradeFields }: Pick<Product, 'tradeFields'>): string[] | null {
  const picked = tradeFields['addOnIds']
  return Array.isArray(picked) ? picked.map(String) : null
}

export interface ItemsInUse {
  /** What pending bills, dishes and sizes need to be on the server. */
  used: ReadonlySet<string>
  /** What the bills and dishes alone need, with whatever those items name. */
  billed: ReadonlySet<string>
}

export async function itemsInUse(): Promise<ItemsInUse> {
  const [bills, dishes, unsentItems] = await Promise.all([
    invoices.query(unsent, eq('deleted_at', null)).fetchSaved(),
    restItems.query(unsent).fetchSaved(),
    products.query(unsent).fetchSaved(),
  ])
  const ids = bills.map(({ id }) => id)
  const lines = ids.length ? await invoiceLines.query(oneOf('invoice_id', ids)).fetchSaved() : []
  const used = new Set([...lines, ...dishes].map(({ productId }) => productId))
  const billed = new Set(used)
  const itemOf = new Map(
    unsentItems.flatMap((item) => [
      [item.id, item],
      [item.serverId, item],
    ]),
  )
  // A set that grows is gone through to its new end.
  for (const id of billed) {
    const item = itemOf.get(id)
    if (item?.parentProductId) billed.add(item.parentProductId)
    for (const named of (item && addOnsOf(item)) ?? []) billed.add(named)
  }
  for (const { id, deletedAt, serverId, parentProductId } of unsentItems) {
    if (parentProductId && !serverId && (deletedAt === null || used.has(id))) {
      used.add(parentProductId)
    }
  }
  return { used, billed }
}
