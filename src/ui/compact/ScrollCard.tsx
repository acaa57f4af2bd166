import { Fragment, type ReactElement } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
} from 'react-native'
import { useGrowing } from '../useGrowing'
import { Card } from './Card'

interface ScrollCardProps<Item> {
  items: readonly Item[]
  idOf: (item: Item) => string
  renderRow: (item: Item, at: number) => ReactElement
  /** What the items were searched by: another search begins at the top. */
  of?: string
  height?: number
}

/** More than the card shows, and quick to draw. */
const FIRST_ROWS = 30
const NEAR_END = 400

/** A card that scrolls within a scrolling screen. It draws no more of a long list than is looked at. */
export function ScrollCard<Item>({
  items,
  idOf,
  renderRow,
  of = '',
  height = 320,
}: ScrollCardProps<Item>) {
  const [most, showMore] = useGrowing(of, FIRST_ROWS)
  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y
    if (left < NEAR_END && most < items.length) showMore()
  }
  return (
    <Card flush style={styles.card}>
      <ScrollView
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        style={{ maxHeight: height }}
        onScroll={scrolled}
        scrollEventThrottle={100}
      >
        {items.slice(0, most).map((item, at) => (
          <Fragment key={idOf(item)}>{renderRow(item, at)}</Fragment>
        ))}
      </ScrollView>
    </Card>
  )
}

const styles = StyleSheet.create({ card: { marginBottom: 14, overflow: 'hidden' } })
