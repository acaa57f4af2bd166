import { createCipheriv, createDecipheriv, createHash, createHmac, randomBytes } from 'node:crypto'

const ALGORITHM = 'aes-256-gcm'
const IV_BYTES = 12
const TAG_BYTES = 16
const SEALED = 'sealed:'

/** Until the server has its own, as in tests, what is sealed opens only as long as it runs. */
let key = randomBytes(32)

export function setSealKey(secret: string): void {
  key = createHash('sha256').update(`sealed ${secret}`).digest()
}

/** For a secret that has to be read again: whoever copies the shop's file cannot. */
export function seal(content: Buffer): string {
  const iv = randomBytes(IV_BYTES)
  const cipher = createCipheriv(ALGORITHM, key, iv)
  const sealed = Buffer.concat([cipher.update(content), cipher.final()])
  return Buffer.concat([iv, cipher.getAuthTag(), sealed]).toString('base64')
}

export function unseal(text: string): Buffer {
  const bytes = Buffer.from(text, 'base64')
  const iv = bytes.subarray(0, IV_BYTES)
  const cipher = createDecipheriv(ALGORITHM, key, iv)
  cipher.setAuthTag(bytes.subarray(IV_BYTES, IV_BYTES + TAG_BYTES))
  return Buffer.concat([cipher.update(bytes.subarray(IV_BYTES + TAG_BYTES)), cipher.final()])
}

export const isSealed = (text: string): boolean => text.startsWith(SEALED)

export const sealText = (text: string): string => SEALED + seal(Buffer.from(text))

/** Null for what was sealed by a server whose secret is gone. What an earlier version left open is read as it is. */
export function openText(text: string): string | null {
  if (!isSealed(text)) return text
  try {
    return unseal(text.slice(SEALED.length)).toString()
  } catch {
    return null
  }
}

/** Tells whether two texts are the same. Four digits are soon found from a plain hash, but not from this. */
export const fingerprint = (...parts: (string | Uint8Array)[]): string => {
  const hash = createHmac('sha256', key)
  for (const part of parts) hash.update(part)
  return hash.digest('base64url')
}
