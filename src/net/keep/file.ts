import { documents } from '#/platform/files'
import { setKeepBackend } from './store'

export const KEEP_FILE = 'offline-keep.json'
/** What could not be read, for somebody who can still save the work in it. */
const DAMAGED_KEEP_FILE = 'offline-keep.damaged.json'

setKeepBackend({
  load: () => documents.readText(KEEP_FILE),
  save: (text) => documents.write(KEEP_FILE, text),
  async setAside() {
    const text = await documents.readText(KEEP_FILE)
    if (text !== null) await documents.write(DAMAGED_KEEP_FILE, text)
    await documents.remove(KEEP_FILE)
  },
  saveBody: (file, text) => documents.write(file, text),
  loadBody: (file) => documents.readText(file),
  removeBody: (file) => documents.remove(file),
})
