import { randomUUID } from 'node:crypto'
import { keepActivity } from '../frame/activity'
import type { House, OpenCall } from '../frame/area'
import { refuse } from '../frame/refusal'
import type { Role } from '../frame/shop'
import { newOpaqueToken, signToken, tokenHash } from '../frame/tokens'
import type { Business } from './business'
import { isShutOut } from './devices'

const ACCESS_SECONDS = 60 * 60

export interface SessionTokens {
  accessToken: string
  refreshToken: string
}

interface Session {
  id: string
  user_id: string
  business_id: string
}

export function startSession(
  house: House,
  userId: string,
  businessId: string,
  device: string | null,
  signedInAt = new Date(house.db.now()).toISOString(),
): SessionTokens {
  const id = randomUUID()
  const at = new Date(house.db.now()).toISOString()
  house.db.run(
    `INSERT INTO sessions (id, user_id, business_id, device, started_at, used_at)
     VALUES (:id, :userId, :businessId, :device, :signedInAt, :at)`,
    { id, userId, businessId, device, signedInAt, at },
  )
  keepActivity(house.shop(businessId, { device }), userId, {
    type: 'LOGIN',
    summary: 'signed in',
  })
  return tokensFor(house, { id, user_id: userId, business_id: businessId })
}

/**
 * Whoever is signed in goes on in another of their shops. It is still the same sign-in on the same phone, whatever
 * the request calls itself: one that the other shop has ended does not open it again.
 */
export function goOnIn(
  { house, session, device }: OpenCall,
  userId: string,
  businessId: string,
): SessionTokens {
  const from = house.db.row<{ device: string | null; started_at: string }>(
    'SELECT device, started_at FROM sessions WHERE id = :id',
    { id: session?.sessionId ?? '' },
  )
  if (!from) return startSession(house, userId, businessId, device)
  const same = from.device ?? device
  if (same && isShutOut(house.shop(businessId), same, from.started_at)) {
    refuse(401, 'SIGN_IN', 'Sign in again.')
  }
  return startSession(house, userId, businessId, same, from.started_at)
}

/**
 * A new pair for the pair that runs out. The answer may be lost on its way, so the old refresh token
 * counts until a newer one is used; from then on every older token of the session is dead. Newer ones
 * live on: the request may be a late copy of one whose answer the phone has.
 */
export function renewSession(
  house: House,
  refreshToken: string,
  businessId: string | undefined,
): SessionTokens {
  const hash = tokenHash(refreshToken)
  const session = house.db.row<Session>(
    `SELECT sessions.* FROM renewal_tokens
     JOIN sessions ON sessions.id = renewal_tokens.session_id WHERE hash = :hash`,
    { hash },
  )
  if (!session || (businessId && businessId !== session.business_id)) {
    return refuse(401, 'SESSION_ENDED', 'Your session has ended. Sign in again.')
  }
  house.db.run(
    `DELETE FROM renewal_tokens
     WHERE session_id = :id
       AND issued_at < (SELECT issued_at FROM renewal_tokens WHERE hash = :hash)`,
    { id: session.id, hash },
  )
  house.db.run('UPDATE sessions SET used_at = :at WHERE id = :id', {
    id: session.id,
    at: new Date(house.db.now()).toISOString(),
  })
  return tokensFor(house, session)
}

export function endSession(house: House, refreshToken: string): void {
  house.db.run(
    `DELETE FROM sessions
     WHERE id = (SELECT session_id FROM renewal_tokens WHERE hash = :hash)`,
    { hash: tokenHash(refreshToken) },
  )
}

function tokensFor(house: House, session: Session): SessionTokens {
  const member = house.db.row<{ role: Role }>(
    'SELECT role FROM members WHERE business_id = :business AND user_id = :user',
    { business: session.business_id, user: session.user_id },
  )
  if (!member) return refuse(401, 'SESSION_ENDED', 'You are no longer a member of this business.')
  const { countryCode } = house
    .shop(session.business_id)
    .records<Business>('business')
    .get(session.business_id)
  const refreshToken = newOpaqueToken()
  house.db.run(
    'INSERT INTO renewal_tokens (hash, session_id, issued_at) VALUES (:hash, :session, :at)',
    { hash: tokenHash(refreshToken), session: session.id, at: house.db.stamp() },
  )
  const accessToken = signToken(
    {
      sub: session.user_id,
      businessId: session.business_id,
      role: member.role,
      ctry: countryCode,
      sid: session.id,
      exp: Math.floor(house.db.now() / 1000) + ACCESS_SECONDS,
    },
    house.secret,
  )
  return { accessToken, refreshToken }
}
