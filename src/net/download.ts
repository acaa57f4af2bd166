import { API_BASE } from './address'
import { ApiError } from './errors'
import { fetchWithTimeout, inTime } from './fetchWithTimeout'
import { gatewaySentence } from './gatewaySentence'
import { request } from './request'

const bytesOf = (answer: unknown): Uint8Array<ArrayBuffer> =>
  answer instanceof Uint8Array ? new Uint8Array(answer) : new Uint8Array()

/**
 * A file by its full address. One of our own server is fetched with the session that holds by then:
 * the header may be older than the token.
 */
export async function download(
  url: string,
  headers: Readonly<Record<string, string>> = {},
): Promise<Uint8Array<ArrayBuffer>> {
  if (url.startsWith(`${API_BASE}/`)) {
    const { Authorization: _older, ...others } = headers
    return bytesOf(
      await request(url.slice(API_BASE.length), { headers: others }, { kind: 'bytes' }),
    )
  }
  const answer = await fetchWithTimeout(url, { headers })
  if (!answer.ok) throw new ApiError(answer.status, gatewaySentence(answer.status))
  return new Uint8Array(await inTime(answer.arrayBuffer()))
}
