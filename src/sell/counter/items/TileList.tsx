import { memo, useCallback, useEffect, useRef } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { NoItems } from '#/sell/till/parts/NoItems'
import { stockBadge } from '#/sell/till/shelf/stockBadge'
import { Tile, type TileInputs } from './Tile'
import { GAP } from './tileSize'
import type { ItemGridInputs } from './ItemGrid'

interface TileListProps
  extends
    Pick<ItemGridInputs, 'items' | 'of' | 'thumbs' | 'stock' | 'pricing' | 'onPick' | 'onAdd'>,
    Pick<TileInputs, 'look' | 'colours' | 'side'> {
  columns: number
  height: number
  /** Room to scroll into, above and below the tiles. */
  above: number
  below: number
  onMore: (() => void) | undefined
  /** How much the list leaves to its tiles: a scroll bar takes its part. */
  onWidth: (width: number) => void
}

/** The rows of tiles in sight, and a few around them. */
export const TileList = memo(function TileList({
  items,
  of,
  thumbs,
  look,
  colours,
  side,
  height,
  columns,
  stock,
  pricing,
  above,
  below,
  onPick,
  onAdd,
  onMore,
  onWidth,
}: TileListProps) {
  const list = useRef<FlatList<Product>>(null)
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [of])

  const renderItem = useCallback(
    ({ item }: { item: Product }) => (
      <Tile
        item={item}
        thumb={thumbs[item.id]}
        look={look}
        colours={colours}
        side={side}
        height={height}
        stock={stock && item.serverId ? stockBadge(stock[item.serverId]) : null}
        pricing={pricing}
        onPick={onPick}
      />
    ),
    [thumbs, look, colours, side, height, stock, pricing, onPick],
  )
  return (
    <FlatList
      ref={list}
      data={items}
      numColumns={columns}
      // A tile takes another item's face when the list changes: that is faster than a new one.
      keyExtractor={(_item, place) => String(place)}
      renderItem={renderItem}
      onEndReached={onMore}
      onContentSizeChange={onWidth}
      getItemLayout={(_items, row) => ({
        length: height + GAP,
        offset: above + (height + GAP) * row,
        index: row,
      })}
      initialNumToRender={5}
      maxToRenderPerBatch={4}
      updateCellsBatchingPeriod={16}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingTop: above, paddingBottom: below }}
      columnWrapperStyle={styles.row}
      ListEmptyComponent={<NoItems text={tr('No items here.')} onAdd={onAdd} />}
    />
  )
})

const styles = StyleSheet.create({
  row: { gap: GAP, marginBottom: GAP },
})
