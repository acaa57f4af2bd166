/*
 * Finds user accounts by id, e-mail or phone and adds new ones. An account and the doubt about its
 * e-mail are kept apart: a row in `unverified_emails` marks an address as not yet proved, and no
 * row means it is. `addUser` runs the lookups by e-mail and phone first, so a taken one is refused
 * before anything is written.
 */
import { randomUUID } from 'node:crypto'
import type { Database } from '../../frame/database'
import { refuse } from '../../frame/refusal'

export const USER_TABLES = `
  CREATE TABLE IF NOT EXISTS unverified_emails (
    user_id TEXT PRIMARY KEY REFERENCES users (id)
  ) STRICT, WITHOUT ROWID;
`

/** What stays of a person who deleted their account. */
export const DELETED_USER = 'Deleted User'

export interface User {
  id: string
  name: string
  email: string | null
  phone: string | null
  password: string | null
}

export const userWithId = (db: Database, id: string): User =>
  db.row<User>('SELECT * FROM users WHERE id = :id', { id }) ??
  refuse(401, 'SIGN_IN', 'Sign in again.')

export const userWithEmail = (db: Database, email: string): User | undefined =>
  db.row<User>('SELECT * FROM users WHERE email = :email', { email })

/**
 * Ten bare digits also find a number stored with +91 before them, and digits that already begin
 * with the country code find one stored with a plus.
 */
export const userWithPhone = (db: Database, phone: string): User | undefined =>
  db.row<User>("SELECT * FROM users WHERE phone IN (:phone, '+91' || :phone, '+' || :phone)", {
    phone,
  })

export const emailVerified = (db: Database, { id, email }: User): boolean =>
  email !== null && !db.row('SELECT 1 FROM unverified_emails WHERE user_id = :id', { id })

export function addUser(db: Database, user: Omit<User, 'id'>, isEmailVerified: boolean): User {
  if (user.email && userWithEmail(db, user.email)) {
    refuse(409, 'EMAIL_TAKEN', 'This email already has an account. Sign in with it.')
  }
  // The answer to their first try was lost, and then they corrected their e-mail.
  if (user.phone && userWithPhone(db, user.phone)) {
    refuse(409, 'PHONE_TAKEN', 'This phone number already has an account. Sign in with it.')
  }
  const id = randomUUID()
  db.run(
    `INSERT INTO users (id, name, email, phone, password, created_at)
     VALUES (:id, :name, :email, :phone, :password, :at)`,
    { ...user, id, at: new Date(db.now()).toISOString() },
  )
  // The mark refers to the user's row, so it can only follow that insert.
  if (!isEmailVerified) db.run('INSERT INTO unverified_emails VALUES (:id)', { id })
  return { id, ...user }
}
