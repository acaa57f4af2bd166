/*
 * Draws one settings row: a label with an optional smaller line on the left, and a Toggle on the
 * right that gets the same label as its name. The row keeps no copy of the value, so a change
 * shows once the caller passes the new one down.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Toggle } from '../signin/Toggle'
import { fonts, useTheme } from '../theme/theme'
import { k } from './k'

interface SwitchRowProps {
  label: string
  sub?: string | undefined
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean | undefined
  /** The first of its card has no line above it. */
  first?: boolean | undefined
}

export function SwitchRow({ label, sub, value, onChange, disabled, first }: SwitchRowProps) {
  const t = useTheme()
  return (
    <View style={[k.row, !first && [styles.line, { borderTopColor: t.divider }]]}>
      <View style={styles.words}>
        <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
        {sub ? <Text style={[styles.sub, { color: t.textTertiary }]}>{sub}</Text> : null}
      </View>
      <Toggle value={value} onChange={onChange} disabled={disabled} label={label} />
    </View>
  )
}

/**
 * The words take the width the toggle leaves, and minWidth 0 lets them shrink and wrap there.
 */
const styles = StyleSheet.create({
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, minWidth: 0 },
  label: { fontFamily: fonts.semibold, fontSize: 13.5 },
  sub: { fontFamily: fonts.body, fontSize: 11, lineHeight: 16, marginTop: 2 },
})
