/*
 * Shows how many items should be reordered, on a card that opens more. `countLow` asks for
 * suggestions and reduces them to one number, which `useLoad` holds and `lineOf` puts into words.
 */
import type { DimensionValue } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { type ReorderArticle, reorderSuggestions } from '#/masters/stock/inventory/client'
import { canOrder } from '#/masters/stock/reorder/rules/canOrder'
import { sizesToOrder } from '#/masters/stock/reorder/rules/reorderView'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { FigCard } from './FigCard'

const LEAD_DAYS = 7

/** All sizes of an article are one item. */
async function countLow(): Promise<number> {
  // An answer without `articles` counts as having none.
  const { items, articles = [] } = await reorderSuggestions(LEAD_DAYS)
  const isLow = (article: ReorderArticle) => sizesToOrder(article).length > 0
  // Two items that can be ordered and one article short in three sizes make 3.
  return items.filter(canOrder).length + articles.filter(isLow).length
}

function lineOf(count: number): string {
  if (count === 0) return tr('Nothing to reorder')
  return trf(count === 1 ? '{0} item to reorder' : '{0} items to reorder', count)
}

interface RunningLowProps {
  onPress: () => void
  room?: DimensionValue | undefined
}

/** How many items will be gone before new ones come. */
export function RunningLow({ onPress, room }: RunningLowProps) {
  const t = useTheme()
  const { online } = useConnection()
  const { data: count, error } = useLoad(countLow)
  // No card is better than a wrong one: it goes on an error, and offline when nothing was loaded.
  // Online it stays while loading, without a figure.
  if (error || (!online && count === undefined)) return null
  return (
    <FigCard
      label={tr('Running low')}
      value={count?.toString()}
      line={count === undefined ? undefined : lineOf(count)}
      tone={count ? t.warning : undefined}
      onPress={onPress}
      room={room}
    />
  )
}
