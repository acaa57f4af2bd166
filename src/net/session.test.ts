import { beforeEach, expect, it } from 'vitest'
import * as session from './session'

const { store } = session

beforeEach(session.clearSession)

it('keeps the tokens of a session and drops what stood for it before there was one', async () => {
  await session.setOnboardingToken('new account')
  await session.setSession('access', 'refresh')
  expect(await session.getToken()).toBe('access')
  expect(await session.getRefreshToken()).toBe('refresh')
  expect(await session.getOnboardingToken()).toBeNull()
})

it('forgets the business with the session, and nothing else', async () => {
  const others = [session.WELCOME_PENDING_KEY, 'kelmora.installId']
  const ofBusiness = Object.entries(session).flatMap(([name, key]) =>
    name.endsWith('_KEY') && typeof key === 'string' && !others.includes(key) ? [key] : [],
  )
  expect(ofBusiness).toHaveLength(11)
  for (const key of [...ofBusiness, ...others]) await store.set(key, 'kept')
  await session.setSession('access', 'refresh')

  await session.clearBusinessCache()
  expect(await session.getToken()).toBe('access')
  await session.clearSession()

  expect(await session.getToken()).toBeNull()
  expect(await session.getRefreshToken()).toBeNull()
  expect(await Promise.all(ofBusiness.map(store.get))).toEqual(ofBusiness.map(() => null))
  expect(await Promise.all(others.map(store.get))).toEqual(['kept', 'kept'])
})
