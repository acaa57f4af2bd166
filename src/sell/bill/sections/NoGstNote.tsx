/*
 * Explains to the user why the bill carries no GST, in words that depend on the reason useNoGst
 * gives.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** Why the shop bills without GST. */
export function NoGstNote({ style }: { style?: StyleProp<TextStyle> }) {
  const t = useTheme()
  const noGst = useNoGst()
  // Nothing is drawn until there is a reason, so the note can be placed without a check around it.
  if (!noGst) return null
  // Any reason other than composition is worded as a missing registration, so a new kind of reason
  // needs its own branch below.
  const name = noGst.name ?? tr('Your shop')
  return (
    <Text style={[styles.text, { color: t.textSecondary }, style]}>
      <Text style={[styles.strong, { color: t.textPrimary }]}>{tr('No GST on this bill.')}</Text>{' '}
      {noGst.reason === 'composition'
        ? trf(
            '{0} is a composition dealer, so by law it issues a Bill of Supply and cannot charge GST.',
            name,
          )
        : trf(
            '{0} has no GST registration (no GSTIN), so by law it issues a Bill of Supply and cannot charge GST.',
            name,
          )}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18, marginBottom: 10 },
  strong: { fontFamily: fonts.bold },
})
