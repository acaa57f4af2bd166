import { tr } from '#/i18n/tr'

/** The scans that are taken, by how such a file begins: a name can say anything. */
export const DOCUMENT_FILE_KINDS = [
  { mime: 'application/pdf', start: [0x25, 0x50, 0x44, 0x46] },
  { mime: 'image/jpeg', start: [0xff, 0xd8, 0xff] },
  { mime: 'image/png', start: [0x89, 0x50, 0x4e, 0x47] },
] as const

/** 5 MB */
export const DOCUMENT_FILE_MAX_BYTES = 5_242_880

export const tooLargeScan = (): Error =>
  new Error(tr('That file is over 5 MB — a photo or PDF scan is enough.'))

/** The kind of a scan; what is none fails with the sentence to show. */
export function scanKind(bytes: Uint8Array): string {
  if (bytes.length === 0) throw new Error(tr('That file is empty.'))
  if (bytes.length > DOCUMENT_FILE_MAX_BYTES) throw tooLargeScan()
  const kind = DOCUMENT_FILE_KINDS.find(({ start }) =>
    start.every((byte, at) => bytes[at] === byte),
  )
  if (!kind) throw new Error(tr('Pick a PDF, JPEG or PNG of the licence.'))
  return kind.mime
}
