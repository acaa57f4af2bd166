import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** Chips side by side, in as many rows as they need. */
export const ChipWrap = ({ label, children }: { label?: string; children: ReactNode }) => (
  <View style={styles.row} role="group" aria-label={label}>
    {children}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
})
