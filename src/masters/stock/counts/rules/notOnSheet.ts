import { nameText, searchText } from '#/billing/searchText'
import { liesOnShelf } from '#/masters/items/rules/liesOnShelf'
import type { StockCountLine } from '#/masters/stock/rules/countSheets'

interface Item {
  id: string
  serverId: string | null
  name: string
  unit: string
  hsnCode: string
  tradeFields: Readonly<Record<string, unknown>>
  tracksBatches: boolean
  parentProductId: string | null
}

const MOST_OFFERED = 5

/**
 * Lines for what the shop sells under a name that no line of the sheet has: a godown's sheet knows only what the books
 * have there. What has batches is left out, since its pack has to be named.
 */
export function notOnSheet(items: readonly Item[], search: string): StockCountLine[] {
  const name = searchText(search.trim())
  if (!name) return []
  const articles = new Set(items.map(({ parentProductId }) => parentProductId))
  return items
    .filter(
      (item) =>
        nameText(item.name).includes(name) &&
        !item.tracksBatches &&
        liesOnShelf(item) &&
        !articles.has(item.id) &&
        !articles.has(item.serverId),
    )
    .flatMap(({ serverId, name: itemName, unit }) =>
      serverId ? { productId: serverId, name: itemName, unit, countedQty: null } : [],
    )
    .slice(0, MOST_OFFERED)
}
