/*
 * Keeps files in the browser's private file system, beneath `files` and a root name. Reading looks
 * a handle up without creating anything, and what is missing becomes null, 0, false or an empty
 * list; other errors reach the caller. Writes and removals go through `turn`, which each root has
 * for itself, while reads do not wait for it.
 */
import { namesIn, type Folder } from './folder'
import { inTurn } from './inTurn'
import { addressOf } from './web/fileAddresses.web'

/**
 * A TypeMismatchError means that the name belongs to a folder where a file was wanted, or the
 * reverse. Both count as not found.
 */
const isMissing = (error: unknown): boolean =>
  error instanceof DOMException &&
  (error.name === 'NotFoundError' || error.name === 'TypeMismatchError')

async function orNull<T>(found: Promise<T>): Promise<T | null> {
  try {
    return await found
  } catch (error) {
    if (isMissing(error)) return null
    throw error
  }
}

/** A folder of the browser's private file system, which only this origin sees. */
function folder(rootName: string): Folder {
  const turn = inTurn()

  // Walks down one name at a time, since a directory handle opens only its direct children. With
  // `create` each missing step is made; without it the first one rejects.
  async function folderAt(names: readonly string[], create = false) {
    let found = await navigator.storage.getDirectory()
    for (const name of ['files', rootName, ...names]) {
      found = await found.getDirectoryHandle(name, { create })
    }
    return found
  }

  async function handleAt(path: string, create = false) {
    const names = namesIn(path)
    const parent = await folderAt(names.slice(0, -1), create)
    return parent.getFileHandle(names.at(-1) ?? '', { create })
  }

  const fileAt = (path: string): Promise<File | null> =>
    orNull(handleAt(path).then((handle) => handle.getFile()))

  return {
    readText: async (path) => (await fileAt(path))?.text() ?? null,
    async readBytes(path, limit) {
      // Without a limit the slice runs to the end of the file, and a limit beyond the end gives
      // just what is there.
      const bytes = await (await fileAt(path))?.slice(0, limit).arrayBuffer()
      return bytes ? new Uint8Array(bytes) : null
    },
    write: (path, content) =>
      turn(async () => {
        // The browser itself writes beside the file and replaces it when the stream is closed.
        const stream = await (await handleAt(path, true)).createWritable()
        await stream.write(content)
        await stream.close()
      }),
    remove: (path) =>
      turn(async () => {
        const names = namesIn(path)
        // Looked up without `create`, so removing something from a folder that does not exist
        // leaves no empty folders behind.
        const parent = await orNull(folderAt(names.slice(0, -1)))
        // `recursive` lets a folder go together with its content. An entry that is already missing
        // counts as removed.
        await orNull(
          parent?.removeEntry(names.at(-1) ?? '', { recursive: true }) ?? Promise.resolve(),
        )
      }),
    exists: async (path) => (await fileAt(path)) !== null,
    size: async (path) => (await fileAt(path))?.size ?? 0,
    async list(path) {
      const found = await orNull(folderAt(namesIn(path)))
      const entries = []
      for await (const { name, kind } of found?.values() ?? []) {
        entries.push({ name, isFolder: kind === 'directory' })
      }
      return entries
    },
    async uri(path) {
      const file = await fileAt(path)
      if (!file) throw new Error(`no file: ${path}`)
      // The root name is part of the key, so equal paths in `documents` and `cache` stay apart.
      return addressOf(`${rootName}/${path}`, file)
    },
  }
}

export const documents: Folder = folder('documents')
export const cache: Folder = folder('cache')
