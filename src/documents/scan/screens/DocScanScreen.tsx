/*
 * Shows the steps by which a supplier's paper becomes a draft: consent, photo, corners, text
 * found, and the result. The state and the actions live in useDocScan, and this screen picks the
 * one body that fits the state and passes the steps down. Nothing is saved as a bill here: the
 * finished draft leaves through onBill or onExpense. Accounts that may not save purchases are
 * stopped before the first step.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { hasTextReader } from '#/platform/textReader'
import { Words } from '#/ui/Words'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useMaySave } from '#/settings/team/useMaySave'
import { useBackGuard } from '#/shell/backGuards'
import { CONSENT_SUMMARY, CONSENT_TITLE } from '#/shell/privacy/consents'
import { pick } from '#/shell/privacy/triple'
import { ErrorState } from '#/ui/compact/ErrorState'
import { Header } from '#/ui/compact/Header'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { useHideAsk } from '#/ui/page/askRoom'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ExpensePrefill } from '#/documents/purchases/expenses/rules/expensePrefill'
import { DocCorners } from '../parts/DocCorners'
import { Title } from '../parts/Title'
import type { ScannedPaper } from '../rules/scanDraft'
import { ReadPaper } from './ReadPaper'
import { StartScan } from './StartScan'
import { type DocScanSteps, useDocScan } from './useDocScan'

/**
 * The ways out of the screen. The two that carry a result hand over data only, so the caller
 * decides which form opens.
 */
interface DocScanScreenProps {
  onBack: () => void
  onBill: (paper: ScannedPaper) => void
  /**
   * The scan's id goes beside the prefill and may be undefined, so the receiver must manage
   * without it.
   */
  onExpense: (expense: ExpensePrefill, scanId: string | undefined) => void
  /** The purchase form, to be written by hand. */
  onManual: () => void
}

/** Reads a supplier's paper into a draft, which is looked over and saved in its own form. */
export function DocScanScreen({ onBack, onBill, onExpense, onManual }: DocScanScreenProps) {
  const steps = useDocScan()
  const { state, setState, page, scan, online } = steps
  // Corners and text are the two steps in which a photo is being worked on.
  useHideAsk(state === 'corners' || state === 'text')
  const isInside = state === 'corners' || state === 'text'
  // Goes one step back: from the text to the corners with the page kept, from the corners to the
  // very start. In all other states, back leaves the screen.
  const inner = () => (state === 'text' ? setState('corners') : steps.reset())
  // The guard and the arrow in the header share one function, so both ways of going back do the
  // same. It is active only inside those two steps.
  useBackGuard(isInside, inner)
  const back = isInside ? inner : onBack
  // Asked before the first return below, as hooks must run in the same order on every render.
  const maySave = useMaySave('POST /purchases/bills')

  if (!maySave) {
    // Nobody takes a photo, crops it and waits to be refused.
    return (
      <DocFrame title={tr('Smart Doc Scan')} onBack={onBack} online={online}>
        <CannotSave form="POST /purchases/bills" />
      </DocFrame>
    )
  }
  // Stands outside DocFrame, because the corners are dragged over the whole screen. The check for
  // a page also covers a state that has changed while no photo is held.
  if (state === 'corners' && page) {
    return <Corners steps={steps} back={back} />
  }
  // At most one of these bodies shows, as each asks for a different state. ReadPaper is keyed by
  // the scan's id, so answers given for one paper cannot carry over to the next.
  return (
    <DocFrame title={tr('Smart Doc Scan')} onBack={back} online={online}>
      <View style={styles.column}>
        {state === 'idle' && <StartScan steps={steps} onManual={onManual} />}
        {state === 'consent' && <Consent steps={steps} onBack={onBack} />}
        {state === 'text' && page && <PageText steps={steps} onManual={onManual} />}
        {state === 'error' && (
          <ErrorState
            title={tr("That didn't work")}
            body={steps.problem}
            onRetry={steps.tryAgain}
          />
        )}
        {state === 'result' && scan && (
          <ReadPaper
            key={scan.id}
            scan={scan}
            readBy={steps.readBy}
            onBill={onBill}
            onExpense={onExpense}
            onDiscard={steps.discard}
            onAnother={steps.reset}
            onManual={onManual}
          />
        )}
        {state === 'checking' && <LoadingRows rows={3} />}
        {state === 'outline' && <Waiting>{tr('Finding the page…')}</Waiting>}
        {state === 'scanning' && <Waiting>{tr('Reading the bill…')}</Waiting>}
      </View>
    </DocFrame>
  )
}

/**
 * The status role lets screen readers announce the words while the user waits.
 */
