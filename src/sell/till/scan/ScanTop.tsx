/*
 * Draws the scanner's top bar: a button to close, the title, and switches for zoom and torch.
 * Whether a switch is on comes from the parent; a press only reports itself, and the new look
 * follows with the next props.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, ripple, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'

interface ScanTopProps {
  title: string
  torch: boolean
  zoomed: boolean
  onTorch: () => void
  onZoom: () => void
  onClose: () => void
}

export function ScanTop({ title, torch, zoomed, onTorch, onZoom, onClose }: ScanTopProps) {
  const t = useTheme()
  // The ink has to change together with the fill in `Round`, which turns to the accent colour when
  // a switch is on.
  const inkOf = (isOn: boolean) => (isOn ? t.accentText : t.textPrimary)
  return (
    <View style={styles.bar}>
      <Round label={tr('Close the camera')} onPress={onClose}>
        <Icon name="close" size={24} color={t.textPrimary} />
      </Round>
      <Text style={[styles.title, { color: t.textPrimary }]} role="heading" numberOfLines={2}>
        {title}
      </Text>
      <Round label={tr('Zoom in')} isOn={zoomed} onPress={onZoom}>
        <Text style={[styles.times, { color: inkOf(zoomed) }]}>2×</Text>
      </Round>
      <Round label={tr('Torch')} isOn={torch} onPress={onTorch}>
        <Icon name="torch" size={24} color={inkOf(torch)} />
      </Round>
    </View>
  )
}

interface RoundProps {
  /**
   * Read aloud by a screen reader, as the button shows only an icon or '2×'.
   */
  label: string
  /** For what can be switched. */
  isOn?: boolean
  onPress: () => void
  children: ReactNode
}

/**
 * The button that closes leaves `isOn` undefined, so it gets the plain fill and is not announced
 * as a switch.
 */
function Round({ label, isOn, onPress, children }: RoundProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-pressed={isOn}
      aria-selected={isOn}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.round, { backgroundColor: isOn ? t.accent : t.chipBg }]}
    >
      {children}
    </Pressable>
  )
}

/**
 * A radius of 24 on a side of 48 makes a circle, and `overflow` cuts the ripple to it.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12 },
  title: { flex: 1, fontFamily: fonts.heading, fontSize: 19 },
  round: {
    width: 48,
    height: 48,
    borderRadius: 24,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  times: { fontFamily: fonts.semibold, fontSize: 16 },
})
