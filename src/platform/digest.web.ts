/**
 * Computes SHA-256 with Web Crypto, whose `subtle` exists only in secure contexts.
 */
export const sha256 = async (bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> =>
  new Uint8Array(await crypto.subtle.digest('SHA-256', bytes))
