import { useFontScale } from './useFontScale'

/** The number of a document in one line. */
const LEAST = 92
/** For a line of a bill, beside its quantity, too: the longer words of a name. */
export const LEAST_NAME = 72

/**
 * The least width of the words of a row whose amount stands at its end. Where an amount in lakhs leaves them
 * less, it goes below them: else a customer is "Kir…", and a date goes on in the next line.
 */
export const useLeastWords = (least = LEAST): number => least * useFontScale()
