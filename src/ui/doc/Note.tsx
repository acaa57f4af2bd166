import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '../theme/theme'

export function Note({ children }: { children: ReactNode }) {
  const t = useTheme()
  return (
    <View style={[styles.box, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}>
      <Text style={[styles.text, { color: t.textSecondary }]}>{children}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 13, padding: 14, marginBottom: 14 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
