import { useEffect, useState } from 'react'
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
 * All that were on the bill once: what a list shows reads its new values before anybody is told of them, and
 * whoever looked at the present ones alone would never hear what came.
 */
function useEver(ids: readonly string[]): readonly string[] {
  const [ever, setEver] = useState(ids)
  const added = ids.filter((id) => !ever.includes(id))
  if (added.length > 0) setEver([...ever, ...added])
  return ever
}

/**
 * The server can price a bill once it knows the customer and every item. What was made on this phone
 * a moment ago is sent at once, and the bill takes over the ids that the server gives.
 */
export function useSyncedRecords(
  { customer, rows }: BillDraft,
  online: boolean,
  change: ChangeBill,
): void {
  const newCustomers = customer && !customer.serverId ? [customer.id] : []
  const newItems = rows.flatMap(({ product }) =>
    product && isUnknown(product) ? [product.id] : [],
  )
  const unknown = [...newCustomers, ...newItems].join(' ')
  const [partyIds, itemIds] = [useEver(newCustomers), useEver(newItems)]
  const parties = useQuery(() => customers.query(oneOf('id', partyIds)), [partyIds], ['server_id'])
  const items = useQuery(
    () => products.query(oneOf('id', itemIds)),
    [itemIds],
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
