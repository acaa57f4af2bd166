import { signInToDemo } from '../scripts/lib/demo'

/** Asks the server as the owner of the demo shop does. */
export async function asOwner(server: string) {
  const { accessToken } = await signInToDemo(server)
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
