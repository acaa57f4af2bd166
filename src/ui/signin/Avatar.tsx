import { StyleSheet, Text, View } from 'react-native'
import {
  ACCENT,
  ACCENT_DEEP,
  AVATAR_PURPLE,
  fonts,
  light,
  MARIGOLD,
  ON_ACCENT,
} from '../theme/theme'

export const AVATAR_COLORS = [ACCENT, MARIGOLD, light.success, AVATAR_PURPLE, ACCENT_DEEP] as const

interface AvatarProps {
  initials: string
  /** Its place in a list, so that neighbours differ. */
  index?: number
  size?: number
}

export function Avatar({ initials, index = 0, size = 30 }: AvatarProps) {
  return (
    <View
      // The name beside it says more.
      aria-hidden
      style={[
        styles.square,
        {
          width: size,
          height: size,
          borderRadius: size * 0.27,
          backgroundColor: AVATAR_COLORS[index % AVATAR_COLORS.length],
        },
      ]}
    >
      <Text style={[styles.initials, { fontSize: size * 0.37 }]}>{initials}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center' },
  initials: { fontFamily: fonts.bold, color: ON_ACCENT },
})
