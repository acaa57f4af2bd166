/*
 * Shows the state of the shop's portal login and lets the user save, check or remove it. The
 * loaded `connection` is the one source for the card: each answer is put into it with `setData`,
 * which redraws the state line and passes the connection on to the page. Checking goes through
 * `useAsking` and saving or disconnecting through `useBooking`, but they share one busy flag and
 * one place for messages. The typed login lives only in `LoginForm` and is gone when that closes.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, type ThemeTokens, useTheme } from '#/ui/theme/theme'
import {
  disconnectGsp,
  gspConnection,
  type GspConnection,
  saveGspLogin,
  testGspLogin,
} from '../client'

const PORTAL = 'einvoice1.gst.gov.in'
/**
 * The field cuts off at this length and the save button needs exactly it, so both must use the
 * same number.
 */
const GSTIN_LENGTH = 15

/**
 * The outcome of a request that got an answer. A request that failed is told by `problem`, which
 * takes precedence in the note.
 */
interface Said {
  text: string
  isFailure: boolean
}

interface GspLoginProps {
  onConnection: (connection: GspConnection) => void
}

/** The shop's own login at the e-invoice portal. The password is sent once and kept nowhere. */
export function GspLogin({ onConnection }: GspLoginProps) {
  const { data: connection, setData } = useLoad(gspConnection)
  // Holds the newest callback, so that the effect below can call it without depending on it. If it
  // did depend on it, a page that passes a new function at each render would be told again each
  // time, and could loop if it sets state in reply.
  const told = useRef(onConnection)
  // Has no dependency list, so it runs after each render. It must stay above the next effect:
  // effects run in order, and that one reads the ref.
  useEffect(() => {
    told.current = onConnection
  })
  // Runs for the first load and for each later `setData`, so the page hears of changes without a
  // call in every handler.
  useEffect(() => {
    if (connection) told.current(connection)
  }, [connection])
  const [isOpen, setOpen] = useState(false)
  const checking = useAsking(tr('check the portal login'))
  const changing = useBooking({ form: 'portal login', doing: tr('change the portal login') })
  // Either request blocks the buttons of both, so a check is not started from here while the login
  // is being changed.
  const busy = checking.busy || changing.busy
  const problem = checking.problem || changing.problem
  const [said, setSaid] = useState<Said | null>(null)

  async function check(): Promise<void> {
    setSaid(null)
    // The test comes first and the connection is read after it, because the test answers only with
    // `ok` and a message. If the second read fails, the whole step counts as failed and no half
    // result is shown.
    const answer = await checking.ask(async () => ({
      ...(await testGspLogin()),
      now: await gspConnection(),
    }))
    if (!answer) return
    const { ok, message, now } = answer
    setData(now)
    // An answer with `ok: false` is still an answer, so its message goes here, marked as a
    // failure, and not into `problem`.
    setSaid({ text: tr(message), isFailure: !ok })
  }

  // Shared by saving and disconnecting, since both answer with the new connection.
  async function change(
    send: (keyed: Keyed) => Promise<GspConnection>,
    success: string,
  ): Promise<void> {
    setSaid(null)
    const answer = await changing.book(send, { step: success, replaces: true })
    // The form stays open with everything typed, so the user can try again.
    if (!answer) return
    setData(answer)
    // Closes the form even when the portal refused the login. That unmounts it, so the password
    // has to be typed again for another try.
    setOpen(false)
    // A login that the portal refused is an answer, not a failure of the request.
    setSaid(
      answer.status === 'error'
        ? { text: tr(answer.lastError ?? 'The portal refused the login.'), isFailure: true }
        : { text: success, isFailure: false },
    )
  }

  // Draws nothing until the connection is there. It has to come after all the hooks, because React
  // needs the same hooks in each render.
  if (!connection) return null
  const { connected, platformReady, status, lastError } = connection
  return (
    <Card style={styles.card}>
      <Label>{tr('E-invoice portal login')}</Label>
      <State connection={connection} />
      {status === 'error' && lastError && <Foot style={styles.line}>{tr(lastError)}</Foot>}
      {!platformReady && (
        <Foot style={styles.line}>
          {tr('The GSP is not switched on for Orvanta yet — your login is kept ready for it.')}
        </Foot>
      )}
      {(said || problem !== '') && (
        <View style={styles.said}>
          <Note tone={problem || said?.isFailure ? 'danger' : undefined}>
            {problem || said?.text}
          </Note>
        </View>
      )}
      {isOpen ? (
        <LoginForm
          gstin={connection.gstin ?? ''}
          busy={busy}
          onCancel={() => setOpen(false)}
          onSave={(login) => void change(() => saveGspLogin(login), tr('Saved.'))}
        />
      ) : (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={connected ? tr('Change login') : tr('Add login')}
            onPress={() => setOpen(true)}
          />
          {connected && platformReady && (
            <Btn kind="ghost" label={tr('Check it')} busy={busy} onPress={() => void check()} />
          )}
          {connected && (
            <Btn
              kind="ghost"
              label={tr('Disconnect')}
              busy={busy}
              onPress={() => void change(disconnectGsp, tr('Disconnected.'))}
            />
          )}
        </View>
      )}
    </Card>
  )
}

