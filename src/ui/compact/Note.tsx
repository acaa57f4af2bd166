import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Folded } from '../Folded'
import { fonts, textSize, useTheme } from '../theme/theme'
import { k } from './k'

interface NoteProps {
  /** Any tone makes it a warning of danger. */
  tone?: 'danger' | undefined
  /** It answers a press, or refuses: nothing of it is folded away. */
  whole?: boolean
  children: ReactNode
}

export function Note({ tone, whole = false, children }: NoteProps) {
  const t = useTheme()
  const fill = tone ? t.dangerBg : t.chipBg
  return (
    <View style={[k.note, { backgroundColor: fill, borderColor: t.cardBorder }]}>
      <Folded
        lineHeight={18}
        whole={whole || tone !== undefined}
        style={[styles.text, { color: tone ? t.danger : t.textSecondary }]}
      >
        {children}
      </Folded>
    </View>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
