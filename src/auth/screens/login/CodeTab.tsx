/*
 * Signs in with a one-time code in two stages, chosen by login.codeSent. First a lone button asks
 * login to send a code; once one has gone to the identifier now typed, the code field, the resend
 * line and the verify button take its place. Only the typed code lives here, while the countdown
 * and the delivery warning are state of useLogin.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Lock } from '#/ui/icons/Lock'
import { TextField } from '#/ui/signin/TextField'
import { fonts, useTheme } from '#/ui/theme/theme'
import { SMS_NOT_DELIVERED } from '#/auth/rules/codeDelivery'
import { SignInButton } from '#/auth/parts/SignInButton'
import { TextLink } from '#/auth/parts/TextLink'
import type { Login } from './useLogin'

export function CodeTab({ login }: { login: Login }) {
  const t = useTheme()
  // LoginCard mounts this tab only while 'otp' is chosen, so going to the password tab and back
  // starts with an empty code.
  const [code, setCode] = useState('')
  const { identifier, busy, codeSent, notDelivered, resendIn } = login

  if (!codeSent) {
    return (
      <SignInButton
        label={tr('Send OTP')}
        onPress={() => void login.sendOtp()}
        enabled={identifier.trim() !== '' && !busy}
        busy={busy}
      />
    )
  }

  // Guards both the button and the keyboard's submit key: five characters do nothing, and neither
  // does a second submit while a call runs.
  const enabled = code.length === 6 && !busy
  const verify = () => void login.verifyCode(code)
  return (
    <>
      <TextField
        t={t}
        icon={<Lock c={t.textTertiary} />}
        placeholder={tr('6-digit code')}
        value={code}
        onChangeText={setCode}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        maxLength={6}
        onSubmitEditing={() => enabled && verify()}
        // The placeholder is words.
        style={code !== '' && styles.code}
      />
      {notDelivered && (
        <Text style={[styles.line, { color: t.warning }]}>{tr(SMS_NOT_DELIVERED)}</Text>
      )}
      <Text style={[styles.line, { color: t.textSecondary }]}>
        {trf('Code sent to {0}. ', identifier)}
        {resendIn > 0 ? (
          trf('Resend in {0}s', resendIn)
        ) : (
          <TextLink onPress={() => void login.sendOtp()}>{tr('Resend')}</TextLink>
        )}
      </Text>
      <SignInButton label={tr('Verify & Sign In')} onPress={verify} enabled={enabled} busy={busy} />
    </>
  )
}

const styles = StyleSheet.create({
  code: { letterSpacing: 6 },
  line: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18, marginBottom: 8 },
})
