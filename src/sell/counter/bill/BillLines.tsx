import { memo, useDeferredValue, useEffect, useMemo, useRef, useState } from 'react'
import {
  type LayoutRectangle,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native'
import type { LineAmounts } from '#/billing/computeLine'
import { tr } from '#/i18n/tr'
import { cachedBatches } from '#/masters/stock/batchCache'
import type { Product } from '#/store/records/Product'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useKeyboardHeight } from '#/sell/till/look/useKeyboardHeight'
import { useSteady } from '#/sell/till/look/useSteady'
import type { CartLine } from '#/sell/till/rules/cart'
import { itemProblem } from '#/sell/till/rules/cartTotals'
import { overMrp } from '../rules/overMrp'
import { BillSums } from './BillSums'
import { LINE_HEIGHT, LineCard, type Till } from './LineCard'
import type { BillViewInputs } from './BillView'
import type { Trade } from '#/sell/till/rules/counterOffer'

/** Lines that are drawn before and after those in sight, for whoever scrolls. */
const AROUND = 5
/** Of the foot below the list, which veils its last row. */
const FOOT_SHADOW = 8

const hasPieces = ({ tracksBatches, tracksSerials }: Product, trade: Trade): boolean =>
  tracksBatches || tracksSerials || trade === 'restaurant'

