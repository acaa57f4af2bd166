/*
 * Draws the list of items with its notices and questions as the header, so that they scroll away
 * with the rows. What ItemsList found is handed through to LongList, and each item is turned into
 * an ItemRow with the trade, the rates and the open question that belong to it. The right to
 * change items is applied here: without it the rows do not open, and the sizes chip and both
 * question boxes are left out. NoRows decides what an empty list says.
 */
import { memo, useCallback } from 'react'
import { StyleSheet } from 'react-native'
import { useRateBoard } from '#/trade/jewels/rateBoard'
import { tr, trf, trk } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import { axisWords } from '#/sell/bill/rules/itemWords'
import { RefusedRows } from '#/shell/notices/RefusedRows'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useArriving } from '#/store/useArriving'
import { useTemplate } from '#/trade/useTemplate'
import { useTradePicture } from '#/trade/useTradePicture'
import { useTrade } from '#/trade/useTrade'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { BarcodeQuestion } from './BarcodeQuestion'
import { ItemRow } from './ItemRow'
import { OwedAnswers } from './OwedAnswers'
import { useOwedAnswers } from './useOwedAnswers'
import { LongList } from '#/ui/lists/LongList'
import { column } from '#/ui/column'

/**
 * Made in ItemsScreen and passed down whole through ItemsList. The handlers and the plan have to
 * keep their identity between renders, or the memo on ItemRows saves nothing.
 */
export interface ListActions {
  items: readonly Product[] | undefined
  plan: ItemPlan
  bottomPad: number
  /** What the last action did. */
  notice: string
  /** Nothing else is open that a scan could be meant for. */
  isInFront: boolean
  /** Whoever may not change items only looks. */
  mayChange: boolean
  onAdd: () => void
  onOpen: (item: Product) => void
  onSizes: (item: Product) => void
}

interface ItemRowsProps extends ListActions {
  /**
   * Undefined as long as the items themselves are.
   */
  found: readonly Product[] | undefined
  /**
   * The deferred search text that belongs to what was found, not the text still being typed.
   */
  sought: string
  topHeight: number
  onMore: () => void
}

const nameOf = ({ name }: Product): string => name
const idOf = ({ id }: Product): string => id
/**
 * One shared array, so the list gets the same data on each render while nothing has been found
 * yet.
 */
const NONE: readonly Product[] = []

/** What the shop has to be told or asked, and its items under it. A key in the search draws none of it. */
export const ItemRows = memo(function ItemRows(props: ItemRowsProps) {
  const { items, found, plan, topHeight, bottomPad, notice, mayChange, onOpen, onSizes } = props
  const trade = useTrade()
  // A hook has to run on every render, so the trade is passed as a flag and not put around the
  // call.
  const kept = useRateBoard(trade === 'jewellery')
  // A jeweller without a board gets null, other trades undefined; ItemRow treats the two
  // differently.
  const board = trade === 'jewellery' ? (kept?.board ?? null) : undefined
  const owed = useOwedAnswers(items)
  const { owing } = owed
  const { first } = axisWords(plan, useLang())
  const hasSizes = mayChange && plan.variants === 'on'
  // A first axis called "Size" gives "+ size". Null hides the chip in all rows.
  const sizesLabel = hasSizes ? `+ ${tr(first).toLowerCase()}` : null
  // Whatever a row reads from outside stands in the dependencies. One left out would keep rows
  // drawn with an old value, such as yesterday's rates.
  const renderItem = useCallback(
    ({ item, index }: { item: Product; index: number }) => (
      <ItemRow
        item={item}
        isFirst={index === 0}
        trade={trade}
        owesAnswer={owing.has(item.id)}
        board={board}
        sizesLabel={sizesLabel}
        onOpen={mayChange ? onOpen : undefined}
        onSizes={onSizes}
      />
    ),
    [trade, owing, board, sizesLabel, mayChange, onOpen, onSizes],
  )
  // The rows begin below the glass top and end above the bottom bar: a top of 120 gives a padding
  // of 134, a bottom of 56 gives 76.
  return (
    <LongList
      data={found ?? NONE}
      keyOf={idOf}
      isCard
      renderItem={renderItem}
      onEndReached={props.onMore}
      contentContainerStyle={[
        styles.body,
        { paddingTop: topHeight + 14, paddingBottom: bottomPad + 20 },
      ]}
      header={
        <>
          {notice ? <Note whole>{notice}</Note> : null}
          <RefusedRows collection={products} noun={trk('item')} nameOf={nameOf} />
          {mayChange && <OwedAnswers owed={owed} />}
          {mayChange && plan.barcode && <BarcodeQuestion />}
        </>
      }
      empty={<NoRows {...props} />}
    />
  )
})

/**
 * The order of the cases matters. Loading comes first, then a shop without items, and last a
 * search or category that nothing fits.
 */
function NoRows({ items, found, sought, mayChange, onAdd }: ItemRowsProps) {
  const { words } = useTemplate()
  const picture = useTradePicture()
  const isArriving = useArriving('products')
  // An empty store while products are still arriving counts as loading; otherwise a shop with
  // items would be told for a moment that it has none.
  if (!found || (isArriving && items?.length === 0)) return <LoadingRows rows={6} />
  if (items?.length === 0) {
    return (
      <EmptyState
        of={picture}
        title={tr(words.emptyItems)}
        body={tr(words.emptyItemsBody)}
        {...(mayChange && { actionLabel: tr(words.addFirstItem), onAction: onAdd })}
      />
    )
  }
  // Spaces alone count as no search, so the category is named as the reason.
  const text = sought.trim()
  return (
    <EmptyState
      of={picture}
      title={tr('Nothing found')}
      body={text ? trf('No item matches “{0}”.', text) : tr('No item in this category.')}
    />
  )
}

const styles = StyleSheet.create({
  body: { ...column, paddingHorizontal: 16 },
})
