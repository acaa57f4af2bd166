/*
 * Turns each way of signing in, by Google, password, emailed code or texted code, into a server
 * reply and hands it to `accept` with the session. Both kinds of code are checked through
 * `verify`, whose reply can hold tokens, a two-step challenge or a next step, so its callers test
 * for these in turn. A phone number without an account takes two calls: `verifyPhoneOtp` gives
 * back a registration token, which `registerWithPhone` then spends.
 */
import { tr, trk } from '#/i18n/tr'
import { api } from '#/net/client'
import { ApiError, codeOf } from '#/net/errors'
import { askGoogle } from '#/platform/googleSignIn'
import { type OtpDelivery, parseOtpDelivery, SMS_SEND_FAILED } from '../rules/codeDelivery'
import { accept } from './accept'
import { isTwoStep, type OnboardingResult, type OtpVerifyReply, type SignInReply } from './replies'
import type { SessionStore } from './SessionStore'

export const SMS_NOT_READY = trk('SMS sign-in is not available yet — use email or Google')
const NO_MATCH = trk('That code did not match. Try again.')

const verify = (address: { email: string } | { phone: string }, code: string) =>
  api.ask<OtpVerifyReply>('/auth/otp/verify', {
    channel: 'email' in address ? 'email' : 'phone',
    ...address,
    purpose: 'login',
    code: code.trim(),
  })

async function signInAtServer(idToken: string): Promise<SignInReply> {
  try {
    return await api.ask<SignInReply>('/auth/login/google', { idToken })
  } catch (error) {
    const unverified =
      error instanceof ApiError &&
      error.status === 409 &&
      codeOf(error.details) === 'EMAIL_UNVERIFIED_ACCOUNT'
    // Only a 409 with this very code is put into words; a 409 with another code, or a broken line,
    // reaches the caller unchanged.
    if (!unverified) throw error
    throw new Error(
      tr(
        'This email is on an account made with a phone number that has not verified it. Sign in another way (phone number or password), then verify your email under Login & security, and try Google again.',
      ),
      { cause: error },
    )
  }
}

export const signInMethods = (session: SessionStore) => ({
  signInWithGoogle: async (): Promise<void> => {
    const answer = await askGoogle()
    // No answer from Google ends the attempt quietly, while an answer without an ID token is an
    // error.
    if (!answer) return
    if (!answer.idToken) throw new Error(tr('Google ID token missing'))
    await accept(session, await signInAtServer(answer.idToken))
  },

  signInWithPassword: async (identifier: string, password: string): Promise<void> => {
    const sent = { identifier: identifier.trim(), password }
    await accept(session, await api.ask<SignInReply>('/auth/login/password', sent))
  },

  sendLoginOtp: async (email: string): Promise<void> => {
    await api.ask('/auth/otp/send', { channel: 'email', email: email.trim(), purpose: 'login' })
  },

  signInWithOtp: async (email: string, code: string): Promise<void> => {
    const reply = await verify({ email: email.trim() }, code)
    if (reply.tokens) return accept(session, reply.tokens)
    if (isTwoStep(reply)) return accept(session, reply)
    // Reached with neither tokens nor a two-step challenge. Here a missing business is an error,
    // whereas `verifyPhoneOtp` goes on to make one.
    if (reply.nextStep !== 'create_business') throw new Error(tr(NO_MATCH))
    throw new Error(tr('Your account has no business yet — sign in with Google to finish setup.'))
  },

  sendPhoneOtp: async (phone: string): Promise<void> => {
    try {
      await api.ask('/auth/otp/send', { channel: 'phone', phone, purpose: 'login' })
    } catch (error) {
      // A 503 counts as "not ready" unless its message is the translated `SMS_SEND_FAILED`. That
      // one, and errors of any other status, are thrown on as they came.
      const notReady =
        error instanceof ApiError && error.status === 503 && error.message !== tr(SMS_SEND_FAILED)
      throw notReady ? new Error(tr(SMS_NOT_READY), { cause: error }) : error
    }
  },

  phoneOtpDelivery: async (phone: string): Promise<OtpDelivery> =>
    parseOtpDelivery(await api.ask('/auth/otp/delivery', { phone })),

  verifyPhoneOtp: async (
    phone: string,
    code: string,
  ): Promise<'done' | { registrationToken: string }> => {
    const reply = await verify({ phone }, code)
    const { registrationToken, tokens, nextStep, onboardingToken } = reply
    // Comes before the other cases: nothing is accepted yet, and the caller must go on to
    // `registerWithPhone` with this token.
    if (registrationToken) return { registrationToken }
    if (tokens) await accept(session, tokens)
    else if (isTwoStep(reply)) await accept(session, reply)
    else if (nextStep === 'create_business' && onboardingToken) {
      await accept(session, { userId: '', nextStep, onboardingToken })
    } else throw new Error(tr(NO_MATCH))
    return 'done'
  },

  registerWithPhone: async (
    registrationToken: string,
    name: string,
    email: string,
    password: string,
  ): Promise<void> => {
    const sent = { registrationToken, name: name.trim(), email: email.trim(), password }
    const reply = await api.ask<OnboardingResult>('/auth/register', sent)
    // The step is set here, so a fresh registration goes on like the `create_business` case of
    // `verifyPhoneOtp`.
    await accept(session, { ...reply, nextStep: 'create_business' })
  },
})
