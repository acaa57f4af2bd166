/*
 * Shows a bill's state as a coloured label, or a blank block of fixed size until the state is
 * known. The badge brings both the words and the tone, and the tone picks the style by its name.
 */
import { StyleSheet, Text, View } from 'react-native'
import type { StatusBadge } from '#/billing/paymentState'
import { tr } from '#/i18n/tr'
import { fonts, textSize, themed } from '../theme/theme'

interface StatusPillProps {
  /** Absent while the figures behind it are loading. */
  badge?: StatusBadge | undefined
}

/** How a bill stands, at the end of its row. */
export function StatusPill({ badge }: StatusPillProps) {
  const styles = useLook()
  if (!badge) return <View role="img" aria-label={tr('Loading')} style={styles.loading} />
  return <Text style={styles[badge.tone]}>{badge.label}</Text>
}

/**
 * The names below are looked up with badge.tone, so a new tone needs an entry here.
 */
const useLook = themed((t) => {
  // Shared by the block and the pills, so both keep the same edge and top margin. Without `as
  // const` the alignment would widen to a plain string, which the style types refuse.
  const place = { alignSelf: 'flex-end', borderRadius: 6, marginTop: 3 } as const
  const pill = {
    ...place,
    paddingHorizontal: 9,
    paddingVertical: 3,
    fontFamily: fonts.bold,
    fontSize: textSize.small,
  }
  return StyleSheet.create({
    loading: { ...place, width: 54, height: 21, backgroundColor: t.surface2 },
    success: { ...pill, backgroundColor: t.successBg, color: t.success },
    warning: { ...pill, backgroundColor: t.warningBg, color: t.warning },
    danger: { ...pill, backgroundColor: t.dangerBg, color: t.danger },
    neutral: { ...pill, backgroundColor: t.surface2, color: t.textSecondary },
  })
})
