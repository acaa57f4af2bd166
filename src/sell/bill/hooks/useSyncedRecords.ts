import { useEffect } from 'react'
import { slabsUnread } from '#/billing/taxInput'
import { oneOf } from '#/store/clauses'
import { customers, products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import { useQuery } from '#/store/useQuery'
import type { BillDraft } from '../draft/BillDraft'
import type { ChangeBill } from '../draft/changeBill'

/** Clothes and shoes are taxed by their price, at slabs that come back from the server. */
const isUnknown = (product: Product): boolean => !product.serverId || slabsUnread(product)

/**
 * The server can price a bill once it knows the customer and every item. What was made on this phone
 * a moment ago is sent at once, and the bill takes over the ids that the server gives.
 */
export function useSyncedRecords(
  { customer, rows }: BillDraft,
  online: boolean,
  change: ChangeBill,
): void {
  const newCustomer = customer && !customer.serverId ? customer.id : ''
  const newItems = rows.flatMap(({ product }) =>
    product && isUnknown(product) ? [product.id] : [],
  )
  const unknown = [newCustomer, ...newItems].join(' ').trim()
  const parties = useQuery(
    () => customers.query(oneOf('id', [newCustomer])),
    [newCustomer],
    ['server_id'],
  )
  const items = useQuery(
    () => products.query(oneOf('id', newItems)),
    [newItems.join(' ')],
    ['server_id', 'gst_rate_slabs'],
  )

  useEffect(() => {
    if (online && unknown !== '') void syncNow()
  }, [online, unknown])
  useEffect(() => {
    for (const party of parties ?? []) {
      if (party.serverId) change({ do: 'party', customer: party })
    }
  }, [parties, change])
  useEffect(() => {
    for (const product of items ?? []) {
      if (product.serverId) change({ do: 'item', product })
    }
  }, [items, change])
}
