import { StyleSheet, Text, View } from 'react-native'
import type { StatusBadge } from '../../billing/paymentState'
import { tr } from '../../i18n/tr'
import { fonts, textSize, themed } from '../theme/theme'

interface StatusPillProps {
  /** Absent while the figures behind it are loading. */
  badge?: StatusBadge | undefined
}

/** How a bill stands, at the end of its row. */
export function StatusPill({ badge }: StatusPillProps) {
  const { grounds, inks } = useLook()
  if (!badge) return <View role="img" aria-label={tr('Loading')} style={grounds.loading} />
  return (
    <View style={grounds[badge.tone]}>
      <Text style={inks[badge.tone]}>{badge.label}</Text>
    </View>
  )
}

const useLook = themed((t) => {
  const place = { alignSelf: 'flex-end', borderRadius: 6, marginTop: 3 } as const
  const pill = { ...place, paddingHorizontal: 9, paddingVertical: 3 }
  const label = { fontFamily: fonts.bold, fontSize: textSize.small }
  return {
    grounds: StyleSheet.create({
      loading: { ...place, width: 54, height: 21, backgroundColor: t.surface2 },
      success: { ...pill, backgroundColor: t.successBg },
      warning: { ...pill, backgroundColor: t.warningBg },
      danger: { ...pill, backgroundColor: t.dangerBg },
      neutral: { ...pill, backgroundColor: t.surface2 },
    }),
    inks: StyleSheet.create({
      success: { ...label, color: t.success },
      warning: { ...label, color: t.warning },
      danger: { ...label, color: t.danger },
      neutral: { ...label, color: t.textSecondary },
    }),
  }
})
