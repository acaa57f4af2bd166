import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { Folded } from '../Folded'
import { usePlate } from '../surfaces/plate'
import { useTheme } from '../theme/theme'
import { k } from './k'

interface FootProps {
  style?: StyleProp<TextStyle>
  /** It answers a press, or refuses: nothing of it is folded away. */
  whole?: boolean
  children: ReactNode
}

export function Foot({ style, whole = false, children }: FootProps) {
  const ink = { color: useTheme().textTertiary }
  return (
    <View style={[styles.foot, style]}>
      <Folded
        lineHeight={17}
        whole={whole}
        style={[k.foot, ink, usePlate(), style, styles.withinFoot]}
      >
        {children}
      </Folded>
    </View>
  )
}

const styles = StyleSheet.create({
  foot: { marginTop: 12 },
  // The distance to what is above and below belongs to the whole of it.
  withinFoot: { marginTop: 0, marginBottom: 0 },
})
