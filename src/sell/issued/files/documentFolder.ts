import { deviceCache, fetchFile, peekFile } from '#/net/cache/deviceCache'
import { download } from '#/net/download'
import { signedInShop } from '#/net/session'
import { cache } from '#/platform/files'

const FOLDER = 'kelmora-documents'

/** Where a kept copy of a document is, and how long it counts as fresh. */
export interface KeepOption {
  key: string
  ttlMs: number
}

export interface DocumentFile {
  uri: string
  name: string
}

/** Some names come from the server: one with folders in it must not lead out of ours. */
const ownName = (name: string): string => {
  const last = name.split(/[/\\]/).at(-1) ?? ''
  return /^\.*$/.test(last) ? 'document' : last
}

/** Takes the place of an older file of that name. */
export async function writeDocument(
  name: string,
  bytes: Uint8Array<ArrayBuffer>,
): Promise<DocumentFile> {
  const path = `${FOLDER}/${ownName(name)}`
  await cache.write(path, bytes)
  return { uri: await cache.uri(path), name: ownName(name) }
}

const extensionOf = (name: string): string => /\.([^.]+)$/.exec(name)?.[1] ?? 'bin'

async function keptBytes(key: string): Promise<Uint8Array<ArrayBuffer> | null> {
  return deviceCache.read(await signedInShop(), key).catch(() => null)
}

/** The document's bytes; an old copy is better than none when the server cannot be reached. */
async function throughKept(
  url: string,
  headers: Readonly<Record<string, string>>,
  name: string,
  { key, ttlMs }: KeepOption,
): Promise<Uint8Array<ArrayBuffer>> {
  const kept = await peekFile(key, ttlMs)
  const copy = kept && (await keptBytes(key))
  if (kept?.fresh && copy) return copy
  try {
    await fetchFile(key, extensionOf(name), url, headers)
    const fetched = await keptBytes(key)
    return fetched ?? (await download(url, headers))
  } catch (error) {
    if (copy) return copy
    if (error instanceof Error && error.message === 'no shop') return download(url, headers)
    throw error
  }
}

export async function fetchDocument(
  url: string,
  headers: Readonly<Record<string, string>>,
  name: string,
  keep?: KeepOption,
): Promise<DocumentFile> {
  const bytes = keep ? await throughKept(url, headers, name, keep) : await download(url, headers)
  return writeDocument(name, bytes)
}
