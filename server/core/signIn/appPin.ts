/*
 * Keeps one hashed PIN for each user and checks what is typed against it. The check runs through
 * checkGuess, which counts wrong tries in a table of its own, so saving or deleting a PIN does not
 * end a wait that is running.
 */
import type { Request } from '../../frame/area'
import type { Database } from '../../frame/database'
import { codeMatches, hashCode } from '../../frame/hashes'
import { Refusal } from '../../frame/refusal'
import { checkGuess } from './guesses'

export const PIN_TABLES = `
  CREATE TABLE IF NOT EXISTS app_pins (
    user_id TEXT PRIMARY KEY REFERENCES users (id),
    hash TEXT NOT NULL,
    length INTEGER NOT NULL,
    updated_at TEXT NOT NULL
  ) STRICT, WITHOUT ROWID;
`

export interface AppPin {
  hash: string
  length: number
  updated_at: string
}

/** The PIN that locks the application on all of the person's phones, and confirms guarded changes. */
export const appPinOf = (db: Database, userId: string): AppPin | undefined =>
  db.row<AppPin>('SELECT * FROM app_pins WHERE user_id = :userId', { userId })

export function saveAppPin(db: Database, userId: string, pin: string): void {
  db.run('INSERT OR REPLACE INTO app_pins VALUES (:userId, :hash, :length, :at)', {
    userId,
    hash: hashCode(pin),
    length: pin.length,
    at: db.stamp(),
  })
}

export function deleteAppPin(db: Database, userId: string): void {
  db.run('DELETE FROM app_pins WHERE user_id = :userId', { userId })
}

/**
 * The status is that of a wrong PIN only; a try during the wait gets 429 either way. Both kinds of
 * call share one count, since the secret names just the user.
 */
export function checkAppPin(
  db: Database,
  call: Pick<Request, 'evenIfRefused'>,
  userId: string,
  pin: string,
  status: 400 | 403 = 400,
): void {
  checkGuess(db, call, {
    secret: `pin:${userId}`,
    // Runs only when no wait is on; a user without a PIN is compared with null.
    isRight: () => codeMatches(pin, appPinOf(db, userId)?.hash ?? null),
    wrong: new Refusal(status, 'PIN_WRONG', 'That PIN is not right. Try again.'),
    tooMany: { status: 429, code: 'PIN_LOCKED' },
  })
}
