import { createHash } from 'node:crypto'

/** At once: a PIN takes ten thousand digests, and waiting for each would take a test a second. */
export const sha256 = async (bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> =>
  new Uint8Array(createHash('sha256').update(bytes).digest())
