/*
 * Draws batches as rows to press and reports the choice through onPick. It holds no state and does
 * no sorting: rows stand in the order of `choices`, and hasPicked decides whether a row for going
 * back to the automatic choice stands on top.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type BatchChoice, isShortExpiry } from '#/sell/till/rules/batches'
import { expiryOf } from './batchWords'

interface BatchListProps {
  choices: readonly BatchChoice[]
  hasPicked: boolean
  /**
   * Gets null from the automatic row, otherwise the id of a batch that has not expired, because
   * expired rows are disabled.
   */
  onPick: (batchId: string | null) => void
}

/**
 * Null and false stand for facts to leave out. An MRP of 0 is left out like a missing one. Expired
 * is asked before short expiry, so a batch never carries both words.
 */
function factsOf(batch: BatchChoice): string {
  const expiry = expiryOf(batch.expDate)
  return dotted([
    trf('{0} in stock', batch.quantityInStock),
    expiry === null ? tr('no expiry') : trf('exp {0}', expiry),
    batch.mrpPaise ? trf('MRP {0}', formatPaise(batch.mrpPaise)) : null,
    batch.expired ? tr('EXPIRED') : isShortExpiry(batch) && tr('Short expiry'),
  ])
}

/** The batches in stock, the first to expire first. An expired one is there to be seen, not sold. */
export function BatchList({ choices, hasPicked, onPick }: BatchListProps) {
  const t = useTheme()
  return (
    <View style={[styles.list, { borderColor: t.cardBorder, backgroundColor: t.surface }]}>
      {hasPicked && (
        <Pressable role="button" onPress={() => onPick(null)} style={styles.row}>
          <Text style={[styles.batch, { color: t.accentInk }]}>
            {tr('Earliest expiry (automatic)')}
          </Text>
        </Pressable>
      )}
      {choices.map((batch, at) => (
        <Pressable
          key={batch.batchId}
          role="button"
          disabled={batch.expired}
          aria-disabled={batch.expired}
          onPress={() => onPick(batch.batchId)}
          style={({ pressed }) => [
            styles.row,
            (at > 0 || hasPicked) && [styles.line, { borderTopColor: t.divider }],
            batch.expired && styles.expired,
            pressed && { backgroundColor: t.hover },
          ]}
        >
          <Text style={[styles.batch, { color: batch.expired ? t.danger : t.textPrimary }]}>
            {batch.batchNo}
          </Text>
          <Text style={[styles.facts, { color: t.textSecondary }]}>{factsOf(batch)}</Text>
        </Pressable>
      ))}
    </View>
  )
}

/**
 * `line` is a top border that parts a row from the one above, so the first batch gets it only when
 * the automatic row is there. Wrapping lets the facts drop below the batch number where the two do
 * not fit side by side.
 */
const styles = StyleSheet.create({
  list: { borderWidth: 1, borderRadius: 9, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 10,
    minHeight: control.btn,
    paddingHorizontal: 11,
    paddingVertical: 6,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  expired: { opacity: 0.6 },
  batch: { flexGrow: 1, fontFamily: fonts.semibold, fontSize: 13 },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
