/*
 * Lists the items found by a search, each with its price and a mark for being chosen. The choice
 * itself belongs to the caller: a press only passes the item to `onToggle`, and the new `chosen`
 * set comes back as a prop. For a jeweller the rate board is read once for the list and handed to
 * the rows.
 */
import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useMetalBoard } from '#/trade/jewels/rateBoard'
import { boardPriceOf, isJewelItem, type RateBoard } from '#/trade/rules/jewels/jewelLine'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Note } from '#/ui/compact/Note'
import { ScrollCard } from '#/ui/compact/ScrollCard'
import { Money } from '#/ui/Money'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface ChooseItemsProps {
  items: readonly Product[]
  /** What they were searched by. */
  of: string
  chosen: ReadonlySet<string>
  isJeweller: boolean
  onToggle: (item: Product) => void
}

export function ChooseItems({ items, of, chosen, isJeweller, onToggle }: ChooseItemsProps) {
  // Called before the early return because hooks must run in the same order on every render; the
  // flag tells it whether a board is wanted.
  const board = useMetalBoard(isJeweller)
  if (items.length === 0) return <Note>{tr('No item matches.')}</Note>
  return (
    <ScrollCard
      items={items}
      of={of}
      idOf={({ id }) => id}
      renderRow={(item) => (
        <ChoiceRow
          item={item}
          on={chosen.has(item.id)}
          board={isJeweller ? board : undefined}
          onToggle={onToggle}
        />
      )}
    />
  )
}

interface ChoiceRowProps {
  item: Product
  on: boolean
  /** A jeweller's day rates; undefined in any other shop. */
  board: RateBoard | null | undefined
  /**
   * Takes the item, so that one function serves all rows; a new function on each render would make
   * `memo` draw them all again.
   */
  onToggle: (item: Product) => void
}

function priceOf(
  { tradeFields, unit, sellingPricePaise }: Product,
  board: ChoiceRowProps['board'],
) {
  // Undefined and null differ: undefined means no jeweller and gives the item's own price, while
  // null still goes on to `boardPriceOf`. A missing price is shown as zero.
  if (board === undefined || !isJewelItem(tradeFields)) return formatPaise(sellingPricePaise ?? 0)
  const paise = boardPriceOf(tradeFields, unit, board)
  // Without a price from the board, words stand in its place.
  return paise === null ? tr('by rate board') : formatPaise(paise)
}

/** A press draws its own row alone. */
const ChoiceRow = memo(function ChoiceRow({ item, on, board, onToggle }: ChoiceRowProps) {
  const t = useTheme()
  return (
    <PickRow on={on} onToggle={() => onToggle(item)} style={styles.row}>
      <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
        {item.name}
      </Text>
      <Money style={[styles.price, { color: t.textSecondary }]}>{priceOf(item, board)}</Money>
    </PickRow>
  )
})

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 14 },
  name: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.body },
  price: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
