/*
 * Puts the search head, the categories and the items together in one of two arrangements: floating
 * over the items on a phone, or stacked above them elsewhere. The layout's family decides whether
 * the items appear as a search list, which has no category navigation, or as a grid. Search state
 * comes in with the head's props and is shared by all three parts; only the measured height of the
 * floating top is kept here.
 */
import { memo, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Product } from '#/store/records/Product'
import { SearchFamily } from '../desks/SearchFamily'
import { CategoryNav } from '../items/CategoryNav'
import { ItemGrid } from '../items/ItemGrid'
import { coloursBelow } from '../rules/tileFace'
import { BAR_ROOM } from '#/sell/till/look/barRoom'
import type { CartPricing } from '#/sell/till/rules/cartTotals'
import { FloatTop } from '#/sell/till/look/FloatTop'
import { SearchHead, type SearchHeadProps } from './SearchHead'
import type { SellScreenInputs } from './SellScreen'

/**
 * The head's preview flag is left out because it is taken from the screen, so the two cannot
 * disagree.
 */
interface ItemAreaProps extends Omit<SearchHeadProps, 'preview'> {
  screen: SellScreenInputs
  pricing: CartPricing | null
  onPick: (item: Product) => void
  /** Where nothing is found, and whoever is here may add it. */
  onAdd: (() => void) | undefined
}

/** Between the floating top and the first row of items. */
const TOP_GAP = 10

/**
 * The search, and the items to add. On a phone the search floats over them. A line more on the bill draws
 * none of it anew.
 */
export const ItemArea = memo(function ItemArea({
  screen,
  pricing,
  onPick,
  onAdd,
  ...head
}: ItemAreaProps) {
  // Stays 0 until FloatTop reports its height, and on a phone no items are drawn before that; they
  // would otherwise start underneath the search. A height of 120 gives them a top padding of 130.
  const [top, setTop] = useState(0)
  const { search, isPhone } = head
  const { preview, trade, sections, config } = screen
  const { layout } = config
  const { categories: all } = search
  // Remembered so that the grid gets the same layout object until the layout or the categories
  // change.
  const tiles = useMemo(
    () => ({ ...layout, categoryColours: coloursBelow(layout.categoryColours, all) }),
    [layout, all],
  )
  const isList = layout.family === 'search'
  const categories = (mode: 'top' | 'side') =>
    !isList && (
      <CategoryNav
        cats={search.cats}
        active={search.category}
        onPick={search.setCategory}
        mode={mode}
      />
    )
  // Without a padTop the list gets 0, while the grid is not given the prop at all.
  const items = (padTop?: number) =>
    isList ? (
      <SearchFamily
        items={search.shown}
        trade={trade}
        sections={sections}
        online={search.online}
        pricing={pricing}
        searching={search.text.trim() !== ''}
        pad={isPhone ? BAR_ROOM : 0}
        padTop={padTop ?? 0}
        onPick={onPick}
        onAdd={onAdd}
      />
    ) : (
      <ItemGrid
        items={search.shown}
        of={`${search.category} ${search.text}`}
        thumbs={search.thumbs}
        layout={tiles}
        stock={search.stock}
        pricing={pricing}
        onPick={onPick}
        onAdd={onAdd}
        onMore={search.showMore}
        {...(padTop === undefined ? {} : { padTop })}
      />
    )
  if (isPhone) {
    return (
      <View style={styles.fill}>
        {top > 0 && <View style={styles.items}>{items(top + TOP_GAP)}</View>}
        <FloatTop onHeight={setTop}>
          <SearchHead preview={preview} {...head} />
          {categories('top')}
        </FloatTop>
      </View>
    )
  }
  // A preview has its categories on top even when the layout asks for the side.
  const atSide = layout.categories === 'side' && !preview
  return (
    <View style={styles.fill}>
      <View style={styles.head}>
        <SearchHead preview={preview} {...head} />
        {!atSide && categories('top')}
      </View>
      <View style={styles.row}>
        {atSide && categories('side')}
        <View style={styles.fill}>{items()}</View>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { padding: 12, paddingBottom: 10, gap: 10 },
  row: { flex: 1, flexDirection: 'row', gap: 10, paddingHorizontal: 12 },
  items: { flex: 1, paddingHorizontal: 12 },
})
