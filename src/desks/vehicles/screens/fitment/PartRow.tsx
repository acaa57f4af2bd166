/*
 * Frames one row of a list inside a card, with a hairline above it unless it is the first, so that
 * lines fall between rows and not at the top edge.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTheme } from '#/ui/theme/theme'

interface PartRowProps {
  /** It has no line above it. */
  first: boolean
  children: ReactNode
}

export function PartRow({ first, children }: PartRowProps) {
  const { divider } = useTheme()
  // The colour comes from the theme at render time, so it is added here and not in the fixed
  // styles below.
  return (
    <View style={[styles.row, !first && [styles.line, { borderTopColor: divider }]]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 10 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
})
