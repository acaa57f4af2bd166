import { cache } from '#/platform/files'
import { download } from '../download'
import { signedInShop } from '../session'
import { createDeviceCache, type CachedFile, type CachedText } from './createDeviceCache'
import { createLimiter } from './createLimiter'
import { sampleKey, TTL, type SampleDescription } from './keys'

/** What this phone keeps of the signed-in shop's rendered documents and answers. */
export const deviceCache = createDeviceCache(cache)

const SAMPLES_AT_ONCE = 3
/** What else the shop leaves in the cache folder: recordings, and documents that were handed on. */
const SHOP_FOLDERS = ['Audio', 'kelmora-documents']
const STARTS: Readonly<Record<string, readonly number[]>> = {
  png: [137, 80, 78, 71],
  pdf: [37, 80, 68, 70],
}

const inLimits = createLimiter(SAMPLES_AT_ONCE)
let tidied = false

/** Once after each start, other shops' folders are removed. */
async function tidyFor(shop: string | null): Promise<void> {
  if (tidied) return
  tidied = true
  await deviceCache.keepOnly(shop)
}

async function peek<T>(look: (shop: string | null) => Promise<T | null>): Promise<T | null> {
  try {
    const shop = await signedInShop()
    await tidyFor(shop)
    return await look(shop)
  } catch {
    return null
  }
}

export const peekFile = (key: string, freshMs: number): Promise<CachedFile | null> =>
  peek((shop) => deviceCache.get(shop, key, freshMs))

export const peekText = (key: string, freshMs: number): Promise<CachedText | null> =>
  peek((shop) => deviceCache.getText(shop, key, freshMs))

export async function keepText(key: string, text: string): Promise<void> {
  await deviceCache.putText(await signedInShop(), key, text)
}

export async function forgetText(key: string): Promise<void> {
  await deviceCache.forget(await signedInShop(), key)
}

/** A page that says "sign in" must not be kept as somebody's bill. */
const looksRight = (kind: string, bytes: Uint8Array): boolean =>
  (STARTS[kind] ?? []).every((byte, i) => bytes[i] === byte)

export async function fetchFile(
  key: string,
  kind: string,
  url: string,
  headers: Readonly<Record<string, string>>,
): Promise<CachedFile> {
  const shop = await signedInShop()
  if (shop === null) throw new Error('no shop')
  return deviceCache.put(shop, key, kind, async () => {
    const bytes = await download(url, headers)
    if (bytes.length > 0 && !looksRight(kind, bytes)) throw new Error('not a file')
    return bytes
  })
}

export const peekSample = (sample: SampleDescription): Promise<CachedFile | null> =>
  peekFile(sampleKey(sample), TTL.sample)

/** Null when nobody wants the picture any more by the time that its turn comes. */
export async function loadSample(
  sample: SampleDescription,
  source: () => Promise<{ url: string; headers: Readonly<Record<string, string>> }>,
  alive: () => boolean = () => true,
): Promise<CachedFile | null> {
  const { url, headers } = await source()
  if ((await signedInShop()) === null) throw new Error('no shop')
  return inLimits(async () => (alive() ? fetchFile(sampleKey(sample), 'png', url, headers) : null))
}

export async function shopLookChanged(): Promise<void> {
  try {
    await deviceCache.bumpLook(await signedInShop())
  } catch {
    // What is kept gets old by itself.
  }
}

export async function clearDeviceCache(): Promise<void> {
  await deviceCache.clearAll().catch(() => {})
  for (const folder of SHOP_FOLDERS) await cache.remove(folder).catch(() => {})
  tidied = false
}
