/*
 * Draws a bar of equally wide items, of which the one whose key equals `value` is filled and
 * checked. It keeps no state: a press reports its key, and the mark moves once the caller passes
 * that key back.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { control, fonts, ripple, slop, soft, textSize, useTheme } from '../theme/theme'

interface SegmentProps<Value extends string> {
  /** Pairs of value and label. */
  items: readonly (readonly [Value, string])[]
  value: Value
  onChange: (value: Value) => void
}

/** A choice of a few, side by side. */
export function Segment<Value extends string>({ items, value, onChange }: SegmentProps<Value>) {
  const t = useTheme()
  return (
    <View
      role="radiogroup"
      style={[styles.bar, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}
    >
      {items.map(([key, label]) => {
        // Keys must differ, as they also serve as React keys. A press on the chosen item calls
        // `onChange` again with the same key.
        const chosen = key === value
        const ink = chosen ? t.accentText : t.textSecondary
        // The press area grows only up and down, because the neighbours stand just 3 points away
        // at the sides.
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={chosen}
            onPress={() => onChange(key)}
            hitSlop={{ top: slop.chip, bottom: slop.chip }}
            android_ripple={ripple(ink)}
            style={[styles.item, chosen && [{ backgroundColor: t.accent }, soft(t, 'raiseSm')]]}
          >
            <Text style={[styles.label, { color: ink }]} numberOfLines={2}>
              {label}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

/**
 * `flex: 1` shares the width whatever the labels: a bar of 302 points with three items loses 8 to
 * border and padding and 6 to gaps, which leaves 96 for each.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: 3,
    padding: 3,
    borderWidth: 1,
    borderRadius: 10,
    marginBottom: 14,
  },
  item: {
    flex: 1,
    minHeight: control.chip,
    padding: 4,
    borderRadius: 8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontFamily: fonts.semibold, fontSize: textSize.label, textAlign: 'center' },
})
