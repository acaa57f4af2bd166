/*
 * Tells the user that a service opens only after registration, either as a small line under a
 * control or as a card that stands in for the service. Both take their words from
 * `AFTER_REGISTRATION`, so the wording stays the same in the two places.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { AFTER_REGISTRATION } from '../rules/registration'

/** Under a control of a service that is not open yet. */
export function AfterRegistrationNote({ style }: { style?: StyleProp<TextStyle> }) {
  // The caller's style comes last in the list below and so can override the margin or the colour.
  const t = useTheme()
  return (
    <Text style={[styles.note, { color: t.textTertiary }, style]}>{tr(AFTER_REGISTRATION)}</Text>
  )
}

interface AfterRegistrationCardProps {
  /**
   * Shown as it is given, so the caller translates it; only the pill is translated here.
   */
  title: string
  /**
   * Placed inside a Text, so it should be words or inline text. Without it the card is just its
   * heading row.
   */
  children?: ReactNode
}

/** In place of a service that is not open yet. */
export function AfterRegistrationCard({ title, children }: AfterRegistrationCardProps) {
  const t = useTheme()
  return (
    <View style={[styles.card, { backgroundColor: t.surface, borderColor: t.cardBorder }]}>
      <View style={styles.head}>
        <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
        <View style={[styles.pill, { backgroundColor: t.chipBg }]}>
          <Text style={[styles.pillText, { color: t.textSecondary }]}>
            {tr(AFTER_REGISTRATION)}
          </Text>
        </View>
      </View>
      {children ? <Text style={[styles.body, { color: t.textSecondary }]}>{children}</Text> : null}
    </View>
  )
}

/**
 * The title grows to push the pill to the far edge, and the row wraps when both do not fit.
 */
const styles = StyleSheet.create({
  note: { fontFamily: fonts.body, fontSize: 11.5, marginTop: 4 },
  card: { borderWidth: 1, borderRadius: 13, padding: 14, marginBottom: 14 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { flexGrow: 1, flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  pill: { borderRadius: 999, paddingHorizontal: 10, paddingVertical: 3 },
  pillText: { fontFamily: fonts.medium, fontSize: 11 },
  body: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 18, marginTop: 8 },
})
