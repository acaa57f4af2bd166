import { StyleSheet, Text, View } from 'react-native'
import type { StatusBadge } from '../../billing/paymentState'
import { tr } from '../../i18n/tr'
import { type Colour, fonts, textSize, useTheme } from '../theme/theme'

const COLOURS = {
  success: ['success', 'successBg'],
  warning: ['warning', 'warningBg'],
  danger: ['danger', 'dangerBg'],
  neutral: ['textSecondary', 'surface2'],
} satisfies Record<StatusBadge['tone'], [ink: Colour, ground: Colour]>

interface StatusPillProps {
  /** Absent while the figures behind it are loading. */
  badge?: StatusBadge | undefined
}

/** How a bill stands, at the end of its row. */
export function StatusPill({ badge }: StatusPillProps) {
  const t = useTheme()
  if (!badge) {
    return (
      <View
        role="img"
        aria-label={tr('Loading')}
        style={[styles.loading, { backgroundColor: t.surface2 }]}
      />
    )
  }
  const [ink, ground] = COLOURS[badge.tone]
  return (
    <View style={[styles.pill, { backgroundColor: t[ground] }]}>
      <Text style={[styles.label, { color: t[ink] }]}>{badge.label}</Text>
    </View>
  )
}

const place = { alignSelf: 'flex-end', borderRadius: 6, marginTop: 3 } as const
const styles = StyleSheet.create({
  loading: { ...place, width: 54, height: 21 },
  pill: { ...place, paddingHorizontal: 9, paddingVertical: 3 },
  label: { fontFamily: fonts.bold, fontSize: textSize.small },
})
