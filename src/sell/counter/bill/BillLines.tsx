import { memo, useDeferredValue, useEffect, useRef, useState } from 'react'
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
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { cachedBatches } from '#/masters/stock/batchCache'
import type { Product } from '#/store/records/Product'
import { fonts, useTheme } from '#/ui/theme/theme'
import { LinePieces } from '#/sell/bill/pickers/pieces/LinePieces'
import { useKeyboardHeight } from '#/sell/till/look/useKeyboardHeight'
import { useSteady } from '#/sell/till/look/useSteady'
import type { CartLine } from '#/sell/till/rules/cart'
import { type CartPricing, itemProblem } from '#/sell/till/rules/cartTotals'
import { shelfPrice } from '#/sell/till/shelf/shelfPrice'
import { overMrp } from '../rules/overMrp'
import { BillSums } from './BillSums'
import { LineCard } from './LineCard'
import type { BillViewInputs } from './BillView'
import type { Trade } from '#/sell/till/rules/counterOffer'

const GAP = 10
/** Of a card with nothing but its quantity; others are higher. */
const CARD_HEIGHT = 122
/** Lines that are drawn before and after those in sight, for whoever scrolls. */
const AROUND = 5

/** As it stands on the tile, so that the row adds up to its total. */
function priceText(
  { detail, unitPricePaise }: CartLine,
  item: Product | undefined,
  ctx: CartPricing,
): string {
  const paise = unitPricePaise ?? (item && shelfPrice(item, ctx))
  const price = paise ? formatPaise(paise) : '—'
  return [detail, item?.unit ? `${price} / ${item.unit}` : price].filter(Boolean).join(' · ')
}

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
  const keyboard = useKeyboardHeight()

  const showTyped = useSteady(() => {
    const place = typing.current === null ? undefined : places.current.get(typing.current)
    if (place && keyboard > 0) list.current?.scrollTo({ y: Math.max(0, place.y - top) })
  })
  useEffect(showTyped, [keyboard, showTyped])

  /** What of the list is in sight. */
  const sight = useRef({ from: 0, height: 0 })
  const heightOf = ({ key }: CartLine) => places.current.get(key)?.height ?? CARD_HEIGHT

  // What was just added is what the cashier looks for, with the sums below it where there is room.
  const count = useRef(lines.length)
  const hasGrown = lines.length > count.current
  const showLast = useSteady(() => {
    const above = lines.slice(0, -1).reduce((sum, line) => sum + heightOf(line) + GAP, 0)
    list.current?.scrollTo({ y: above, animated: false })
  })
  useEffect(() => {
    if (lines.length > count.current) {
      setFirst(Infinity)
      showLast()
    }
    // The next bill has lines of its own.
    if (lines.length === 0) places.current.clear()
    count.current = lines.length
  }, [lines.length, showLast])

  // A packet that is scanned again raises a line that may be far away.
  const counted = useRef(lines)
  const showRaised = useSteady((i: number) => {
    const above = lines.slice(0, i).reduce((sum, line) => sum + heightOf(line) + GAP, 0)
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

  const drawn = Math.ceil(useWindowDimensions().height / CARD_HEIGHT) + 2 * AROUND
  const within = (i: number) => Math.max(0, Math.min(i, lines.length - drawn))
  const from = within(hasGrown ? Infinity : first)
  // A card that leaves can wait until the new one is on the screen.
  const kept = Math.min(from, useDeferredValue(from))
  const isNear = (i: number) => i >= kept && i < from + drawn

  function drawNear(offset: number): void {
    let bottom = top
    const inSight = lines.findIndex((line) => (bottom += heightOf(line) + GAP) > offset)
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
  const onPlace = useSteady(
    (key: string, place: LayoutRectangle) => void places.current.set(key, place),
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
      }}
      onScroll={({ nativeEvent }) => {
        sight.current.from = nativeEvent.contentOffset.y
        drawNear(nativeEvent.contentOffset.y)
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
            name={item?.name ?? null}
            price={priceText(line, item, ctx)}
            thumb={thumbs[line.productId]}
            totalPaise={priced?.items[i]?.totalPaise}
            overMrpPaise={overOf(line, item, priced?.items[i])}
            problem={priced ? null : problemOf(line, item)}
            disabled={preview}
            onPatch={onPatch}
            onRemove={onRemove}
            onPlace={onPlace}
            onTyping={onTyping}
            pieces={
              // Most lines have none, and are drawn again only when they change themselves.
              pieced ? (
                <LinePieces
                  line={line}
                  item={pieced}
                  trade={bill.trade ?? null}
                  online={bill.online}
                  all={bill.all}
                  onPatch={(changes) => onPatch(line.key, changes)}
                  onAdd={bill.onAdd}
                  onBlocked={bill.onBlocked}
                />
              ) : undefined
            }
          />
        )
      })}
      <BillSums priced={priced} />
    </ScrollView>
  )
}

const FarLine = memo(({ height }: { height: number }) => <View style={{ height }} />)

const styles = StyleSheet.create({
  column: { flex: 1 },
  list: { paddingHorizontal: 12, gap: GAP },
  empty: {
    fontFamily: fonts.medium,
    fontSize: 16,
    lineHeight: 24,
    textAlign: 'center',
    paddingVertical: 40,
    paddingHorizontal: 20,
  },
})
