import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { Card } from '#/ui/doc/Card'
import { ripple, useTheme } from '#/ui/theme/theme'

interface OpenCardProps {
  onPress?: (() => void) | undefined
  /** Buttons of its own, which cannot lie in what opens. */
  actions?: ReactNode
  children: ReactNode
}

/** Some lines about a record; a press on them opens it. */
export function OpenCard({ onPress, actions, children }: OpenCardProps) {
  const t = useTheme()
  if (!actions || !onPress) {
    return (
      <Card gap={2} onPress={onPress}>
        {children}
        {actions}
      </Card>
    )
  }
  return (
    <Card gap={8}>
      <Pressable
        role="button"
        onPress={onPress}
        android_ripple={ripple(t.textPrimary)}
        style={styles.lines}
      >
        {children}
      </Pressable>
      {actions}
    </Card>
  )
}

const styles = StyleSheet.create({ lines: { gap: 2, minHeight: 44, justifyContent: 'center' } })
