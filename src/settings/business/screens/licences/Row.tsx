/*
 * Draws one licence as a pressable line: thumbnail, name, details, days left and status. The list
 * passes in the theme and a `tone` function, and the colour that function gives for the status is
 * used for both the days line and the status word, so the two agree.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { k } from '#/ui/compact/k'
import { fonts, textSize, type ThemeTokens } from '#/ui/theme/theme'
import type { BusinessDocument } from '#/settings/business/documents/client'
import { categoryLabel } from '#/settings/business/documents/rules/categories'
import { licenceDaysLine } from '#/settings/business/documents/rules/daysLine'
import { Thumb } from './Thumb'

/**
 * Keyed by the status type, so a status added there does not compile until it has a word here. The
 * entries are constants made when the module loads; the row passes them through `tr` only when it
 * draws.
 */
const STATUS_WORDS: Readonly<Record<BusinessDocument['status'], string>> = {
  EXPIRED: trk('Expired'),
  EXPIRING_SOON: trk('Renew soon'),
  VALID: trk('Valid'),
  NO_EXPIRY: trk('No expiry'),
}

/**
 * Only the two statuses that call for action stand out. `VALID` and `NO_EXPIRY` both fall through
 * to the quiet tertiary colour, as would a status added later.
 */
export const toneOf = (t: ThemeTokens, status: BusinessDocument['status']): string => {
  if (status === 'EXPIRED') return t.danger
  return status === 'EXPIRING_SOON' ? t.warning : t.textTertiary
}

interface RowProps {
  d: BusinessDocument
  /** Its place in its card. */
  i: number
  t: ThemeTokens
  /**
   * Takes only the status, so a caller that uses `toneOf` has to bind the theme first.
   */
  tone: (status: BusinessDocument['status']) => string
  /**
   * Without it the row is still drawn, but disabled.
   */
  onPress?: (() => void) | undefined
}

/** One of the shop's licences, and how long it still holds. */
export function Row({ d, i, t, tone, onPress }: RowProps) {
  const colour = tone(d.status)
  // Missing and empty details are dropped before joining, so no separator is left dangling. With a
  // number "P-12" and neither vehicle nor holder, the line is the category, one dot and "P-12".
  const about = [
    tr(categoryLabel(d.category)),
    ...[d.vehicleNo, d.documentNumber, d.holderName].filter(Boolean),
  ].join(' · ')
  return (
    <Pressable
      role="button"
      aria-label={d.name}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [
        k.row,
        i > 0 && [styles.line, { borderTopColor: t.divider }],
        pressed && styles.pressed,
      ]}
    >
      <Thumb d={d} t={t} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
          {d.name}
        </Text>
        <Text style={[styles.about, { color: t.textSecondary }]}>
          {about + (d.file ? tr(' · scan attached') : '')}
        </Text>
        <Text style={[styles.about, { color: colour }]}>{licenceDaysLine(d.daysUntilExpiry)}</Text>
      </View>
      <Text style={[styles.status, { color: colour }]}>{tr(STATUS_WORDS[d.status])}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  pressed: { opacity: 0.7 },
  words: { flex: 1, minWidth: 0 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  about: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17, marginTop: 1 },
  status: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
