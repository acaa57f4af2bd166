import { useEffect, useRef, useState } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import type { Product } from '../../../store/records/Product'
import { fonts, soft, useTheme } from '../../../ui/theme/theme'
import { LinePieces } from '../../bill/pickers/pieces/LinePieces'
import type { BillViewInputs, Trade } from '../inputs'
import { FloatTop } from '../look/FloatTop'
import { useKeyboardHeight } from '../look/useKeyboardHeight'
import { useSteady } from '../look/useSteady'
import type { CartLine } from '../rules/cart'
import { itemProblem } from '../rules/cartTotals'
import { BillFoot } from './BillFoot'
import { CustomerBox } from './CustomerBox'
import { LineCard } from './LineCard'

/** Between the floating head and the first line. */
const HEAD_GAP = 10

function priceText({ detail, unitPricePaise }: CartLine, item: Product | undefined): string {
  const paise = unitPricePaise ?? item?.sellingPricePaise
  const price = paise ? formatPaise(paise) : '—'
  return [detail, item?.unit ? `${price} / ${item.unit}` : price].filter(Boolean).join(' · ')
}

const hasPieces = ({ tracksBatches, tracksSerials }: Product, trade: Trade): boolean =>
  tracksBatches || tracksSerials || trade === 'restaurant'

/** The bill in the making. It changes nothing itself: the sale screen keeps the cart. */
export function BillView(bill: BillViewInputs) {
  const { head, preview, customerId } = bill
  const onCustomer = useSteady(bill.onCustomer)
  const [headHeight, setHeadHeight] = useState(0)
  const customer = <CustomerBox customerId={customerId} disabled={preview} onPick={onCustomer} />
  if (!head) {
    return (
      <View style={styles.column}>
        <View style={styles.customer}>{customer}</View>
        <Lines {...bill} top={0} />
        <View style={styles.foot}>
          <BillFoot {...bill} />
        </View>
      </View>
    )
  }
  return (
    <View style={styles.column}>
      <FloatTop onHeight={setHeadHeight}>
        {head}
        {customer}
      </FloatTop>
      {headHeight > 0 ? (
        <Lines {...bill} top={headHeight + HEAD_GAP} />
      ) : (
        <View style={styles.column} />
      )}
      <View style={styles.foot}>
        <BillFoot {...bill} />
      </View>
    </View>
  )
}

function Lines({ top, ...bill }: BillViewInputs & { top: number }) {
  const t = useTheme()
  const { lines, products, priced, thumbs, preview, ctx } = bill
  const list = useRef<ScrollViewInstance>(null)
  const places = useRef(new Map<string, number>())
  const typing = useRef<string | null>(null)
  const keyboard = useKeyboardHeight()

  const showTyped = useSteady(() => {
    const place = typing.current === null ? undefined : places.current.get(typing.current)
    if (place !== undefined && keyboard > 0) {
      list.current?.scrollTo({ y: Math.max(0, place - top) })
    }
  })
  useEffect(showTyped, [keyboard, showTyped])

  // What was just added is what the cashier looks for.
  const count = useRef(lines.length)
  useEffect(() => {
    if (lines.length > count.current) list.current?.scrollToEnd({ animated: false })
    count.current = lines.length
  }, [lines.length])

  const onPatch = useSteady((key: string, patch: Partial<CartLine>) =>
    bill.onLines(lines.map((line) => (line.key === key ? { ...line, ...patch } : line))),
  )
  const onRemove = useSteady(bill.onRemove)
  const onPlace = useSteady((key: string, y: number) => void places.current.set(key, y))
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
    >
      {lines.length === 0 && (
        <Text style={[styles.empty, { color: t.textSecondary }]}>
          {tr('Scan or tap an item to start a sale.')}
        </Text>
      )}
      {lines.map((line, i) => {
        const item = products.get(line.productId)
        return (
          <LineCard
            key={line.key}
            line={line}
            name={item?.name ?? null}
            price={priceText(line, item)}
            thumb={thumbs[line.productId]}
            totalPaise={priced?.items[i]?.totalPaise}
            problem={item ? itemProblem(item, ctx, line.unitPricePaise !== undefined) : 'PRICE'}
            disabled={preview}
            onPatch={onPatch}
            onRemove={onRemove}
            onPlace={onPlace}
            onTyping={onTyping}
            pieces={
              // Most lines have none, and are drawn again only when they change themselves.
              item && !preview && hasPieces(item, bill.trade) ? (
                <LinePieces
                  line={line}
                  item={item}
                  trade={bill.trade}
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
      <Sums priced={priced} />
    </ScrollView>
  )
}

function Sums({ priced }: Pick<BillViewInputs, 'priced'>) {
  const t = useTheme()
  const row = (label: string, paise: number | undefined) => (
    <View style={styles.sum} key={label}>
      <Text style={[styles.sumText, { color: t.textSecondary }]}>{label}</Text>
      <Text style={[styles.sumText, styles.figure, { color: t.textPrimary }]}>
        {paise === undefined ? '—' : formatPaise(paise)}
      </Text>
    </View>
  )
  return (
    <View
      style={[styles.sums, { backgroundColor: t.card, borderColor: t.cardBorder }, soft(t, 'edge')]}
    >
      {row(tr('Subtotal'), priced?.bill.taxablePaise)}
      {row(tr('GST'), priced?.bill.taxPaise)}
      {row(tr('Discount'), priced?.billDiscountPaise)}
      {priced && priced.bill.roundOffPaise !== 0
        ? row(tr('Round off'), priced.bill.roundOffPaise)
        : null}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  customer: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 10 },
  list: { paddingHorizontal: 12, gap: 10 },
  foot: { paddingHorizontal: 12, paddingBottom: 12 },
  empty: {
    fontFamily: fonts.medium,
    fontSize: 16,
    lineHeight: 24,
    textAlign: 'center',
    paddingVertical: 40,
    paddingHorizontal: 20,
  },
  sums: { borderWidth: 1, borderRadius: 14, paddingHorizontal: 14, paddingVertical: 8 },
  sum: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 4 },
  sumText: { fontFamily: fonts.medium, fontSize: 14 },
  figure: { fontVariant: ['tabular-nums'] },
})
