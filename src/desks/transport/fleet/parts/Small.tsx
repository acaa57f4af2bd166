import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

interface SmallProps {
  strong?: boolean | undefined
  /** It tells of a loss, or of what is late. */
  bad?: boolean | undefined
  children: ReactNode
}

/** One line of a card. */
export function Small({ strong = false, bad = false, children }: SmallProps) {
  const t = useTheme()
  const color = bad ? t.danger : strong ? t.textPrimary : t.textSecondary
  return <Text style={[strong ? styles.strong : styles.plain, { color }]}>{children}</Text>
}

const line = { fontVariant: ['tabular-nums' as const], lineHeight: 18 }

const styles = StyleSheet.create({
  plain: { ...line, fontFamily: fonts.medium, fontSize: 12 },
  strong: { ...line, fontFamily: fonts.semibold, fontSize: 13.5 },
})
