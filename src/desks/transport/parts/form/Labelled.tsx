import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '../../../../ui/theme/theme'

/** A field with its name above it. */
export function Labelled({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.field}>
      <Text aria-hidden style={[styles.label, { color: useTheme().textSecondary }]}>
        {label}
      </Text>
      {children}
    </View>
  )
}

/** Fields that stand side by side where there is room. */
export const Pair = ({ children }: { children: ReactNode }) => (
  <View style={styles.pair}>{children}</View>
)

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 130, gap: 4 },
  label: { fontFamily: fonts.medium, fontSize: textSize.small },
  pair: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 10 },
})
