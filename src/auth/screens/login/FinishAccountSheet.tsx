/*
 * Collects a name, an email and a password for a verified phone number, then registers the
 * account. The token steers it: the sheet is open while there is one, and the form inside is
 * mounted on the same condition. The form checks its fields on each render, and a registration
 * that succeeds calls onClose, leaving the parent to clear the token. Owners who already have a
 * shop leave through onSignIn.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { PolicyLinkSentence } from '#/shell/privacy/PolicyLinkSentence'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { signInFailed } from '#/auth/parts/signInFailed'
import { useCall } from '#/auth/parts/useCall'
import { newPasswordError } from '#/auth/rules/newPasswordError'
import { useAuth } from '#/auth/useAuth'

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

interface FinishAccountSheetProps {
  /** Of a number that is verified and has no account yet. */
  registrationToken: string | null
  onClose: () => void
  /** For an owner whose shop knows him by his email alone. */
  onSignIn: () => void
}

export function FinishAccountSheet({
  registrationToken,
  onClose,
  onSignIn,
}: FinishAccountSheetProps) {
  // The inner check narrows the token to a string for AccountForm and unmounts the form once the
  // token is null, so the typed fields are dropped with it.
  return (
    <Sheet visible={registrationToken !== null} title={tr('Finish your account')} onClose={onClose}>
      {registrationToken !== null && (
        <AccountForm token={registrationToken} onDone={onClose} onSignIn={onSignIn} />
      )}
    </Sheet>
  )
}

interface AccountFormProps {
  token: string
  onDone: () => void
  onSignIn: () => void
}

function AccountForm({ token, onDone, onSignIn }: AccountFormProps) {
  const t = useTheme()
  const { registerWithPhone } = useAuth()
  const { busy, run } = useCall(signInFailed)
  const [name, setName] = useState('')
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  // An empty password isn't marked as a fault, so a fresh form shows the plain hint and not an
  // error; whole therefore has to ask for a non-empty password itself.
  const fault = password === '' ? null : newPasswordError(password)
  // Name and email are measured without outer spaces: ' A ' counts as one character and keeps the
  // button off.
  const whole = name.trim().length >= 2 && ADDRESS.test(email.trim()) && password !== '' && !fault

  // onDone runs only on a truthy result from run; otherwise the form stays up with what was typed.
  const create = async () => {
    if (await run(() => registerWithPhone(token, name, email, password))) onDone()
  }

  return (
    <SheetScroll>
      <Body>{tr('Have a shop already? Sign in with the email you signed up with.')}</Body>
      <Btn ghost label={tr('Go to Sign In')} onPress={onSignIn} />
      <Body>
        {tr(
          'Your number is verified. Add your name, an email for bills and GST notices, and a password.',
        )}
      </Body>
      <Field
        label={tr('Your name')}
        value={name}
        onChangeText={setName}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Field
        label={tr('Email')}
        value={email}
        onChangeText={setEmail}
        autoCapitalize="none"
        autoComplete="email"
        keyboardType="email-address"
      />
      <Field
        label={tr('Password')}
        value={password}
        onChangeText={setPassword}
        autoCapitalize="none"
        autoComplete="new-password"
        secureTextEntry
        danger={fault !== null}
        hint={fault ? tr(fault) : tr('At least 8 characters, with a letter and a number')}
      />
      <Btn
        label={tr('Create account')}
        onPress={() => void create()}
        disabled={!whole}
        busy={busy}
      />
      <PolicyLinkSentence
        sentence={tr('By continuing you agree to the {privacy policy}.')}
        style={{
          color: t.textTertiary,
          fontFamily: fonts.medium,
          fontSize: 11.5,
          textAlign: 'center',
          marginTop: 12,
        }}
      />
    </SheetScroll>
  )
}
