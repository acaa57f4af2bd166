import { cache, documents } from '#/platform/files'
import type { Folder } from '#/platform/folder'
import { canShareFiles, shareFile } from '#/platform/share'

export type FileResult =
  | { ok: true }
  | { ok: false; reason: 'unavailable' }
  | { ok: false; reason: 'failed'; detail: string }

type Content = string | Uint8Array

const EXPORTS = 'kelmora-export'
const BACKUPS = 'kelmora-backups'

const detailOf = (error: unknown): string =>
  error instanceof Error ? error.message : String(error)

/** Takes the place of an older file of that name. A party's name may hold a slash, a file's may not. */
async function written(folder: Folder, parent: string, name: string, content: Content) {
  const path = `${parent}/${name.replace(/[/\\]/g, '-')}`
  await folder.write(path, typeof content === 'string' ? content : new Uint8Array(content))
  return folder.uri(path)
}

/** Writes a file and lets the user send it somewhere. Closing the sheet without a choice is no failure. */
export async function exportAndShare(
  name: string,
  content: Content,
  mimeType: string,
): Promise<FileResult> {
  try {
    if (!(await canShareFiles())) return { ok: false, reason: 'unavailable' }
    const uri = await written(cache, EXPORTS, name, content)
    await shareFile({ uri, name, mimeType, title: name })
    return { ok: true }
  } catch (error) {
    return { ok: false, reason: 'failed', detail: detailOf(error) }
  }
}

/** Keeps a file on this phone, where no other application finds it. */
export async function saveToAppFiles(
  name: string,
  content: Content,
): Promise<{ ok: true; path: string } | { ok: false; detail: string }> {
  try {
    return { ok: true, path: await written(documents, BACKUPS, name, content) }
  } catch (error) {
    return { ok: false, detail: detailOf(error) }
  }
}
