/*
 * Holds the fields for the first five steps of creating an account. The answers live in the flow,
 * not here, so they outlast a step being unmounted and are still there on the way back. The steps
 * do no checking that holds anybody up: they report what was typed, and the screen decides whether
 * onSubmit may go on. What they show besides fields, such as the countdown or a password fault, is
 * read from the flow as well.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Lock } from '#/ui/icons/Lock'
import { Mail } from '#/ui/icons/Mail'
import { Phone } from '#/ui/icons/Phone'
import { User } from '#/ui/icons/User'
import { TextField } from '#/ui/signin/TextField'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Consents } from '#/auth/parts/business/Consents'
import { FssaiField } from '#/auth/parts/business/FssaiField'
import { GstinField } from '#/auth/parts/business/GstinField'
import { ModuleRows } from '#/auth/parts/business/ModuleRows'
import { NameField, TradeFields } from '#/auth/parts/business/TradeFields'
import { TextLink } from '#/auth/parts/TextLink'
import { newPasswordError } from '#/auth/rules/newPasswordError'
import { CodeBoxes } from './CodeBoxes'
import { type CreateAccount, OTP_LENGTH } from './useCreateAccount'

interface StepProps {
  flow: CreateAccount
  /** Goes on, when the step is whole. */
  onSubmit: () => void
}

/**
 * Keeps the address as typed, spaces included; it is trimmed where it is tested, shown or sent.
 */
export function EmailStep({ flow, onSubmit }: StepProps) {
  const t = useTheme()
  return (
    <TextField
      t={t}
      icon={<Mail c={t.textTertiary} />}
      placeholder={tr('Email')}
      value={flow.email}
      onChangeText={flow.setEmail}
      keyboardType="email-address"
      autoComplete="email"
      autoCorrect={false}
      autoFocus
      onSubmitEditing={onSubmit}
    />
  )
}

export function CodeStep({ flow, onSubmit }: StepProps) {
  const t = useTheme()
  const code = flow.code.join('')
  // The screen passes a new onSubmit at each drawing. As an effect event it is called in its
  // newest form without being a dependency, which would send the same full code again after each
  // redraw.
  const submit = useEffectEvent(onSubmit)
  // The last digit says all: nobody has to press a button for it.
  useEffect(() => {
    // Runs when the joined digits change. A wrong code empties the boxes, so the length falls to 0
    // and nothing is sent until six digits stand there again.
    if (code.length === OTP_LENGTH) submit()
  }, [code])
  return (
    <>
      <CodeBoxes boxes={flow.code} onChange={flow.setCode} onSubmit={onSubmit} />
      <Text style={[styles.line, { color: t.textSecondary }]}>
        {flow.resendIn > 0 ? (
          trf('Resend in {0}s', flow.resendIn)
        ) : (
          <TextLink onPress={() => void flow.sendAgain()}>{tr('Resend')}</TextLink>
        )}
      </Text>
    </>
  )
}

/**
 * The phone is kept apart from the business form and does not hold up the step. It is sent at the
 * end if it looks like a phone number.
 */
export function ShopStep({ flow }: StepProps) {
  const t = useTheme()
  return (
    <>
      <NameField form={flow.form} onChange={flow.changeForm} />
      <TextField
        t={t}
        icon={<Phone c={t.textTertiary} />}
        placeholder={tr('Shop phone (optional)')}
        value={flow.phone}
        onChangeText={flow.setPhone}
        keyboardType="phone-pad"
        autoComplete="tel"
      />
      <TradeFields form={flow.form} onChange={flow.changeForm} />
    </>
  )
}

export function DetailsStep({ flow }: StepProps) {
  // The four groups edit the same form as ShopStep, so a change made in one step is seen in the
  // other.
  const business = { form: flow.form, onChange: flow.changeForm }
  return (
    <>
      <GstinField {...business} />
      <FssaiField {...business} />
      <ModuleRows {...business} />
      <Consents {...business} />
    </>
  )
}

export function PersonStep({ flow, onSubmit }: StepProps) {
  const t = useTheme()
  const [shown, setShown] = useState(false)
  const { person, setPerson, isRegistered } = flow
  // An empty password is not marked as a fault: the plain hint stays until something is typed.
  const fault = person.password === '' ? null : newPasswordError(person.password)
  // The account was made but the business or the invitation failed. Name and password have been
  // sent already, so there is nothing to fill in, and the button repeats just the remaining part.
  // This return must stay below the hooks, as their number may not change between drawings.
  if (isRegistered) {
    return (
      <Text style={[styles.line, { color: t.textSecondary }]}>
        {trf(
          'Your account {0} is ready. Only the last part did not go through.',
          flow.email.trim(),
        )}
      </Text>
    )
  }
  // Name and password share one object, so each field copies the other's value along when it
  // changes its own.
  return (
    <>
      <TextField
        t={t}
        icon={<User c={t.textTertiary} />}
        placeholder={tr('Your name')}
        value={person.name}
        onChangeText={(name) => setPerson({ ...person, name })}
        autoCapitalize="words"
        autoComplete="name"
        maxLength={80}
      />
      <TextField
        t={t}
        icon={<Lock c={t.textTertiary} />}
        placeholder={tr('Password')}
        value={person.password}
        onChangeText={(password) => setPerson({ ...person, password })}
        autoComplete="new-password"
        secure
        show={shown}
        onToggleShow={() => setShown(!shown)}
        onSubmitEditing={onSubmit}
        flag={fault !== null}
      />
      <Text style={[styles.line, { color: fault ? t.warning : t.textSecondary }]}>
        {fault ? tr(fault) : tr('At least 8 characters, with a letter and a number')}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  line: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18, marginBottom: 10 },
})
