/*
 * Draws a bar with a back button, the title and, when onScan is given, a scan button. It keeps no
 * state: both presses go straight to the parent's callbacks.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { Icon } from '#/sell/till/look/Icon'

interface BillHeadProps {
  onBack: () => void
  /** Where the camera can scan. */
  onScan?: (() => void) | undefined
}

/** The head bar of a phone's bill page. */
export function BillHead({ onBack, onScan }: BillHeadProps) {
  const t = useTheme()
  // Shared by both buttons so that they look alike; each puts its own style after it, and the
  // later entry wins where two set the same property.
  const box = [
    styles.box,
    { backgroundColor: t.card, borderColor: t.cardBorder },
    soft(t, 'raiseSm'),
  ]
  // The back button shows only an icon and needs an aria-label, while the scan button is read out
  // by its text.
  return (
    <View style={styles.bar}>
      <Pressable
        role="button"
        aria-label={tr('Back')}
        onPress={onBack}
        android_ripple={ripple(t.textPrimary)}
        style={[box, styles.back]}
      >
        <Icon name="back" size={24} color={t.textPrimary} />
      </Pressable>
      <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
        {tr('Bill')}
      </Text>
      {onScan && (
        <Pressable
          role="button"
          onPress={onScan}
          android_ripple={ripple(t.accentInk)}
          style={[box, styles.scan]}
        >
          <Icon name="scan" size={22} color={t.accentInk} />
          <Text style={[styles.scanText, { color: t.accentInk }]}>{tr('Scan more')}</Text>
        </Pressable>
      )}
    </View>
  )
}

/**
 * The title's flex takes the free width, which holds the scan button at the far edge.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: { minHeight: 48, borderWidth: 1, borderRadius: 14, overflow: 'hidden' },
  back: { width: 48, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, fontFamily: fonts.heading, fontSize: 20 },
  scan: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 14 },
  scanText: { fontFamily: fonts.semibold, fontSize: 14.5 },
})
