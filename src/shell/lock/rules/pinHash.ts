import type { AppLockRecord } from './AppLockRecord'
import { PIN_RE } from './pin'

export const ALG = 'sha256-iter-v1'
export const SALT_BYTES = 16
export const ROUNDS = 10_000
export const BLOCK = 1024

const DIGEST_BYTES = 32

type Bytes = Uint8Array<ArrayBuffer>
export type Digest = (bytes: Bytes) => Promise<Bytes>

export const toHex = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')

export const fromHex = (text: string): Bytes =>
  Uint8Array.from(text.match(/../g) ?? [], (pair) => parseInt(pair, 16))

/**
 * Slow on purpose: four digits are soon tried out. The phone's own SHA-256 does the work, since a
 * hash in plain JavaScript would cost a cheap phone seconds and a thief's computer nothing.
 */
export async function hashPin(
  pin: string,
  salt: Uint8Array,
  digest: Digest,
  rounds = ROUNDS,
  block = BLOCK,
): Promise<string> {
  const seed = Uint8Array.from([...salt, ...Array.from(pin, (digit) => digit.charCodeAt(0))])
  const work = new Uint8Array(DIGEST_BYTES + block)
  for (let at = 0; at < block; at++) work[DIGEST_BYTES + at] = seed[at % seed.length] ?? 0
  let hash = await digest(seed)
  for (let round = 0; round < rounds; round++) {
    work.set(hash)
    hash = await digest(work)
  }
  return toHex(hash)
}

/** Looks at every character, so that the time taken tells nothing. */
export function constantTimeEqual(a: string, b: string): boolean {
  if (a.length !== b.length) return false
  let difference = 0
  for (let at = 0; at < a.length; at++) difference |= a.charCodeAt(at) ^ b.charCodeAt(at)
  return difference === 0
}

type Hashed = Pick<AppLockRecord, 'hash' | 'salt'> &
  Partial<Pick<AppLockRecord, 'rounds' | 'block'>>

export async function verifyPin(pin: string, record: Hashed, digest: Digest): Promise<boolean> {
  const { hash, salt, rounds, block } = record
  if (!hash || !PIN_RE.test(pin)) return false
  return constantTimeEqual(await hashPin(pin, fromHex(salt), digest, rounds, block), hash)
}
