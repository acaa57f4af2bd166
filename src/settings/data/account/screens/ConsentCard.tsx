/*
 * Draws one consent notice with its title, summary, the data it covers and who receives it, next
 * to a control for the person's choice. The card handles the texts and hands the rest of its props
 * to Choice, which picks between plain words, a button, a spinner and a switch. Neither holds
 * state: a choice goes out through onRecord or onReload, and the display follows the row that
 * comes back in. Texts are picked by the notice's code in the current language.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { askAiNotice } from '#/shell/consent/aiGate'
import type { ConsentRow } from '#/shell/consent/client'
import { CONSENT_EFFECT_OFF, CONSENT_SUMMARY, CONSENT_TITLE } from '#/shell/privacy/consents'
import { openLegal } from '#/shell/privacy/openLegal'
import { pick } from '#/shell/privacy/triple'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Toggle } from '#/ui/signin/Toggle'
import { useTheme } from '#/ui/theme/theme'
import { isAgreed, type OfferedNotice } from '../useConsents'

/**
 * Shared by the card and by Choice, which takes the same props unchanged.
 */
interface ConsentCardProps {
  notice: OfferedNotice
  /**
   * Undefined where there is no record for this notice, so every use has to allow for that.
   */
  row: ConsentRow | undefined
  /**
   * While true, the Agree button shows as busy and the switch gives way to a spinner.
   */
  isSaving: boolean
  /**
   * True records agreement and false withdraws it.
   */
  onRecord: (granted: boolean) => void
  /** The choice was saved elsewhere. */
  onReload: () => void
}

/** One purpose: what it is for, what it uses, and the person's choice. */
export function ConsentCard({ notice, row, ...choice }: ConsentCardProps) {
  const t = useTheme()
  // Both lists may be empty: joining nothing gives an empty string, which is falsy, so a dash or
  // the "nobody" text appears in its place.
  const { code, required, dataCollected, sharedWith } = notice
  // Read on each render, so the titles and summaries follow the language in use at that time.
  const lang = getLang()
  return (
    <Card>
      <View style={styles.head}>
        <View style={styles.words}>
          <Body strong>{pick(CONSENT_TITLE[code], lang)}</Body>
          {required && <Body dim>{tr('Required')}</Body>}
          {row?.restatementNeeded && (
            <Body dim style={{ color: t.warning }}>
              {tr('Notice updated — please confirm again')}
            </Body>
          )}
        </View>
        <Choice notice={notice} row={row} {...choice} />
      </View>
      <Body style={styles.part}>{pick(CONSENT_SUMMARY[code], lang)}</Body>
      {code === 'TOS' && (
        <View style={styles.link}>
          <Btn
            small
            ghost
            label={tr('Read the Terms of Service')}
            onPress={() => void openLegal('terms')}
          />
        </View>
      )}
      <Fact
        label={tr('Data covered')}
        value={dataCollected.map((one) => tr(one)).join(', ') || '—'}
      />
      <Fact
        label={tr('Shared with')}
        value={sharedWith.map((one) => tr(one)).join(', ') || tr('Nobody outside Kelmora')}
      />
    </Card>
  )
}

/**
 * Required notices are settled first and never reach the switch, so this card gives no way to
 * withdraw them. Optional ones get a switch, with a question before it goes off.
 */
function Choice({ notice, row, isSaving, onRecord, onReload }: ConsentCardProps) {
  const { code, required } = notice
  const agreed = isAgreed(row)
  const title = pick(CONSENT_TITLE[code], getLang())
  // Three outcomes: agreed shows a word, the terms of service get a button, and any other required
  // notice points to a place below the card where it is agreed to.
  if (required) {
    if (agreed) return <Body>{tr('Agreed')}</Body>
    if (code !== 'TOS') return <Body>{tr('Read and agree below')}</Body>
    // Can send nothing but true, as a required notice is not refused from here.
    return <Btn small label={tr('Agree')} busy={isSaving} onPress={() => onRecord(true)} />
  }
  // Taking the switch away during a save keeps a second choice from being made before the first is
  // settled.
  if (isSaving) return <ActivityIndicator size="small" aria-label={tr('Saving…')} />
  // Nothing is recorded until the destructive button is pressed. Keeping it on needs no handler,
  // because the switch still takes its value from the unchanged row.
  const askOff = () =>
    alert(trf('Switch off: {0}', title), pick(CONSENT_EFFECT_OFF[code], getLang()), [
      { text: tr('Keep it on'), style: 'cancel' },
      { text: tr('Switch off'), style: 'destructive', onPress: () => onRecord(false) },
    ])
  // Switching off asks first for every code. Switching on records directly, except for AI
  // processing: that goes through its own notice, which gets onReload, so onRecord is not called
  // for it here.
  const change = (on: boolean) => {
    if (!on) askOff()
    else if (code === 'AI_PROCESSING') askAiNotice(onReload)
    else onRecord(true)
  }
  // The value comes from the row and not from the press, so the switch settles in its new position
  // once the parent passes the updated record.
  return <Toggle label={title} value={agreed} onChange={change} />
}

/**
 * Prints the value as given, so the caller has to supply the words for an empty list.
 */
const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.part}>
    <Body dim>{label}</Body>
    <Body>{value}</Body>
  </View>
)

/**
 * The title column takes the free width, which keeps the control at the end of the row; the link
 * is aligned to the start so that its button does not stretch across the card.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1 },
  part: { marginTop: 8 },
  link: { alignItems: 'flex-start', marginTop: 8 },
})
