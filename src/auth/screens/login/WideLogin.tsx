/*
 * Lays out the wide sign-in: the marketing panel and the card passed as children side by side,
 * with the feature bar beneath, in one scroll view. The theme button sits outside that view and so
 * stays put while the rest scrolls.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { OnGround } from '#/ui/surfaces/plate'
import { soft, useTheme } from '#/ui/theme/theme'
import { FeatureBar } from './FeatureBar'
import { MarketingPanel } from './MarketingPanel'

/** The sign-in of a tablet: what the application is, beside the card. */
export function WideLogin({ children }: { children: ReactNode }) {
  const t = useTheme()
  // The insets go into both the scroll padding and the pill's offset, so the two move together.
  // With a bottom inset of 20 the pill stands 38 up and the content ends with 80 of padding, which
  // leaves 42 for the pill below the last row.
  const safe = useSafeAreaInsets()
  return (
    <>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.content,
          { paddingTop: safe.top + 12, paddingBottom: safe.bottom + 60 },
        ]}
      >
        <View style={styles.panels}>
          <OnGround value>
            <MarketingPanel />
          </OnGround>
          <View style={styles.card}>{children}</View>
        </View>
        <FeatureBar />
      </ScrollView>
      <View
        style={[
          styles.pill,
          {
            bottom: safe.bottom + 18,
            backgroundColor: t.surface,
            borderColor: t.cardBorder,
          },
          soft(t, 'raiseSm'),
        ]}
      >
        <ThemeStatusButton />
      </View>
    </>
  )
}

/**
 * flexGrow: 1 with centring puts short content in the middle of the screen and still lets tall
 * content scroll.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 32 },
  panels: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 48,
    width: '100%',
    maxWidth: 1200,
    alignSelf: 'center',
  },
  card: { flex: 1, maxWidth: 460 },
  pill: {
    position: 'absolute',
    right: 18,
    borderWidth: 1,
    borderRadius: 24,
    paddingVertical: 6,
    paddingHorizontal: 12,
  },
})
