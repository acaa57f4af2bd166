/*
 * Shows labelled figures in a wrapping row, coloured by tone; the values come already formatted.
 */
import { StyleSheet, Text, View } from 'react-native'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'

export interface Stat {
  /**
   * Also the React key, so labels must differ within one list.
   */
  label: string
  /** As it is shown. */
  value: string
  /**
   * Without a tone the value gets the primary text colour.
   */
  tone?: 'good' | 'bad' | undefined
}

/**
 * Maps tones to theme colour names; `satisfies` makes a name the theme lacks fail to compile.
 */
const COLOURS = { good: 'success', bad: 'danger' } as const satisfies Record<string, Colour>

/** A report's main figures, side by side as far as there is room. */
export function Stats({ items }: { items: readonly Stat[] }) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      {items.map(({ label, value, tone }) => (
        <View key={label} style={styles.figure}>
          <Text style={[styles.label, { color: t.textTertiary }]}>{label}</Text>
          <Text style={[styles.value, { color: tone ? t[COLOURS[tone]] : t.textPrimary }]}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  )
}

/**
 * A figure is at least 120 wide with gaps of 12, so two side by side need 252; with less room the
 * second wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginBottom: 12 },
  figure: { minWidth: 120 },
  label: { fontFamily: fonts.medium, fontSize: 11, textTransform: 'uppercase' },
  value: {
    fontFamily: fonts.heading,
    fontSize: 19,
    marginTop: 2,
    fontVariant: ['tabular-nums'],
  },
})
