import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** Boxes under each other on a phone, and side by side where there is room. */
export const Boxes = ({ children }: { children: ReactNode }) => (
  <View style={styles.grid}>
    {Children.map(children, (box) => (
      <View style={styles.cell}>{box}</View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 9 },
  cell: { flexGrow: 1, flexShrink: 1, flexBasis: 300, minWidth: 0 },
})
