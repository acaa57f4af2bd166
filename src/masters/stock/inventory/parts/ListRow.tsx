/*
 * Lays out one row of a stock list, with a name and facts at the left and a value with an optional
 * line at the right. It knows nothing of stock: callers pass finished texts and tones. Rows are
 * drawn as parts of one card, so the flags for first and last decide which corners are round and
 * where a divider stands.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'

/**
 * Apart from 'plain' these are also keys of the theme, read as t[tone], so a new tone needs a
 * theme colour of the same name.
 */
type Tone = 'plain' | 'warning' | 'danger'

interface ListRowProps {
  name: string
  /** Under the name. */
  facts: string
  factsTone?: Tone
  value: string
  valueTone?: Tone
  /** Under the value. */
  below?: string | undefined
  /**
   * First of its group, not of the whole list: a row right under a heading counts as first too.
   */
  isFirst: boolean
  isLast: boolean
  /**
   * Without it the row is disabled and has no button role, so screen readers do not announce
   * something to press.
   */
  onPress?: (() => void) | undefined
}

/** An item of a stock list: what it is at the left, how much there is at the right. */
export function ListRow({
  name,
  facts,
  factsTone = 'plain',
  value,
  valueTone = 'plain',
  below,
  isFirst,
  isLast,
  onPress,
}: ListRowProps) {
  const t = useTheme()
  // 'plain' has no colour of its own; the caller names one, so plain facts come out paler than a
  // plain value.
  const inkOf = (tone: Tone, plain: string) => (tone === 'plain' ? plain : t[tone])
  return (
    <Pressable
      {...(onPress && { role: 'button' })}
      disabled={!onPress}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: pressed ? t.hover : t.surface, borderTopColor: t.divider },
        isFirst && styles.first,
        isLast && styles.last,
      ]}
    >
      <View style={styles.words}>
        <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
          {name}
        </Text>
        {facts ? (
          <Text style={[styles.facts, { color: inkOf(factsTone, t.textTertiary) }]}>{facts}</Text>
        ) : null}
      </View>
      <View style={styles.amount}>
        <Text style={[styles.value, { color: inkOf(valueTone, t.textPrimary) }]}>{value}</Text>
        {below ? (
          <Text style={[styles.facts, styles.right, { color: t.textSecondary }]}>{below}</Text>
        ) : null}
      </View>
    </Pressable>
  )
}

/**
 * first and last are applied after row, so the zero border of first beats the hairline. A row that
 * is both gets all four corners rounded. The zero minWidth lets long names shrink and wrap, while
 * the limit on amount keeps a long value from crowding them out. Tabular digits share one width,
 * so figures line up from row to row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  first: { borderTopWidth: 0, borderTopLeftRadius: 13, borderTopRightRadius: 13 },
  last: { borderBottomLeftRadius: 13, borderBottomRightRadius: 13 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  amount: { maxWidth: '48%', alignItems: 'flex-end', gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
  right: { textAlign: 'right' },
  value: { fontFamily: fonts.bold, fontSize: textSize.body, fontVariant: ['tabular-nums'] },
})
