/*
 * Draws one figure of a month as a card, with its change in percent and the amount of the month
 * before. The pair of amounts goes through deltaPct, and its result decides between words, an
 * arrow with a percentage, and whether the earlier amount is shown. The same content is wrapped in
 * a plain view or, when there is something to open, in a button.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { deltaPct, type PeriodPair } from '#/money/dues/rules/aging'
import { Money } from '#/ui/Money'
import { fonts, soft, textSize, useTheme } from '#/ui/theme/theme'

interface KpiProps {
  label: string
  pair: PeriodPair
  /** A rise is bad news. */
  invertGood?: boolean
  onPress?: (() => void) | undefined
}

/** A figure of the month, and how it has changed since the month before. */
export function Kpi({ label, pair, invertGood = false, onPress }: KpiProps) {
  const t = useTheme()
  const { currentPaise, priorPaise } = pair
  const change = deltaPct(pair)
  // Matters just where the change is neither null nor 0, since those cases return before the arrow
  // is drawn.
  const rose = currentPaise > priorPaise
  const small = [styles.small, { color: t.textTertiary }]
  const changeWords = () => {
    // Null means that there is no percentage to show. The line with the month before is left out
    // then too.
    if (change === null) {
      return (
        <Text style={small}>
          {currentPaise > 0 ? tr('first month with figures') : tr('nothing yet')}
        </Text>
      )
    }
    if (change === 0) return <Text style={small}>{tr('same as last month')}</Text>
    // Red when the two flags agree: sales that fell (false, false) or expenses that rose (true,
    // true). The other two pairs are good news and turn green.
    return (
      <Text style={[styles.change, { color: rose === invertGood ? t.danger : t.success }]}>
        {`${rose ? '▲' : '▼'} ${Math.abs(change)}%`}
      </Text>
    )
  }
  const face = (
    <>
      <Text style={[styles.label, { color: t.textTertiary }]}>{label}</Text>
      <View style={styles.line}>
        <Money paise={currentPaise} style={[styles.value, { color: t.textPrimary }]} />
        {changeWords()}
      </View>
      {change !== null && (
        <Text style={small}>{trf('{0} the month before', formatPaise(priorPaise))}</Text>
      )}
    </>
  )
  const look = [
    styles.card,
    { backgroundColor: t.surface, borderColor: t.cardBorder },
    soft(t, 'edge'),
  ]
  // Without a handler the card must not claim the role of a button, so it is no Pressable.
  if (!onPress) return <View style={look}>{face}</View>
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {face}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, flexBasis: 260, borderWidth: 1, borderRadius: 13, padding: 14 },
  pressed: { opacity: 0.75 },
  label: { fontFamily: fonts.semibold, fontSize: 11, textTransform: 'uppercase' },
  line: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  value: { fontFamily: fonts.heading, fontSize: 21, lineHeight: 30 },
  change: { fontFamily: fonts.semibold, fontSize: textSize.chip },
  small: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
})
