import type { PickedFile } from '#/platform/pickFile.types'

const KINDS = [
  'text/csv',
  'text/comma-separated-values',
  'text/plain',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/octet-stream',
]

/** Null when the user chooses none. */
export async function pickSpreadsheet(): Promise<PickedFile | null> {
  // Few bring a file in, and all open the screen.
  const { pickFile } = await import('#/platform/pickFile')
  const file = await pickFile(KINDS)
  return file === 'too-big' ? null : file
}
