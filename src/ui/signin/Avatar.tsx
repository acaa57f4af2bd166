import { StyleSheet, Text, View } from 'react-native'
import type { StatusBadge } from '#/billing/paymentState'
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
  /** How the record beside it stands: then its colour says that, and nothing else. */
  tone?: StatusBadge['tone'] | undefined
  size?: number
}

export function Avatar({ initials, index = 0, tone, size = 30 }: AvatarProps) {
  const { box, text } = stylesFor(size)
  return (
    // The name beside it says more.
    <View aria-hidden style={[box, tone ? TONED[tone] : COLOURED[index % AVATAR_COLORS.length]]}>
      <Text style={text}>{initials}</Text>
    </View>
  )
}

const COLOURED = AVATAR_COLORS.map(
  (backgroundColor) => StyleSheet.create({ one: { backgroundColor } }).one,
)

/** Those of the day, at night too: the letters on them are white. */
const TONED = StyleSheet.create({
  success: { backgroundColor: light.success },
  warning: { backgroundColor: light.warning },
  danger: { backgroundColor: light.danger },
  neutral: { backgroundColor: light.textSecondary },
})

const madeStyles = (size: number) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: size,
      height: size,
      borderRadius: size * 0.27,
    },
    text: { fontFamily: fonts.bold, fontSize: size * 0.37, color: ON_ACCENT },
  })

const known = new Map<number, ReturnType<typeof madeStyles>>()

/** Made once for each size, of which there are few: a list draws hundreds. */
function stylesFor(size: number): ReturnType<typeof madeStyles> {
  const styles = known.get(size) ?? madeStyles(size)
  known.set(size, styles)
  return styles
}
