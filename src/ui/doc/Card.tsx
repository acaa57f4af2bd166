/*
 * Draws a bordered box around its children, as a button if it has an onPress and as a plain view
 * if not. Both forms share one look and one content, so they differ only in how they take a press
 * and what they tell a screen reader.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { FormTop } from '../form/FormTop'
import { OnGround } from '../surfaces/plate'
import { soft, useTheme } from '../theme/theme'

interface CardProps {
  onPress?: (() => void) | undefined
  /** Room between its children. */
  gap?: number | undefined
  /** What a card is that stands out from the others. */
  label?: string | undefined
  children: ReactNode
}

export function Card({ onPress, gap = 0, label, children }: CardProps) {
  const t = useTheme()
  const look = [
    styles.card,
    { gap, backgroundColor: t.surface, borderColor: t.cardBorder },
    soft(t, 'edge'),
  ]
  const content = (
    <OnGround value={false}>
      <FormTop>{children}</FormTop>
    </OnGround>
  )
  // Without a press the card must not be announced as a button. Role and name are set together, so
  // an unnamed card forms no group.
  if (!onPress) {
    return (
      <View style={look} {...(label && { role: 'group', 'aria-label': label })}>
        {content}
      </View>
    )
  }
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
