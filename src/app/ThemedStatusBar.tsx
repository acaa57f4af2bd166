/*
 * Gives the status bar light content in dark mode, dark otherwise.
 */
import { StatusBar } from 'react-native'
import { useTheme } from '../ui/theme/theme'

export function ThemedStatusBar() {
  return <StatusBar barStyle={useTheme().mode === 'dark' ? 'light-content' : 'dark-content'} />
}
