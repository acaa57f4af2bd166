/*
 * Turns what the inventory screen has loaded into one flat list of rows, each marked by its kind
 * so that the list can draw it.
 */
import { tr } from '#/i18n/tr'
import type { ExpiringBatch } from '../client'
import type { Entry } from './parts/EntryRow'
import type { Inventory } from './useInventory'

/**
 * An empty group gives no heading either. The heading's text serves as its id, so the two headings
 * must differ.
 */
const batches = (list: readonly ExpiringBatch[], isExpired: boolean, text: string): Entry[] =>
  list.length === 0
    ? []
    : [
        { is: 'heading', id: text, text },
        ...list.map((batch) => ({ is: 'batch' as const, id: batch.batchId, batch, isExpired })),
      ]

/** The rows of the chosen tab; undefined until they are known. */
export function entriesOf({
  tab,
  all,
  low,
  inView,
  view,
  expiry,
}: Pick<Inventory, 'tab' | 'all' | 'low' | 'inView' | 'view' | 'expiry'>): Entry[] | undefined {
  // An open view wins over the tab, even while its data is still loading.
  if (view) return inView.data?.items.map((item) => ({ is: 'item', id: item.id, item, view }))
  if (tab === 'expiry') {
    return (
      expiry.data && [
        ...batches(expiry.data.gone, true, tr('ALREADY EXPIRED — DO NOT SELL')),
        ...batches(expiry.data.near, false, tr('EXPIRING IN THE NEXT 30 DAYS')),
      ]
    )
  }
  // Any tab other than low and expiry shows all items.
  const isLow = tab === 'low'
  const rows = isLow ? low.data : all.data?.items
  return rows?.map((row) => ({ is: 'stock', id: row.id, row, isLow }))
}
