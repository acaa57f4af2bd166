/*
 * Builds a file cache on a folder store, with one subfolder and one index.json for each shop.
 * Lookups go through `find`, which asks the index and then checks that the file is still there;
 * writes go through `keep`, which stores the file, enters it in the index, makes room and saves. A
 * loaded index stays in memory and is changed in place, so callers working at the same time see
 * each other's entries. A failed save of the index is swallowed, since the cache can be filled
 * again.
 */
import type { Folder } from '#/platform/folder'
import { isRecord } from '../isRecord'
import { hashKey } from './hashKey'
import { msSince } from '#/platform/msSince'

const ROOT = 'ql-device-cache'
/** 40 MiB a shop. */
export const CAP_BYTES = 41_943_040
/**
 * A use is noted again only when the last note is over a minute old, so that reading a file
 * repeatedly does not rewrite index.json each time. The order of eviction is therefore only about
 * a minute exact.
 */
const USE_NOTED_MS = 60_000

export interface DeviceCacheEntry {
  key: string
  name: string
  /** When it was stored, and when it was last used. */
  at: number
  used: number
  size: number
  /**
   * The shop's look count at the time of storing; once the index has moved on, the entry is no
   * longer fresh.
   */
  look: number
}

interface DeviceCacheIndex {
  v: 1
  /** Counts the changes of the shop's printed look. */
  look: number
  entries: Record<string, DeviceCacheEntry>
}

export interface CachedFile {
  uri: string
  at: number
  size: number
  fresh: boolean
}

export interface CachedText {
  text: string
  at: number
  fresh: boolean
}

type Shop = string | null
/** The folder's part that the cache is built on. */
type Store = Pick<Folder, 'readText' | 'write' | 'exists' | 'remove' | 'list' | 'uri' | 'readBytes'>

const folderOf = (shop: string): string => `${ROOT}/${shop.replace(/[^\w-]/g, '_')}`

/**
 * Null text, damaged JSON and an index with another `v` all end in the same empty index.
 */
function indexIn(text: string | null): DeviceCacheIndex {
  try {
    const kept: unknown = JSON.parse(text ?? 'null')
    if (isRecord(kept) && kept['v'] === 1 && isRecord(kept['entries'])) {
      return kept as unknown as DeviceCacheIndex
    }
  } catch {
    // A damaged index costs the files in it, which can all be fetched again.
  }
  return { v: 1, look: 0, entries: {} }
}

