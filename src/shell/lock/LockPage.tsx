/*
 * Puts the children it is given under the logo, on the themed background and clear of the notch
 * and the home bar.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AnimatedLogo } from '#/ui/icons/AnimatedLogo'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { useTheme } from '#/ui/theme/theme'

/** The full screen of a locked phone. */
export function LockPage({ children }: { children: ReactNode }) {
  const { appBg } = useTheme()
  const safe = useSafeAreaInsets()
  return (
    <View style={[styles.page, { backgroundColor: appBg }]}>
      <Backdrop />
      {/* A phone on its side is lower than the pad. */}
      <ScrollView
        contentContainerStyle={[
          styles.body,
          { paddingTop: safe.top + 24, paddingBottom: safe.bottom + 16 },
        ]}
      >
        <View style={styles.logo}>
          <AnimatedLogo size={44} />
        </View>
        {children}
      </ScrollView>
    </View>
  )
}

/**
 * With flexGrow the body is at least as high as the screen, which centres a short pad, yet it can
 * grow beyond that and scroll; a fixed height would cut off a high one.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  logo: { marginBottom: 12 },
})
