/*
 * Holds the state of the sign-in and the calls that change it, for the card and its tabs. The
 * identifier decides the channel: with an @ it is an email, otherwise a phone number to be read.
 * The sign-in calls go through one run and share its busy, while the delivery watch runs apart
 * from it. A sent code is remembered by its address, and verifying a phone may yield a
 * registration token.
 */
import { useEffect, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { signInFailed } from '#/auth/parts/signInFailed'
import { useCall } from '#/auth/parts/useCall'
import { watchOtpDelivery } from '#/auth/rules/codeDelivery'
import { toE164 } from '#/auth/rules/phoneNumber'
import { useCooldown } from '#/auth/session/useCooldown'
import { useAuth } from '#/auth/useAuth'

export type LoginTab = 'email' | 'otp'

/** The number, or nothing after telling what a number looks like. */
function readPhone(typed: string): string | null {
  const phone = toE164(typed)
  if (!phone) {
    alert(tr('Check the number'), tr('Enter a 10-digit mobile number, or your email address.'))
  }
  return phone
}

/**
 * email only seeds the first state; a later change of the argument doesn't alter the field.
 */
export function useLogin(email = '') {
  const auth = useAuth()
  const { busy, run } = useCall(signInFailed)
  const cooldown = useCooldown()
  const [tab, setTab] = useState<LoginTab>('email')
  const [identifier, setIdentifier] = useState(email)
  const [sentTo, setSentTo] = useState<string | null>(null)
  const [notDelivered, setNotDelivered] = useState(false)
  const [registrationToken, setRegistrationToken] = useState<string | null>(null)
  const isEmail = identifier.includes('@')
  // Compared with sentTo in this form, so a space added after an email doesn't count as a new
  // address. A null from an unreadable number would equal sentTo before the first send, hence the
  // null check in codeSent.
  const address = isEmail ? identifier.trim() : toE164(identifier)

  /** Counts the codes sent: what becomes of an earlier one no longer matters. */
  const watched = useRef(0)
  useEffect(
    () => () => {
      // Unmounting makes a running watch old, so it won't set the warning afterwards.
      watched.current += 1
    },
    [],
  )

  async function watchDelivery(phone: string): Promise<void> {
    // The first send's watch gets 1 and a resend's gets 2; the first then finds 1 !== 2 and is
    // old.
    watched.current += 1
    const mine = watched.current
    const isOld = () => mine !== watched.current
    const state = await watchOtpDelivery(() => auth.phoneOtpDelivery(phone), { cancelled: isOld })
    // Asked again after the await, as a newer send may have come in the meantime.
    if (state === 'failed' && !isOld()) setNotDelivered(true)
  }

  async function sendOtp(): Promise<void> {
    const phone = isEmail ? null : readPhone(identifier)
    if (!isEmail && !phone) return
    const sent = await run(() => (phone ? auth.sendPhoneOtp(phone) : auth.sendLoginOtp(identifier)))
    // A failed send leaves sentTo and the cooldown as they were.
    if (!sent) return
    setSentTo(address)
    cooldown.start()
    setNotDelivered(false)
    // Not awaited, so sendOtp ends without the delivery result. An email isn't watched but still
    // advances the counter, which keeps an earlier phone watch from raising its warning.
    if (phone) void watchDelivery(phone)
    else watched.current += 1
  }

  async function verifyCode(code: string): Promise<void> {
    if (isEmail) {
      await run(() => auth.signInWithOtp(identifier, code))
      return
    }
    const phone = readPhone(identifier)
    if (!phone) return
    await run(async () => {
      const result = await auth.verifyPhoneOtp(phone, code)
      // 'done' needs nothing more here; the other result carries a token, kept until
      // dropRegistration or goToEmail clears it.
      if (result !== 'done') setRegistrationToken(result.registrationToken)
    })
  }

  return {
    busy,
    tab,
    setTab,
    identifier,
    setIdentifier,
    /** Whoever corrects the number or the address has no code there yet. */
    codeSent: sentTo !== null && sentTo === address,
    notDelivered,
    resendIn: cooldown.left,
    registrationToken,
    dropRegistration: () => setRegistrationToken(null),
    goToEmail: () => {
      setRegistrationToken(null)
      setTab('email')
      // The number is no way in.
      setIdentifier('')
    },
    sendOtp,
    verifyCode,
    signInWithPassword: (password: string) =>
      run(() => auth.signInWithPassword(identifier, password)),
    signInWithGoogle: () => run(auth.signInWithGoogle),
  }
}

export type Login = ReturnType<typeof useLogin>
