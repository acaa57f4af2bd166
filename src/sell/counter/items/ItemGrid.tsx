import { useState } from 'react'
import { FlatList, Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import type { Product } from '../../../store/records/Product'
import { fonts, posTileColour, ripple, soft, useTheme } from '../../../ui/theme/theme'
import type { ItemGridInputs } from '../inputs'
import { BAR_ROOM } from '../look/barRoom'
import { tileFace } from '../rules/tileFace'
import { gridColumns } from '../rules/tiles'

const GAP = 10

/** The items as tiles to tap. */
export function ItemGrid({ items, thumbs, layout, padTop = 0, onPick }: ItemGridInputs) {
  const [width, setWidth] = useState(0)
  const columns = gridColumns(width, layout.tileSize)
  const side = Math.floor((width - GAP * (columns + 1)) / columns)
  return (
    <View style={styles.area} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <FlatList
          key={columns}
          data={items}
          numColumns={columns}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={{
            padding: GAP,
            paddingTop: padTop || GAP,
            paddingBottom: BAR_ROOM,
            gap: GAP,
          }}
          columnWrapperStyle={styles.row}
          renderItem={({ item }) => (
            <Tile
              item={item}
              thumb={thumbs[item.id]}
              colours={layout.categoryColours}
              side={side}
              onPick={onPick}
            />
          )}
        />
      )}
    </View>
  )
}

interface TileProps {
  item: Product
  thumb: string | undefined
  colours: ItemGridInputs['layout']['categoryColours']
  side: number
  onPick: (item: Product) => void
}

function Tile({ item, thumb, colours, side, onPick }: TileProps) {
  const t = useTheme()
  const face = tileFace(item, thumb, null, colours)
  const { bg, ink } = posTileColour(t.mode, face.kind === 'block' ? face.colour : 'c1')
  return (
    <Pressable
      role="button"
      onPress={() => onPick(item)}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.tile,
        { width: side, backgroundColor: t.card, borderColor: t.cardBorder },
        soft(t, 'raiseSm'),
      ]}
    >
      {face.kind === 'photo' ? (
        <Image source={{ uri: face.src }} style={styles.face} aria-hidden />
      ) : (
        <View style={[styles.face, { backgroundColor: bg }]} aria-hidden>
          <Text style={[styles.initials, { color: ink }]}>{face.initials}</Text>
        </View>
      )}
      <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
        {item.name}
      </Text>
      <Text style={[styles.price, { color: t.accentInk }]}>
        {item.sellingPricePaise ? formatPaise(item.sellingPricePaise) : tr('No price')}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  row: { gap: GAP },
  tile: { borderWidth: 1, borderRadius: 16, padding: 8, gap: 4, overflow: 'hidden' },
  face: { height: 72, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  initials: { fontFamily: fonts.semibold, fontSize: 24 },
  name: { fontFamily: fonts.semibold, fontSize: 14.5, lineHeight: 19, minHeight: 38 },
  price: { fontFamily: fonts.semibold, fontSize: 15 },
})
