import { pbkdf2Sync, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import { openText, sealText } from './sealed'

export function hashPassword(password: string): string {
  const salt = randomBytes(16).toString('hex')
  return `${salt}:${passwordHash(password, salt).toString('hex')}`
}

export function passwordMatches(password: string, kept: string | null): boolean {
  // An unknown user costs the same time as a wrong password, so that the wait tells nothing.
  const [salt = '', hash = ''] = (kept ?? `00:${'0'.repeat(64)}`).split(':')
  return timingSafeEqual(passwordHash(password, salt), Buffer.from(hash, 'hex')) && kept !== null
}

function passwordHash(password: string, salt: string): Buffer {
  return scryptSync(password, Buffer.from(salt, 'hex'), 32)
}

/** For what is a few digits long: its hash lies sealed, since all that there are can be tried within minutes. */
export const hashCode = (code: string): string => sealText(hashPassword(code))

export const codeMatches = (code: string, kept: string | null): boolean =>
  passwordMatches(code, kept && openText(kept))

/** The counter gets this record, so that it can check a PIN without a connection. */
export interface PinRecord {
  algo: 'pbkdf2-sha256'
  salt: string
  hash: string
  iterations: number
}

/** The phone works this out in JavaScript while a cashier waits: about a second on a cheap one. */
const PIN_ITERATIONS = 20_000

export function hashPin(pin: string): PinRecord {
  const salt = randomBytes(16).toString('hex')
  return {
    algo: 'pbkdf2-sha256',
    salt,
    hash: pinHash(pin, salt, PIN_ITERATIONS).toString('hex'),
    iterations: PIN_ITERATIONS,
  }
}

export function pinMatches(pin: string, kept: PinRecord): boolean {
  if (kept.hash === '') return false
  return timingSafeEqual(pinHash(pin, kept.salt, kept.iterations), Buffer.from(kept.hash, 'hex'))
}

/** Whether a phone that had checked the PIN has signed the message, as `signWithPin` does. */
export const isSignedWithPin = (message: string, signature: string, { hash }: PinRecord): boolean =>
  hash !== '' &&
  timingSafeEqual(
    pinHash(hash, Buffer.from(message).toString('hex'), 1),
    Buffer.from(signature, 'hex'),
  )

function pinHash(pin: string, salt: string, iterations: number): Buffer {
  return pbkdf2Sync(pin, Buffer.from(salt, 'hex'), iterations, 32, 'sha256')
}
