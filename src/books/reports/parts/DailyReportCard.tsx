/*
 * Shows and changes the settings of the daily report mail. `useLoad` brings the settings, `body`
 * draws them, and `withoutAnswer` stands in until there are any. Every change goes through `act`,
 * which books the call, keeps its message and then loads the settings again, so the card shows the
 * server's state and not a guess. Chips edit a local draft of the recipients, which reaches the
 * server only on saving.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import {
  type DailyReport,
  getDailyReport,
  saveDailyReport,
  sendDailyReportSample,
  setMyDailyReport,
} from '../client'

type Member = DailyReport['members'][number]

/**
 * The parts add up: a member with neither name nor email reads "Team member · no email on their
 * account". An empty name counts as none.
 */
function memberLabel({ name, email, optedOut }: Member): string {
  const parts = [name || tr('Team member')]
  if (!email) parts.push(tr('no email on their account'))
  if (optedOut) parts.push(tr('has stopped it for themselves'))
  return parts.join(' · ')
}

/** The summary of the day before that the server sends by e-mail each morning. */
export function DailyReportCard() {
  const { online } = useConnection()
  const { data, error, reload } = useLoad(getDailyReport)
  // The unsaved choice of recipients. Null means nothing was touched and the server's choice
  // counts; an empty list means that everyone was taken off.
  const [changed, setChanged] = useState<readonly string[] | null>(null)
  const [said, setSaid] = useState('')
  const { busy, problem, book } = useBooking({ why: (failure) => problemText(failure) })
  // A failure hides the message of an earlier success.
  const message = problem || said

  // The one path for all changes. A `call` may return the text to show on success; one that
  // returns nothing leaves the message empty.
  async function act(call: () => Promise<string | void>) {
    setSaid('')
    // A null from `book` skips the reload, so the settings are fetched again only after a call
    // that went through.
    if ((await book(async () => setSaid((await call()) ?? ''))) !== null) await reload()
  }

  function body({ enabled, emailReady, canEdit, members, lastError, lastSentOn, me }: DailyReport) {
    // For example, with A and B chosen on the server and B's chip pressed, `changed` becomes [A]
    // and hides the server's list until it is null again.
    const chosen = changed ?? members.filter((member) => member.chosen).map(({ userId }) => userId)
    // Builds a new list instead of changing the old one, which is what makes React draw again.
    const toggle = (userId: string) =>
      setChanged(
        chosen.includes(userId) ? chosen.filter((id) => id !== userId) : [...chosen, userId],
      )
    // Serves Save, Turn on and Turn off alike. Turning off sends the choice along too, so the
    // recipients are not lost from the request.
    const save = (isOn: boolean) =>
      void act(async () => {
        // The draft is dropped only after the save succeeds. If the call throws, the next line is
        // not reached and the user's choice stays on the screen to be tried again.
        await saveDailyReport(isOn, chosen)
        setChanged(null)
      })
    return (
      <>
        <Body strong style={styles.apart}>
          {enabled ? tr('On') : tr('Off')}
        </Body>
        {!emailReady && (
          <Note tone="warning">
            {tr(
              'Email is not set up on the server yet, so nothing can be sent. Everything else here works.',
            )}
          </Note>
        )}
        {canEdit ? (
          <>
            <Body dim>{tr('Send it to')}</Body>
            <Chips>
              {members.map((member) => (
                <Chip
                  key={member.userId}
                  label={memberLabel(member)}
                  active={chosen.includes(member.userId)}
                  disabled={!member.email || busy}
                  onPress={() => toggle(member.userId)}
                />
              ))}
            </Chips>
            <Btn
              label={enabled ? tr('Save') : tr('Turn on')}
              busy={busy}
              disabled={!online || chosen.length === 0}
              onPress={() => save(true)}
            />
            {enabled && (
              <Btn
                ghost
                label={tr('Turn off')}
                disabled={!online || busy}
                onPress={() => save(false)}
              />
            )}
            {lastError ? <Body dim>{trf('Last send failed: {0}', lastError)}</Body> : null}
          </>
        ) : (
          <Body dim>{tr('Only the owner can turn this on and choose who gets it.')}</Body>
        )}
        {lastSentOn ? <Body dim>{trf('Last sent for {0}', shortDate(lastSentOn))}</Body> : null}
        <Btn
          ghost
          label={tr('Send me a sample now')}
          disabled={!online || busy || !me.hasEmail || !emailReady}
          onPress={() =>
            void act(async () => trf('Sample sent to {0}', (await sendDailyReportSample()).sentTo))
          }
        />
        {me.chosen && (
          <Btn
            ghost
            label={me.optedOut ? tr('Start sending it to me again') : tr('Stop sending it to me')}
            disabled={!online || busy}
            onPress={() =>
              void act(async () => {
                // Passing the flag as it is turns it round: someone opted out (true) asks to
                // receive, someone receiving (false) asks to stop.
                await setMyDailyReport(me.optedOut)
              })
            }
          />
        )}
        {!me.hasEmail && <Body dim>{tr('Add an email to your account to get it.')}</Body>}
        {message !== '' && <Body style={styles.apart}>{message}</Body>}
      </>
    )
  }

  // Being offline is told first, as it explains a failed load better than the error would. With
  // settings already loaded this is not used, and the buttons are disabled instead.
  function withoutAnswer() {
    if (!online) return <Body dim>{tr('Needs the internet.')}</Body>
    return error ? <Body>{problemText(error)}</Body> : <LoadingRows rows={1} />
  }

  return (
    <>
      <Section>{tr('Daily report email')}</Section>
      <Card>
        <Body>
          {tr(
            "Every morning at 8, yesterday's sales, money collected, dues, low stock and top items — by email.",
          )}
        </Body>
        {data ? body(data) : withoutAnswer()}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({ apart: { marginTop: 8 } })
