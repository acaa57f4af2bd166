import {
  memo,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react'
import {
  ScrollView,
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type ScrollViewProps,
} from 'react-native'
import { groupHeights } from './groupHeights'
import { isSameRow } from './isSameRow'
import { nextWindow, type Window } from './nextWindow'

/** So many rows come and go together: a slow phone has them ready between two pictures. */
const GROUP = 4
const AT_FIRST: Window = { from: -Infinity, to: 3 }
/** More rows are asked for when the last one is fewer screens away. */
const NEAR_END = 2
/** A known row is looked for among so many: hardly more are put in front of it at once. */
const NEW_AT_MOST = 50

interface LongListProps<T> extends Pick<ScrollViewProps, 'contentContainerStyle'> {
  data: readonly T[]
  keyOf: (item: T) => string
  renderItem: (row: { item: T; index: number }) => ReactElement
  onEndReached?: (() => void) | undefined
  /** The rows touch each other and are one card, round at its corners. */
  isCard?: boolean
  /** Above, in place of and under the rows. */
  header?: ReactNode
  empty?: ReactNode
  footer?: ReactNode
}

/** The rows, and the number of the first: each keeps its own when others are put in front. */
interface Numbered<T> {
  data: readonly T[]
  first: number
}

function numbered<T>(data: readonly T[], keyOf: (item: T) => string, last: Numbered<T>) {
  const known = last.data[0]
  const key = known === undefined ? undefined : keyOf(known)
  const at = data.slice(0, NEW_AT_MOST).findIndex((item) => keyOf(item) === key)
  return { data, first: at < 0 ? 0 : last.first - at }
}

/** What the user looks at, in points. */
interface Place {
  top: number
  height: number
}

interface RowsProps<T> extends Pick<
  LongListProps<T>,
  'data' | 'keyOf' | 'renderItem' | 'onEndReached' | 'isCard'
> {
  place: Readonly<RefObject<Place>>
  /** Called when the user looks at another place. */
  ref: Ref<() => void>
}

/**
 * A list of thousands that people fling. Only the rows around the user are there, and each is drawn again
 * for its own sake only. One that scrolls away forgets what was typed into it.
 */
export function LongList<T>(props: LongListProps<T>) {
  const { contentContainerStyle, header, empty, footer, ...rows } = props
  const place = useRef<Place>({ top: 0, height: 0 })
  const onMoved = useRef<() => void>(null)
  const move = (to: Partial<Place>) => {
    Object.assign(place.current, to)
    onMoved.current?.()
  }
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={contentContainerStyle}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => move({ top: nativeEvent.contentOffset.y })}
      onLayout={({ nativeEvent }) => move({ height: nativeEvent.layout.height })}
    >
      {header}
      {rows.data.length === 0 && empty}
      <RowsInView {...rows} place={place} ref={onMoved} />
      {footer}
    </ScrollView>
  )
}

/** Apart from the list itself, which need not be drawn again for each row that comes into view. */
function RowsInView<T>(props: RowsProps<T>) {
  const { data, keyOf, renderItem, onEndReached, isCard, place, ref } = props
  const [last, setLast] = useState<Numbered<T>>({ data, first: 0 })
  const rows = last.data === data ? last : numbered(data, keyOf, last)
  if (rows !== last) setLast(rows)

  const [heights] = useState(groupHeights)
  const list = heights.extentOf(groupsOf(rows))
  const [drawn, setDrawn] = useState(AT_FIRST)
  const rowsTop = useRef(0)
  const latest = useRef({ rows, keyOf, onEndReached })
  useEffect(() => {
    latest.current = { rows, keyOf, onEndReached }
  })
  /** The last row when more were asked for, until it is far away again. */
  const asked = useRef<string>(undefined)

  const draw = useCallback(() => {
    const { top, height } = place.current
    const { rows, keyOf, onEndReached } = latest.current
    const end = rows.data.at(-1)
    if (height === 0 || end === undefined) return
    const list = heights.extentOf(groupsOf(rows))
    setDrawn((drawn) => nextWindow(drawn, list, top - rowsTop.current, height))
    const left = rowsTop.current + list.above(list.to) - top - height
    if (left > NEAR_END * height) asked.current = undefined
    else if (onEndReached && asked.current !== keyOf(end)) {
      asked.current = keyOf(end)
      onEndReached()
    }
  }, [heights, place])
  useImperativeHandle(ref, () => draw, [draw])
  useEffect(() => {
    const picture = requestAnimationFrame(draw)
    return () => cancelAnimationFrame(picture)
  }, [drawn, rows, draw])

  const from = Math.max(list.from, Math.min(drawn.from, list.to))
  const to = Math.max(from, Math.min(drawn.to, list.to))
  // With a height of its own it is not measured anew, with all in it, for each row that comes or goes.
  const height = to < list.to ? list.above(list.to) : undefined
  return (
    <View
      style={{ height }}
      onLayout={({ nativeEvent }) => {
        rowsTop.current = nativeEvent.layout.y
      }}
    >
      <View style={{ height: list.above(from) }} />
      {Array.from({ length: to - from }, (_, i) => (
        <Group
          key={from + i}
          number={from + i}
          rows={rows}
          keyOf={keyOf}
          renderItem={renderItem}
          isCard={isCard}
          onHeight={heights.measured}
        />
      ))}
    </View>
  )
}

function groupsOf<T>({ data, first }: Numbered<T>): Window {
  return { from: Math.floor(first / GROUP), to: Math.ceil((first + data.length) / GROUP) }
}

interface GroupProps<T> extends Pick<LongListProps<T>, 'keyOf' | 'renderItem' | 'isCard'> {
  number: number
  rows: Numbered<T>
  onHeight: (group: number, height: number) => void
}

function itemsOf<T>({ number, rows: { data, first } }: GroupProps<T>) {
  const start = Math.max(0, number * GROUP - first)
  const items = data.slice(start, (number + 1) * GROUP - first)
  return { start, items, isEnd: start + items.length === data.length }
}

function RowGroup<T>(props: GroupProps<T>) {
  const { number, keyOf, renderItem, isCard = false, onHeight } = props
  const { start, items, isEnd } = itemsOf(props)
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    onHeight(number, nativeEvent.layout.height)
  return (
    <View onLayout={onLayout}>
      {items.map((item, i) => {
        const row = <Row key={keyOf(item)}>{renderItem({ item, index: start + i })}</Row>
        const isFirst = isCard && start + i === 0
        const isLast = isCard && isEnd && i === items.length - 1
        if (!isFirst && !isLast) return row
        return (
          <View key={keyOf(item)} style={[isFirst && styles.first, isLast && styles.last]}>
            {row}
          </View>
        )
      })}
    </View>
  )
}

function isSameGroup<T>(a: GroupProps<T>, b: GroupProps<T>): boolean {
  const [before, now] = [itemsOf(a), itemsOf(b)]
  return (
    a.renderItem === b.renderItem &&
    before.start === now.start &&
    before.isEnd === now.isEnd &&
    before.items.length === now.items.length &&
    before.items.every((item, i) => item === now.items[i])
  )
}

// `memo` forgets that the component is generic.
const Group = memo(RowGroup, isSameGroup) as typeof RowGroup

const Row = memo(
  ({ children }: { children: ReactElement }) => children,
  (a, b) => isSameRow(a.children, b.children),
)

const styles = StyleSheet.create({
  first: { borderTopLeftRadius: 13, borderTopRightRadius: 13, overflow: 'hidden' },
  last: { borderBottomLeftRadius: 13, borderBottomRightRadius: 13, overflow: 'hidden' },
})
