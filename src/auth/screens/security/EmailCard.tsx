/*
 * Shows the account's email address and, while it is unverified, lets the person prove it with a
 * code sent by email. The outer card loads the address and decides whether there is anything to
 * show. The inner form sends the code, checks it and then has the outer card reload, which
 * replaces the form with the verified text.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getMyEmail, sendEmailCode, verifyEmailCode } from '#/auth/client'
import { useCall } from '#/auth/parts/useCall'
import { tidyCode } from '#/auth/rules/tidyCode'
import { changeFailed } from './changeFailed'
import { LoadedCard } from './LoadedCard'

export function EmailCard({ online }: { online: boolean }) {
  // Stays above the early returns, since React needs the same hooks in the same order on each
  // render.
  const load = useLoad(getMyEmail)
  if (!online) {
    return <Note>{tr('Needs internet to verify your email. Reconnect and try again.')}</Note>
  }
  // Hides the card only once the data is there and holds no address. While data is undefined the
  // code goes on, so that LoadedCard can show the loading or the error.
  if (load.data && !load.data.email) return null
  return (
    <LoadedCard load={load} rows={2}>
      {({ email, emailVerified }) => (
        <>
          <Body strong>{email}</Body>
          {emailVerified ? (
            <Body>{tr('Email verified')}</Body>
          ) : (
            <VerifyEmail email={email ?? ''} onVerified={load.reload} />
          )}
        </>
      )}
    </LoadedCard>
  )
}

interface VerifyEmailProps {
  email: string
  onVerified: () => Promise<void>
}

function VerifyEmail({ email, onVerified }: VerifyEmailProps) {
  const { busy, run } = useCall(changeFailed)
  const [sent, setSent] = useState(false)
  const [code, setCode] = useState('')

  // A failed resend leaves sent as it was, so the field for an earlier code stays open.
  const send = async () => {
    if (await run(sendEmailCode)) setSent(true)
  }
  // After a refused code the typed text stays for correction. Only a success clears the form and
  // reloads the address.
  const verify = async () => {
    if (!(await run(() => verifyEmailCode(tidyCode(code))))) return
    setSent(false)
    setCode('')
    await onVerified()
  }

  return (
    <>
      <Body>{tr('Not verified yet')}</Body>
      <Body dim>
        {tr(
          'Verify your email so you can sign in with it, use Google, and accept team invitations.',
        )}
      </Body>
      {sent && (
        <>
          <Body style={{ marginTop: 12 }}>{trf('We emailed a 6-digit code to {0}.', email)}</Body>
          <Field
            label={tr('Email code')}
            value={code}
            onChangeText={setCode}
            keyboardType="number-pad"
            autoComplete="one-time-code"
            maxLength={6}
          />
          <Btn
            label={tr('Verify email')}
            onPress={() => void verify()}
            disabled={code.length !== 6}
            busy={busy}
          />
        </>
      )}
      <Btn ghost={sent} label={tr('Send code')} onPress={() => void send()} busy={busy} />
    </>
  )
}
