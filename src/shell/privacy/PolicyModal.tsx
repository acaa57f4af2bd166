/*
 * Shows the privacy policy as a full-screen page: a title, the notice version, the scrolling text,
 * a link to the longer web version and a Close button. The caller owns the visible flag; the modal
 * keeps no state and passes the same onClose to FullScreen and, through PolicyPage, to the button.
 * The title is picked from a Triple in the current language, while the short labels go through tr
 * and trf.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { LEGAL_URLS, openLegal } from './openLegal'
import { POLICY_TITLE, POLICY_VERSION } from './policy'
import { PolicyBody } from './PolicyBody'
import { PolicyDraftPill } from './PolicyDraftPill'
import { pick } from './triple'

interface PolicyModalProps {
  visible: boolean
  /**
   * The caller has to set visible to false here; the Close button does nothing beyond this call.
   */
  onClose: () => void
}

export function PolicyModal({ visible, onClose }: PolicyModalProps) {
  return (
    <FullScreen visible={visible} onClose={onClose}>
      <PolicyPage onClose={onClose} />
    </FullScreen>
  )
}

/**
 * As a child of FullScreen, it reads the theme and the insets there. Each inset gets 16 added, so
 * a top inset of 47 gives a padding of 63.
 */
function PolicyPage({ onClose }: Pick<PolicyModalProps, 'onClose'>) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  return (
    <View
      style={[
        styles.page,
        { backgroundColor: t.appBg, paddingTop: safe.top + 16, paddingBottom: safe.bottom + 16 },
      ]}
    >
      <View style={styles.column}>
        <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
          {pick(POLICY_TITLE, getLang())}
        </Text>
        <View style={styles.facts}>
          <PolicyDraftPill />
          <Text style={[styles.small, { color: t.textSecondary }]}>
            {trf('Notice version {0}', POLICY_VERSION)}
          </Text>
        </View>
        <View
          style={[
            styles.box,
            { backgroundColor: t.surface, borderColor: t.cardBorder },
            soft(t, 'edge'),
          ]}
        >
          <ScrollView contentContainerStyle={styles.text}>
            <PolicyBody />
          </ScrollView>
        </View>
        <Text
          role="link"
          style={[styles.small, { color: t.textSecondary }]}
          onPress={() => void openLegal('privacy')}
        >
          {tr('The longer version is on our website:')}{' '}
          <Text style={[styles.link, { color: t.link }]}>{LEGAL_URLS.privacy}</Text>
        </Text>
        <Btn label={tr('Close')} onPress={onClose} style={styles.close} />
      </View>
    </View>
  )
}

/**
 * The page, column and box have flex 1, so the box takes the height that is left over and only the
 * text in it scrolls; the title and Close stay in view.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 16 },
  // On a tablet, lines of a whole screen's width are hard to read.
  column: { flex: 1, width: '100%', maxWidth: 720, alignSelf: 'center', gap: 12 },
  title: { fontFamily: fonts.heading, fontSize: 20 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  small: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18 },
  link: { textDecorationLine: 'underline' },
  box: { flex: 1, borderWidth: 1, borderRadius: 13, overflow: 'hidden' },
  text: { padding: 16 },
  close: { minHeight: 48 },
})
