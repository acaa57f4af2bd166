import type { Database } from '../../frame/database'
import { newOpaqueToken, tokenHash } from '../../frame/tokens'

export const TICKET_TABLES = `
  CREATE TABLE IF NOT EXISTS tickets (
    hash TEXT PRIMARY KEY,
    kind TEXT NOT NULL,
    holder TEXT NOT NULL,
    ends_at INTEGER NOT NULL
  ) STRICT, WITHOUT ROWID;
`

/** What somebody may do who has proved something and has no session for it. */
export type TicketKind =
  | 'twoStep'
  /** The second step on the way into another shop. Holder: the session that goes there, and the shop. */
  | 'switch'
  /** Holder: the verified phone number. */
  | 'register'
  /** Making the first business, or joining one. */
  | 'onboarding'
  /** One guarded change after the PIN. */
  | 'stepUp'
  /** Holder: the e-mail address of the Google account. */
  | 'google'
  /** Letting a shop's backups into its owner's Google Drive. Holder: the shop. */
  | 'drive'

const MINUTE = 60_000

export function issueTicket(
  db: Database,
  kind: TicketKind,
  holder: string,
  minutes: number,
): string {
  const token = newOpaqueToken()
  db.run('DELETE FROM tickets WHERE ends_at < :now', { now: db.now() })
  db.run('INSERT INTO tickets VALUES (:hash, :kind, :holder, :endsAt)', {
    hash: tokenHash(token),
    kind,
    holder,
    endsAt: db.now() + minutes * MINUTE,
  })
  return token
}

export function ticketHolder(db: Database, kind: TicketKind, token: string): string | null {
  const ticket = db.row<{ holder: string }>(
    'SELECT holder FROM tickets WHERE hash = :hash AND kind = :kind AND ends_at >= :now',
    { hash: tokenHash(token), kind, now: db.now() },
  )
  return ticket?.holder ?? null
}

export function endTicket(db: Database, token: string): void {
  db.run('DELETE FROM tickets WHERE hash = :hash', { hash: tokenHash(token) })
}
