import { StyleSheet, View } from 'react-native'
import { Chevron } from '#/ui/icons/Chevron'
import type { IconProps } from '#/ui/icons/IconProps'

/** The mark at the end of a row that leads to another screen. */
export function Forward({ c }: IconProps) {
  return (
    <View style={styles.turned} aria-hidden>
      <Chevron c={c} />
    </View>
  )
}

const styles = StyleSheet.create({ turned: { transform: [{ rotate: '-90deg' }] } })
