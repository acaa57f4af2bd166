import { compress, newBlock, newState } from './sha256'

/** Rounds between two pauses, in which taps and timers get their turn. */
export const CHUNK = 1500

const BLOCK_BYTES = 64

const pause = (): Promise<void> => new Promise((resolve) => void setTimeout(resolve, 0))

/** The bytes as words, with the mark and the length that end every message; `before` bytes went ahead. */
function padded(bytes: readonly number[], before: number): Int32Array {
  const blocks = Math.ceil((bytes.length + 9) / BLOCK_BYTES)
  const view = new DataView(new ArrayBuffer(blocks * BLOCK_BYTES))
  for (const [i, byte] of [...bytes, 0x80].entries()) view.setUint8(i, byte)
  view.setUint32(view.byteLength - 4, (before + bytes.length) * 8)
  return Int32Array.from({ length: blocks * 16 }, (_, i) => view.getInt32(i * 4))
}

/** The state after a block of the key, of which every byte is mixed with the same other one. */
function keyed(key: readonly number[], mixed: number): Int32Array {
  const view = new DataView(new ArrayBuffer(BLOCK_BYTES))
  for (let i = 0; i < BLOCK_BYTES; i++) view.setUint8(i, (key[i] ?? 0) ^ mixed)
  const block = newBlock()
  for (let i = 0; i < 16; i++) block[i] = view.getInt32(i * 4)
  const state = newState()
  compress(state, block)
  return state
}

/**
 * PBKDF2 with HMAC-SHA-256, one block of 32 bytes, in hexadecimal digits. The password is a PIN: one
 * byte for each character, and never longer than a block.
 */
export async function pbkdf2Hex(
  password: string,
  saltHex: string,
  iterations: number,
  chunk: number = CHUNK,
): Promise<string> {
  const key = Array.from(password, (character) => character.charCodeAt(0) & 0xff)
  const inner = keyed(key, 0x36)
  const outer = keyed(key, 0x5c)
  const salt = (saltHex.match(/../g) ?? []).map((pair) => Number.parseInt(pair, 16))

  const block = newBlock()
  const u = inner.slice()
  const first = padded([...salt, 0, 0, 0, 1], BLOCK_BYTES)
  for (let at = 0; at < first.length; at += 16) {
    block.set(first.subarray(at, at + 16))
    compress(u, block)
  }

  // A message of 32 bytes always ends in the same way.
  const ending = padded(
    Array.from({ length: 32 }, () => 0),
    BLOCK_BYTES,
  ).subarray(8)
  const mix = (start: Int32Array) => {
    block.set(u)
    block.set(ending, 8)
    u.set(start)
    compress(u, block)
  }
  mix(outer)

  const result = u.slice()
  for (let round = 1; round < iterations; round++) {
    mix(inner)
    mix(outer)
    for (let i = 0; i < 8; i++) result[i]! ^= u[i]!
    if (chunk > 0 && round % chunk === 0) await pause()
  }
  return Array.from(result, (word) => (word >>> 0).toString(16).padStart(8, '0')).join('')
}
