/*
 * Holds back the application until fonts and language are there, then nests the providers so that
 * each can use those around it. Root, the update part and the cover sit innermost, within theme,
 * session and lock.
 */
import { useEffect, useState } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { AuthProvider } from '../auth/AuthProvider'
import { useFonts } from '../platform/fonts'
import { AppLockProvider } from '../shell/lock/AppLockProvider'
import { ThemeProvider } from '../ui/theme/ThemeProvider'
import { languageIsRead } from './keepLanguage'
import { PrivacyCover } from './PrivacyCover'
import { Root } from './Root'
import { StartSpinner } from './StartSpinner'
import { ThemedRoot } from './ThemedRoot'
import { ThemedStatusBar } from './ThemedStatusBar'
import { OtaUpdate } from './updates/OtaUpdate'

export function App() {
  const hasFonts = useFonts()
  const [hasLanguage, setHasLanguage] = useState(false)
  // The void keeps the promise from React, which would take a returned value for a cleanup
  // function.
  useEffect(() => void languageIsRead().then(() => setHasLanguage(true)), [])
  if (!hasFonts || !hasLanguage) return <StartSpinner />
  // PrivacyCover stands after Root because later siblings are drawn on top.
  return (
    <SafeAreaProvider>
      <ThemeProvider>
        <AuthProvider>
          <AppLockProvider>
            <ThemedStatusBar />
            <ThemedRoot>
              <OtaUpdate />
              <Root />
              <PrivacyCover />
            </ThemedRoot>
          </AppLockProvider>
        </AuthProvider>
      </ThemeProvider>
    </SafeAreaProvider>
  )
}
