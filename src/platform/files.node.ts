/*
 * Keeps a folder as one flat map from joined path names to bytes; a subfolder exists only as the
 * beginning that several keys share, so it vanishes with its last file. Bytes are copied when
 * written and when read, so a caller who changes an array afterwards does not change the stored
 * file.
 */
import { namesIn, type Folder } from './folder'

const nameOf = (path: string): string => namesIn(path).join('/')
/**
 * The slash keeps `ab/c` out of the folder `a`. The root's empty beginning fits every key.
 */
const under = (path: string): string => (path === '' ? '' : `${path}/`)

/** Held in memory: tests and tools leave nothing behind. */
/** Whoever gives the files can open the folder again with what is in it. */
export function folder(files = new Map<string, Uint8Array<ArrayBuffer>>()): Folder {
  return {
    async readText(path) {
      const bytes = files.get(nameOf(path))
      return bytes ? new TextDecoder().decode(bytes) : null
    },
    readBytes: async (path, limit) => files.get(nameOf(path))?.slice(0, limit) ?? null,
    async write(path, content) {
      const bytes =
        typeof content === 'string' ? new TextEncoder().encode(content) : content.slice()
      files.set(nameOf(path), bytes)
    },
    async remove(path) {
      const name = nameOf(path)
      for (const key of files.keys()) {
        // Takes the file of that name and whatever lies beneath it; an empty name clears the whole
        // map. A Map allows deleting while its keys are walked.
        if (key === name || key.startsWith(under(name))) files.delete(key)
      }
    },
    exists: async (path) => files.has(nameOf(path)),
    size: async (path) => files.get(nameOf(path))?.length ?? 0,
    async list(path) {
      const start = under(nameOf(path))
      const found = new Map<string, boolean>()
      for (const key of files.keys()) {
        if (!key.startsWith(start)) continue
        // Listing `a` cuts the key `a/b/c` to `b/c`: the name is `b`, and the remaining `c` makes
        // it a folder. The map names `b` once, however many files it holds.
        const [name = '', ...rest] = key.slice(start.length).split('/')
        found.set(name, rest.length > 0)
      }
      return [...found].map(([name, isFolder]) => ({ name, isFolder }))
    },
    uri: async (path) => `memory:${nameOf(path)}`,
  }
}

export const documents: Folder = folder()
export const cache: Folder = folder()
