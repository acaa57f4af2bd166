import type { OpenCall } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import { ticketHolder } from './tickets'

/** The person who is signed in, or whose new account has no business yet. */
export function personOf({ session, house: { db }, header }: OpenCall): string {
  // The token of a session that was ended is still signed, for an hour at most.
  const isOpen =
    session && db.row('SELECT 1 FROM sessions WHERE id = :id', { id: session.sessionId })
  if (isOpen) return session.userId
  const bearer = header('Authorization')?.replace(/^Bearer /, '') ?? ''
  return ticketHolder(db, 'onboarding', bearer) ?? refuse(401, 'SIGN_IN', 'Sign in again.')
}
