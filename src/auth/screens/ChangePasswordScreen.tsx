/*
 * Changes the password against one of two proofs: the current password, or a code sent by e-mail
 * for those who have none. `sentTo` decides which proof is asked for, how the field looks and what
 * `change` sends. The main button asks for confirmation first, then `change` runs the call, and
 * success leads to `endSession`. Sending a code and changing the password share one `useCall`, so
 * neither can start while the other runs.
 */
import { useState } from 'react'
import { Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { saidByServer } from '#/net/errors'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Page } from '#/ui/page/Page'
import { fonts, useTheme } from '#/ui/theme/theme'
import { changePassword, getMyEmail, sendEmailCode } from '../client'
import { useCall } from '../parts/useCall'
import { newPasswordError } from '../rules/newPasswordError'
import { tidyCode } from '../rules/tidyCode'
import { messageOf } from '../session/messageOf'
import { useAuth } from '../useAuth'

/** The server has no other way of telling the cases apart than its sentence. */
function changeRefused(error: unknown): [string, string] {
  const message = messageOf(error)
  // The patterns below are English, so they are tried on the server's own sentence where there is
  // one; `message` is the fallback, and what the person reads in the last case.
  const said = saidByServer(error) ?? message
  if (/no password is set/i.test(said)) {
    return [
      tr('This account has no password yet'),
      tr(
        'You signed in with Google or a one-time code, so there is no password to change. Get a code by email to set one for the first time.',
      ),
    ]
  }
  if (/current password is incorrect|invalid credentials/i.test(said)) {
    return [tr('That current password is wrong'), tr('Nothing has been changed. Try again.')]
  }
  return [tr('Could not change the password'), message]
}

/**
 * `fault` comes from `newPasswordError` untranslated, so it goes through `tr` here.
 */
function hintOf(password: string, fault: string | null): string {
  if (password === '') return tr('At least 8 characters, with a letter and a number')
  return fault ? tr(fault) : tr('Looks good')
}

/**
 * Both proofs share one field state, so whatever switches between them must also empty it.
 */
export function ChangePasswordScreen({ onBack }: { onBack: () => void }) {
  const t = useTheme()
  const { endSession } = useAuth()
  const { busy, run } = useCall(changeRefused)
  /** Where the code went that stands in for the current password. */
  const [sentTo, setSentTo] = useState<string | null>(null)
  // The current password while `sentTo` is null, the e-mailed code afterwards.
  const [current, setCurrent] = useState('')
  const [next, setNext] = useState('')
  const [repeat, setRepeat] = useState('')
  const [shown, setShown] = useState(false)
  // An empty field has no fault yet, so it is not drawn as wrong before anything is typed.
  const fault = next === '' ? null : newPasswordError(next)
  // An empty repeat is no mismatch, but it does not make the form ready either. With 'abcd1234' as
  // the new password, a repeat of 'abcd' shows the mismatch, and only the full text opens the
  // button.
  const differs = repeat !== '' && repeat !== next
  const ready = current !== '' && next !== '' && !fault && repeat === next

  const change = async () => {
    // A code is stripped of white space and lowercased, while a password is sent exactly as typed,
    // since case and spaces count in it.
    const proof = sentTo === null ? { currentPassword: current } : { code: tidyCode(current) }
    // False means that the call failed and `run` has already shown why, or that another call was
    // still running; the fields stay filled for another try.
    if (!(await run(() => changePassword(proof, next)))) return
    // The sessions have ended by now, so the alert cannot be dismissed: its one button leads on to
    // `endSession`.
    alert(
      tr('Password changed'),
      tr(
        'You have been signed out everywhere, including this phone. Sign in again with your new password.',
      ),
      [{ text: tr('Sign in'), onPress: () => void endSession() }],
      { cancelable: false },
    )
  }
  // The form switches to the code only after the sending has succeeded. If either call fails, the
  // field and what was typed in it stay as they were.
  const sendCode = () =>
    run(async () => {
      const { email } = await getMyEmail()
      await sendEmailCode()
      // A missing e-mail becomes an empty string and not null, because null means that no code was
      // sent and would bring the password field back.
      setSentTo(email ?? '')
      // What was typed for the old proof, a password or an earlier code, must not be sent as the
      // new code.
      setCurrent('')
    })
  // Nothing reaches the server until 'Change it' is pressed, as the change also signs out the
  // other devices.
  const ask = () =>
    alert(
      tr('Change your password?'),
      tr(
        'You will be signed out on this phone and on every other device where you are signed in. Your shop and your bills are not affected.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Change it'), onPress: () => void change() },
      ],
    )

  // Spread last into the password fields, so these settings win over the same props given before.
  // The code field does without them, so its digits stay readable.
  const secret = {
    secureTextEntry: !shown,
    autoCapitalize: 'none',
    autoCorrect: false,
    editable: !busy,
  } as const
  return (
    <Page title={tr('Change password')} sub={tr('For signing in to Orvanta')} onBack={onBack}>
      <Card>
        {sentTo === null ? (
          <Field
            label={tr('Current password')}
            value={current}
            onChangeText={setCurrent}
            autoComplete="current-password"
            {...secret}
          />
        ) : (
          <Field
            label={tr('Email code')}
            value={current}
            onChangeText={setCurrent}
            keyboardType="number-pad"
            autoComplete="one-time-code"
            maxLength={6}
            editable={!busy}
            hint={trf('We emailed a 6-digit code to {0}.', sentTo)}
          />
        )}
        <Field
          label={tr('New password')}
          value={next}
          onChangeText={setNext}
          autoComplete="new-password"
          danger={fault !== null}
          hint={hintOf(next, fault)}
          {...secret}
        />
        <Field
          label={tr('Type the new password again')}
          value={repeat}
          onChangeText={setRepeat}
          autoComplete="new-password"
          danger={differs}
          hint={differs ? tr('The two do not match') : undefined}
          {...secret}
        />
        <Text
          role="button"
          onPress={() => setShown(!shown)}
          style={{
            alignSelf: 'flex-start',
            color: t.accentInk,
            fontFamily: fonts.semibold,
            fontSize: 13,
            paddingVertical: 14,
          }}
        >
          {shown ? tr('Hide passwords') : tr('Show passwords')}
        </Text>
        <Btn
          label={busy ? tr('Changing…') : tr('Change password')}
          onPress={ask}
          disabled={!ready || busy}
        />
        <Body dim style={{ marginTop: 10 }}>
          {tr(
            'You will be signed out on this phone and on any other device. Your shop, your items and your bills are not touched.',
          )}
        </Body>
      </Card>
      <Body dim>
        {tr(
          'Forgot your password, or signed in with Google and never had one? Set a new one with a code that we email you.',
        )}
      </Body>
      <Btn
        ghost
        label={sentTo === null ? tr('Get a code by email') : tr('Send a new code')}
        onPress={() => void sendCode()}
        disabled={busy}
      />
    </Page>
  )
}
