import { trk } from '#/i18n/tr'

const LARGEST = 5 * 1024 * 1024

const SIGNATURES = [
  ['application/pdf', [0x25, 0x50, 0x44, 0x46]],
  ['image/jpeg', [0xff, 0xd8, 0xff]],
  ['image/png', [0x89, 0x50, 0x4e, 0x47]],
] as const

/** What a file to be printed is by its first bytes, whatever its name says; or why it is not taken. */
export function artworkType(
  bytes: Uint8Array,
): { type: (typeof SIGNATURES)[number][0] } | { problem: string } {
  if (bytes.length === 0) return { problem: trk('That file is empty.') }
  if (bytes.length > LARGEST) {
    return { problem: trk('That file is over 5 MB - send a PDF or a picture of the artwork.') }
  }
  const found = SIGNATURES.find(([, first]) => first.every((byte, at) => bytes[at] === byte))
  return found ? { type: found[0] } : { problem: trk('Pick a PDF, JPEG or PNG.') }
}
