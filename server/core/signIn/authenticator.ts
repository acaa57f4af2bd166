/*
 * Runs the second step of signing in: time-based codes from an authenticator application, and
 * recovery codes for when it is not at hand. A secret is first enrolled, which leaves the step
 * switched off; enable switches it on and hands out the recovery codes. The secret is stored
 * sealed, since codes have to be computed from it again, while recovery codes are stored only as
 * hashes.
 */
import { createHmac, randomBytes } from 'node:crypto'
import { generate } from 'lean-qr'
import { toPngDataURL } from 'lean-qr/extras/node_export'
import type { Database } from '../../frame/database'
import { openText, sealText } from '../../frame/sealed'
import { tokenHash } from '../../frame/tokens'

export const TWO_STEP_TABLES = `
  CREATE TABLE IF NOT EXISTS authenticators (
    user_id TEXT PRIMARY KEY REFERENCES users (id),
    secret TEXT NOT NULL,
    enabled INTEGER NOT NULL DEFAULT 0,
    last_step INTEGER NOT NULL DEFAULT 0
  ) STRICT, WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS recovery_codes (
    hash TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id)
  ) STRICT, WITHOUT ROWID;
`

const STEP_MS = 30_000
const RECOVERY_CODES = 8
const LETTERS = 'abcdefghijklmnopqrstuvwxyz234567'

/** Five bits of each byte: every letter is as likely as the next. */
const randomLetters = (count: number): string =>
  Array.from(randomBytes(count), (byte) => LETTERS[byte & 31]).join('')

/**
 * Turns base32 letters back into bytes, five bits a letter: 32 letters give 160 bits, which are 20
 * bytes. Bits left over at the end that fill no byte are dropped.
 */
function keyOf(secret: string): Buffer {
  const bits = Array.from(secret, (letter) =>
    LETTERS.indexOf(letter.toLowerCase()).toString(2).padStart(5, '0'),
  ).join('')
  return Buffer.from(bits.match(/.{8}/g)?.map((byte) => parseInt(byte, 2)) ?? [])
}

/** The six digits that an authenticator application shows in one of its half minutes (RFC 6238). */
export function codeAt(secret: string, step: number): string {
  const counter = Buffer.alloc(8)
  counter.writeBigUInt64BE(BigInt(step))
  const digest = createHmac('sha1', keyOf(secret)).update(counter).digest()
  // The low four bits of the last byte choose where to read, from 0 to 15, so the four bytes end
  // within the 20 of a SHA-1 digest. The mask clears the top bit.
  const number = digest.readUInt32BE(digest.at(-1)! & 15) & 0x7fffffff
  return String(number % 1_000_000).padStart(6, '0')
}

export const stepOf = (ms: number): number => Math.floor(ms / STEP_MS)

export const hasTwoStep = (db: Database, userId: string): boolean =>
  db.row('SELECT 1 FROM authenticators WHERE user_id = :userId AND enabled = 1', { userId }) !==
  undefined

/**
 * Replacing the row puts enabled and last_step back to 0, so enrolling again switches the second
 * step off until enable is called. The plain secret is returned for the person to scan or type.
 */
export function enrol(db: Database, userId: string, account: string) {
  const secret = randomLetters(32).toUpperCase()
  db.run('INSERT OR REPLACE INTO authenticators (user_id, secret) VALUES (:userId, :secret)', {
    userId,
    secret: sealText(secret),
  })
  const otpauthUri = `otpauth://totp/Orvanta:${encodeURIComponent(account)}?secret=${secret}&issuer=Orvanta`
  return { secret, otpauthUri, qrDataUrl: toPngDataURL(generate(otpauthUri), { scale: 6 }) }
}

/** Takes the code of now and of the half minutes beside it, each once. */
export function takeAppCode(db: Database, userId: string, code: string): boolean {
  const kept = db.row<{ secret: string; last_step: number }>(
    'SELECT secret, last_step FROM authenticators WHERE user_id = :userId',
    { userId },
  )
  const secret = kept && openText(kept.secret)
  if (!secret) return false
  const now = stepOf(db.now())
  // A step must be later than the last one taken. After a code of step 100, those of 99 and 100
  // are refused and 101 is the earliest that counts. The enabled switch is not looked at, so a
  // code can be tried before enable.
  const step = [now - 1, now, now + 1].find(
    (at) => at > kept.last_step && codeAt(secret, at) === code,
  )
  if (step === undefined) return false
  db.run('UPDATE authenticators SET last_step = :step WHERE user_id = :userId', { userId, step })
  return true
}

/** People type it with a blank in the middle, or with nothing. */
const asGiven = (typed: string): string =>
  typed.replace(/[\s-]/g, '').replace(/^.{5}/, '$&-').toLowerCase()

/**
 * The delete is the check itself: a removed row means that the code was right, and it cannot be
 * used again.
 */
export const takeRecoveryCode = (db: Database, userId: string, code: string): boolean =>
  db.run('DELETE FROM recovery_codes WHERE hash = :hash AND user_id = :userId', {
    hash: tokenHash(asGiven(code)),
    userId,
  }) > 0

export const recoveryCodesLeft = (db: Database, userId: string): number =>
  db.row<{ left: number }>('SELECT count(*) AS left FROM recovery_codes WHERE user_id = :userId', {
    userId,
  })!.left

/**
 * The old codes go first, so only the newest set counts. The plain codes exist only in what is
 * returned here.
 */
export function newRecoveryCodes(db: Database, userId: string): string[] {
  db.run('DELETE FROM recovery_codes WHERE user_id = :userId', { userId })
  return Array.from({ length: RECOVERY_CODES }, () => {
    // The hash covers the dash and the small letters, so this form must stay the one that asGiven
    // makes: "ABCDE FGHIJ" becomes "abcde-fghij".
    const code = `${randomLetters(5)}-${randomLetters(5)}`
    db.run('INSERT INTO recovery_codes VALUES (:hash, :userId)', { hash: tokenHash(code), userId })
    return code
  })
}

export function enable(db: Database, userId: string): string[] {
  db.run('UPDATE authenticators SET enabled = 1 WHERE user_id = :userId', { userId })
  return newRecoveryCodes(db, userId)
}

export function disable(db: Database, userId: string): void {
  db.run('DELETE FROM recovery_codes WHERE user_id = :userId', { userId })
  db.run('DELETE FROM authenticators WHERE user_id = :userId', { userId })
}
