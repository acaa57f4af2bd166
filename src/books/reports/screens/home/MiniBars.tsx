/*
 * Draws figures as thin labelled bars, scaled to the largest of them. Screen readers skip the
 * whole, so the caller has to give the numbers elsewhere.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

interface MiniBarsProps {
  /**
   * Labels are the React keys, so no two bars may share one.
   */
  bars: readonly { label: string; value: number; color: string }[]
}

/** A few figures beside each other, without their numbers. */
export function MiniBars({ bars }: MiniBarsProps) {
  const t = useTheme()
  // The 0 covers an empty list, where Math.max alone gives -Infinity. Values of 50 and 200 make
  // bars of 25% and 100%; a negative one stays at 0%.
  const most = Math.max(0, ...bars.map(({ value }) => value))
  return (
    <View style={styles.bars} aria-hidden>
      {bars.map(({ label, value, color }) => (
        <View key={label}>
          <Text numberOfLines={1} style={[styles.label, { color: t.textTertiary }]}>
            {label}
          </Text>
          <View style={[styles.track, { backgroundColor: t.surface2 }]}>
            <View
              style={[
                styles.share,
                {
                  width: `${most > 0 ? Math.max(0, (100 * value) / most) : 0}%`,
                  backgroundColor: color,
                },
              ]}
            />
          </View>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bars: { gap: 4 },
  label: { fontFamily: fonts.medium, fontSize: 10.5 },
  track: { height: 4, borderRadius: 2, marginTop: 2, overflow: 'hidden' },
  share: { height: 4, borderRadius: 2 },
})
