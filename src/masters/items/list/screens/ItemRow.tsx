/*
 * Draws one item of the shop as a pressable row. The trade settles which fields are read: the food
 * mark in a restaurant, the medicine line in a pharmacy, the day rates at a jeweller's. The price
 * is worked out before drawing, from the board or from the item's own field, and a price of null
 * is told in words. A press on the row and a press on the sizes chip go to two separate handlers,
 * both given the whole item.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { paiseOrDash } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { boardPriceOf, isJewelItem, type RateBoard } from '#/trade/rules/jewels/jewelLine'
import { needsPrice } from '#/trade/rules/needsPrice'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Money } from '#/ui/Money'
import { ripple, fonts, slop, textSize, useTheme } from '#/ui/theme/theme'
import { foodMarkTone, itemFacts, medicineFacts } from '../rules/itemFacts'

/**
 * The row is memoised and props are compared by identity, so a caller that makes a new function or
 * board object on each render has all its rows drawn again.
 */
interface ItemRowProps {
  item: Product
  /**
   * The first row has no dividing line above it.
   */
  isFirst: boolean
  trade: string | null
  owesAnswer: boolean
  /** A jeweller's day rates; undefined in any other shop. */
  board: RateBoard | null | undefined
  /** "+ size", on an article that comes in sizes. */
  sizesLabel: string | null
  /**
   * Undefined where the user may not change items; the row is then disabled.
   */
  onOpen: ((item: Product) => void) | undefined
  onSizes: (item: Product) => void
}

/** Drawn anew only when something about its own item changes. */
export const ItemRow = memo(function ItemRow(props: ItemRowProps) {
  const { item, isFirst, trade, owesAnswer, board, sizesLabel, onOpen, onSizes } = props
  const t = useTheme()
  const hasGst = useHasGst()
  // Other trades give null here. The mark is drawn when a tone comes back, and its value is also
  // the label read out to screen readers.
  const mark = trade === 'restaurant' ? item.tradeFields['foodMark'] : null
  const tone = foodMarkTone(mark)
  // An empty string leaves the third line out, so outside a pharmacy the row keeps two.
  const medicine = trade === 'pharmacy' ? medicineFacts(item) : ''
  // Null and undefined differ here. Null is a jeweller whose rates are not there yet, and jewels
  // still go by the board; undefined is any other shop, where the item's own price counts.
  const isByBoard = board !== undefined && isJewelItem(item.tradeFields)
  // Null from either source is shown as "by rate board" and without a unit behind it.
  const paise = isByBoard
    ? boardPriceOf(item.tradeFields, item.unit, board)
    : item.sellingPricePaise
  const isUnpriced = paise === 0 && !needsPrice(trade, item)
  return (
    <Pressable
      role="button"
      disabled={!onOpen}
      onPress={() => onOpen?.(item)}
      android_ripple={ripple(t.textPrimary)}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: pressed ? t.hover : t.surface },
        !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
      ]}
    >
      {tone && (
        <View
          role="img"
          aria-label={tr(String(mark))}
          style={[styles.mark, { backgroundColor: t[tone] }]}
        />
      )}
      <View style={styles.words}>
        <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
          {item.name}
        </Text>
        <Text style={[styles.facts, { color: t.textTertiary }]}>
          {itemFacts(item, { owesAnswer, trade, hasGst })}
        </Text>
        {medicine ? (
          <Text style={[styles.facts, { color: t.textSecondary }]}>{medicine}</Text>
        ) : null}
      </View>
      {sizesLabel !== null && !item.parentProductId && (
        <Pressable
          role="button"
          hitSlop={slop.chip}
          onPress={() => onSizes(item)}
          style={[styles.sizes, { borderColor: t.cardBorder, backgroundColor: t.chipBg }]}
        >
          <Text style={[styles.facts, { color: t.accentInk }]}>{sizesLabel}</Text>
        </Pressable>
      )}
      <Money style={[styles.price, { color: t.textPrimary }]}>
        {paise === null ? tr('by rate board') : paiseOrDash(isUnpriced ? null : paise)}
        {paise !== null && !isUnpriced && (
          <Text style={[styles.facts, { color: t.textTertiary }]}>{`/${item.unit}`}</Text>
        )}
      </Money>
    </Pressable>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 9,
  },
  mark: { width: 9, height: 9, borderRadius: 5 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
  sizes: { borderWidth: 1, borderRadius: 14, paddingHorizontal: 10, paddingVertical: 5 },
  price: { fontFamily: fonts.bold, fontSize: textSize.body },
})