/**
 * Gives the sentence and its colour. The order counts: `connected` is looked at first, so a login
 * that is not connected never reads as refused, though an 'error' status still turns its line to
 * the danger colour.
 */
function stateOf(
  { connected, status, gstin, usernameMasked }: GspConnection,
  t: ThemeTokens,
): [string, string] {
  if (!connected) {
    return [tr('Not connected — add your login'), status === 'error' ? t.danger : t.textSecondary]
  }
  if (status === 'connected') {
    return [trf('Connected · {0} · {1}', gstin ?? '', usernameMasked), t.success]
  }
  // Reached only when connected. The status 'error' gives "Login refused · …", and whatever else
  // than 'connected' counts as saved but not checked.
  return status === 'error'
    ? [trf('Login refused · {0}', gstin ?? ''), t.danger]
    : [trf('Saved, not checked yet · {0}', gstin ?? ''), t.textSecondary]
}

/**
 * A component of its own, so that the theme hook is called here and `stateOf` stays a plain
 * function.
 */
function State({ connection }: { connection: GspConnection }) {
  const [text, color] = stateOf(connection, useTheme())
  return <Text style={[styles.state, { color }]}>{text}</Text>
}

interface LoginFormProps {
  gstin: string
  busy: boolean
  onCancel: () => void
  onSave: (login: { gstin: string; username: string; password: string }) => void
}

/**
 * Only the GSTIN is filled in from before. The user name is known here just in masked form and the
 * password not at all, so both are typed anew for each change.
 */
function LoginForm({ gstin: before, busy, onCancel, onSave }: LoginFormProps) {
  // Taken once when the form opens; a later change of the prop does not overwrite what is being
  // typed.
  const [gstin, setGstin] = useState(before)
  const [username, setUsername] = useState('')
  const [password, setPassword] = useState('')
  // The GSTIN is checked for length alone. The user name is measured as it is sent, without outer
  // spaces, so "ab " has 2 characters and is too short. The password is neither trimmed here nor
  // when sent, as a space may belong to it.
  const isWhole =
    gstin.length === GSTIN_LENGTH && username.trim().length >= 3 && password.length >= 4
  return (
    <>
      <Field
        label="GSTIN"
        value={gstin}
        onChangeText={(typed) => setGstin(typed.toUpperCase())}
        maxLength={GSTIN_LENGTH}
        autoCapitalize="characters"
      />
      <Field
        label={tr('API username (from the e-invoice portal)')}
        value={username}
        onChangeText={setUsername}
        maxLength={64}
        autoCapitalize="none"
        autoCorrect={false}
      />
      <Field
        label={tr('API password')}
        value={password}
        onChangeText={setPassword}
        maxLength={64}
        autoCapitalize="none"
        secureTextEntry
      />
      <Foot>
        {trf(
          "Create it on {0} → API Registration → Through GSP, choosing Orvanta's GSP. It is not your GST portal password.",
          PORTAL,
        )}
      </Foot>
      <View style={styles.buttons}>
        <Btn kind="ghost" label={tr('Not now')} onPress={onCancel} />
        <Btn
          label={tr('Save and check')}
          disabled={!isWhole}
          busy={busy}
          onPress={() => onSave({ gstin, username: username.trim(), password })}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 8 },
  line: { marginTop: 4 },
  said: { marginTop: 10, marginBottom: -10 },
  state: { fontFamily: fonts.semibold, fontSize: textSize.label },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
})
