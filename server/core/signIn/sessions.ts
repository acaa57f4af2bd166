import { randomUUID } from 'node:crypto'
import { keepActivity } from '../../frame/activity'
import type { House, OpenCall } from '../../frame/area'
import type { Database } from '../../frame/database'
import { refuse } from '../../frame/refusal'
import type { Role } from '../../frame/shop'
import { newOpaqueToken, signToken, tokenHash } from '../../frame/tokens'
import type { Business } from '../business/business'
import { isShutOut } from '../devices/devices'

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

/** How a session began: one that goes on in another shop of the person keeps it. */
interface SignIn {
  device: string | null
  started_at: string
  /** When its second step was passed. */
  second_step_at: string | null
}

const isoNow = (db: Database): string => new Date(db.now()).toISOString()

export function startSession(
  house: House,
  userId: string,
  businessId: string,
  device: string | null,
  signIn: Partial<SignIn> = {},
): SessionTokens {
  const id = randomUUID()
  const at = isoNow(house.db)
  house.db.run(
    `INSERT INTO sessions (id, user_id, business_id, device, started_at, used_at, second_step_at)
     VALUES (:id, :userId, :businessId, :device, :signedInAt, :at, :secondStepAt)`,
    {
      id,
      userId,
      businessId,
      device,
      signedInAt: signIn.started_at ?? at,
      at,
      secondStepAt: signIn.second_step_at ?? null,
    },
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
  { house, session, device }: Pick<OpenCall, 'house' | 'session' | 'device'>,
  userId: string,
  businessId: string,
): SessionTokens {
  if (!session) return startSession(house, userId, businessId, device)
  const from = signInOf(house.db, session.sessionId)
  const same = from?.device ?? device
  if (!from || (same && isShutOut(house.shop(businessId), same, from.started_at))) {
    return refuse(401, 'SIGN_IN', 'Sign in again.')
  }
  return startSession(house, userId, businessId, same, from)
}

const signInOf = (db: Database, sessionId: string): SignIn | undefined =>
  db.row<SignIn>('SELECT device, started_at, second_step_at FROM sessions WHERE id = :sessionId', {
    sessionId,
  })

export const hasPassedSecondStep = (db: Database, sessionId: string): boolean =>
  Boolean(signInOf(db, sessionId)?.second_step_at)

export function passSecondStep(db: Database, sessionId: string): void {
  db.run('UPDATE sessions SET second_step_at = :at WHERE id = :sessionId', {
    sessionId,
    at: isoNow(db),
  })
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
    at: isoNow(house.db),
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
  // The next sign-in leads there, also when this session has ended by then.
  house.db.run(
    'UPDATE members SET used_at = :at WHERE business_id = :business AND user_id = :user',
    { business: session.business_id, user: session.user_id, at: house.db.stamp() },
  )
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
