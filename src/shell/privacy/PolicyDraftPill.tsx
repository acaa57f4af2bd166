/*
 * Shows the policy's draft label in the current language, as a small pill in warning colours.
 */
import { StyleSheet, Text, View } from 'react-native'
import { getLang } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { POLICY_DRAFT_LABEL } from './policy'
import { pick } from './triple'

export function PolicyDraftPill() {
  const t = useTheme()
  return (
    <View style={[styles.pill, { backgroundColor: t.warningBg }]}>
      <Text style={[styles.label, { color: t.warning }]}>
        {pick(POLICY_DRAFT_LABEL, getLang())}
      </Text>
    </View>
  )
}

/**
 * Aligning to the start keeps the pill as wide as its text, and the oversized radius makes its
 * ends fully round.
 */
const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', borderRadius: 999, paddingHorizontal: 10, paddingVertical: 3 },
  label: { fontFamily: fonts.semibold, fontSize: 11 },
})
