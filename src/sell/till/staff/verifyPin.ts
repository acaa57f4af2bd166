import type { PinRecord } from './cleanStaff'
import { pbkdf2Hex } from './pbkdf2'

const MOST_ITERATIONS = 1_000_000

/** Takes the same time wherever the texts differ. */
function isSame(derived: string, kept: string): boolean {
  let difference = derived.length ^ kept.length
  for (let i = 0; i < kept.length; i++) {
    difference |= (derived.charCodeAt(i) || 0) ^ kept.charCodeAt(i)
  }
  return difference === 0
}

/** Whether the typed PIN is the one that the server made the record from. */
export async function verifyPin(
  pin: string,
  { salt, hash, iterations }: PinRecord,
): Promise<boolean> {
  const usable =
    /^[0-9]{4,6}$/.test(pin) &&
    /^([0-9a-f]{2})+$/i.test(salt) &&
    /^[0-9a-f]{64}$/i.test(hash) &&
    iterations >= 1 &&
    iterations <= MOST_ITERATIONS
  return usable && isSame(await pbkdf2Hex(pin, salt, iterations), hash.toLowerCase())
}
