import { store } from '../net/session'
import { randomUuid } from '../platform/random'

export const INSTALL_ID_KEY = 'kelmora.installId'

async function readOrMake(): Promise<string> {
  const kept = await store.get(INSTALL_ID_KEY)
  if (kept) return kept
  const made = `mob-${randomUuid()}`
  await store.set(INSTALL_ID_KEY, made)
  return made
}

let reading: Promise<string> | null = null

/** This install's name for the server; it outlives the shop that is signed in. */
export function installId(): Promise<string> {
  // Shared, so that two first calls do not make two ids.
  reading ??= readOrMake().catch((error: unknown) => {
    reading = null
    throw error
  })
  return reading
}
