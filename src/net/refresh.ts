import { ownerOf } from '../store/ownerOf'
import { API_BASE } from './address'
import { ApiError, asNetworkError } from './errors'
import { fetchWithTimeout, inTime } from './fetchWithTimeout'
import { gatewaySentence } from './gatewaySentence'
import { clearSession, getRefreshToken, getToken, setSession } from './session'

let sessionEnded: (() => void) | null = null
let underWay: Promise<'renewed' | 'refused' | 'noToken'> | null = null

/** Called when the server refuses to renew the session, perhaps several times in a row. */
export function setSessionEndedHandler(handler: (() => void) | null): void {
  sessionEnded = handler
}

const isRefusal = (status: number): boolean => status === 401 || status === 403

async function renew(): Promise<'renewed' | 'refused' | 'noToken'> {
  const refreshToken = await getRefreshToken()
  if (!refreshToken) return 'noToken'
  const { businessId } = ownerOf(await getToken())
  const answer = await fetchWithTimeout(`${API_BASE}/auth/token/refresh`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ refreshToken, ...(businessId ? { businessId } : {}) }),
  })
  if (isRefusal(answer.status)) return 'refused'
  if (!answer.ok) throw new ApiError(answer.status, gatewaySentence(answer.status))
  const body: unknown = await inTime(answer.json())
  const tokens = tokensIn(body)
  if (!tokens) throw new ApiError(answer.status, gatewaySentence(answer.status))
  await setSession(tokens.accessToken, tokens.refreshToken)
  return 'renewed'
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
  await clearSession()
  if (outcome === 'refused') sessionEnded?.()
  throw new ApiError(401, 'Session expired — please sign out and sign in again.')
}
