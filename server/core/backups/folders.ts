/*
 * Stores files by folder and name, either in a Map or under a root on the disk, behind one
 * interface. Callers ask folders() for the store in use, which is the one in memory until
 * setFolders puts another in its place. A folder is a path with slashes, and both stores give its
 * files by the time handed to write, not by the time of writing.
 */
import {
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs'
import { join } from 'node:path'

interface FileInFolder {
  name: string
  createdAt: string
}

/** Files that leave the shop: what is attached to its e-mails, and what lies in a Google Drive. */
export interface Folders {
  /**
   * `at` is in milliseconds and becomes createdAt. A file of the same name is replaced.
   */
  write: (folder: string, name: string, bytes: Uint8Array, at: number) => void
  /** The newest first. */
  list: (folder: string) => FileInFolder[]
  read: (folder: string, name: string) => Uint8Array | null
  /**
   * A name that the folder does not hold is passed over without an error.
   */
  remove: (folder: string, name: string) => void
  /** The folders that lie in one. */
  within: (folder: string) => string[]
}

/**
 * The times are ISO strings in UTC, so comparing them as text puts them in order of time.
 */
const newestFirst = (files: FileInFolder[]): FileInFolder[] =>
  files.toSorted((a, b) => (a.createdAt < b.createdAt ? 1 : -1))

/** For tests, and for whoever starts the server without a place on the disk. */
function foldersInMemory(): Folders {
  const folders = new Map<string, Map<string, { bytes: Uint8Array; createdAt: string }>>()
  return {
    write(folder, name, bytes, at) {
      const files = folders.get(folder) ?? new Map()
      folders.set(folder, files.set(name, { bytes, createdAt: new Date(at).toISOString() }))
    },
    list: (folder) =>
      newestFirst(
        [...(folders.get(folder) ?? [])].map(([name, { createdAt }]) => ({ name, createdAt })),
      ),
    read: (folder, name) => folders.get(folder)?.get(name)?.bytes ?? null,
    remove: (folder, name) => void folders.get(folder)?.delete(name),
    // Only folders that were written to are known, and only their direct parent finds them:
    // `a/b/c` lies in `a/b`, but `a` does not show `a/b` for it.
    within: (folder) =>
      [...folders.keys()].filter((one) => one.slice(0, one.lastIndexOf('/')) === folder),
  }
}

/** An e-mail address becomes one folder, whatever stands in it. */
const pathOf = (root: string, folder: string): string =>
  join(root, ...folder.split('/').map((part) => encodeURIComponent(part).replace(/^\.+$/, '_')))

export function foldersOnDisk(root: string): Folders {
  const list = (folder: string): FileInFolder[] => {
    const path = pathOf(root, folder)
    // Made before it is read, so that a folder nobody has written to lists as empty instead of
    // throwing.
    mkdirSync(path, { recursive: true, mode: 0o700 })
    return newestFirst(
      readdirSync(path, { withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map(({ name }) => ({
          name,
          createdAt: statSync(join(path, name)).mtime.toISOString(),
        })),
    )
  }
  return {
    list,
    write(folder, name, bytes, at) {
      const path = pathOf(root, folder)
      mkdirSync(path, { recursive: true, mode: 0o700 })
      const file = join(path, name)
      writeFileSync(file, bytes, { mode: 0o600 })
      // The disk wants seconds: 1,700,000,000,000 ms becomes 1,700,000,000. Without this step
      // list, which reads the modification time, would show when the file was written and not
      // `at`.
      utimesSync(file, at / 1000, at / 1000)
    },
    // Only what the folder lists can be named.
    read: (folder, name) =>
      list(folder).some((file) => file.name === name)
        ? readFileSync(join(pathOf(root, folder), name))
        : null,
    remove(folder, name) {
      // rmSync throws on a file that is not there, so the list is asked first.
      if (list(folder).some((file) => file.name === name)) rmSync(join(pathOf(root, folder), name))
    },
    within(folder) {
      const path = pathOf(root, folder)
      mkdirSync(path, { recursive: true, mode: 0o700 })
      // Decoding undoes what pathOf did to the name, so that the result can be handed to list or
      // read again.
      return readdirSync(path, { withFileTypes: true })
        .filter((entry) => entry.isDirectory())
        .map(({ name }) => `${folder}/${decodeURIComponent(name)}`)
    },
  }
}

let foldersNow = foldersInMemory()

export const folders = (): Folders => foldersNow

export function setFolders(next: Folders): void {
  foldersNow = next
}
