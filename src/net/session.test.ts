/*
 * Checks what setting and clearing a session does to the phone's store: which keys are written,
 * which are removed and which must stay. The tests go through the real session functions and read
 * the result back from the same store. As that store is shared by the tests, the tokens are
 * cleared before each of them.
 */
import { beforeEach, expect, it } from 'vitest'
import * as session from './session'

/**
 * The store that the session functions write to, used here to set and read keys that do not belong
 * to a session.
 */
const { store } = session

// Its promise is handed to the test runner, which waits for it before the test starts. It removes
// the three tokens and no other key, so other values written by a test stay in the store.
beforeEach(session.clearSession)

// An onboarding token belongs to an account without a business. Once a real session is stored it
// has to be gone, or both would seem to be in force.
it('keeps the tokens of a session and drops what stood for it before there was one', async () => {
  // Set first, so that the null at the end shows a removal and not just a key that was never
  // written.
  await session.setOnboardingToken('new account')
  // Removes the onboarding token as its last step, after both new tokens are stored, so the checks
  // below have to wait for it.
  await session.setSession('access', 'refresh')
  expect(await session.getToken()).toBe('access')
  expect(await session.getRefreshToken()).toBe('refresh')
  expect(await session.getOnboardingToken()).toBeNull()
})

// Signing out must not wipe the whole store: what belongs to the phone and not to the session has
// to outlive it.
it('ends with its tokens, and leaves what is the phone’s own', async () => {
  // Two keys that are not in the list of tokens which clearSession goes through. A key added to
  // that list by mistake would show up in this test.
  const others = [session.WELCOME_PENDING_KEY, 'kelmora.installId']
  // Written before the session, so they go through both the sign-in and the sign-out.
  for (const key of others) await store.set(key, 'kept')
  await session.setSession('access', 'refresh')
  // Waits until all removals have been tried; it would reject if one of them had failed.
  await session.clearSession()
  expect(await session.getToken()).toBeNull()
  expect(await session.getRefreshToken()).toBeNull()
  // Here store.get is passed on bare and also receives the index and the array from map, so it has
  // to work without its object and ignore further arguments.
  expect(await Promise.all(others.map(store.get))).toEqual(['kept', 'kept'])
})
