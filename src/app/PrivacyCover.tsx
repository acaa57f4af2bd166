import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { isActive, onActiveChange } from '../platform/appState'
import { useTheme } from '../ui/theme/theme'

/** The list of recent applications shows a picture of the screen; the shop's figures stay out of it. */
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
