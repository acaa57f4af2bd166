import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { isActive, onActiveChange } from '../platform/appState'
import { useTheme } from '../ui/theme/theme'

/**
 * Hides the shop's figures while something else is in front. Android takes the picture for its list of recent
 * applications before this is drawn: there `modules/till-phone` keeps it from taking one.
 */
export function PrivacyCover() {
  const active = useSyncExternalStore(onActiveChange, isActive)
  const { appBg } = useTheme()
  if (active) return null
  return (
    <View
      testID="privacy-cover"
      style={[StyleSheet.absoluteFill, { backgroundColor: appBg, pointerEvents: 'none' }]}
    />
  )
}
