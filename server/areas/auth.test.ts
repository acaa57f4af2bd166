import { expect, test } from 'vitest'
import { seedShop } from '../demo/seedShop'
import { OWNER, PASSWORD } from '../demo/signIn'
import { testServer } from '../frame/testServer'
import { AREAS } from './table'

interface Tokens {
  accessToken: string
  refreshToken: string
}

test('a session can be renewed again when the answer was lost, until the new token is used', async () => {
  const { database, send, clock } = testServer(AREAS)
  seedShop(database, 'kirana')
  const signIn = (identifier: string, password: string) =>
    send<Tokens>('POST /auth/login/password', { identifier, password })
  const renew = (refreshToken: string) => send<Tokens>('POST /auth/token/refresh', { refreshToken })
  const me = async ({ accessToken }: Tokens) =>
    (await send('GET /auth/me', undefined, { Authorization: `Bearer ${accessToken}` })).status

  expect((await signIn(OWNER.email, 'wrong')).status).toBe(401)
  const first = (await signIn('98000 00001', PASSWORD)).data
  clock.now += 61 * 60 * 1000
  expect(await me(first)).toBe(401)

  await renew(first.refreshToken)
  const second = (await renew(first.refreshToken)).data
  expect(await me(second)).toBe(200)
  const third = (await renew(second.refreshToken)).data
  expect((await renew(first.refreshToken)).status).toBe(401)

  await send('POST /auth/logout', { refreshToken: third.refreshToken })
  expect([await me(third), (await renew(third.refreshToken)).status]).toEqual([401, 401])
})
