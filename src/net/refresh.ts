import { tr } from '../i18n/tr'
import { ownerOf } from '../store/ownerOf'
import { API_BASE } from './address'
import { ApiError, asNetworkError, NetworkError } from './errors'
import { fetchWithTimeout, inTime } from './fetchWithTimeout'
import { gatewaySentence } from './gatewaySentence'
import { readRefusal } from './readRefusal'
import { clearEndedSession, getRefreshToken, getToken, renewSession } from './session'

/** "left": the session was signed out, or replaced, before the server's word on it came. */
type Outcome = 'renewed' | 'ended' | 'noToken' | 'left'

let sessionEnded: (() => void) | null = null
let underWay: Promise<Outcome> | null = null

/** Called when the server refuses to renew the session, perhaps several times in a row. */
export function setSessionEndedHandler(handler: (() => void) | null): void {
  sessionEnded = handler
}

export const sessionOver = (): ApiError =>
  new ApiError(401, tr('Session expired — please sign out and sign in again.'))

const isRefusal = (status: number): boolean => status === 401 || status === 403

async function renew(): Promise<Outcome> {
  const refreshToken = await getRefreshToken()
  if (!refreshToken) return (await clearEndedSession(null)) ? 'noToken' : 'left'
  const { businessId } = ownerOf(await getToken())
  const answer = await fetchWithTimeout(`${API_BASE}/auth/token/refresh`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ refreshToken, ...(businessId ? { businessId } : {}) }),
  })
  if (!answer.ok) {
    const { message } = readRefusal(answer, await inTime(answer.text()))
    if (isRefusal(answer.status)) return (await clearEndedSession(refreshToken)) ? 'ended' : 'left'
    // It says nothing of the request that waits for the session.
    if (answer.status < 500 && answer.status !== 429) throw new NetworkError(message)
    throw new ApiError(answer.status, gatewaySentence(answer.status))
  }
  const tokens = tokensIn(await inTime(answer.json()))
  if (!tokens) throw new NetworkError('Signed in without tokens')
  const renewed = await renewSession(refreshToken, tokens.accessToken, tokens.refreshToken)
  return renewed ? 'renewed' : 'left'
}

function tokensIn(body: unknown): { accessToken: string; refreshToken: string } | null {
  if (typeof body !== 'object' || body === null) return null
  if ('data' in body && body.data) return tokensIn(body.data)
  if (!('accessToken' in body) || !('refreshToken' in body)) return null
  const { accessToken, refreshToken } = body
  if (typeof accessToken !== 'string' || typeof refreshToken !== 'string') return null
  return accessToken && refreshToken ? { accessToken, refreshToken } : null
}

/**
 * Renews the session once for everybody who waits. A session that the server refuses, or that has no
 * refresh token, is cleared; a lost connection leaves it, so that the phone goes on offline.
 */
export async function refreshSession(): Promise<void> {
  underWay ??= renew().finally(() => {
    underWay = null
  })
  let outcome
  try {
    outcome = await underWay
  } catch (error) {
    throw asNetworkError(error)
  }
  if (outcome === 'renewed') return
  if (outcome === 'ended') sessionEnded?.()
  throw sessionOver()
}
