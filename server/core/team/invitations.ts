/*
 * Stores invitations to a shop by the hash of their token, and turns one into a membership. invite
 * writes the row and hands back the token, and invitationFor finds that row while it is open. join
 * takes what was found, adds the member and moves the hash to taken_invitations, where joinedWith
 * can answer the same person again. Neither table holds the token itself.
 */
import type { Database } from '../../frame/database'
import type { Role } from '../../frame/shop'
import { newOpaqueToken, tokenHash } from '../../frame/tokens'

/**
 * The order of the columns counts: the INSERTs into both tables give their values by position.
 */
export const INVITATION_TABLES = `
  CREATE TABLE IF NOT EXISTS invitations (
    hash TEXT PRIMARY KEY,
    business_id TEXT NOT NULL,
    email TEXT NOT NULL,
    role TEXT NOT NULL,
    ends_at INTEGER NOT NULL
  ) STRICT, WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS taken_invitations (
    hash TEXT PRIMARY KEY,
    user_id TEXT NOT NULL,
    business_id TEXT NOT NULL
  ) STRICT, WITHOUT ROWID;
`

export const A_WEEK = 7 * 24 * 60 * 60_000

export interface Invitation {
  business_id: string
  email: string
  role: Role
  ends_at: number
}

/** Gives the token, which is only good for whoever owns the address. */
export function invite(
  db: Database,
  invitation: Pick<Invitation, 'business_id' | 'email' | 'role'>,
  token = newOpaqueToken(),
): string {
  db.run('INSERT INTO invitations VALUES (:hash, :business_id, :email, :role, :endsAt)', {
    ...invitation,
    hash: tokenHash(token),
    endsAt: db.now() + A_WEEK,
  })
  return token
}

/**
 * At the very millisecond of ends_at it is over already. An expired row gives undefined, just as
 * an unknown token does.
 */
export const invitationFor = (db: Database, token: string): Invitation | undefined =>
  db.row<Invitation>('SELECT * FROM invitations WHERE hash = :hash AND ends_at > :now', {
    hash: tokenHash(token),
    now: db.now(),
  })

/** Makes the person a member; the invitation is spent. */
export function join(db: Database, token: string, userId: string, invitation: Invitation): void {
  // Neither the token nor the end date is checked here, so pass in what invitationFor gave for
  // this same token.
  const { business_id: business, role } = invitation
  db.run(
    'INSERT OR IGNORE INTO members (business_id, user_id, role) VALUES (:business, :userId, :role)',
    {
      business,
      userId,
      role,
    },
  )
  const hash = tokenHash(token)
  db.run('DELETE FROM invitations WHERE hash = :hash', { hash })
  // The hash is the primary key, so a second join with the same token fails here.
  db.run('INSERT INTO taken_invitations VALUES (:hash, :userId, :business)', {
    hash,
    userId,
    business,
  })
}

/** The shop that the person joined with it, for a repeat whose first answer was lost on its way. */
export const joinedWith = (db: Database, token: string, userId: string): string | undefined =>
  db.row<{ business_id: string }>(
    'SELECT business_id FROM taken_invitations WHERE hash = :hash AND user_id = :userId',
    { hash: tokenHash(token), userId },
  )?.business_id
