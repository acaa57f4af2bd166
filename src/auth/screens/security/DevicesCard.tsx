/*
 * Lists the sessions of the signed-in account and lets the person end one of them, or all but the
 * current one. Each log-out goes through a confirming alert into logOut, which marks the button
 * that was used, makes the call and then reloads the list. One busy flag covers the whole card, so
 * a second log-out cannot be started while one is running.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Section } from '#/ui/page/Section'
import { shortWhen } from '#/ui/page/shortWhen'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { endOtherSessions, endSession, listSessions } from '#/auth/client'
import { useCall } from '#/auth/parts/useCall'
import { sessionKind, type SessionRow } from '#/auth/rules/signedInDevice'
import { changeFailed } from './changeFailed'
import { LoadedCard } from './LoadedCard'

/**
 * Fallback names by the kind that sessionKind returns, so a new kind needs an entry here. The
 * texts go through tr only in nameOf, when a row is drawn.
 */
const KINDS = {
  phone: trk('Phone'),
  desktop: trk('Counter PC'),
  browser: trk('Web browser'),
  unknown: trk('Another device'),
}
/**
 * Stands in the leaving state where a session id would otherwise be, so it must never equal a real
 * sessionId.
 */
const OTHERS = 'all others'

/**
 * An empty deviceLabel falls through to the kind as well, because of the || operator. With an
 * empty label and the kind 'desktop', the current session reads "Counter PC · This device" in
 * English.
 */
const nameOf = (session: SessionRow): string => {
  const name = session.deviceLabel || tr(KINDS[sessionKind(session)])
  return session.current ? `${name} · ${tr('This device')}` : name
}

export function DevicesCard() {
  const t = useTheme()
  const load = useLoad(listSessions)
  const { busy, run } = useCall(changeFailed)
  /** The session that is being logged out. */
  const [leaving, setLeaving] = useState<string | null>(null)

  // Sets leaving before the call, so the spinner is on the right button from the start. The list
  // is reloaded only when run reports success. Nothing clears leaving afterwards, which is why the
  // buttons test it together with busy.
  const logOut = async (which: string, call: () => Promise<unknown>) => {
    setLeaving(which)
    if (await run(call)) await load.reload()
  }
  // Only the destructive button carries onPress, so cancelling leaves the session and the state of
  // the card untouched.
  const ask = (title: string, message: string, button: string, onPress: () => void) =>
    alert(title, message, [
      { text: tr('Cancel'), style: 'cancel' },
      { text: button, style: 'destructive', onPress },
    ])

  const askOne = ({ sessionId }: SessionRow) =>
    ask(
      tr('Log out this device?'),
      tr(
        'It is signed out within 15 minutes. Anything it has not synced stays on it until someone signs in there again.',
      ),
      tr('Log out'),
      () => void logOut(sessionId, () => endSession(sessionId)),
    )
  const askOthers = () =>
    ask(
      tr('Log out all other devices?'),
      tr(
        'Every other phone, PC and browser signed in to your account is signed out within 15 minutes. This phone stays signed in.',
      ),
      tr('Log out others'),
      () => void logOut(OTHERS, endOtherSessions),
    )

  // The current session gets no button of its own, and the button for all others needs at least
  // two sessions. With 3 sessions there are two single buttons and the common one; with 1 there is
  // none.
  return (
    <>
      <Section>{tr('Devices')}</Section>
      <Body dim style={styles.line}>
        {tr('Where you are signed in. Log one out, or all but this phone.')}
      </Body>
      <LoadedCard load={load} rows={3}>
        {({ sessions }) => (
          <>
            {sessions.map((session, at) => (
              <View
                key={session.sessionId}
                style={[styles.row, at > 0 && [styles.ruled, { borderTopColor: t.divider }]]}
              >
                <View style={styles.words}>
                  <Body strong>{nameOf(session)}</Body>
                  <Body dim>
                    {trf(
                      'Last seen {0} · signed in {1}',
                      shortWhen(session.lastUsedAt),
                      shortWhen(session.signedInAt),
                    )}
                  </Body>
                </View>
                {!session.current && (
                  <Btn
                    small
                    ghost
                    danger
                    label={tr('Log out')}
                    onPress={() => askOne(session)}
                    busy={busy && leaving === session.sessionId}
                    disabled={busy}
                  />
                )}
              </View>
            ))}
            {sessions.length > 1 && (
              <Btn
                ghost
                danger
                label={tr('Log out all other devices')}
                onPress={askOthers}
                busy={busy && leaving === OTHERS}
                disabled={busy}
              />
            )}
          </>
        )}
      </LoadedCard>
    </>
  )
}

const styles = StyleSheet.create({
  line: { marginBottom: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52, paddingVertical: 8 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1 },
})
