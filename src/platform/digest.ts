/*
 * Computes SHA-256 through Expo's crypto module and wraps the result as bytes.
 */
import { CryptoDigestAlgorithm, digest } from 'expo-crypto'

export const sha256 = async (bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> =>
  new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, bytes))