function Waiting({ children }: { children: string }) {
  return (
    <View role="status">
      <Words>{children}</Words>
      <LoadingRows rows={4} />
    </View>
  )
}

/** The photo needs the whole screen, and no list that scrolls under the finger. */
function Corners({ steps, back }: { steps: DocScanSteps; back: () => void }) {
  const t = useTheme()
  const { page, online } = steps
  // The caller has checked this already, but the type of steps still allows null.
  if (!page) return null
  const { uri, width, height, corners, guess, source } = page
  // Keyed by the photo's address, so a retake mounts DocCorners afresh instead of keeping what was
  // dragged on the old picture. Retake starts from the same source as before, camera or file.
  return (
    <View style={[styles.all, { backgroundColor: t.appBg }]}>
      <Header title={tr('Smart Doc Scan')} onBack={back} />
      <OfflineBar online={online} />
      <DocCorners
        key={uri}
        uri={uri}
        width={width}
        height={height}
        guess={guess}
        start={corners}
        onSave={steps.saveCorners}
        onRetake={() => void steps.start(source)}
      />
    </View>
  )
}

/** The server words its notice in English alone. */
const noticeWords = (sent: string, own: typeof CONSENT_TITLE): string =>
  getLang() === 'en' ? sent : pick(own.AI_PROCESSING, getLang())

/**
 * Asks for leave before a paper is sent to be read. It also works without a notice from the
 * server, with wording of its own, so the question never stands empty. Declining leaves the whole
 * screen.
 */
function Consent({ steps, onBack }: { steps: DocScanSteps; onBack: () => void }) {
  const { notice, allow } = steps
  // A missing list counts as empty, which hides the line about sharing.
  const shared = notice?.sharedWith ?? []
  return (
    <>
      <Card gap={8}>
        <Title>
          {notice ? noticeWords(notice.title, CONSENT_TITLE) : tr('Allow AI processing?')}
        </Title>
        <Words>
          {notice
            ? noticeWords(notice.purpose, CONSENT_SUMMARY)
            : tr('Orvanta will send a photo of this bill to an AI service to read its fields.')}
        </Words>
        {shared.length > 0 && <Words>{trf('Shared with: {0}', shared.join(', '))}</Words>}
        <Words>
          {tr(
            'The bill itself is never stored — it is read once and dropped. You always review and edit the draft yourself; nothing is saved without you tapping Save.',
          )}
        </Words>
      </Card>
      <Btn label={tr('Allow & Continue')} onPress={allow} />
      <Btn kind="ghost" label={tr('Not now')} onPress={onBack} />
    </>
  )
}

/** What this device has read inside the corners, before anything is sent. */
function PageText({ steps, onManual }: { steps: DocScanSteps; onManual: () => void }) {
  // Offline, the button to read gives way to the purchase form, since the text can still be copied
  // from here but not turned into a draft.
  const t = useTheme()
  const { lines, page, online } = steps
  // The function itself is handed over, not its result: React calls it on the first render and
  // keeps the answer.
  const [canRead] = useState(hasTextReader)
  // Without lines there are two cases. If the device can read and the page has words, the outline
  // has missed them and moving the corners may help; otherwise the text is left to the reading
  // that follows.
  return (
    <>
      <Title>{tr('Text found on this page')}</Title>
      <Words>
        {lines.length > 0
          ? trf(
              'Lines: {0} · Read on this phone. Nothing has been sent or saved yet. Press and hold the text to copy it.',
              lines.length,
            )
          : canRead && page?.words
            ? tr('No text was read inside the outline. Move the corners, or take the photo again.')
            : tr(
                'This phone cannot read the text of a photo by itself. The page is read when you continue.',
              )}
      </Words>
      {lines.length > 0 && (
        <Card>
          <Text selectable style={[styles.text, { color: t.textPrimary }]}>
            {lines.join('\n')}
          </Text>
        </Card>
      )}
      {online ? (
        <Btn label={tr('Read this into a bill')} onPress={steps.read} />
      ) : (
        <>
          <Note>
            {tr(
              'Reading it into a bill needs internet. You can copy the text, or write the bill by hand.',
            )}
          </Note>
          <Btn label={tr('Open the purchase bill form')} onPress={onManual} />
        </>
      )}
      <View style={styles.buttons}>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Adjust again')}
          onPress={() => steps.setState('corners')}
        />
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Retake')}
          onPress={() => page && void steps.start(page.source)}
        />
      </View>
    </>
  )
}

/**
 * The column spaces the steps inside the frame, while the corners fill the screen by themselves.
 */
const styles = StyleSheet.create({
  all: { flex: 1 },
  column: { gap: 10 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 19 },
  buttons: { flexDirection: 'row', gap: 8 },
})
