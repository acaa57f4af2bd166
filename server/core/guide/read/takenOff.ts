import { isNumber, paiseOf, type Said, type Word } from '../words/said'
import { knows } from './known'

/** By their letters: "kaam" sounds like "kam". */
const OFF =
  /^(?:kam|less|off|minus|discount|chh?(?:oo?|u)t|och[hu]*[aiou]?|कम|छूट|डिस्काउंट|ઓછ[ાીુો]ં?|છૂટ|ડિસ્કાઉન્ટ)$/iu

const saysOff = (word: Word | undefined): boolean => OFF.test(word?.text ?? '')

/** "50 kam", "less 50": what is taken off a bill is the price of nothing on it. */
export const isTakenOff = (words: readonly Word[], at: number): boolean =>
  knows('what is taken off is no price') &&
  isNumber(words[at]) &&
  (saysOff(words[at - 1]) || saysOff(words[words[at + 1]?.means.has('amount') ? at + 2 : at + 1]))

export interface TakenOff {
  percent: number | null
  paise: number | null
  /** The question without it. */
  rest: Said
}

/** What goods cost less than they usually do: "10% discount", "100 kam". */
export function takenOff(said: Said): TakenOff | null {
  const { words, facts } = said
  if (!words.some(saysOff)) return null
  const sums = words.filter((word, at) => !word.unit && isTakenOff(words, at))
  const percent = facts.percent === null ? null : Number(facts.percent)
  if (sums.length + (percent === null ? 0 : 1) !== 1) return null
  const rest = words.filter((word) => !saysOff(word) && !sums.includes(word))
  return { percent, paise: sums[0] ? paiseOf(sums[0]) : null, rest: { ...said, words: rest } }
}

/**
 * Prices from which it was taken; null where nobody can tell what it was taken from: ₹2 off 5 kilos may be off each.
 *
 * @param usual what one of each costs
 */
export function pricesLess(
  { percent, paise }: Pick<TakenOff, 'percent' | 'paise'>,
  usual: readonly number[],
  areSingle: boolean,
): number[] | null {
  if (usual.length === 0 || usual.some((price) => price <= 0)) return null
  if (percent !== null)
    return percent < 100 ? usual.map((price) => Math.round((price * (100 - percent)) / 100)) : null
  const total = usual.reduce((sum, price) => sum + price, 0)
  if (!paise || paise >= total || !areSingle) return null
  // In whole rupees; the last takes what is left over.
  const less = usual
    .slice(0, -1)
    .map((price) => Math.round((price * (total - paise)) / total / 100) * 100)
  return [...less, total - paise - less.reduce((sum, price) => sum + price, 0)]
}
