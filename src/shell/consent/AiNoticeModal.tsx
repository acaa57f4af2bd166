/*
 * Asks for the consent to AI processing in a card over the current screen. Agree stays disabled
 * until the notice has been read to its end; pressing it saves the choice on the server, then
 * tells the gate, then calls `onAgreed`. A failed save leaves the card open with the reason on it.
 * "Not now" only closes the card and sends nothing.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { Over } from '#/ui/surfaces/Over'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { AI_NOTICE } from '../privacy/aiNotice'
import { POLICY_VERSION } from '../privacy/policy'
import { PolicyDraftPill } from '../privacy/PolicyDraftPill'
import { pick } from '../privacy/triple'
import { useReadToEnd } from '../privacy/useReadToEnd'
import { setAiConsentKnown } from './aiGate'
import { setConsent } from './client'

interface AiNoticeModalProps {
  visible: boolean
  onClose: () => void
  /**
   * Called only after the server has taken the choice. `onClose` is not called as well, so the
   * handler has to close the notice itself, as `aiNoticeAgreed` does.
   */
  onAgreed: () => void
}

/**
 * The card is mounted only while visible, so its hooks start anew at the next opening and an old
 * error does not come back.
 */
export function AiNoticeModal({ visible, onClose, onAgreed }: AiNoticeModalProps) {
  const t = useTheme()
  // Added to the fixed margin: a top inset of 47 gives a padding of 63.
  const safe = useSafeAreaInsets()
  return (
    <Over visible={visible} onClose={onClose}>
      <View
        style={[
          styles.scrim,
          {
            backgroundColor: t.overlayScrim,
            paddingTop: safe.top + 16,
            paddingBottom: safe.bottom + 16,
          },
        ]}
      >
        {visible && <NoticeCard onClose={onClose} onAgreed={onAgreed} />}
      </View>
    </Over>
  )
}

function useAgree(onAgreed: () => void) {
  const { busy, problem, book } = useBooking({
    why: (error) => errorText(error, tr('Could not save that choice')),
  })
  async function agree(): Promise<void> {
    // A save that did not succeed ends here: the gate keeps its state, and the person can press
    // again.
    if (!(await book(() => setConsent('AI_PROCESSING', true)))) return
    // Comes before `onAgreed`, so that the waiting action finds the gate on. It also discards a
    // reading still under way, whose older answer could switch the gate off again.
    setAiConsentKnown(true)
    onAgreed()
  }
  return { busy, problem, agree }
}

/**
 * "Not now" works even during a save. The consent is then still recorded, but `aiNoticeAgreed`
 * finds nothing waiting and opens no screen.
 */
function NoticeCard({ onClose, onAgreed }: Omit<AiNoticeModalProps, 'visible'>) {
  const t = useTheme()
  const lang = getLang()
  const { read, scroll } = useReadToEnd()
  const { busy, problem, agree } = useAgree(onAgreed)
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'raise'),
      ]}
    >
      <Text role="heading" style={[styles.heading, { color: t.textPrimary }]}>
        {pick(AI_NOTICE.heading, lang)}
      </Text>
      <PolicyDraftPill />
      {problem ? (
        <Text role="alert" style={[styles.small, { color: t.danger }]}>
          {problem}
        </Text>
      ) : null}
      <View style={[styles.box, { borderColor: t.divider }]}>
        <ScrollView {...scroll} contentContainerStyle={styles.text}>
          {AI_NOTICE.paragraphs.map((paragraph) => (
            <Text key={paragraph.en} style={[styles.paragraph, { color: t.textSecondary }]}>
              {pick(paragraph, lang)}
            </Text>
          ))}
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {trf('Notice version {0}', POLICY_VERSION)}
          </Text>
        </ScrollView>
      </View>
      {!read && (
        <Text style={[styles.small, { color: t.textTertiary }]}>
          {tr('Read to the end to turn on Agree.')}
        </Text>
      )}
      <View style={styles.buttons}>
        <Btn kind="ghost" label={tr('Not now')} onPress={onClose} style={styles.button} />
        <Btn
          label={busy ? tr('Saving…') : tr('Agree')}
          disabled={!read || busy}
          onPress={() => void agree()}
          style={styles.button}
        />
      </View>
    </View>
  )
}

/**
 * The box may shrink and the card may not outgrow the scrim, so a long notice scrolls inside while
 * the heading and buttons stay in view. On a window 360 wide the card takes 328; on a wide one it
 * stops at 520.
 */
const styles = StyleSheet.create({
  scrim: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  card: {
    width: '100%',
    maxWidth: 520,
    alignSelf: 'center',
    maxHeight: '88%',
    borderWidth: 1,
    borderRadius: 16,
    padding: 16,
    gap: 10,
  },
  heading: { fontFamily: fonts.heading, fontSize: 17 },
  box: { flexShrink: 1, borderWidth: 1, borderRadius: 10, overflow: 'hidden' },
  text: { padding: 12, gap: 10 },
  paragraph: { fontFamily: fonts.body, fontSize: 13.5, lineHeight: 20 },
  small: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1, minHeight: 46 },
})
