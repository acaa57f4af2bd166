import { ownerOf, PASSWORD } from '../../server/demo/signIn'

export type Session = { accessToken: string; refreshToken: string }

/** Signs the owner of a demo shop in. */
export const signInToDemo = (server: string, trade = 'kirana'): Promise<Session> =>
  signInAs(server, ownerOf(trade).email)

export async function signInAs(server: string, email: string): Promise<Session> {
  const reply = await fetch(`${server}/api/v1/auth/login/password`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ identifier: email, password: PASSWORD }),
  })
  const { data, error } = (await reply.json()) as { data?: Session; error?: string }
  if (!data) throw new Error(`The demo shop refused the sign-in: ${error}`)
  return data
}
