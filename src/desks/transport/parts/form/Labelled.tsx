import { createContext, type ReactNode, useContext } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** Side by side fields share the width; one below the other, that would be their height. */
const InPair = createContext(false)

/** A field with its name above it. */
export function Labelled({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={[styles.field, useContext(InPair) && styles.half]}>
      <Text aria-hidden style={[styles.label, { color: useTheme().textSecondary }]}>
        {label}
      </Text>
      {children}
    </View>
  )
}

/** Fields that stand side by side where there is room. */
export const Pair = ({ children }: { children: ReactNode }) => (
  <View style={styles.pair}>
    <InPair value>{children}</InPair>
  </View>
)

const styles = StyleSheet.create({
  field: { gap: 4 },
  half: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
  label: { fontFamily: fonts.medium, fontSize: textSize.small },
  pair: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 10 },
})
