import type { Said, Word } from '../words/said'
import type { Meaning } from '../words/vocabulary'

const paiseOf = ({ millis = 0 }: Word): number => Math.round(millis / 10)

/** The sum that was said: one with a word for money first, else a plain number. */
export function amountIn({ words }: Said): number | null {
  const numbers = words.filter(({ millis, unit }) => millis !== undefined && !unit)
  const found = numbers.find(({ isMoney }) => isMoney) ?? numbers[0]
  return found ? paiseOf(found) || null : null
}

const REACH = 4

/** The number that belongs to a word: "MRP 60", "limit 20 hazaar", "15 din". */
export function numberNear({ words }: Said, meaning: Meaning): number | null {
  const at = words.findIndex(({ means, isName }) => !isName && means.has(meaning))
  if (at < 0) return null
  const isNumber = ({ millis }: Word) => millis !== undefined
  const after = words.slice(at + 1, at + 1 + REACH).find(isNumber)
  const before = words[at - 1]
  const found = before && isNumber(before) && meaning === 'days' ? before : (after ?? null)
  return found?.millis ?? null
}

export const paiseNear = (said: Said, meaning: Meaning): number | null => {
  const millis = numberNear(said, meaning)
  return millis === null ? null : Math.round(millis / 10)
}
