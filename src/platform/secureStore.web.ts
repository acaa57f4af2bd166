/*
 * Keeps small texts in IndexedDB, encrypted with AES-GCM. The first call opens the database and
 * fetches or makes the key; later calls share that vault, and `get`, `set` and `del` wait for it.
 * Only the values are encrypted: their names are stored as they are given.
 */
import { done, openStores, type Stores } from './web/indexedDb.web'

interface Sealed {
  iv: Uint8Array<ArrayBuffer>
  data: ArrayBuffer
}

const KEY = 'key'

/** The key is made by the browser and never leaves it: what lies on the disk cannot be read elsewhere. */
async function ownKey(stores: Stores): Promise<CryptoKey> {
  const held = await done<CryptoKey | undefined>(stores('keys', 'readonly').get(KEY))
  if (held) return held
  // The `false` makes the key non-extractable: IndexedDB can hold it, but no script can export its
  // bytes. It is made before the writing transaction opens, since IndexedDB ends a transaction
  // that is left idle during other work.
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  // Another call can have made one meanwhile; the first one counts.
  const keys = stores('keys', 'readwrite')
  const first = await done<CryptoKey | undefined>(keys.get(KEY))
  if (first) return first
  await done(keys.put(made, KEY))
  return made
}

async function openVault() {
  const stores = await openStores('secure-store', ['keys', 'values'])
  const key = await ownKey(stores)
  return {
    async get(name: string): Promise<string | null> {
      const sealed = await done<Sealed | undefined>(stores('values', 'readonly').get(name))
      if (!sealed) return null
      const { iv, data } = sealed
      return new TextDecoder().decode(
        await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data),
      )
    },
    async set(name: string, value: string): Promise<void> {
      // AES-GCM must never use an iv twice with one key, so each write draws a new one. It is no
      // secret, and lies beside the data because decrypting needs it.
      const iv = crypto.getRandomValues(new Uint8Array(12))
      const text = new TextEncoder().encode(value)
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, text)
      await done(stores('values', 'readwrite').put({ iv, data } satisfies Sealed, name))
    },
    async del(name: string): Promise<void> {
      await done(stores('values', 'readwrite').delete(name))
    },
  }
}

let vault: ReturnType<typeof openVault> | null = null

function opened(): ReturnType<typeof openVault> {
  // The promise is kept, not its result, so calls that come together open one vault. A failure
  // clears it, and the next call tries again.
  vault ??= openVault().catch((error: unknown) => {
    vault = null
    throw error
  })
  return vault
}

export const secureStore = {
  get: async (key: string): Promise<string | null> => (await opened()).get(key),
  set: async (key: string, value: string): Promise<void> => (await opened()).set(key, value),
  del: async (key: string): Promise<void> => (await opened()).del(key),
}
