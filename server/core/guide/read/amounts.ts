import { isNumber, isOf, paiseOf, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { isWayPaid, type Meaning } from '../words/vocabulary'
import { isIn, type Place } from './runs'
import { knows } from './known'
import { verbAt } from './verbs'

/** What has a number of its own: "Flat 105" is another one than flat 302. */
export const NUMBERED: ReadonlySet<string> = wordSet(
  'flat shop dukan room house ghar plot gala block tower wing bungalow',
)

export const INSTEAD = wordSet('jagah jagya jagyae badle')

/** "9000 ka kaam, 3000 advance" */
export const AHEAD = wordSet('advance edvans token')
const LEFT = wordSet('baki bakaya left pending remaining due')

/** "18000 baki tha 500 diya", "500 mile, baki 1800"; "baki 500 cash diye" and "paid 300 pending 500" are paid. */
export function isLeft(words: readonly Word[], at: number): boolean {
  if (!knows('what is left was not paid')) return false
  const [before, behind] = [words[at - 1], words[at + 1]]
  const isSaid = LEFT.has(before?.sound ?? '') || (!behind?.isNew && LEFT.has(behind?.sound ?? ''))
  if (!isSaid || verbAt(words, at - 1)?.tongue === 'en') return false
  const next = words.findIndex(
    (word, place) => place > at && (word.isNew || isNumber(word) || verbAt(words, place)),
  )
  const { isNew, sound = '' } = words[next] ?? {}
  // "500 baki rakha", "pending 500 paid 300"
  const verb = isNew || sound.startsWith('rakh') ? null : verbAt(words, next)
  const isPaid = verb && !(verb.tongue === 'en' && isNumber(words[verb.end]))
  return !isPaid && words.some((word, place) => place !== at && isNumber(word))
}

/** "2000 me se 500 diye", "1200 mathi 500", "500 out of 1200" and "600 ki jagah 500" are 500. */
export const isWhole = (words: readonly Word[], at: number): boolean =>
  knows('of a sum out of another the part was paid') &&
  ((words[at + 1]?.means.has('in') === true && words[at + 2]?.means.has('from') === true) ||
    words[at + 1]?.sound === 'mathi' ||
    (isOf(words[at + 1]) && INSTEAD.has(words[at + 2]?.sound ?? '')) ||
    (/^of$/i.test(words[at - 1]?.text ?? '') && /^out$/i.test(words[at - 2]?.text ?? '')))

/**
 * The sum that was said: the one beside "diye" or "paid", since of "bill 450 ka, 400 de gayi" 400 were paid; then one with
 * a word for money, else the largest number, since "18 flat ka 8100" counts flats as well. What is joined by a plus is
 * one sum.
 *
 * @param mentions names, in which a number is none: "Shop 5"
 */
export function amountIn({ words, text }: Said, mentions: readonly Place[] = []): number | null {
  // "Shop 7 paid 50000"; "Gita e 300 aapya" has a Gujarati word there
  const isNamed = (at: number) =>
    knows('the number of a shop or a flat is no sum') &&
    !words[at]!.isMoney &&
    (NUMBERED.has(words[at - 1]?.sound ?? '') || /^[a-df-z]$/i.test(words[at - 1]?.text ?? ''))
  const count = words.filter(({ millis }) => millis !== undefined).length
  const numbers = words.filter(
    ({ millis, unit }, at) =>
      millis !== undefined &&
      !unit &&
      !isWhole(words, at) &&
      !isLeft(words, at) &&
      !(count > 1 && isNamed(at)) &&
      !mentions.some((one) => isIn(at, one)),
  )
  const isSum = /\d\s*\+|\+\s*\p{L}+\s*\d/u.test(text)
  // "500 cash 500 upi"
  const parts = numbers.filter((number) => {
    const next = words[words.indexOf(number) + 1]
    return isSum || (next && isWayPaid(next))
  })
  const isInTwo = knows('sums paid in two ways are one') && parts.length > 1
  if (isSum || isInTwo) return parts.reduce((sum, one) => sum + paiseOf(one), 0) || null
  /** "Diye", "mila": goods are taken and brought. */
  const isPaid = (at: number) => {
    const verb = verbAt(words, at)
    return verb?.does === 'give' || (verb?.does === 'come' && !words[at]!.sound.startsWith('la'))
  }
  const isBeside = (at: number) => {
    const next = words[at + 1]
    if (!knows('the sum beside "diye" was paid') || next?.isNew !== false) return false
    return isPaid(at + 1) || AHEAD.has(next.sound)
  }
  const found =
    numbers.findLast((number) => isBeside(words.indexOf(number))) ??
    numbers.find(({ isMoney }) => isMoney) ??
    numbers.toSorted((a, b) => (b.millis ?? 0) - (a.millis ?? 0))[0]
  return found ? paiseOf(found) || null : null
}

const REACH = 4

/** The number that belongs to a word: "MRP 60", "limit 20 hazaar", "15 din". */
export function numberNear({ words }: Said, meaning: Meaning): number | null {
  const at = words.findIndex(({ means, isName }) => !isName && means.has(meaning))
  if (at < 0) return null
  const before = words[at - 1]
  if (meaning === 'days' && isNumber(before)) return before.millis
  return words.slice(at + 1, at + 1 + REACH).find(isNumber)?.millis ?? null
}

export const paiseNear = (said: Said, meaning: Meaning): number | null => {
  const millis = numberNear(said, meaning)
  return millis === null ? null : Math.round(millis / 10)
}
