/*
 * Gathers the reads behind the stock lists and the state that steers them: the open tab and the
 * search text. The full list, the low list, the stock value and the batch summary are asked for
 * whenever there is a connection; the other views wait until their tab is open. After a change of
 * stock, one reload goes over them all.
 */
import { useState } from 'react'
import { usePages } from '#/ui/page/usePages'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import {
  batchSummary,
  expiredBatches,
  listStock,
  nearExpiry,
  productsInStockView,
  stockPage,
  stockValue,
} from '../client'

const INVENTORY_TABS = ['all', 'low', 'out', 'negative', 'expiry'] as const
export type InventoryTab = (typeof INVENTORY_TABS)[number]

const TYPING_MS = 400

/**
 * Both reads must succeed. If either fails the whole fails, so half a list is not taken for all of
 * it.
 */
async function expiring() {
  const [near, gone] = await Promise.all([nearExpiry(), expiredBatches()])
  return { near: near.items, gone: gone.items }
}

/** What the stock lists show, asked for while there is a connection. */
export function useInventory(online: boolean) {
  const [tab, setTab] = useState<InventoryTab>('all')
  const [typed, setTyped] = useState('')
  const search = usePaused(typed, TYPING_MS).trim()
  // Gives null in place of a loader when offline or not wanted, so nothing is asked for.
  const ask = <T>(load: () => Promise<T>, isWanted = true) => (online && isWanted ? load : null)

  const all = usePages(online ? (page) => stockPage(page, search) : null, search)
  const low = useLoad(
    ask(async () => (await listStock(undefined, true)).items),
    [online],
  )
  const value = useLoad(
    ask(() => stockValue()),
    [online],
  )
  const batches = useLoad(ask(batchSummary), [online])
  // These two tabs share one paged read; on the others it is null and that read rests.
  const view = tab === 'out' || tab === 'negative' ? tab : null
  const inView = usePages(
    online && view ? (page) => productsInStockView(view, page) : null,
    view ?? '',
  )
  const isExpiry = tab === 'expiry'
  const expiry = useLoad(ask(expiring, isExpiry), [online, isExpiry])

  /** After the stock of an item was changed. */
  const reload = () => {
    for (const list of [all, low, value, batches, inView, expiry]) void list.reload()
  }
  return {
    tab,
    setTab,
    typed,
    setTyped,
    search,
    all,
    low,
    value,
    batches,
    view,
    inView,
    expiry,
    reload,
  }
}

export type Inventory = ReturnType<typeof useInventory>
