/*
 * Sends six-digit codes to an address and takes them back once, with one row for each address and
 * purpose. That row holds both the hash of the newest code and the count of codes sent in the
 * hour, so it outlives the code: taking one only sets its end to 0. Wrong tries are counted apart,
 * by checkGuess.
 */
import { randomInt } from 'node:crypto'
import type { Request } from '../../frame/area'
import type { Database } from '../../frame/database'
import { codeMatches, hashCode } from '../../frame/hashes'
import { Refusal, refuse } from '../../frame/refusal'
import { checkGuess } from './guesses'
import { deliver } from '../alerts/outbox'

export const CODE_TABLES = `
  CREATE TABLE IF NOT EXISTS codes (
    address TEXT NOT NULL,
    purpose TEXT NOT NULL,
    hash TEXT NOT NULL,
    ends_at INTEGER NOT NULL,
    sent INTEGER NOT NULL,
    since INTEGER NOT NULL,
    PRIMARY KEY (address, purpose)
  ) STRICT, WITHOUT ROWID;
`

const MINUTE = 60_000
const VALID = 10 * MINUTE
const MOST_AN_HOUR = 6

type Purpose = 'login' | 'signup' | 'verify' | 'restore' | 'deleteAccount' | 'deleteBusiness'

interface Sent {
  hash: string
  ends_at: number
  sent: number
  since: number
}

const sentTo = (db: Database, address: string, purpose: Purpose): Sent | undefined =>
  db.row<Sent>('SELECT * FROM codes WHERE address = :address AND purpose = :purpose', {
    address,
    purpose,
  })

/** Sends a new code, which takes the place of the one before. */
export function sendCode(db: Database, address: string, purpose: Purpose): void {
  const now = db.now()
  const before = sentTo(db, address, purpose)
  // The hour runs from the first code in it and does not slide. After six codes since 10:00 a
  // seventh is refused at 10:59; at 11:00 a new hour starts with a count of 1.
  const sameHour = before && now - before.since < 60 * MINUTE ? before : null
  if (sameHour && sameHour.sent >= MOST_AN_HOUR) {
    refuse(429, 'TOO_MANY_CODES', 'Too many codes were sent here. Try again in an hour.')
  }
  // The upper bound is not included, so the number has at most six digits; 42 is sent as 000042.
  const code = String(randomInt(1_000_000)).padStart(6, '0')
  db.run(
    'INSERT OR REPLACE INTO codes VALUES (:address, :purpose, :hash, :endsAt, :sent, :since)',
    {
      address,
      purpose,
      hash: hashCode(code),
      endsAt: now + VALID,
      sent: (sameHour?.sent ?? 0) + 1,
      since: sameHour?.since ?? now,
    },
  )
  deliver(address, `Your code is ${code}. It counts for 10 minutes.`)
}

export const codeIsUnderWay = (
  db: Database,
  address: string,
  purpose: Purpose = 'login',
): boolean => (sentTo(db, address, purpose)?.ends_at ?? 0) > db.now()

interface HowRefused {
  /** Outside `/auth` a phone would take a 401 for the end of its session, and guess a second time. */
  status?: 401 | 422
  /**
   * Runs once the wrong try is recorded, and gets true from the fifth in a row on, when a wait
   * begins.
   */
  onWrong?: ((isShut: boolean) => void) | undefined
}

/** Takes a code once. */
export function takeCode(
  db: Database,
  call: Pick<Request, 'evenIfRefused'>,
  address: string,
  purpose: Purpose,
  code: string,
  { status = 401, onWrong }: HowRefused = {},
): void {
  // A wrong code throws here, so the update below is reached only after a right one. Sending a new
  // code does not reset the count of wrong tries.
  checkGuess(db, call, {
    secret: `code:${purpose}:${address}`,
    isRight: () => {
      const sent = sentTo(db, address, purpose)
      // A code that has ended, was taken or was never sent is compared as null, so each is refused
      // in the same words as a wrong one.
      return codeMatches(code, sent && sent.ends_at > db.now() ? sent.hash : null)
    },
    wrong: new Refusal(status, 'WRONG_CODE', 'That code did not match. Try again.'),
    tooMany: { status, code: 'TOO_MANY_TRIES' },
    onWrong,
  })
  // What was sent in this hour still counts; the code does not.
  db.run('UPDATE codes SET ends_at = 0 WHERE address = :address AND purpose = :purpose', {
    address,
    purpose,
  })
}
