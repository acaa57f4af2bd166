import { useFontScale } from './useFontScale'

/** The number of a document in one line. */
const LEAST = 92

/**
 * The least width of the words of a row whose amount stands at its end. Where an amount in lakhs leaves them
 * less, it goes below them: else a customer is "Kir…", and a date goes on in the next line.
 */
export const useLeastWords = (): number => LEAST * useFontScale()
