import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { Btn } from '#/ui/doc/Btn'

/** A button between cards, which leaves room around itself. */
export const LoneBtn = (button: ComponentProps<typeof Btn>) => (
  <View style={styles.room}>
    <Btn {...button} />
  </View>
)

const styles = StyleSheet.create({ room: { marginTop: 2, marginBottom: 12 } })
