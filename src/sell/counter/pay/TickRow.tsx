/*
 * Draws a labelled on/off row that keeps no state: a press reports the opposite of `value`, and
 * the row changes only when the parent passes the new value back.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Check } from '#/ui/icons/Check'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'

interface TickRowProps {
  label: string
  value: boolean
  /** What the switch says when on and when off. */
  on: string
  /**
   * `on` and `off` are only shown as text at the end of the row; screen readers get `label` as the
   * name and the state from `aria-checked`.
   */
  off: string
  /**
   * Gets the wanted state, not the present one: a press while `value` is false calls
   * `onChange(true)`.
   */
  onChange: (value: boolean) => void
}

/** A switch that is pressed anywhere on its row: the cashier's eyes are on the customer. */
export function TickRow({ label, value, on, off, onChange }: TickRowProps) {
  const t = useTheme()
  // Shared by the row and its tick box, so both borders change colour together.
  const edge = value ? t.success : t.inputBorder
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-label={label}
      onPress={() => onChange(!value)}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.row,
        { backgroundColor: value ? t.successBg : t.chipBg, borderColor: edge },
        soft(t, 'raiseSm', value),
      ]}
    >
      <View
        style={[styles.tick, { borderColor: edge, backgroundColor: value ? t.success : t.inputBg }]}
      >
        {value && <Check c={t.surface} s={16} />}
      </View>
      <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
      <Text style={[styles.state, { color: value ? t.success : t.textTertiary }]}>
        {value ? on : off}
      </Text>
    </Pressable>
  )
}

/**
 * The label's `flex: 1` takes the free width, which keeps the state word at the right edge.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 14,
    paddingVertical: 6,
    overflow: 'hidden',
  },
  tick: {
    width: 26,
    height: 26,
    borderRadius: 8,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
  state: { fontFamily: fonts.medium, fontSize: 13 },
})
