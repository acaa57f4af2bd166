/*
 * Puts a label inside a ToggleLine and lets it take the width that is left, so that a long text
 * wraps; the caller owns the value and has to pass the new one back in.
 */
import { StyleSheet, Text } from 'react-native'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, useTheme } from '#/ui/theme/theme'

interface TickProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
}

/** A choice of yes or no, whose text may be long. */
export function Tick({ label, value, onChange }: TickProps) {
  return (
    <ToggleLine value={value} onChange={onChange} label={label}>
      <Text style={[styles.text, { color: useTheme().textSecondary }]}>{label}</Text>
    </ToggleLine>
  )
}

const styles = StyleSheet.create({
  text: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18 },
})
