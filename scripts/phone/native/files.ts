/*
 * Stands in for the phone's file system with a map from address to content and a set of folders.
 * The file and directory classes hold only an address and look everything up in these two, so all
 * objects with the same address see the same state. Both move functions work on the same map.
 */
import { addExpoModule, SharedObject } from './expo'

// Files live in memory, by their address.

const files = new Map<string, string>()
const folders = new Set<string>()
/**
 * Addresses come with and without a slash at the end; cutting it makes both the same key.
 */
const plain = (uri: string) => uri.replace(/\/+$/, '')

class FileSystemPath extends SharedObject {
  readonly uri: string

  constructor(uri: string) {
    super()
    this.uri = plain(uri)
  }
  validatePath() {}
  delete() {
    for (const places of [files, folders]) {
      for (const uri of places.keys()) {
        // The slash in the prefix spares neighbours: deleting `/a` takes `/a/b` along but leaves
        // `/ab`.
        if (uri === this.uri || uri.startsWith(`${this.uri}/`)) places.delete(uri)
      }
    }
  }
}

class FileSystemFile extends FileSystemPath {
  get exists() {
    return files.has(this.uri)
  }
  get size() {
    return files.get(this.uri)?.length ?? null
  }
  create() {
    files.set(this.uri, '')
  }
  async write(content: string) {
    files.set(this.uri, content)
  }
  async text() {
    return files.get(this.uri)
  }
  async bytes() {
    return files.get(this.uri)
  }
  open() {
    const { uri } = this
    return {
      offset: 0,
      writeBytesSync(bytes: Uint8Array) {
        const text = String.fromCharCode(...bytes)
        // The new bytes replace the beginning, one character for each byte, and what lies beyond
        // them stays: `XY` written to `abcdef` gives `XYcdef`.
        files.set(uri, text + (files.get(uri) ?? '').slice(text.length))
      },
      close() {},
    }
  }
}

class FileSystemDirectory extends FileSystemPath {
  get exists() {
    return folders.has(this.uri)
  }
  create() {
    folders.add(this.uri)
  }
  listAsRecords() {
    // Only direct children count: up to its last slash, `/a/b/c` belongs to `/a/b` and not to
    // `/a`.
    const records = (places: Iterable<string>, isDirectory: boolean) =>
      Array.from(places)
        .filter((uri) => uri.slice(0, uri.lastIndexOf('/')) === this.uri)
        .map((uri) => ({ uri, isDirectory }))
    return [...records(files.keys(), false), ...records(folders, true)]
  }
}

addExpoModule('FileSystem', {
  FileSystemFile,
  FileSystemDirectory,
  documentDirectory: 'file:///data/files',
  cacheDirectory: 'file:///data/cache',
})
/**
 * A file already at the target is overwritten, and a source that does not exist leaves an empty
 * file there.
 */
function move(from: string, to: string): void {
  files.set(plain(to), files.get(plain(from)) ?? '')
  files.delete(plain(from))
}
addExpoModule('ExponentFileSystem', {
  documentDirectory: 'file:///data/files/',
  cacheDirectory: 'file:///data/cache/',
  moveAsync: async ({ from, to }: { from: string; to: string }) => move(from, to),
})
addExpoModule('TillPhone', { replaceFile: async (from: string, to: string) => move(from, to) })
