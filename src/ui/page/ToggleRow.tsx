/*
 * Draws a setting as a label, with an optional smaller line under it, and a `Toggle` at the end.
 * The row holds no state: `value` and `onChange` go straight to the toggle.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Toggle } from '../signin/Toggle'
import { fonts, useTheme } from '../theme/theme'
import { Guided } from './GuideAnchor'

interface ToggleRowProps {
  label: string
  sub?: string | undefined
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean | undefined
  /** The first of its card has no line above it. */
  first?: boolean | undefined
  guide?: string | undefined
}

export function ToggleRow({ label, sub, value, onChange, disabled, first, guide }: ToggleRowProps) {
  const t = useTheme()
  // The row itself takes no press, only the toggle does. It is given the label as well, because
  // the visible text is a separate element beside it.
  return (
    <Guided guide={guide}>
      <View style={[styles.row, !first && [styles.line, { borderTopColor: t.divider }]]}>
        <View style={styles.words}>
          <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
          {sub ? <Text style={[styles.sub, { color: t.textTertiary }]}>{sub}</Text> : null}
        </View>
        <Toggle value={value} onChange={onChange} disabled={disabled} label={label} />
      </View>
    </Guided>
  )
}

/**
 * `words` takes the width that is left, so the toggle stands at the far edge and a long label
 * wraps instead of pushing it out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingVertical: 8,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1 },
  label: { fontFamily: fonts.semibold, fontSize: 13.5 },
  sub: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15, marginTop: 2 },
})