/** The lines of the cart. Those far from the screen are empty boxes, so that a long bill is as fast as a short one. */
export function BillLines({ top, ...bill }: BillViewInputs & { top: number }) {
  const t = useTheme()
  const { lines, products, priced, thumbs, preview, ctx } = bill
  const list = useRef<ScrollViewInstance>(null)
  const places = useRef(new Map<string, LayoutRectangle>())
  const typing = useRef<string | null>(null)
  /** The first line that is drawn; Infinity follows the end of the bill. */
  const [first, setFirst] = useState(0)
  /** The line that shows all it has. */
  const [open, setOpen] = useState<string | null>(null)
  const keyboard = useKeyboardHeight()

  const showTyped = useSteady(() => {
    const place = typing.current === null ? undefined : places.current.get(typing.current)
    if (place && keyboard > 0) list.current?.scrollTo({ y: Math.max(0, place.y - top) })
  })
  useEffect(showTyped, [keyboard, showTyped])

  /** What of the list is in sight. */
  const sight = useRef({ from: 0, height: 0 })
  const heightOf = ({ key }: CartLine) => places.current.get(key)?.height ?? LINE_HEIGHT

  // What was just added stands at the lower edge, below those before it: so it is seen that one was scanned twice.
  const count = useRef(0)
  const hasGrown = lines.length > count.current
  /** Where the list was scrolled to for the last line; null once somebody looks at another. */
  const followed = useRef<number | null>(null)
  const showLast = useSteady(() => {
    const bottom = top + lines.reduce((sum, line) => sum + heightOf(line), FOOT_SHADOW)
    const { height } = sight.current
    followed.current = Math.max(0, bottom - height)
    // A list that has just opened is not laid out yet, and calls again.
    if (height > 0) list.current?.scrollTo({ y: followed.current, animated: false })
  })
  useEffect(() => {
    if (lines.length > count.current) {
      setFirst(Infinity)
      setOpen(null)
      showLast()
    }
    // The next bill has lines of its own.
    if (lines.length === 0) places.current.clear()
    count.current = lines.length
  }, [lines.length, showLast])

  // A packet that is scanned again raises a line that may be far away.
  const counted = useRef(lines)
  const showRaised = useSteady((i: number) => {
    const above = lines.slice(0, i).reduce((sum, line) => sum + heightOf(line), 0)
    const { from: offset, height } = sight.current
    const line = lines[i]
    if (!line || line.key === typing.current) return
    if (above >= offset && above + heightOf(line) + top <= offset + height) return
    setFirst(Math.max(0, i - AROUND))
    list.current?.scrollTo({ y: above, animated: false })
  })
  useEffect(() => {
    const before = counted.current
    counted.current = lines
    if (before.length !== lines.length) return
    const raised = lines.findIndex(
      ({ key, qty }, i) => key === before[i]?.key && qty !== before[i].qty,
    )
    if (raised >= 0) showRaised(raised)
  }, [lines, showRaised])

  const drawn = Math.ceil(useWindowDimensions().height / LINE_HEIGHT) + 2 * AROUND
  const within = (i: number) => Math.max(0, Math.min(i, lines.length - drawn))
  const from = within(hasGrown ? Infinity : first)
  // A card that leaves can wait until the new one is on the screen.
  const kept = Math.min(from, useDeferredValue(from))
  const isNear = (i: number) => i >= kept && i < from + drawn

  function drawNear(offset: number): void {
    let bottom = top
    const inSight = lines.findIndex((line) => (bottom += heightOf(line)) > offset)
    const next = within(inSight < 0 ? Infinity : inSight - AROUND)
    if (next !== from) setFirst(next)
  }

  const problemOf = (line: CartLine, item: Product | undefined) =>
    item ? itemProblem(item, ctx, line.unitPricePaise !== undefined) : 'PRICE'

  const overOf = (line: CartLine, item: Product | undefined, amounts: LineAmounts | undefined) => {
    const batches = item?.tracksBatches ? cachedBatches(item.serverId) : undefined
    return item && amounts ? overMrp(line, item, batches, amounts) : 0
  }

  const onPatch = useSteady(bill.onPatch)
  const onRemove = useSteady(bill.onRemove)
  const onOpen = useSteady((key: string) => {
    followed.current = null
    setOpen(open === key ? null : key)
  })
  const onPlace = useSteady((key: string, place: LayoutRectangle) => {
    const before = places.current.get(key)?.height ?? LINE_HEIGHT
    places.current.set(key, place)
    if (before === place.height) return
    const bottom = place.y + place.height
    const { from: offset, height } = sight.current
    // A warning, or a line that was closed, has moved the last one.
    if (followed.current !== null) showLast()
    else if (key === open && bottom > offset + height)
      list.current?.scrollTo({ y: bottom - height })
  })
  const { trade = null, online, all } = bill
  const onAdd = useSteady(bill.onAdd)
  const onBlocked = useSteady(bill.onBlocked)
  const till = useMemo(
    (): Till => ({ trade, online, all, onAdd, onBlocked }),
    [trade, online, all, onAdd, onBlocked],
  )
  const onTyping = useSteady((key: string | null) => {
    typing.current = key
    showTyped()
  })

  return (
    <ScrollView
      ref={list}
      style={styles.column}
      contentContainerStyle={[styles.list, { paddingTop: top, paddingBottom: keyboard + 12 }]}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={1}
      onLayout={({ nativeEvent }) => {
        sight.current.height = nativeEvent.layout.height
        // What the foot has to say takes room from the lines.
        if (followed.current !== null) showLast()
      }}
      onScroll={({ nativeEvent }) => {
        const { y } = nativeEvent.contentOffset
        sight.current.from = y
        if (followed.current !== null && y < followed.current - 1) followed.current = null
        drawNear(y)
      }}
    >
      {lines.length === 0 && (
        <Text style={[styles.empty, { color: t.textSecondary }]}>
          {tr('Scan or tap an item to start a sale.')}
        </Text>
      )}
      {lines.map((line, i) => {
        const item = products.get(line.productId)
        // Pieces watch over their line, as for a batch that has expired, wherever it is.
        const pieced = item && !preview && hasPieces(item, bill.trade) ? item : null
        // The keyboard would go with the field that is typed into.
        if (!isNear(i) && !pieced && line.key !== typing.current) {
          return <FarLine key={line.key} height={heightOf(line)} />
        }
        return (
          <LineCard
            key={line.key}
            line={line}
            item={item}
            ctx={ctx}
            thumb={thumbs[line.productId]}
            totalPaise={priced?.items[i]?.totalPaise}
            overMrpPaise={overOf(line, item, priced?.items[i])}
            problem={priced ? null : problemOf(line, item)}
            disabled={preview}
            isOpen={open === line.key}
            hasPieces={pieced !== null}
            till={till}
            onOpen={onOpen}
            onPatch={onPatch}
            onRemove={onRemove}
            onPlace={onPlace}
            onTyping={onTyping}
          />
        )
      })}
      <View style={styles.sums}>
        <BillSums priced={priced} />
      </View>
    </ScrollView>
  )
}

const FarLine = memo(({ height }: { height: number }) => <View style={{ height }} />)

const styles = StyleSheet.create({
  column: { flex: 1 },
  list: { paddingHorizontal: 12 },
  sums: { paddingTop: 10 },
  empty: {
    fontFamily: fonts.medium,
    fontSize: 16,
    lineHeight: 24,
    textAlign: 'center',
    paddingVertical: 40,
    paddingHorizontal: 20,
  },
})
