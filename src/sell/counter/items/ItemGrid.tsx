import { memo, useCallback, useState } from 'react'
import { FlatList, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import type { Product } from '../../../store/records/Product'
import { fonts, useTheme } from '../../../ui/theme/theme'
import type { ItemGridInputs } from '../inputs'
import { BAR_ROOM } from '../look/barRoom'
import { gridColumns } from '../rules/tiles'
import { stockBadge } from './stockBadge'
import { Tile } from './Tile'
import { GAP, tileHeight } from './tileSize'

/** A narrower grid always has two columns, which a thumb hits without looking. */
const WIDE = 720
const END_ROOM = 96

/** The items as tiles to tap, however many there are. A line of the bill does not draw them again. */
export const ItemGrid = memo(function ItemGrid({
  items,
  thumbs,
  layout,
  stock,
  padTop,
  onPick,
}: ItemGridInputs) {
  const t = useTheme()
  const { fontScale } = useWindowDimensions()
  const [width, setWidth] = useState(0)
  const columns = width < WIDE ? 2 : gridColumns(width, layout.tileSize)
  const side = Math.floor((width - GAP * (columns - 1)) / columns)
  const { tileLook, categoryColours } = layout
  const height = tileHeight(tileLook, stock !== null, fontScale)

  const renderItem = useCallback(
    ({ item }: { item: Product }) => (
      <Tile
        item={item}
        thumb={thumbs[item.id]}
        look={tileLook}
        colours={categoryColours}
        side={side}
        height={height}
        stock={stock && item.serverId ? stockBadge(stock[item.serverId]) : null}
        onPick={onPick}
      />
    ),
    [thumbs, tileLook, categoryColours, side, height, stock, onPick],
  )
  return (
    <View style={styles.area} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <FlatList
          key={columns}
          data={items}
          numColumns={columns}
          keyExtractor={({ id }) => id}
          renderItem={renderItem}
          getItemLayout={(_items, row) => ({
            length: height + GAP,
            offset: (height + GAP) * row,
            index: row,
          })}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{
            paddingTop: padTop ?? 0,
            paddingBottom: padTop === undefined ? END_ROOM : BAR_ROOM,
          }}
          columnWrapperStyle={styles.row}
          ListEmptyComponent={
            <Text style={[styles.none, { color: t.textSecondary }]}>{tr('No items here.')}</Text>
          }
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  area: { flex: 1 },
  row: { gap: GAP, marginBottom: GAP },
  none: { fontFamily: fonts.medium, fontSize: 15, textAlign: 'center', padding: 32 },
})
