import { Children, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** Boxes that stand side by side where there is room. */
export const InRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (box) => box && <View style={styles.box}>{box}</View>)}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 10 },
  box: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
})
