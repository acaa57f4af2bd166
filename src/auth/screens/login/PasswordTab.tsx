/*
 * Takes a password and signs in with it and the identifier held by login. The password and whether
 * it is shown are kept here, so they go when LoginCard swaps this tab for the code tab. The button
 * and the submit key lead to the same call.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Lock } from '#/ui/icons/Lock'
import { TextField } from '#/ui/signin/TextField'
import { Tick } from '#/ui/signin/Tick'
import { fonts, useTheme } from '#/ui/theme/theme'
import { SignInButton } from '#/auth/parts/SignInButton'
import { TextLink } from '#/auth/parts/TextLink'
import type { Login } from './useLogin'

export function PasswordTab({ login }: { login: Login }) {
  const t = useTheme()
  const [password, setPassword] = useState('')
  const [shown, setShown] = useState(false)
  const [remember, setRemember] = useState(false)
  // Blanks alone don't count as an identifier, but the password is taken as typed, so a single
  // space is enough for it.
  const enabled = login.identifier.trim() !== '' && password !== '' && !login.busy
  // The promise is dropped; login.busy is how this tab learns that the call is running.
  const signIn = () => void login.signInWithPassword(password)

  // Recovery is a sign-in by code: this picks the code tab and explains, but sends nothing. The
  // identifier stays in login, so an email typed already is there waiting.
  const recover = () => {
    login.setTab('otp')
    alert(
      tr('Password recovery'),
      tr(
        'Enter your email and sign in with a one-time code instead. You can keep using OTP sign-in anytime.',
      ),
    )
  }

  return (
    <>
      <TextField
        t={t}
        icon={<Lock c={t.textTertiary} />}
        placeholder={tr('Password')}
        value={password}
        onChangeText={setPassword}
        autoComplete="current-password"
        secure
        show={shown}
        onToggleShow={() => setShown(!shown)}
        onSubmitEditing={() => enabled && signIn()}
      />
      <View style={styles.row}>
        <Tick on={remember} onToggle={() => setRemember(!remember)}>
          <Text style={[styles.text, { color: t.textSecondary }]}>{tr('Remember me')}</Text>
        </Tick>
        <Text style={styles.text}>
          <TextLink onPress={recover}>{tr('Forgot password?')}</TextLink>
        </Text>
      </View>
      <SignInButton label={tr('Sign In')} onPress={signIn} enabled={enabled} busy={login.busy} />
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    marginBottom: 8,
  },
  text: { fontFamily: fonts.medium, fontSize: 13 },
})
