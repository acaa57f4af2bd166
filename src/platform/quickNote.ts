import { File, type FileHandle, FileMode, Paths } from 'expo-file-system'

const file = new File(Paths.document, 'quick-note.json')
let open: FileHandle | null = null

/**
 * One line that is kept by the time the call returns, and so outlives an application that is closed at once.
 * A power cut it may not outlive: that is the database's work, which waits for the disk.
 */
export const quickNote = {
  async read(): Promise<string | null> {
    if (!file.exists) return null
    const [line, ...rest] = (await file.text()).split('\n')
    return rest.length > 0 ? (line ?? null) : null
  },
  write(line: string): void {
    if (!open) {
      if (!file.exists) file.create()
      open = file.open(FileMode.ReadWrite)
    }
    open.offset = 0
    // What an older and longer line has left behind it counts no more.
    open.writeBytesSync(new TextEncoder().encode(`${line}\n`))
  },
  clear(): void {
    open?.close()
    open = null
    if (file.exists) file.delete()
  },
}
