/*
 * Draws the voice screen as one block of content for the stage that useVoiceBill reports. The hook
 * holds everything that changes, such as the typed text, the seconds and the draft; the components
 * here keep no state and call back into the voice object they are handed. A bill ends in a draft
 * to look over, which a press turns into a handoff for onReview, while a question ends in an
 * answer on this same screen. From the answer, the error and the draft, voice.again starts another
 * round.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { paiseToInput } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import type { VoiceHandoff } from '#/sell/bill/rules/handOver'
import { useBackGuard } from '#/shell/backGuards'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { Link } from '#/ui/Link'
import { useHideAsk } from '#/ui/page/askRoom'
import { Words } from '#/ui/Words'
import { Languages } from './parts/Languages'
import { MicDisc } from './parts/MicDisc'
import { SpokenBill } from './parts/SpokenBill'
import { toVoiceHandoff } from './toVoiceHandoff'
import { useVoiceBill, type VoiceBill, type VoiceStage } from './useVoiceBill'

interface VoiceInvoiceScreenProps {
  /**
   * Leaves the screen: the back guard, the frame and "Not now" in the consent block all get this
   * same callback.
   */
  onBack: () => void
  onReview: (voiceDraft: VoiceHandoff) => void
  onByHand: () => void
}

/**
 * Keyed by every VoiceStage, so a stage added to the hook does not compile until it has a title
 * here. The words go through tr while rendering, not when this table is built.
 */
const TITLES: Readonly<Record<VoiceStage, string>> = {
  checking: trk('One moment'),
  consent: trk('Before we start'),
  idle: trk('Listening'),
  recording: trk('Listening'),
  transcribing: trk('Reading that back'),
  drafting: trk('Working it out'),
  result: trk('Check this over'),
  answer: trk('Answer'),
  error: trk('That did not work'),
}

/** A bill that is spoken, or a question. Nothing is saved before the bill's own form. */
export function VoiceInvoiceScreen({ onBack, onReview, onByHand }: VoiceInvoiceScreenProps) {
  const voice = useVoiceBill()
  const { stage, draft, answer, heard, online } = voice
  useBackGuard(true, onBack)
  useHideAsk(true)
  // Both stages share one block, so Speak stays mounted when a recording starts and only its
  // button and clock change.
  const isOpen = stage === 'idle' || stage === 'recording'
  // Offered under the open stages and under an error. It is left out while work is under way and
  // once there is a draft or an answer.
  const byHand = <Link label={tr('Add by hand — bill, payment, purchase…')} onPress={onByHand} />
  return (
    <DocFrame
      title={tr(TITLES[stage])}
      sub={
        isOpen ? tr('Speak a bill or ask a question — you review before anything saves') : undefined
      }
      onBack={onBack}
      online={online}
    >
      <View style={styles.column}>
        {stage === 'checking' && <LoadingRows rows={2} />}
        {stage === 'consent' && <Consent voice={voice} onBack={onBack} />}
        {isOpen && <Speak voice={voice} />}
        {(stage === 'transcribing' || stage === 'drafting') && (
          <View role="status">
            <Words>{stage === 'drafting' ? tr('Thinking…') : tr('Listening…')}</Words>
            <LoadingRows rows={3} />
          </View>
        )}
        {stage === 'answer' && (
          <>
            <Said title={tr('You asked')} words={`"${heard}"`} />
            <Languages heard={voice.language} />
            <Said title={tr('Answer')} words={answer} />
            <Btn label={tr('Ask again')} onPress={voice.again} />
          </>
        )}
        {stage === 'error' && (
          <>
            <Words alert tone="danger">
              {voice.problem}
            </Words>
            <Btn label={tr('Try again')} onPress={voice.again} />
            {/* Where nothing is heard, a question can still be typed. */}
            {voice.mayAsk && <TypeRow voice={voice} />}
          </>
        )}
        {stage === 'result' && draft && (
          <>
            <Said title={tr('What we heard')} words={`"${draft.transcript}"`} />
            <SpokenBill draft={draft} />
            <Btn
              label={tr('Review & Edit →')}
              onPress={() => {
                // One entry per draft line, in the same order, because toVoiceHandoff reads
                // prices[at] by position; dropping the lines without a price would move later
                // prices onto the wrong items. With spoken prices of 4500 paise and none, the list
                // is [paiseToInput(4500), null], and the second line is handed over without a
                // price. Zero counts as a spoken price, as only null and undefined are turned into
                // null.
                const prices = draft.lines.map(({ spokenPricePaise: paise }) =>
                  paise === null || paise === undefined ? null : paiseToInput(paise),
                )
                void toVoiceHandoff(draft, prices).then(onReview)
              }}
            />
            <Link label={tr('Record again')} onPress={voice.again} />
          </>
        )}
        {(isOpen || stage === 'error') && byHand}
      </View>
    </DocFrame>
  )
}

