import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '../theme/theme'
import { k } from './k'

interface NoteProps {
  /** Any tone makes it a warning of danger. */
  tone?: 'danger' | undefined
  children: ReactNode
}

export function Note({ tone, children }: NoteProps) {
  const t = useTheme()
  const fill = tone ? t.dangerBg : t.chipBg
  return (
    <View style={[k.note, { backgroundColor: fill, borderColor: t.cardBorder }]}>
      <Text style={[styles.text, { color: tone ? t.danger : t.textSecondary }]}>{children}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
