import type { PinRecord } from './cleanStaff'
import { pbkdf2Hex } from './pbkdf2'

const hexOf = (text: string): string =>
  Array.from(new TextEncoder().encode(text), (byte) => byte.toString(16).padStart(2, '0')).join('')

/**
 * Says to the server that somebody's PIN was checked here, also a day later: only a phone that can check it makes
 * this. Null where the server alone checks it.
 */
export const signWithPin = async ({ hash }: PinRecord, message: string): Promise<string | null> =>
  hash ? pbkdf2Hex(hash, hexOf(message), 1) : null
