/*
 * Walks a new person through six numbered steps, with the look of the current one taken from a
 * table. The useCreateAccount hook holds the step, the answers and the calls to the server; the
 * screen works out from them whether the step is whole and hands the flow to that step's fields.
 * The button, the keyboard's submit key and the full code all come through goOn, which moves the
 * flow on or, at the end, goes to the login. Going back is refused while a call runs.
 */
import { type ComponentType, useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { onBackPress } from '#/platform/back'
import { fonts } from '#/ui/theme/theme'
import { BackButton } from '#/ui/BackButton'
import { SetupCard } from '../parts/SetupCard'
import { SignInButton } from '../parts/SignInButton'
import { TextLink } from '../parts/TextLink'
import { newPasswordError } from '../rules/newPasswordError'
import { checkBusiness } from '../setup/rules/businessForm'
import { CodeStep, DetailsStep, EmailStep, PersonStep, ShopStep } from './account/steps'
import {
  type CreateAccount,
  OTP_LENGTH,
  type Step,
  useCreateAccount,
} from './account/useCreateAccount'

/**
 * The three texts pass through trk here and are translated when drawn. Step 6 asks nothing, so it
 * has no Fields and shows the button alone.
 */
interface StepLook {
  title: string
  sub: string
  button: string
  Fields?: ComponentType<{ flow: CreateAccount; onSubmit: () => void }>
}

const STEPS: Readonly<Record<Step, StepLook>> = {
  1: {
    title: trk('Create your account'),
    sub: trk('We send a code to your email. Bills and GST notices come there too.'),
    button: trk('Send code'),
    Fields: EmailStep,
  },
  2: {
    title: trk('Enter the code'),
    sub: trk('Sent to {0}'),
    button: trk('Continue'),
    Fields: CodeStep,
  },
  3: {
    title: trk('Your shop'),
    sub: trk('Its name, and what you sell.'),
    button: trk('Continue'),
    Fields: ShopStep,
  },
  4: {
    title: trk('GST and what you use'),
    sub: trk('You can change all of this later.'),
    button: trk('Continue'),
    Fields: DetailsStep,
  },
  5: {
    title: trk('You'),
    sub: trk('Your name, and a password for signing in.'),
    button: trk('Create account'),
    Fields: PersonStep,
  },
  6: {
    title: trk('All done'),
    sub: trk('Your account is ready. Sign in with {0} to start.'),
    button: trk('Go to Sign In'),
  },
}

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/

function isWhole({ step, email, code, form, person, isRegistered }: CreateAccount): boolean {
  const { isNamed, isAgreed } = checkBusiness(form)
  switch (step) {
    case 1:
      return ADDRESS.test(email.trim())
    case 2:
      // Empty boxes add nothing when joined, so a code with two digits typed has length 2 and
      // keeps the button off.
      return code.join('').length === OTP_LENGTH
    case 3:
      return isNamed
    case 4:
      return isNamed && isAgreed
    case 5:
      // Once the account exists, PersonStep no longer shows the name and password fields. The step
      // must then count as whole, or nobody could try the remaining part again.
      return isRegistered || (person.name.trim().length >= 2 && !newPasswordError(person.password))
    case 6:
      return true
  }
}

interface CreateAccountScreenProps {
  /** Told the address of the account that there is to sign in to. */
  onBackToLogin: (email?: string) => void
}

/** A new person makes an account and a first business, or joins the shop that invited them. */
export function CreateAccountScreen({ onBackToLogin }: CreateAccountScreenProps) {
  // Wrapped so that nothing a press passes along can be taken for an e-mail address.
  const leave = () => onBackToLogin()
  const flow = useCreateAccount(onBackToLogin)
  // The flow gives no back on its first step, nor where going back would reach the address of an
  // account already made. Back then leads to the login.
  const { step, busy, next, back = leave } = flow
  const { title, sub, button, Fields } = STEPS[step]
  const enabled = isWhole(flow) && !busy
  const goOn = () => {
    // The keyboard and CodeStep call goOn without asking the button, so the check has to be
    // repeated here.
    if (!enabled) return
    if (step === 6) onBackToLogin(flow.email.trim())
    else void next()
  }

  // The phone's own button would leave the application, and all that was typed.
  useEffect(
    () =>
      onBackPress(() => {
        if (!busy) back()
        // True marks the press as handled even while busy, when nothing else happens.
        return true
      }),
    [busy, back],
  )

  return (
    <SetupCard
      // Each step begins at its top, however far down the last one ended.
      key={step}
      title={tr(title)}
      sub={trf(sub, flow.email.trim())}
      top={
        step < 6 && (
          <View style={styles.top}>
            <BackButton onPress={busy ? undefined : back} />
          </View>
        )
      }
    >
      {Fields && <Fields flow={flow} onSubmit={goOn} />}
      <SignInButton label={tr(button)} onPress={goOn} enabled={enabled} busy={busy} />
      {step < 6 && (
        <Text style={styles.link}>
          <TextLink onPress={leave}>{tr('I have an account already')}</TextLink>
        </Text>
      )}
    </SetupCard>
  )
}

const styles = StyleSheet.create({
  top: { marginLeft: -10, marginTop: -8 },
  link: {
    fontFamily: fonts.medium,
    fontSize: 13,
    lineHeight: 20,
    textAlign: 'center',
    marginTop: 14,
  },
})
