/*
 * Loads the orders, the settings and the catalogue of the online store side by side, each with its
 * own data and errors. Without a connection every loader is null, so nothing is asked for. Orders
 * come in pages and follow the chosen tab, while the other two depend on the connection alone.
 */
import { useLoad } from '#/ui/page/useLoad'
import { usePages } from '#/ui/page/usePages'
import { getStoreSettings, listStoreCatalogue, listStoreOrders, ORDERS_PER_PAGE } from '../client'
import type { StoreOrderStatus } from '../rules/orderSteps'

export type OrdersTab = 'new' | 'accepted' | 'all'

/**
 * Translates a tab into the status to ask for. Null asks for no particular status and so stands
 * for all orders. The record type makes a new tab fail to compile until it has an entry here.
 */
const STATUS_OF: Readonly<Record<OrdersTab, StoreOrderStatus | null>> = {
  new: 'PENDING',
  accepted: 'CONFIRMED',
  all: null,
}

/** The store as the server has it; nothing of it is kept on this phone. */
export function useStore(tab: OrdersTab, online: boolean) {
  // The tab is given as the key beside the loader, because the pages of one status do not continue
  // those of another.
  const orders = usePages(
    online
      ? async (page) => {
          const { data, total } = await listStoreOrders(STATUS_OF[tab], page)
          // Reshapes the answer into what the paging hook takes. The division is rounded up so
          // that a part-filled last page counts: if a page held 20, then 41 orders would make 3
          // pages, and 0 orders make 0.
          return {
            items: data,
            pagination: { total, totalPages: Math.ceil(total / ORDERS_PER_PAGE) },
          }
        }
      : null,
    tab,
  )
  // The connection is listed as a dependency, so coming back online starts a load that was not
  // possible before.
  const settings = useLoad(online ? getStoreSettings : null, [online])
  // Wrapped so that the list is asked for without arguments. The front needs no more than this
  // first answer, as it reads the total beside the entries; the editor loads the whole catalogue
  // by itself.
  const catalogue = useLoad(online ? () => listStoreCatalogue() : null, [online])
  return { orders, settings, catalogue }
}

/**
 * Taken from the hook's return value, so parts that receive a piece of it follow along when its
 * shape changes.
 */
export type Store = ReturnType<typeof useStore>
