/*
 * Draws the real login screen inside a hand-made auth context and uses it as a person would, by
 * typing and pressing. Each test replaces just the session methods or state that it needs, through
 * show. Alerts are mocked, so the tests read their titles and texts from the recorded calls. The
 * first test also takes over the timers, to pass through countdowns without waiting.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { alert } from '#/platform/alert'
import { SMS_NOT_DELIVERED } from '../rules/codeDelivery'
import { createSession } from '../session/createSession'
import { setSignInNotice } from '../session/signInNotice'
import { AuthContext, type AuthContextValue } from '../useAuth'
import { LoginScreen } from './LoginScreen'

// Vitest lifts this call above the imports, so the screen and this test get the same mocked alert.
vi.mock('../../platform/alert', () => ({ alert: vi.fn() }))
const shownAlert = vi.mocked(alert)

/**
 * The safe area provider draws its children once it knows the insets, and no device measures them
 * here.
 */
const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/**
 * Lays the changes over a signed-out session and draws it. The function it returns redraws the
 * same screen with further changes on top of those first values; they do not add up, so a second
 * call drops what the first one changed.
 */
function show(changes: Partial<AuthContextValue>) {
  const value: AuthContextValue = {
    ...createSession().methods,
    status: 'signedOut',
    sessionKey: 0,
    pendingInvite: null,
    heldDevice: null,
    shopChoice: null,
    twoStep: null,
    ...changes,
  }
  const draw = (now: AuthContextValue) => (
    <SafeAreaProvider initialMetrics={METRICS}>
      <AuthContext value={now}>
        <LoginScreen onCreateAccount={() => {}} />
      </AuthContext>
    </SafeAreaProvider>
  )
  const { rerender } = render(draw(value))
  return (more: Partial<AuthContextValue>) => rerender(draw({ ...value, ...more }))
}

/**
 * Without a delay, typing does not wait on a timer between keys, which would never end while
 * setTimeout is faked.
 */
const user = userEvent.setup({ delay: null })
const press = (name: string | RegExp) => user.click(screen.getByText(name))
/** Second by second: the countdown starts its next one when it has drawn the last. */
async function pass(seconds: number): Promise<void> {
  for (let at = 0; at < seconds; at++) await act(() => vi.advanceTimersByTimeAsync(1000))
}

beforeEach(() => void shownAlert.mockReset())
// Runs after a failed test too, so the faked timers cannot leak into the next one.
afterEach(() => vi.useRealTimers())

it('tells when the newest code did not reach the phone, and only then', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const sendPhoneOtp = vi.fn(async () => {})
  const phoneOtpDelivery = vi.fn<AuthContextValue['phoneOtpDelivery']>(async () => 'pending')
  show({ sendPhoneOtp, phoneOtpDelivery })
  await press('Use OTP')
  const field = screen.getByPlaceholderText(/^Email/)
  // Nine digits are one too few, so Enter brings the alert. The 1 typed next makes ten, and the
  // number goes out as +919800000001, without its space.
  await user.type(field, '98000 0000{Enter}')
  expect(shownAlert.mock.calls[0]?.[0]).toBe('Check the number')
  await user.type(field, '1')
  await press('Send OTP')
  expect(sendPhoneOtp.mock.calls).toEqual([['+919800000001']])
  // Another number offers Send OTP again. The old number is then put back, so that Resend can be
  // pressed for it below.
  await user.type(field, '{Backspace}2')
  expect(screen.getByText('Send OTP')).toBeTruthy()
  await user.type(field, '{Backspace}1')

  await pass(31)
  let tell: (state: 'failed') => void = () => {}
  // The next question about delivery stays open until tell is called. That happens after a second
  // Resend, so the failure belongs to an older code and must not be shown.
  phoneOtpDelivery.mockReturnValueOnce(new Promise((resolve) => (tell = resolve)))
  await press('Resend')
  await pass(31)
  await press('Resend')
  tell('failed')
  await pass(1)
  expect(screen.queryByText(SMS_NOT_DELIVERED)).toBeNull()
  // This failure is about the newest code, so now the message has to appear.
  phoneOtpDelivery.mockResolvedValueOnce('failed')
  await pass(5)
  expect(screen.getByText(SMS_NOT_DELIVERED)).toBeTruthy()
})

it('says why nobody got in after the second step', async () => {
  const locked = new Error('This phone is locked to another account.')
  const finishTwoStep = vi.fn(() => Promise.reject(locked))
  // The second step itself succeeds and gives a recovery code; the rejection comes when that is
  // confirmed as saved, and its message must reach the alert.
  show({ twoStep: { setup: false }, completeTwoStep: async () => ['ab-cd'], finishTwoStep })
  await user.type(await screen.findByLabelText('Code'), '123456')
  await press('Continue')
  await user.click(await screen.findByText('I have saved them'))
  expect(shownAlert).toHaveBeenCalledWith('Sign in failed', locked.message)
})

it('shows a notice that was left for it once, and an invitation when one comes', async () => {
  setSignInNotice('Your business has been deleted. Your books are safe in a private archive.')
  const change = show({})
  expect(screen.getByText(/private archive/)).toBeTruthy()
  change({ pendingInvite: 'abcdefghij0123456789' })
  expect(await screen.findByDisplayValue('abcdefghij0123456789')).toBeTruthy()
  // The first screen is still mounted beside this one. One match in all therefore means that the
  // second screen did not show the notice again.
  show({})
  expect(screen.getAllByText(/private archive/)).toHaveLength(1)
})

it('leads an owner whose number has no account to the email of his shop', async () => {
  // A reply with nothing but a registration token means that the code was right but the number has
  // no account.
  const verifyPhoneOtp = async () => ({ registrationToken: 'r1' })
  show({ sendPhoneOtp: async () => {}, phoneOtpDelivery: async () => 'delivered', verifyPhoneOtp })
  await press('Use OTP')
  await user.type(screen.getByPlaceholderText(/^Email/), '9800000001')
  await press('Send OTP')
  await user.type(await screen.findByLabelText('6-digit code'), '123456')
  await press('Verify & Sign In')
  await screen.findByText('Have a shop already? Sign in with the email you signed up with.')
  await press('Go to Sign In')
  expect(screen.queryByText('Finish your account')).toBeNull()
  expect(screen.getByRole('tab', { name: 'Email / Mobile', selected: true })).toBeTruthy()
  // The phone number typed before must be gone, since an e-mail address is wanted now.
  expect(screen.getByPlaceholderText<HTMLInputElement>(/^Email/).value).toBe('')
})
