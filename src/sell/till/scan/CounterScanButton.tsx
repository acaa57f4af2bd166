/*
 * Shows the button that starts scanning, or nothing where the device cannot scan. It is memoised,
 * so a caller has to pass the same onPress function each time to be spared a render.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useCanScan } from '#/devices/scan/useCanScan'
import { tr } from '#/i18n/tr'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'

interface CounterScanButtonInputs {
  onPress: () => void
}

/** Not there at all where there is no camera. */
export const CounterScanButton = memo(function CounterScanButton({
  onPress,
}: CounterScanButtonInputs) {
  const t = useTheme()
  // The hook runs on every render, after useTheme, so the early return does not change the order
  // of hooks.
  if (!useCanScan()) return null
  return (
    <Pressable
      role="button"
      aria-label={tr('Scan barcode')}
      onPress={onPress}
      android_ripple={ripple(t.accentText)}
      style={[styles.button, { backgroundColor: t.accent }, soft(t, 'raiseSm')]}
    >
      <Icon name="scan" size={24} color={t.accentText} />
      <Text style={[styles.label, { color: t.accentText }]}>{tr('Scan')}</Text>
    </Pressable>
  )
})

/**
 * Hidden overflow keeps the ripple within the rounded corners.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 16,
    borderRadius: 16,
    overflow: 'hidden',
  },
  label: { fontFamily: fonts.semibold, fontSize: 15.5 },
})
