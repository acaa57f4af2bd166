/*
 * Lays its children in a line at least 48 points high, with a thin line above unless it is the
 * first. It becomes a button only when there is something to press.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useTheme } from '../theme/theme'

interface RowProps {
  /** The first of its card has no line above it. */
  first?: boolean | undefined
  onPress?: (() => void) | undefined
  children?: ReactNode
}

export function Row({ first, onPress, children }: RowProps) {
  const t = useTheme()
  // For the first row this is false, which a style list skips.
  const line = !first && [styles.line, { borderTopColor: t.divider }]
  // Without a handler, a screen reader must not announce a button.
  if (!onPress) return <View style={[styles.row, line]}>{children}</View>
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, line, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingVertical: 10,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  pressed: { opacity: 0.7 },
})
