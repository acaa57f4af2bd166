const LONGEST_SCAN = 60

/** The text of a scan, without what a reader or a label puts around it. */
export const cleanScan = (text: string): string =>
  text
    .replace(/\p{Cc}/gu, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, LONGEST_SCAN)

/** A reader that types like a keyboard ends a code with one of these. */
export const isScanEnd = (key: string): boolean => key === 'Enter' || key === 'Tab'

/** MH-0012, "mh 0012" and MH0012 are one number. */
const plain = (text: string): string => text.toUpperCase().replace(/[\s-]/g, '')

export type ScanOutcome<Row> = { kind: 'found'; row: Row } | { kind: 'empty' | 'many' | 'none' }

type KeysOf<Row> = (row: Row) => readonly (string | null | undefined)[]

/** Whose number it is, told by the numbers under which each row is known. */
export function scanOutcome<Row>(
  rows: readonly Row[],
  text: string,
  keysOf: KeysOf<Row>,
): ScanOutcome<Row> {
  const scanned = plain(cleanScan(text))
  if (!scanned) return { kind: 'empty' }
  const [row, another] = rows.filter((one) =>
    keysOf(one).some((key) => plain(key ?? '') === scanned),
  )
  if (row === undefined) return { kind: 'none' }
  return another === undefined ? { kind: 'found', row } : { kind: 'many' }
}

export function matchScan<Row>(
  rows: readonly Row[],
  text: string,
  keysOf: KeysOf<Row>,
): Row | null {
  const outcome = scanOutcome(rows, text, keysOf)
  return outcome.kind === 'found' ? outcome.row : null
}
