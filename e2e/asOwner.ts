/*
 * Lets a test prepare the server's books and read them back without the screens. It signs in once,
 * and the function it gives back sends that token with each request, returns the data and throws
 * if the answer names an error.
 */
import { OWNER } from '../server/demo/signIn'
import { signInAs } from '../scripts/lib/demo'

/** Asks the server as the owner of the demo shop does. */
export const asOwner = (server: string) => asPerson(server, OWNER.email)

export async function asPerson(server: string, email: string) {
  const { accessToken } = await signInAs(server, email)
  // Each request gets a new key, owner-0, then owner-1, so two equal requests are not taken for a
  // repeat of one.
  let key = 0
  return async <Data>(method: string, path: string, body?: object): Promise<Data> => {
    const answer = await fetch(`${server}/api/v1${path}`, {
      method,
      headers: {
        Authorization: `Bearer ${accessToken}`,
        'Content-Type': 'application/json',
        'Idempotency-Key': `owner-${key++}`,
      },
      ...(body && { body: JSON.stringify(body) }),
    })
    const { data, error } = (await answer.json()) as { data: Data; error?: string }
    if (error) throw new Error(`${path}: ${error}`)
    return data
  }
}
