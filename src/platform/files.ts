import { Directory, File, FileMode, Paths } from 'expo-file-system'
import { moveAsync } from 'expo-file-system/legacy'
import { namesIn, type Folder } from './folder'
import { inTurn } from './inTurn'
import { tillPhone } from './tillPhone'

const HALF_WRITTEN = '.new'

function folder(root: Directory): Folder {
  const turn = inTurn()
  const fileAt = (path: string) => new File(root, ...namesIn(path))
  const folderAt = (path: string) => new Directory(root, ...namesIn(path))

  async function replace(path: string, content: string | Uint8Array): Promise<void> {
    const file = fileAt(path)
    file.parentDirectory.create({ intermediates: true, idempotent: true })
    const beside = fileAt(path + HALF_WRITTEN)
    beside.create({ overwrite: true })
    await beside.write(content)
    const phone = tillPhone()
    if (phone) await phone.replaceFile(beside.uri, file.uri)
    // `File.move` deletes the old file before it renames; this one lets the system replace it in one step.
    else await moveAsync({ from: beside.uri, to: file.uri })
  }

  return {
    async readText(path) {
      const file = fileAt(path)
      return file.exists ? file.text() : null
    },
    async readBytes(path, limit) {
      const file = fileAt(path)
      if (!file.exists) return null
      if (limit === undefined) return file.bytes()
      const handle = file.open(FileMode.ReadOnly)
      try {
        return await handle.readBytes(limit)
      } finally {
        handle.close()
      }
    },
    write: (path, content) => turn(() => replace(path, content)),
    remove: (path) =>
      turn(async () => {
        // Where the phone died while it wrote, what was half written has to go as well.
        const places = [fileAt(path + HALF_WRITTEN), fileAt(path), folderAt(path)]
        for (const item of places) if (item.exists) item.delete()
      }),
    exists: async (path) => fileAt(path).exists,
    size: async (path) => (fileAt(path).exists ? fileAt(path).size : 0),
    async list(path) {
      const found = folderAt(path)
      if (!found.exists) return []
      // Whoever empties the folder has to find what was never written to its end, too.
      const items = new Map(
        found
          .list()
          .map((item) => [
            item.name.endsWith(HALF_WRITTEN) ? item.name.slice(0, -HALF_WRITTEN.length) : item.name,
            item instanceof Directory,
          ]),
      )
      return [...items].map(([name, isFolder]) => ({ name, isFolder }))
    },
    uri: async (path) => fileAt(path).uri,
  }
}

/** What must last: held bills, waiting changes, unsent photos. */
export const documents: Folder = folder(Paths.document)

/** What can be fetched or made again; the phone may clear it when it runs full. */
export const cache: Folder = folder(Paths.cache)
