import { Children, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

/** So many stand beside each other on a phone. */
const FIT = 2

/** Buttons in one line. More than two of them can be pushed aside: in lines of their own they would hide what is under them. */
export function BtnRow({ children }: { children: ReactNode }) {
  const buttons = Children.toArray(children)
  if (buttons.length === 0) return null
  if (buttons.length <= FIT) return <View style={[styles.row, styles.above]}>{children}</View>
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={[styles.row, styles.inside]}
    >
      {Children.map(buttons, (button) => (
        <View style={styles.button}>{button}</View>
      ))}
    </ScrollView>
  )
}

const EDGE = 16

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  // What follows, such as the next box, is not to touch it.
  above: { marginTop: 10, marginBottom: 6 },
  // Room for the shadows; the last button that is seen is cut by the edge of the screen: there are more.
  strip: { flexGrow: 0, marginTop: 2, marginHorizontal: -EDGE },
  inside: { minWidth: '100%', paddingHorizontal: EDGE, paddingTop: 8, paddingBottom: 8 },
  button: { flexGrow: 1 },
})
