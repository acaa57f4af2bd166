/*
 * Plays one long sign-up with an invitation against a scripted server, including a wrong code, an
 * existing account, a refused registration and a refused joining. `answers` holds the replies
 * waiting for each path and `seen` records the calls, so the test can prove what was sent and how
 * often. The steps depend on each other: each reply is used up once, and alerts are counted from
 * the start.
 */
import { render, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, vi } from 'vitest'
import { alert } from '#/platform/alert'
import { createSession } from '../session/createSession'
import { AuthContext } from '../useAuth'
import { CreateAccountScreen } from './CreateAccountScreen'

// Replaced by a mock, so an alert is read from its recorded calls and blocks nothing.
vi.mock('../../platform/alert', () => ({ alert: vi.fn() }))
const shownAlert = vi.mocked(alert)

/**
 * The provider draws its children once it knows the insets; given here, they need no measuring.
 */
const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

const user = userEvent.setup({ delay: null })
/**
 * The button is looked up again at each try, since a redraw may have replaced the element or
 * changed its label.
 */
async function press(name: string): Promise<void> {
  const button = () => screen.getByRole('button', { name })
  // It is shut until the call before has ended.
  await waitFor(() => expect(button().getAttribute('aria-disabled')).not.toBe('true'))
  await user.click(button())
}

let answers: Record<string, (() => Response)[]>
let seen: { path: string; bearer: string | null }[]

/**
 * Gives a function and not a finished response, because the body of a `Response` can be read only
 * once.
 */
const answer = (data: unknown) => () => new Response(JSON.stringify({ success: true, data }))
const refuse = (status: number, code: string) => () =>
  new Response(JSON.stringify({ success: false, error: code, details: { code } }), { status })

beforeEach(() => {
  shownAlert.mockReset()
  seen = []
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    // '/api/v1' is 7 characters long, so a call to '/api/v1/auth/register' is kept as
    // '/auth/register'.
    const path = url.slice(url.indexOf('/api/v1') + 7)
    seen.push({ path, bearer: new Headers(init.headers).get('Authorization') })
    // Replies leave the queue in order. A path without one left gets a success with null data, so
    // sending a code needs no entry in `answers`.
    return (answers[path]?.shift() ?? answer(null))()
  })
})

it('takes an invited person into the team, and registers once though joining failed', async () => {
  const invitation = 'an-invitation-of-20-letters'
  const setPendingInvite = vi.fn()
  answers = {
    '/auth/otp/verify': [
      refuse(401, 'WRONG_CODE'),
      answer({ verified: true }),
      answer({ registrationToken: 'r' }),
      answer({ registrationToken: 'newer' }),
    ],
    '/auth/register': [refuse(401, 'ADDRESS_UNKNOWN'), answer({ onboardingToken: 'o' })],
    '/auth/team-invitations/accept': [refuse(403, 'BUSY'), answer({ accessToken: 'a' })],
  }
  // Signed-out state over the real session methods; the mock comes after the spread, so it
  // replaces the real `setPendingInvite`.
  const value = {
    ...createSession().methods,
    status: 'signedOut' as const,
    sessionKey: 0,
    pendingInvite: invitation,
    heldDevice: null,
    shopChoice: null,
    twoStep: null,
    setPendingInvite,
  }
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <AuthContext value={value}>
        <CreateAccountScreen onBackToLogin={() => {}} />
      </AuthContext>
    </SafeAreaProvider>,
  )
  await user.type(screen.getByPlaceholderText('Email'), 'ravi@x.in')
  await press('Send code')
  await user.click(await screen.findByLabelText('Digit 1 of 6'))
  await user.keyboard('123456')
  await waitFor(() => expect(shownAlert.mock.lastCall?.[0]).toBe('Invalid code'))
  // It is typed again from its first digit, and sent when it is whole.
  const first = screen.getByLabelText<HTMLInputElement>('Digit 1 of 6')
  // Typing before the boxes are emptied would mix the new digits with the refused code.
  await waitFor(() => expect(first.value).toBe(''))
  await user.keyboard('98765')
  expect(first.value).toBe('9')
  // Five digits send nothing, so the refused attempt is still the only one; the sixth digit
  // triggers the next.
  expect(seen.filter(({ path }) => path === '/auth/otp/verify')).toHaveLength(1)
  await user.keyboard('7')
  await waitFor(() => expect(shownAlert.mock.lastCall?.[0]).toBe('Account exists'))
  await press('Continue')
  await user.type(await screen.findByPlaceholderText('Your name'), 'Ravi')
  await user.type(screen.getByPlaceholderText('Password'), 'long enough 1')
  await press('Create account')
  // The first code was too long ago: only a new one is asked for.
  await press('Send code')
  await user.click(await screen.findByLabelText('Digit 1 of 6'))
  await user.keyboard('654321')
  // The name typed before the second code is still there, so a new code does not empty the form.
  expect(await screen.findByDisplayValue('Ravi')).toBeTruthy()
  await press('Create account')
  // The fourth alert is the refused joining, after the wrong code, the existing account and the
  // refused registration.
  await waitFor(() => expect(shownAlert).toHaveBeenCalledTimes(4))
  // The invitation must stay pending while joining has failed, or the next press would have
  // nothing to accept.
  expect(setPendingInvite).not.toHaveBeenCalled()
  await press('Create account')
  expect(await screen.findByText('All done')).toBeTruthy()
  expect(setPendingInvite).toHaveBeenCalledWith(null)
  // Leaves out the calls up to the second code. The rest shows one registration and two attempts
  // to join, both with the token 'o' from that registration, so the retry does not register again.
  expect(seen.slice(7)).toEqual([
    { path: '/auth/register', bearer: null },
    { path: '/auth/team-invitations/accept', bearer: 'Bearer o' },
    { path: '/auth/team-invitations/accept', bearer: 'Bearer o' },
  ])
})
