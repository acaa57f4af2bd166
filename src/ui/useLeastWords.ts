import { useFontScale } from './useFontScale'

/** The number of a document in one line. */
const LEAST = 92

/**
 * The least width of the words of a row whose amount stands at its end. Where an amount in lakhs leaves them
 * less, it goes below them: else a customer is "Kir…", and a date goes on in the next line.
 */
export const useLeastWords = (): number => LEAST * useFontScale()

/** Points that half of a letter takes in a line, and a whole one of a wide word. */
const HALF_LETTER = 4.5
const WIDE_LETTER = 8.5

/**
 * The room that the name of a line needs beside its quantity, so that it is whole in two lines. Where it has less, it
 * has a row of its own: two packs that differ in their last letters are told apart.
 */
export function useNameRoom(name: string): { flexBasis: number } {
  const longest = Math.max(...name.split(/\s+/).map((word) => word.length))
  const least = Math.max(name.length * HALF_LETTER, longest * WIDE_LETTER + 6)
  return { flexBasis: least * useFontScale() }
}
