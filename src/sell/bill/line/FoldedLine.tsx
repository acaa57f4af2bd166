/*
 * Draws a bill line folded to its name, quantity and total, with warnings beneath so that folding
 * hides none of them. The quantity can be changed in place by the steps or by typing, and both go
 * through the same row change to the draft. Whether the line is folded is decided outside:
 * pressing the name or the total just calls back.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { lessStep } from '#/sell/till/look/lessStep'
import { Step } from '#/sell/till/look/Step'
import { stepQty } from '#/sell/till/rules/cart'
import { soft, fonts, useTheme } from '#/ui/theme/theme'
import { useNameRoom } from '#/ui/useLeastWords'
import { nameOf } from '../draft/billRow'
import { batchWarning } from '../pickers/batches/batchWords'
import type { LineProps } from './LineProps'
import { LineWarnings } from './MoneyNotes'
import { NumberBox } from './NumberBox'
import { Words } from '#/ui/Words'

interface FoldedLineProps extends LineProps {
  /**
   * Comes as finished text; nothing is priced here.
   */
  total: string
  onOpen: () => void
  onTyping: (isTyping: boolean) => void
  /**
   * Takes the press itself, unlike the other callbacks, and is offered to the minus step along
   * with the one that lessens the quantity.
   */
  onRemove: (press: GestureResponderEvent) => void
}

/** A weight such as 12.350 is read whole, or somebody is told another one. */
const widthOf = (qty: string): number => Math.max(58, 24 + qty.length * 9)

/** A finished line in one row: what it sells, how many, and for how much. */
export function FoldedLine({ total, onOpen, onTyping, onRemove, ...line }: FoldedLineProps) {
  const t = useTheme()
  // What remains after the four own props is a whole set of line props, which both warnings get
  // unchanged.
  const { row, change } = line
  const { rowId, qty, unit } = row
  const name = nameOf(row)
  const room = useNameRoom(name)
  // Stores the text even when it is no quantity; the box then turns red and keeps what was typed.
  const setQty = (text: string) => change({ do: 'row', rowId, values: { qty: text } })
  // The quantity box grows with its text: "12.350" has six characters and gets 24 + 54 = 78, while
  // up to three characters stay at the least width of 58.
  return (
    <View
      style={[
        styles.line,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
      ]}
    >
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={unit ? `${name}, ${unit}` : name}
          aria-expanded={false}
          onPress={onOpen}
          style={[styles.words, room]}
        >
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={3}>
            {name}
          </Text>
          {/* Twelve boxes are not twelve pieces. */}
          {unit ? <Text style={[styles.unit, { color: t.textTertiary }]}>{unit}</Text> : null}
        </Pressable>
        <View style={styles.count}>
          <Step isNarrow {...lessStep(qty, { onLess: () => setQty(stepQty(qty, -1)), onRemove })} />
          <View style={{ width: widthOf(qty) }}>
            <NumberBox
              label={trf('Quantity of {0}', name)}
              value={qty}
              onChange={setQty}
              onTyping={onTyping}
              state={qtyToMillis(qty) === null ? 'danger' : 'plain'}
            />
          </View>
          <Step isNarrow sign="+" spoken={tr('One more')} onPress={() => setQty(stepQty(qty, 1))} />
          <Text onPress={onOpen} numberOfLines={1} style={[styles.total, { color: t.textPrimary }]}>
            {total}
          </Text>
        </View>
      </View>
      <LineWarnings {...line} />
      <BatchWarning {...line} />
    </View>
  )
}

function BatchWarning({ row, setting, batches, pickedBatch }: LineProps) {
  // The same condition under which the open line offers its batch picker; elsewhere a batch raises
  // no warning here.
  const isWatched = row.product?.tracksBatches && (setting.modes.pharmacy || pickedBatch)
  // Until the batches are there nothing can be said of them. Without a picked batch, undefined is
  // passed in its place.
  const warning = isWatched && batches ? batchWarning(batches, pickedBatch?.batchId) : null
  return warning === null ? null : <Words tone="warning">{warning}</Words>
}

/**
 * The automatic left margin keeps the count at the right edge, also when it wraps below a long
 * name. The total's line height of 54 nearly fills the row's 56, so the text is easy to press.
 */
const styles = StyleSheet.create({
  line: { borderWidth: 1, borderRadius: 13, paddingHorizontal: 10, marginBottom: 4 },
  // A long name, or large letters, have a row of their own.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  words: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 44,
    paddingVertical: 4,
    alignSelf: 'stretch',
    justifyContent: 'center',
  },
  count: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 56,
    marginLeft: 'auto',
  },
  name: { fontFamily: fonts.semibold, fontSize: 14.5, lineHeight: 20 },
  unit: { fontFamily: fonts.medium, fontSize: 12.5 },
  total: {
    minWidth: 66,
    lineHeight: 54,
    fontFamily: fonts.bold,
    fontSize: 15,
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  },
})
