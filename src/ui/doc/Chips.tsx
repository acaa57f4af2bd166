import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { control, fonts, slop, soft, textSize, useTheme } from '../theme/theme'

interface ChipsProps<Value extends string> {
  options: readonly (readonly [value: Value, label: string])[]
  value: Value
  onChange: (value: Value) => void
}

/** One row of chips, of which one is chosen; it scrolls sideways when it is long. */
export function Chips<Value extends string>({ options, value, onChange }: ChipsProps<Value>) {
  const t = useTheme()
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      role="radiogroup"
      style={styles.scroll}
      contentContainerStyle={styles.row}
    >
      {options.map(([key, label]) => {
        const chosen = key === value
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={chosen}
            hitSlop={slop.chip}
            onPress={() => onChange(key)}
            style={[
              styles.chip,
              chosen
                ? { backgroundColor: t.hover, borderColor: t.accent }
                : { backgroundColor: t.surface, borderColor: t.cardBorder },
              soft(t, 'raiseSm', chosen),
            ]}
          >
            <Text
              style={[
                styles.label,
                chosen && styles.chosen,
                { color: chosen ? t.accentInk : t.textSecondary },
              ]}
            >
              {label}
            </Text>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // A scroll view cuts off the chips' shadows, so it reaches beyond them.
  scroll: { flexGrow: 0, marginHorizontal: -6, marginTop: -6, marginBottom: 4 },
  row: { gap: 8, padding: 6 },
  chip: {
    minHeight: control.chip,
    justifyContent: 'center',
    paddingHorizontal: 13,
    borderWidth: 1,
    borderRadius: control.chip / 2,
  },
  label: { fontFamily: fonts.medium, fontSize: textSize.chip },
  chosen: { fontFamily: fonts.semibold },
})
