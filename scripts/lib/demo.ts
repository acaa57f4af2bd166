import { randomUUID } from 'node:crypto'
import { ownerOf, PASSWORD } from '../../server/demo/signIn'

export type Session = { accessToken: string; refreshToken: string }

/** One that a device goes on with: a counter checks PINs itself only where it has signed in itself. */
export async function signInDevice(server: string, trade?: string) {
  const installId = `mob-${randomUUID()}`
  return { ...(await signInToDemo(server, trade, installId)), installId }
}

/** Signs the owner of a demo shop in. */
export const signInToDemo = (server: string, trade = 'kirana', device?: string): Promise<Session> =>
  signInAs(server, ownerOf(trade).email, device)

export async function signInAs(server: string, email: string, device?: string): Promise<Session> {
  const reply = await fetch(`${server}/api/v1/auth/login/password`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...(device && { 'X-Device-Id': device }) },
    body: JSON.stringify({ identifier: email, password: PASSWORD }),
  })
  const { data, error } = (await reply.json()) as { data?: Session; error?: string }
  if (!data) throw new Error(`The demo shop refused the sign-in: ${error}`)
  return data
}
