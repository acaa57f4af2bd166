/*
 * Draws a bill line either as one folded row or as a card with its boxes, warnings and chips. Line
 * decides between the two from whether the line is finished, whether it is the last, and what the
 * user opened or is typing into. Both forms take their total from totalText and remove the line
 * through the same guard. The exported component is memoised with sameValues, so a line whose
 * props compare equal is not drawn again.
 */
import { memo, useEffect, useRef, useState } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyToMillis } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { pressedAt } from '#/platform/pressedAt'
import { Card } from '#/ui/doc/Card'
import { Money } from '#/ui/Money'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { fonts, useTheme } from '#/ui/theme/theme'
import { nameOf } from '../draft/billRow'
import { AskCa } from './AskCa'
import { BatchBlock } from './BatchBlock'
import { ByAmount } from './ByAmount'
import { Description } from './Description'
import { Discounts } from './Discounts'
import { FoldedLine } from './FoldedLine'
import { GstQuestionBlock } from './GstQuestionBlock'
import { HsnBox } from './HsnBox'
import { isFinished } from './isFinished'
import { LineChips } from './LineChips'
import type { LineProps } from './LineProps'
import { MoneyNotes } from './MoneyNotes'
import { OfferBlock } from './OfferBlock'
import { QtyPrice } from './QtyPrice'
import { missingTexts, rateText } from './rateText'
import { sameValues } from '#/billing/sameValues'
import { SerialChip } from './SerialChip'
import { TradeBlock } from './TradeBlock'
import { Words } from '#/ui/Words'

function totalText({ row, view }: LineProps): string {
  // Without a readable quantity or a price the total is a dash, as a zero would look like an item
  // given away.
  const isPriced = qtyToMillis(row.qty) !== null && view.pricePaise !== null
  return isPriced ? formatPaise(view.amounts?.totalPaise ?? 0) : '—'
}

const DOUBLE_PRESS_MS = 400
/**
 * Kept outside the components because the second press lands on another line's button. Minus
 * infinity lets the first removal pass, however early it comes.
 */
let removedAt = Number.NEGATIVE_INFINITY

/**
 * The next line comes to stand under the finger: a second press must not remove it, too. A busy phone hears of
 * it late.
 */
function remove({ row, change }: LineProps, press: GestureResponderEvent): void {
  // Compares when the press was made, not when it is handled. After a removal at 1000 ms, a press
  // made at 1250 is dropped even if it is handled at 1900; one made at 1400 counts. pressedAt has
  // to use the clock of performance.now() for this.
  if (pressedAt(press) - removedAt < DOUBLE_PRESS_MS) return
  removedAt = performance.now()
  change({ do: 'remove', rowId: row.rowId })
}

interface LineCardProps extends LineProps {
  /** What was added last stays open. */
  isLast: boolean
}

function Line({ isLast, ...line }: LineCardProps) {
  const hasGst = useHasGst()
  const isDone = isFinished(line, hasGst)
  const [isOpen, setOpen] = useState(false)
  const [isTyping, setTyping] = useState(false)
  // An unfinished line asks to be opened, but not while the folded row reports typing: swapping it
  // for the card would take away the box in use.
  const isAsking = !isDone && !isTyping
  // A ref, as a change of focus needs no new drawing by itself and the effect must read its latest
  // value.
  const hasFocus = useRef(false)
  // Holds isLast from the previous run of the effect. Folding thus happens once, on the step from
  // last to not last, and a line that the user opens later by hand is left alone.
  const wasLast = useRef(isLast)
  useEffect(() => {
    // Nothing folds, or opens, under the finger that types into it, also when the next packet is scanned meanwhile.
    if (isAsking) setOpen(true)
    else if (wasLast.current && !isLast && !hasFocus.current) setOpen(false)
    // Has to come after the comparison above, which needs the old value.
    wasLast.current = isLast
  }, [isAsking, isLast])
  // isAsking opens the card in this very drawing, before the effect has set isOpen. The effect is
  // still needed: it keeps the card open once the missing value has been typed and isAsking turns
  // false.
  if (isLast || isOpen || isAsking) {
    // The last line and an unfinished one get no way to fold, as the condition above would show
    // them open again anyway.
    const fold = isDone && !isLast ? () => setOpen(false) : undefined
    return (
      <View
        onFocus={() => {
          hasFocus.current = true
          // Also marks a last line as open. Without it, a line that is typed into would fold as
          // soon as another one took its place at the end.
          setOpen(true)
        }}
        onBlur={() => {
          hasFocus.current = false
        }}
      >
        <OpenLine {...line} hasGst={hasGst} onFold={fold} />
      </View>
    )
  }
  return (
    <FoldedLine
      {...line}
      total={totalText(line)}
      onOpen={() => setOpen(true)}
      onTyping={setTyping}
      onRemove={(press) => remove(line, press)}
    />
  )
}

interface OpenLineProps extends LineProps {
  hasGst: boolean
  /** Missing for a line that has to stay open. */
  onFold: (() => void) | undefined
}

/**
 * Takes hasGst and onFold off first, so that the blocks below get the line's own props alone. The
 * order of the blocks is their order on the card.
 */
function OpenLine({ hasGst, onFold, ...line }: OpenLineProps) {
  const t = useTheme()
  const { row } = line
  // Made once and used in two places: inside a button where the line may fold, and bare where it
  // may not.
  const name = (
    <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
      {nameOf(row)}
    </Text>
  )
  return (
    <Card gap={8}>
      <View style={styles.words}>
        <View style={styles.head}>
          {onFold ? (
            <Pressable
              role="button"
              aria-label={nameOf(row)}
              aria-expanded
              hitSlop={8}
              onPress={onFold}
              style={styles.fold}
            >
              {name}
            </Pressable>
          ) : (
            name
          )}
          <Pressable
            role="button"
            aria-label={tr('Remove')}
            hitSlop={12}
            onPress={(press) => remove(line, press)}
          >
            <Text style={[styles.cross, { color: t.textTertiary }]}>✕</Text>
          </Pressable>
        </View>
        <BatchBlock {...line} />
        <Description {...line} />
        <SerialChip {...line} />
        <GuideAnchor id="newInvoice.gst">
          <Words tone="quiet">{rateText(line)}</Words>
        </GuideAnchor>
        {missingTexts(line, hasGst).map((missing) => (
          <Words key={missing} tone="danger">
            {missing}
          </Words>
        ))}
        <HsnBox {...line} />
        <AskCa {...line} />
        <GstQuestionBlock {...line} />
        <MoneyNotes {...line} />
      </View>
      <View style={styles.boxes}>
        <View style={styles.pair}>
          <QtyPrice {...line} />
          <ByAmount {...line} />
        </View>
        <View style={styles.pair}>
          <Discounts {...line} />
        </View>
      </View>
      <LineChips {...line} />
      <TradeBlock {...line} />
      <OfferBlock {...line} />
      <Money style={[styles.total, { color: t.textPrimary }]}>{totalText(line)}</Money>
    </Card>
  )
}

/**
 * One line of the bill: a finished one takes one row, and a press shows the rest. A key in one line leaves the other
 * lines as they are.
 */
export const LineCard = memo(Line, sameValues)

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  words: { gap: 2 },
  fold: { flex: 1 },
  // Beside each other on a tablet.
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  pair: { flexGrow: 1, flexBasis: 280, gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 14.5 },
  total: { fontFamily: fonts.bold, fontSize: 16, textAlign: 'right' },
  cross: { fontSize: 15, lineHeight: 20 },
})
