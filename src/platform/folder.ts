export interface FolderEntry {
  name: string
  isFolder: boolean
}

/** One of the application's own folders. Paths are relative to it, with "/" between the names. */
export interface Folder {
  /** The file's text, or null when there is no file. */
  readText(path: string): Promise<string | null>
  /** The file's first bytes, all of them without a limit; null when there is no file. */
  readBytes(path: string, limit?: number): Promise<Uint8Array<ArrayBuffer> | null>
  /**
   * Replaces the file whole: after a crash or a power cut the old content is there or the new one.
   * Folders above it are made. Writes and removals happen in the order in which they were asked for.
   */
  write(path: string, content: string | Uint8Array<ArrayBuffer>): Promise<void>
  /** Removes the file, or the folder with all that is in it; nothing when there is neither. */
  remove(path: string): Promise<void>
  exists(path: string): Promise<boolean>
  /** The size in bytes, 0 when there is no file. */
  size(path: string): Promise<number>
  /** What is in the folder, "" for this one; empty when there is no such folder. */
  list(path: string): Promise<FolderEntry[]>
  /** The address by which pictures, sharing and printing find the file. */
  uri(path: string): Promise<string>
}

/** A name from outside must not lead out of the folder. */
export function namesIn(path: string): string[] {
  const names = path.split('/').filter((name) => name !== '')
  if (names.some((name) => name === '.' || name === '..')) throw new Error(`bad path: ${path}`)
  return names
}
