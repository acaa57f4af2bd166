/*
 * Draws one labelled switch line of a channel card. It keeps no state of its own: the value comes
 * in from the parent, and a press goes back out through onChange for the parent to apply.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Toggle } from '#/ui/signin/Toggle'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'

interface ChanRowProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
  /**
   * Fades the whole row to half opacity and is also handed to the toggle, so the look and the
   * control agree.
   */
  disabled: boolean
  /** Of the channel. */
  color: string
  /** The first of its card has no line above it. */
  first?: boolean
}

/** A switch of one channel. */
export function ChanRow({ label, value, onChange, disabled, color, first }: ChanRowProps) {
  const t = useTheme()
  return (
    <View
      style={[
        styles.row,
        !first && [styles.line, { borderTopColor: t.divider }],
        disabled && styles.off,
      ]}
    >
      <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
      <Toggle value={value} onChange={onChange} disabled={disabled} label={label} color={color} />
    </View>
  )
}

/**
 * The label takes all the free width, which pushes the toggle to the far edge; minHeight keeps
 * rows as tall as an input.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: control.input },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  off: { opacity: 0.5 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.body },
})
