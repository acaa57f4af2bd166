import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { OnGround } from '../surfaces/plate'
import { soft, useTheme } from '../theme/theme'

interface CardProps {
  onPress?: (() => void) | undefined
  /** Room between its children. */
  gap?: number | undefined
  children: ReactNode
}

export function Card({ onPress, gap = 0, children }: CardProps) {
  const t = useTheme()
  const look = [
    styles.card,
    { gap, backgroundColor: t.surface, borderColor: t.cardBorder },
    soft(t, 'edge'),
  ]
  const content = <OnGround value={false}>{children}</OnGround>
  if (!onPress) return <View style={look}>{content}</View>
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 13, padding: 14, marginBottom: 10 },
  pressed: { opacity: 0.8 },
})
