/*
 * Shows how many sessions of a pack are left, and lists the ones ticked off, each with an Undo.
 * TickForm sends a new tick through tickOnce, which asks the user before a second one on the same
 * day is counted. The server decides whether a tick is a second one: the first request goes out
 * plain, and only its refusal leads to the question.
 */
import { StyleSheet, View } from 'react-native'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { isQueued } from '#/net/keep/model'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Row } from '#/ui/page/Row'
import { Words } from '#/ui/Words'
import { tickEnrolmentSession, undoEnrolmentSession } from '../../client'
import { askFirst } from '../../parts/askFirst'
import { TICK } from '../../rules/boxes'
import type { Enrolment } from '../../rules/enrolment'

interface SessionsCardProps {
  e: Enrolment
  open: boolean
}

/** A second one on a day is a slip more often than it is meant. */
async function tickOnce(id: string, note: string | undefined, keyed: Keyed): Promise<unknown> {
  try {
    return await tickEnrolmentSession(id, { note }, keyed)
  } catch (error) {
    // The error code is what tells this refusal from others; every other error goes on unchanged
    // to the form.
    const isSecond = error instanceof ApiError && codeOf(error.details) === 'SESSION_ALREADY_TODAY'
    if (!isSecond) throw error
    // The server's own message is the body of the question, so the user reads its reason before
    // deciding.
    const isMeant = await askFirst(
      tr('Tick another anyway?'),
      error.message,
      trc('press', 'Tick off a session'),
    )
    // Saying no must not look like success, so the first refusal is thrown on and nothing is
    // ticked.
    if (!isMeant) throw error
    // The same tick again with `confirmDuplicate`, set only after the user has agreed.
    return tickEnrolmentSession(id, { note, confirmDuplicate: true }, keyed)
  }
}

/** The sessions with a trainer that a pack includes, ticked off one by one. */
export function SessionsCard({ e, open }: SessionsCardProps) {
  const { id, sessions, sessionsLeft, sessionsTotal, customerName } = e
  // A missing count is taken as 0, and then the card asks for a renewal instead of offering a
  // tick.
  const isLeft = (sessionsLeft ?? 0) > 0
  // With 3 left out of 10 the heading reads "3 of 10 left". An undone session stays in the list,
  // marked as such, but has no Undo any more; on a cancelled enrolment none of them has one, and
  // the tick form is gone too.
  return (
    <>
      <Section>{tr('Sessions')}</Section>
      <Card gap={4}>
        <Body strong>{trf('{0} of {1} left', sessionsLeft ?? 0, sessionsTotal ?? 0)}</Body>
        {open && isLeft && <TickForm e={e} />}
        {open && !isLeft && <Words>{tr('No sessions left: renew the pack for more.')}</Words>}
        {sessions.length === 0 && <Words tone="quiet">{tr('No session ticked yet.')}</Words>}
        {sessions.map(({ id: tick, usedOn, note, voidedAt }, at) => (
          <Row key={tick} first={at === 0}>
            <View style={styles.what}>
              <Words>{dotted([fmtDay(usedOn), note, voidedAt && tr('Undone')])}</Words>
            </View>
            {open && !voidedAt && (
              <View style={styles.undo}>
                <DeedButton
                  label={tr('Undo')}
                  sends={`POST /enrolments/${id}/sessions/${tick}/undo`}
                  doing={tr('count sessions')}
                  tell={() => customerName ?? ''}
                  send={(keyed) => undoEnrolmentSession(id, tick, keyed)}
                />
              </View>
            )}
          </Row>
        ))}
      </Card>
    </>
  )
}

function TickForm({ e: { id, customerName } }: { e: Enrolment }) {
  const form = useDeskForm({
    sends: `POST /enrolments/${id}/sessions`,
    fields: TICK,
    isEntry: true,
    doing: tr('count sessions'),
    // Goes through tickOnce and not straight to the client call, or the question about a second
    // session would never be asked.
    send: async ({ note }, keyed) => {
      const ticked = await tickOnce(id, note, keyed)
      // A queued tick is not counted yet, so the user is told that it waits for the connection.
      if (isQueued(ticked)) {
        alert(
          tr('Saved on this phone'),
          tr('Saved on this phone — the session is ticked once you are back online.'),
        )
      }
      // The form needs the result as it came, queued or not, so it is returned in both cases.
      return ticked
    },
    tell: () => customerName ?? '',
  })
  return (
    <>
      <TextBox {...form.of('note')} />
      <FormFoot form={form} kind="ghost" label={trc('press', 'Tick off a session')} />
    </>
  )
}

/**
 * `minWidth: 0` lets a long note shrink and wrap instead of pushing the Undo button out of the
 * row.
 */
const styles = StyleSheet.create({
  what: { flex: 1, minWidth: 0 },
  undo: { flexDirection: 'row', flexShrink: 0 },
})
