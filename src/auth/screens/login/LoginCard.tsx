/*
 * Puts the whole sign-in together in one card, from the language button down to the links. The
 * sign-in state is in the login object from useLogin and is passed on to the tabs, so the
 * identifier typed here serves both the password and the code and survives a change of tab.
 * Presses go back to login's methods or to the parent's callbacks. In 'counter' mode the links for
 * a new account and an invitation give way to one line of advice.
 */
import { type ReactNode, useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { APP_MODE } from '#/app/mode'
import { tr } from '#/i18n/tr'
import { hasGoogleSignIn } from '#/platform/googleSignIn'
import { PolicyLinkSentence } from '#/shell/privacy/PolicyLinkSentence'
import { Mail } from '#/ui/icons/Mail'
import { TextField } from '#/ui/signin/TextField'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { takeSignInNotice } from '#/auth/session/signInNotice'
import { CodeTab } from './CodeTab'
import { GoogleButton } from './GoogleButton'
import { LanguageButton } from './LanguageButton'
import { LoginTabs } from './LoginTabs'
import { PasswordTab } from './PasswordTab'
import { TextLink } from '#/auth/parts/TextLink'
import type { Login } from './useLogin'

/**
 * The parent has to hold the useLogin result, as the card keeps no identifier or tab of its own.
 */
interface LoginCardProps {
  login: Login
  /** Translated; stands above the title. */
  notice?: string | undefined
  footer?: ReactNode
  /**
   * This and onInvitation aren't called in counter mode, where their links aren't drawn, yet the
   * type asks for them in either mode.
   */
  onCreateAccount: () => void
  onInvitation: () => void
  onLayout?: (event: LayoutChangeEvent) => void
}

/**
 * Worked out once at load, so a later render can't switch modes.
 */
const isCounter = APP_MODE === 'counter'

export function LoginCard({
  login,
  notice,
  footer,
  onCreateAccount,
  onInvitation,
  onLayout,
}: LoginCardProps) {
  const t = useTheme()
  // At a width of 359 the short placeholder is used, at 360 the long one; the hook renders the
  // card again when the window is resized or turned.
  const narrow = useWindowDimensions().width < 360
  // The function itself is handed to useState, so it runs for the first state and not on each
  // render. The card then keeps that notice for as long as it is mounted.
  const [leftNotice] = useState(takeSignInNotice)
  // The parent's notice wins and is already translated, while the stored one still needs tr. The
  // ?? gives way only to null or undefined, so an empty string from the parent hides the stored
  // notice too.
  const shownNotice = notice ?? (leftNotice && tr(leftNotice))
  // Lets the keyboard's submit key send a code on the same terms as CodeTab's button. It is false
  // on the password tab, and false once a code has gone to this identifier, so submitting again
  // doesn't send a second; the Resend link does that.
  const canSendCode =
    login.tab === 'otp' && !login.codeSent && login.identifier.trim() !== '' && !login.busy
  const small = [styles.small, { color: t.textSecondary }]

  return (
    <View
      onLayout={onLayout}
      style={[
        styles.card,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'edge'),
      ]}
    >
      <LanguageButton />
      {shownNotice ? (
        <Text style={[styles.notice, { color: t.warning, backgroundColor: t.warningBg }]}>
          {shownNotice}
        </Text>
      ) : null}
      <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
        {tr('Welcome back')}
      </Text>
      <Text style={[styles.sub, { color: t.textSecondary }]}>
        {isCounter ? tr('Pellmark — by Orvanta') : tr('Sign in to continue to Orvanta')}
      </Text>

      <LoginTabs tab={login.tab} onTab={login.setTab} />
      <TextField
        t={t}
        icon={<Mail c={t.textTertiary} />}
        placeholder={narrow ? tr('Email / Mobile') : tr('Email or mobile number')}
        value={login.identifier}
        onChangeText={login.setIdentifier}
        keyboardType="email-address"
        autoComplete="username"
        autoCorrect={false}
        onSubmitEditing={() => canSendCode && void login.sendOtp()}
      />
      {login.tab === 'email' ? <PasswordTab login={login} /> : <CodeTab login={login} />}

      {hasGoogleSignIn && (
        <>
          <View style={styles.divider}>
            <View style={[styles.rule, { backgroundColor: t.divider }]} />
            <Text style={[styles.or, { color: t.textTertiary }]}>{tr('or continue with')}</Text>
            <View style={[styles.rule, { backgroundColor: t.divider }]} />
          </View>
          <GoogleButton onPress={() => void login.signInWithGoogle()} disabled={login.busy} />
        </>
      )}

      <PolicyLinkSentence
        sentence={tr('By continuing you agree to the {privacy policy}.')}
        style={[styles.policy, { color: t.textTertiary }]}
      />
      {isCounter ? (
        <Text style={small}>{tr('Create your shop and your team in Orvanta first.')}</Text>
      ) : (
        <>
          <Text style={small}>
            {tr('New to Orvanta?')}{' '}
            <TextLink onPress={onCreateAccount}>{tr('Create your account')}</TextLink>
          </Text>
          <Text style={small}>
            {tr('Invited to a shop?')}{' '}
            <TextLink onPress={onInvitation}>{tr('Open your invitation')}</TextLink>
          </Text>
        </>
      )}
      {footer}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { width: '100%', borderWidth: 1, borderRadius: 20, padding: 20 },
  notice: {
    fontFamily: fonts.medium,
    fontSize: 12.5,
    lineHeight: 18,
    padding: 12,
    borderRadius: 10,
    overflow: 'hidden',
    marginTop: 12,
  },
  title: { fontFamily: fonts.heading, fontSize: 24, lineHeight: 32, marginTop: 6 },
  sub: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 20, marginBottom: 10 },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 10, marginVertical: 14 },
  rule: { flex: 1, height: StyleSheet.hairlineWidth },
  or: { fontFamily: fonts.medium, fontSize: 12 },
  policy: {
    fontFamily: fonts.medium,
    fontSize: 11.5,
    lineHeight: 17,
    textAlign: 'center',
    marginTop: 12,
  },
  small: {
    fontFamily: fonts.medium,
    fontSize: 12.5,
    lineHeight: 18,
    textAlign: 'center',
    marginTop: 8,
  },
})