const Said = ({ title, words }: { title: string; words: string }) => (
  <Card gap={4}>
    <Words tone="quiet">{title}</Words>
    <Words>{words}</Words>
  </Card>
)

/**
 * Renders nothing until the notice is there. An empty list or a missing ifDeclined leaves out its
 * whole line, so no label stands without content. Declining calls only onBack; allow is not
 * called.
 */
function Consent({ voice: { notice, allow }, onBack }: { voice: VoiceBill; onBack: () => void }) {
  if (!notice) return null
  const { title, purpose, dataCollected, sharedWith, ifDeclined } = notice
  return (
    <>
      <Card gap={8}>
        <Words>{tr(title)}</Words>
        <Words>{tr(purpose)}</Words>
        {dataCollected.length > 0 && (
          <Words>{trf('What we take: {0}', dataCollected.map((one) => tr(one)).join('; '))}</Words>
        )}
        {sharedWith.length > 0 && <Words>{trf('Shared with: {0}', sharedWith.join(', '))}</Words>}
        {ifDeclined ? <Words>{trf('If you say no: {0}', tr(ifDeclined))}</Words> : null}
      </Card>
      <Btn label={tr('Allow & Continue')} onPress={allow} />
      <Btn kind="ghost" label={tr('Not now')} onPress={onBack} />
    </>
  )
}

/**
 * Minutes and seconds with two digits each: 75 gives 01:15. Minutes do not roll over into hours,
 * so 3675 gives 61:15. It expects whole seconds, as a fraction would show up in the text.
 */
const clock = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map((one) => String(one).padStart(2, '0')).join(':')

/**
 * One button for both directions: a press calls stop while recording and record otherwise, and the
 * label for screen readers changes with it. The row for typing stays below in both stages.
 */
function Speak({ voice }: { voice: VoiceBill }) {
  const { stage, seconds } = voice
  const isOn = stage === 'recording'
  return (
    <>
      <View style={styles.mic}>
        <Pressable
          role="button"
          aria-label={isOn ? tr('Tap to stop') : tr('Tap to talk')}
          onPress={isOn ? voice.stop : voice.record}
        >
          <MicDisc size={96} fast={isOn} isStop={isOn} />
        </Pressable>
        {isOn ? (
          <View style={styles.clock}>
            <Words>{clock(seconds)}</Words>
            <Words tone="quiet">{tr('Tap to stop')}</Words>
          </View>
        ) : (
          <Words tone="quiet">
            {tr('Tap and speak — "2 kilo cheeni Dovan ko" bills, "Dovan ka kitna baaki?" answers')}
          </Words>
        )}
      </View>
      <Languages heard={voice.language} />
      <TypeRow voice={voice} />
    </>
  )
}

/**
 * The text lives in the voice hook, not in this row, so it is not tied to the row being mounted:
 * the row appears under Speak and again under an error. The button is disabled while the text is
 * blank, and submitBehavior "submit" sends without taking the focus from the input.
 */
const TypeRow = ({ voice: { typed, type, ask } }: { voice: VoiceBill }) => (
  <View style={styles.row}>
    <Input
      placeholder={tr('Ask the assistant')}
      value={typed}
      onChangeText={type}
      maxLength={2000}
      onSubmitEditing={() => void ask()}
      submitBehavior="submit"
      enterKeyHint="send"
      style={styles.grow}
    />
    <Btn label={tr('Ask')} disabled={!typed.trim()} onPress={() => void ask()} />
  </View>
)

const styles = StyleSheet.create({
  column: { gap: 12 },
  mic: { alignItems: 'center', gap: 8, paddingVertical: 24 },
  clock: { alignItems: 'center', gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
})
