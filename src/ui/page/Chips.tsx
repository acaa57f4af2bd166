/*
 * Lays its children side by side, 7 points apart, also between the lines they break into.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** A row of `Chip`s that wraps. */
export function Chips({ children }: { children?: ReactNode }) {
  return <View style={styles.row}>{children}</View>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 7, marginTop: 8 },
})
