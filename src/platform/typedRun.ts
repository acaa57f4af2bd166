import { msSince } from './msSince'
import { READER_MS, SHORTEST_CODE } from './readerCodes'

/** So long a reader may stop within a code: while its signal is sent again, or the first key is drawn. */
const LONGEST_STOP_MS = 250

/** No amount that somebody types is as long. */
const LONGER_THAN_AMOUNTS = 7

export interface TypedKey {
  at: number
  /** What the field held before it. */
  before: string
}

/**
 * Whether a packet was read while a word stood in a search: it then holds both, and finds neither. Somebody
 * quick may type the end of a word as a reader does, but no number as long as this.
 */
export const isBehindWord = (text: string, code: string): boolean =>
  text.trim() !== code && /^(?=.*\d)\S{6,}$/.test(code)

/** The key behind those that it follows without a break. */
export function typedOn<Key extends TypedKey>(run: readonly Key[], key: Key): readonly Key[] {
  const last = run.at(-1)
  return last && msSince(last.at, key.at) <= LONGEST_STOP_MS ? [...run, key] : [key]
}

/**
 * The code that a reader typed, and its first key; null when a person did. A reader is known by the time of
 * all its keys: one that came late would leave half a code in the field, as a quantity of thousands.
 */
export function codeIn<Key extends TypedKey>(
  run: readonly Key[],
  enterAt: number,
  textFrom: (at: number) => string,
): { first: Key; code: string } | null {
  for (const [at, first] of run.entries()) {
    const last = run[at - 1]
    const begins = !last || msSince(last.at, first.at) > READER_MS
    const code = textFrom(at).trim()
    // A busy phone tells of several keys as one, by the time of the last.
    const keys = code.length < LONGER_THAN_AMOUNTS ? run.length - at : code.length
    const isQuick = msSince(first.at, enterAt) <= READER_MS * keys
    if (begins && isQuick && code.length >= SHORTEST_CODE) return { first, code }
  }
  return null
}
