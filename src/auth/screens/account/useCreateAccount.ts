import { useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { api } from '#/net/client'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { useCall } from '#/auth/parts/useCall'
import { withTimeout } from '#/auth/parts/withTimeout'
import { inviteTokenFrom } from '#/auth/rules/inviteLinks'
import { acceptInvitation } from '#/auth/session/invitations'
import { messageOf } from '#/auth/session/messageOf'
import type { OnboardingResult, OtpVerifyReply } from '#/auth/session/replies'
import { useCooldown } from '#/auth/session/useCooldown'
import { makeBusiness } from '#/auth/setup/makeBusiness'
import {
  type BusinessForm,
  checkBusiness,
  EMPTY_FORM,
  newBusinessOf,
} from '#/auth/setup/rules/businessForm'
import { useAuth } from '#/auth/useAuth'

export const OTP_LENGTH = 6
const OTP_WAIT_MS = 20_000

/** E-mail, its code, the business in two parts, the person, done. */
export type Step = 1 | 2 | 3 | 4 | 5 | 6

const BEFORE: Partial<Record<Step, Step>> = { 2: 1, 3: 1, 4: 3, 5: 4 }

const NO_CODE: readonly string[] = Array<string>(OTP_LENGTH).fill('')

const PHONE = /^\+?\d[\d\s-]{5,18}$/

const inTime = <Result>(work: Promise<Result>) =>
  withTimeout(work, OTP_WAIT_MS, tr('The network is slow. Try again in a moment.'))

/** A wrong code is an answer too: one without anything in it. */
async function checkCode(
  email: string,
  code: string,
): Promise<OtpVerifyReply & { verified?: boolean }> {
  try {
    return await inTime(
      api.ask('/auth/otp/verify', { channel: 'email', email, purpose: 'signup', code }),
    )
  } catch (error) {
    if (error instanceof ApiError && codeOf(error.details) === 'WRONG_CODE') return {}
    throw error
  }
}

/** From an e-mail address to an account with its first business, or with a place in a team. */
export function useCreateAccount(onBackToLogin: (email: string) => void) {
  const { pendingInvite, setPendingInvite } = useAuth()
  const { busy, run } = useCall((error) => [tr('That did not go through.'), messageOf(error)])
  const cooldown = useCooldown()
  const [step, setStep] = useState<Step>(1)
  const [email, setEmail] = useState('')
  const [code, setCode] = useState(NO_CODE)
  const [person, setPerson] = useState({ name: '', password: '' })
  const [phone, setPhone] = useState('')
  const [form, setForm] = useState(EMPTY_FORM)
  const registrationToken = useRef('')
  /** Of the account once it is made: whoever tries again goes on behind it. */
  const [onboardingToken, setOnboardingToken] = useState<string | null>(null)
  const address = email.trim()
  const isInvited = pendingInvite !== null

  async function sendCode(): Promise<void> {
    await inTime(api.ask('/auth/otp/send', { channel: 'email', email: address, purpose: 'signup' }))
    cooldown.start()
    setCode(NO_CODE)
    setStep(2)
  }

  async function verify(): Promise<void> {
    const reply = await checkCode(address, code.join('').trim())
    if (reply.registrationToken) {
      registrationToken.current = reply.registrationToken
      // Who had to ask for a second code has answered everything already.
      const { isNamed, isAgreed } = checkBusiness(form)
      setStep(isInvited || (isNamed && isAgreed) ? 5 : 3)
    } else if (reply.verified) {
      alert(tr('Account exists'), tr('This email already has an account — sign in instead.'), [
        { text: tr('Go to Sign In'), onPress: () => onBackToLogin(email.trim()) },
      ])
    } else {
      // Whoever types it anew would send it again with the first digit.
      setCode(NO_CODE)
      alert(tr('Invalid code'), tr('That OTP did not match. Try again.'))
    }
  }

  async function register(): Promise<string> {
    try {
      const reply = await api.ask<OnboardingResult>('/auth/register', {
        registrationToken: registrationToken.current,
        name: person.name.trim(),
        email: address,
        password: person.password,
      })
      setOnboardingToken(reply.onboardingToken)
      return reply.onboardingToken
    } catch (error) {
      // The code was verified too long ago. Only that is done again; the answers stay.
      if (error instanceof ApiError && error.status === 401) setStep(1)
      throw error
    }
  }

  async function finish(): Promise<void> {
    const bearer = onboardingToken ?? (await register())
    const invitation = pendingInvite && inviteTokenFrom(pendingInvite)
    if (invitation) {
      await acceptInvitation(invitation, bearer)
      setPendingInvite(null)
    } else {
      const contact = { email: address, ...(PHONE.test(phone.trim()) && { phone: phone.trim() }) }
      await makeBusiness({ ...newBusinessOf(form), contact }, bearer)
    }
    setStep(6)
  }

  const next = async (): Promise<void> => {
    if (step === 1) await run(sendCode)
    else if (step === 2) await run(verify)
    else if (step === 3) setStep(4)
    else if (step === 4) setStep(5)
    else if (step === 5) await run(finish)
  }

  // An account that is made keeps its address.
  const isFirst = isInvited ? step === 5 : step === 3 && onboardingToken !== null
  const before = isFirst ? undefined : BEFORE[step]
  return {
    step,
    next,
    busy,
    isInvited,
    /** To an earlier question; what is verified stays so. */
    back: before && (() => setStep(before)),
    email,
    setEmail,
    code,
    setCode,
    resendIn: cooldown.left,
    sendAgain: () => run(sendCode),
    person,
    setPerson,
    phone,
    setPhone,
    form,
    changeForm: (changes: Partial<BusinessForm>) => setForm((now) => ({ ...now, ...changes })),
    isRegistered: onboardingToken !== null,
  }
}

export type CreateAccount = ReturnType<typeof useCreateAccount>
