import type { PickedFile } from '#/platform/pickFile.types'
import { DOCUMENT_FILE_KINDS, DOCUMENT_FILE_MAX_BYTES, tooLargeScan } from './rules/scan'

/** Lets the user choose a scan; null when they do not. Whoever sends it checks what it is. */
export async function pickDocumentFile(): Promise<PickedFile | null> {
  // Few open the picker, and all open the list.
  const { pickFile } = await import('#/platform/pickFile')
  const types = DOCUMENT_FILE_KINDS.map(({ mime }) => mime)
  const file = await pickFile(types, DOCUMENT_FILE_MAX_BYTES)
  if (file === 'too-big') throw tooLargeScan()
  return file
}