/** Keeps what the server rendered, shop by shop; what was not used for longest goes first. */
export function createDeviceCache(
  store: Store,
  { cap = CAP_BYTES, now = () => Date.now() }: { cap?: number; now?: () => number } = {},
) {
  const indexes = new Map<string, DeviceCacheIndex>()
  const downloads = new Map<string, Promise<CachedFile>>()

  async function load(shop: string): Promise<DeviceCacheIndex> {
    const kept = indexes.get(shop)
    if (kept) return kept
    const text = await store.readText(`${folderOf(shop)}/index.json`).catch(() => null)
    // Asks the map again, because another call may have loaded the index during the read.
    // Replacing that one would lose the changes already made to it.
    const index = indexes.get(shop) ?? indexIn(text)
    indexes.set(shop, index)
    return index
  }

  const save = (shop: string, index: DeviceCacheIndex): Promise<void> =>
    store.write(`${folderOf(shop)}/index.json`, JSON.stringify(index)).catch(() => {})

  const drop = (shop: string, name: string): Promise<void> =>
    store.remove(`${folderOf(shop)}/${name}`).catch(() => {})

  // The spared file counts towards the total but is not removed, so one larger than the cap drives
  // out all others and stays. With a cap of 100 and three files of 40, the total of 120 falls to
  // 80 after the least recently used goes, and the loop stops.
  async function makeRoom(shop: string, index: DeviceCacheIndex, spared: string): Promise<void> {
    const others = Object.entries(index.entries)
      .filter(([hash]) => hash !== spared)
      .sort(([, a], [, b]) => a.used - b.used)
    let total = Object.values(index.entries).reduce((sum, entry) => sum + entry.size, 0)
    for (const [hash, entry] of others) {
      if (total <= cap) return
      total -= entry.size
      delete index.entries[hash]
      await drop(shop, entry.name)
    }
  }

  async function keep(
    shop: string,
    key: string,
    kind: string,
    content: string | Uint8Array<ArrayBuffer>,
  ): Promise<CachedFile> {
    const hash = hashKey(key)
    const at = now()
    // The time in the name gives a newer version a file of its own, so the older one stays whole
    // until the index points to the new.
    const name = `${hash}-${at.toString(36)}.${kind}`
    // Written before the index names it: if this fails, the index and the older file are left as
    // they were.
    await store.write(`${folderOf(shop)}/${name}`, content)
    const index = await load(shop)
    const older = index.entries[hash]
    const size = content.length
    index.entries[hash] = { key, name, at, used: at, size, look: index.look }
    // Two versions stored in the same millisecond share a name; dropping the older would then
    // delete the new file.
    if (older && older.name !== name) await drop(shop, older.name)
    await makeRoom(shop, index, hash)
    await save(shop, index)
    return { uri: await store.uri(`${folderOf(shop)}/${name}`), at, size, fresh: true }
  }

  async function find(shop: Shop, key: string, freshMs: number) {
    if (shop === null) return null
    const index = await load(shop)
    const hash = hashKey(key)
    const entry = index.entries[hash]
    // Different keys can have the same hash, so the full key decides.
    if (entry?.key !== key) return null
    const path = `${folderOf(shop)}/${entry.name}`
    // The system empties the cache folder when the phone runs full.
    if (!(await store.exists(path))) {
      delete index.entries[hash]
      await save(shop, index)
      return null
    }
    const time = now()
    if (msSince(entry.used, time) > USE_NOTED_MS) {
      entry.used = time
      await save(shop, index)
    }
    // The limit itself no longer counts: a file stored 60,000 ms ago is not fresh for a `freshMs`
    // of 60,000.
    const fresh = msSince(entry.at, time) < freshMs && entry.look === index.look
    return { path, at: entry.at, size: entry.size, fresh }
  }

  return {
    async get(shop: Shop, key: string, freshMs: number): Promise<CachedFile | null> {
      const found = await find(shop, key, freshMs)
      if (!found) return null
      const { path, ...file } = found
      return { uri: await store.uri(path), ...file }
    },

    /** The file's content, for whoever hands on a copy. */
    async read(shop: Shop, key: string): Promise<Uint8Array<ArrayBuffer> | null> {
      const found = await find(shop, key, 0)
      return found && store.readBytes(found.path)
    },

    /** Two that ask for the same file at once share one download. */
    put(
      shop: string,
      key: string,
      kind: string,
      download: () => Promise<Uint8Array<ArrayBuffer>>,
    ): Promise<CachedFile> {
      const asked = `${shop}|${key}`
      const running = downloads.get(asked)
      if (running) return running
      // The entry in `downloads` lasts until the file is in the index or the attempt has failed,
      // so a call after a failure downloads again. Whoever joins a running download gets its
      // result, and their own `download` is not called.
      const fetched = (async () => {
        const bytes = await download()
        if (bytes.length === 0) throw new Error('empty file')
        return keep(shop, key, kind, bytes)
      })().finally(() => downloads.delete(asked))
      downloads.set(asked, fetched)
      return fetched
    },

    async getText(shop: Shop, key: string, freshMs: number): Promise<CachedText | null> {
      const found = await find(shop, key, freshMs)
      const text = found && (await store.readText(found.path).catch(() => null))
      return found && text !== null ? { text, at: found.at, fresh: found.fresh } : null
    },

    async putText(shop: Shop, key: string, text: string): Promise<void> {
      if (shop !== null) await keep(shop, key, 'json', text).catch(() => {})
    },

    async forget(shop: Shop, key: string): Promise<void> {
      if (shop === null) return
      const index = await load(shop)
      const hash = hashKey(key)
      const entry = index.entries[hash]
      if (entry?.key !== key) return
      delete index.entries[hash]
      await drop(shop, entry.name)
      await save(shop, index)
    },

    /** What was rendered before the shop changed its look is still shown, but fetched again. */
    async bumpLook(shop: Shop): Promise<void> {
      if (shop === null) return
      const index = await load(shop)
      index.look++
      await save(shop, index)
    },

    async clear(shop: string): Promise<void> {
      // The index in memory has to go too, or a later save would write back entries whose files
      // are gone.
      indexes.delete(shop)
      await store.remove(folderOf(shop))
    },

    async clearAll(): Promise<void> {
      indexes.clear()
      await store.remove(ROOT)
    },

    async keepOnly(shop: Shop): Promise<void> {
      // Compared as folder paths, because the names on disk have their special characters
      // replaced. For null nothing matches, so every shop's folder is removed.
      const kept = shop === null ? null : folderOf(shop)
      for (const known of indexes.keys()) if (known !== shop) indexes.delete(known)
      for (const { name, isFolder } of await store.list(ROOT)) {
        if (isFolder && `${ROOT}/${name}` !== kept) await store.remove(`${ROOT}/${name}`)
      }
    },

    async bytes(shop: Shop): Promise<number> {
      if (shop === null) return 0
      const { entries } = await load(shop)
      return Object.values(entries).reduce((sum, entry) => sum + entry.size, 0)
    },
  }
}
