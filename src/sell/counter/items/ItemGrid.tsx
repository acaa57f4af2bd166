import { useCallback, useDeferredValue, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Product } from '#/store/records/Product'
import { BAR_ROOM } from '#/sell/till/look/barRoom'
import type { CartPricing } from '#/sell/till/rules/cartTotals'
import { gridColumns } from '#/sell/till/rules/tiles'
import { TileList } from './TileList'
import { GAP, tileHeight } from './tileSize'
import type { PosLayout } from '#/sell/till/rules/posConfig'
import { useFontScale } from '#/ui/useFontScale'
import type { StockMap } from '#/sell/till/shelf/shelfStock'

export interface ItemGridInputs {
  items: readonly Product[]
  /** The search or category that they are of: another one begins at the top. */
  of?: string
  /** Small pictures by the items' ids on this phone. */
  thumbs: Readonly<Record<string, string>>
  layout: Pick<PosLayout, 'tileSize' | 'tileLook' | 'categoryColours'>
  stock: StockMap | null
  pricing: CartPricing | null
  /** Room above the first row, when a bar floats over the grid. */
  padTop?: number
  onPick: (item: Product) => void
  /** For an item that is not among them. */
  onAdd?: (() => void) | undefined
  /** The end of the items is near. */
  onMore?: () => void
}

/** A narrower grid always has two columns, which a thumb hits without looking. */
const WIDE = 720
const END_ROOM = 96

/** The items as tiles to tap, however many there are. */
export function ItemGrid({
  items,
  of,
  thumbs,
  layout,
  stock,
  pricing,
  padTop,
  onPick,
  onAdd,
  onMore,
}: ItemGridInputs) {
  const fontScale = useFontScale()
  const [room, setRoom] = useState(0)
  const [inside, setInside] = useState(0)
  // The room is told anew at any time, and knows nothing of a scroll bar.
  const width = inside || room
  const columns = width < WIDE ? 2 : gridColumns(width, layout.tileSize)

  // The typed letter and the scanned line are shown first: dozens of tiles take their time.
  const shown = useDeferredValue(items)
  const shownOf = useDeferredValue(of)
  const shownThumbs = useDeferredValue(thumbs)

  // What a tap does changes with every line of the bill, and must not draw the tiles again.
  const latestPick = useRef(onPick)
  latestPick.current = onPick
  const pick = useCallback((item: Product) => latestPick.current(item), [])

  return (
    <View style={styles.area} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      {width > 0 && (
        <TileList
          key={columns}
          columns={columns}
          items={shown}
          of={shownOf}
          thumbs={shownThumbs}
          look={layout.tileLook}
          colours={layout.categoryColours}
          side={Math.floor((width - GAP * (columns - 1)) / columns)}
          height={tileHeight(layout.tileLook, stock !== null, fontScale)}
          stock={stock}
          pricing={pricing}
          above={padTop ?? 0}
          below={padTop === undefined ? END_ROOM : BAR_ROOM}
          onPick={pick}
          onAdd={onAdd}
          onMore={onMore}
          onWidth={setInside}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ area: { flex: 1 } })
