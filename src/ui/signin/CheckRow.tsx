/*
 * Puts a sentence of consent beside a switch by handing both to ToggleLine, which makes the whole
 * row pressable.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { type ThemeTokens, fonts } from '../theme/theme'
import { ToggleLine } from './ToggleLine'

interface CheckRowProps {
  t: ThemeTokens
  checked: boolean
  onToggle: () => void
  /** The sentence that is agreed to. */
  children: ReactNode
}

/**
 * The new value that ToggleLine reports is dropped, so the owner of `checked` must flip it in
 * onToggle.
 */
export const CheckRow = ({ t, checked, onToggle, children }: CheckRowProps) => (
  <ToggleLine value={checked} onChange={() => onToggle()} style={styles.row}>
    <Text style={[styles.text, { color: t.textSecondary }]}>{children}</Text>
  </ToggleLine>
)

const styles = StyleSheet.create({
  row: { paddingVertical: 4 },
  text: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18 },
})
