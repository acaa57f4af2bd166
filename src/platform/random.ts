import { getRandomBytes, randomUUID } from 'expo-crypto'

/** From the phone's cryptographic source. */
export const randomBytes = (count: number): Uint8Array => getRandomBytes(count)

export const randomUuid = (): string => randomUUID()
