import { isUnknown, type Said, saysAny, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { unitIn } from '../words/units'
import { knows } from './known'

/** Beside a price they say where it went; elsewhere they say other things, as "2 more naan" does. */
const MORE = wordSet('up upar more extra plus jodo jod add badhi badhe vadhare zyada jyada uncha')
const LESS = wordSet('down niche neeche less minus gir gira giri gire utra utri tuta')

/** Less than this part of the old price was hardly meant as the new one where a word was not understood. */
const FAR = 0.5
/** "60 kam karo" of 62 is the new price, and of 160 it may be either. */
const NEAR = 0.75

const isHalf = ({ text, millis, unit, isMoney }: Word): boolean =>
  millis === 500 && !unit && !isMoney && !/\d/.test(text)

const isStrange = (word: Word): boolean =>
  isUnknown(word) && /\p{L}{2}/u.test(word.text) && unitIn(word.text) === null

/** Whether a price rises, falls or is told as it is. */
export function directionIn(said: Said): 1 | 0 | -1 {
  if (said.has('lower') || saysAny(said, LESS)) return -1
  return said.has('raise') || saysAny(said, MORE) ? 1 : 0
}

/**
 * What a price becomes: "48 karo", "badha ke 48 karo", "2 rupaye badhao", "10% kam", "aadha kar do".
 *
 * @param paise the sum that was said
 * @param usual the price until now
 * @returns null where it could be one price or another
 */
export function newPrice(
  said: Said,
  paise: number | null,
  usual: number | null | undefined,
): number | null {
  const direction = directionIn(said)
  const { percent } = said.facts
  if (percent !== null) {
    const share = 100 + direction * Number(percent)
    return usual && direction !== 0 && share > 0 ? Math.round((usual * share) / 100) : null
  }
  if (!paise) return null
  if (!usual) return direction === 0 || usual === 0 ? paise : null
  if (said.words.some(isHalf)) return Math.round(usual / 2)
  if (direction === 0) return paise < usual * FAR && said.words.some(isStrange) ? null : paise
  if (direction > 0) return paise > usual ? paise : usual + paise
  if (paise * 2 < usual) return usual - paise
  return paise >= usual * NEAR && paise < usual ? paise : null
}

const isSum = ({ millis, unit }: Word): boolean => millis !== undefined && !unit

/** "160 ki jagah 150", "150 not 160": of two sums, the one that it costs already is not the new price. */
export function withoutOldPrice(said: Said, usual: number | null | undefined): Said {
  const sums = said.words.filter(isSum)
  const old = sums.filter(({ millis = 0 }) => Math.round(millis / 10) === usual)
  return knows('an old price is not the new one') && old.length === 1 && sums.length === 2
    ? { ...said, words: said.words.filter((word) => word !== old[0]) }
    : said
}
