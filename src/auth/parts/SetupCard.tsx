/*
 * Lays out a setup page: backdrop, keyboard padding and page frame around one bordered card. The
 * caller supplies the texts and the content, and the card adds only the look and the order, from
 * the optional top piece down to the children. It keeps no state.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useLang } from '#/i18n/useLang'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { MobilePage } from '#/ui/signin/MobilePage'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { fonts, soft, useTheme } from '#/ui/theme/theme'

interface SetupCardProps {
  title: string
  sub: string
  /** Stands above the title. */
  top?: ReactNode
  /**
   * The form itself, placed under the subtitle inside the card.
   */
  children: ReactNode
}

/** The one card of a page on which somebody becomes a user. */
export function SetupCard({ title, sub, top, children }: SetupCardProps) {
  useLang()
  const t = useTheme()
  // The backdrop comes first because later siblings are drawn over earlier ones; after the page it
  // would cover the card.
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <KeyboardPad childKeepsInset>
        <MobilePage t={t} headerRight={<ThemeStatusButton />} hasAsk>
          <View
            style={[
              styles.card,
              { backgroundColor: t.surface, borderColor: t.cardBorder },
              soft(t, 'edge'),
            ]}
          >
            {top}
            <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
              {title}
            </Text>
            <Text style={[styles.sub, { color: t.textSecondary }]}>{sub}</Text>
            {children}
          </View>
        </MobilePage>
      </KeyboardPad>
    </View>
  )
}

/**
 * Only measures stand here. This is built once at load, while colours follow the theme and are
 * therefore added at each render.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  card: { width: '100%', borderWidth: 1, borderRadius: 20, padding: 20 },
  title: { fontFamily: fonts.heading, fontSize: 22, lineHeight: 30 },
  sub: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 20, marginBottom: 14 },
})
