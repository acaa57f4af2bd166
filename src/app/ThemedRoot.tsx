/*
 * Lays the theme's background under its children, and paints the window again whenever mode or
 * colour changes.
 */
import { type ReactNode, useEffect } from 'react'
import { View } from 'react-native'
import { paintWindow } from '../platform/windowLook'
import { useTheme } from '../ui/theme/theme'

export function ThemedRoot({ children }: { children: ReactNode }) {
  const { appBg, mode } = useTheme()
  useEffect(() => paintWindow(mode, appBg), [mode, appBg])
  return <View style={{ flex: 1, backgroundColor: appBg }}>{children}</View>
}
