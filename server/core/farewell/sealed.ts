import { createCipheriv, createDecipheriv, createHash, randomBytes } from 'node:crypto'

const CIPHER = 'aes-256-gcm'
const IV_BYTES = 12
const TAG_BYTES = 16

const keyOf = (token: string): Buffer => createHash('sha256').update(token).digest()

/** Whoever copies the database without the server's secret reads none of it. */
export function seal(body: Uint8Array, token: string): Uint8Array {
  const iv = randomBytes(IV_BYTES)
  const cipher = createCipheriv(CIPHER, keyOf(token), iv)
  const sealed = Buffer.concat([cipher.update(body), cipher.final()])
  return Buffer.concat([iv, cipher.getAuthTag(), sealed])
}

/** Fails for what was changed since. */
export function unseal(sealed: Uint8Array, token: string): Uint8Array {
  const rest = IV_BYTES + TAG_BYTES
  const cipher = createDecipheriv(CIPHER, keyOf(token), sealed.subarray(0, IV_BYTES))
  cipher.setAuthTag(sealed.subarray(IV_BYTES, rest))
  return Buffer.concat([cipher.update(sealed.subarray(rest)), cipher.final()])
}
