/** The files that can be read, with their endings. */
export const SCAN_TYPES = {
  'image/jpeg': '.jpg',
  'image/png': '.png',
  'image/webp': '.webp',
  'application/pdf': '.pdf',
} as const

export type ScanType = keyof typeof SCAN_TYPES

const MARKS: readonly (readonly [
  type: ScanType,
  ...marks: (readonly [at: number, text: string])[],
])[] = [
  ['image/jpeg', [0, '\xff\xd8\xff']],
  ['image/png', [0, '\x89PNG\r\n\x1a\n']],
  ['image/webp', [0, 'RIFF'], [8, 'WEBP']],
  ['application/pdf', [0, '%PDF-']],
]

/** What a file is by its first bytes, whatever its name says. */
export function mimeOf(bytes: Uint8Array): ScanType | null {
  const first = String.fromCharCode(...bytes.subarray(0, 16))
  const found = MARKS.find(([, ...marks]) =>
    marks.every(([at, text]) => first.startsWith(text, at)),
  )
  return found?.[0] ?? null
}
