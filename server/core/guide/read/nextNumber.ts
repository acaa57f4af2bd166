import type { Word } from '../words/said'
import { wordSet } from '../words/sound'

const UNTIL = wordSet('tak sudhi upto till until')
/** "4812 ke baad" names the last one, "iske baad 4812" the next. */
const AFTERWARDS = wordSet('baad pachi')
const OLD = wordSet('old previous earlier purana purani purane juna juno junu juni')
/** By their letters: in Latin ones "hata" is "remove", and "the" is English. */
const WAS = /^(was|were|tha|hato|hatu|था|थे|थी|હત[ાોીુ]ં?)$/i
const FROM = /^(se|से|થી)$/i

type Place = 'used' | 'next' | null

/** Whether a number that was said is on a bill already, or is to be the next one; null where nothing tells. */
function placeOf(words: readonly Word[], at: number): Place {
  const isFirst = ({ isNew }: Word) => isNew
  const end = words.findIndex((word, place) => place > at && isFirst(word))
  const start = words.slice(0, at + 1).findLastIndex(isFirst)
  const before = words.slice(Math.max(start, 0), at)
  const after = words.slice(at + 1, end < 0 ? undefined : end)
  const isChange = before.some(({ means }) => means.has('change'))

  if (after.slice(0, 3).some(({ sound }) => UNTIL.has(sound) || AFTERWARDS.has(sound)))
    return 'used'
  if (after[0] && FROM.test(after[0].text)) return 'next'
  const told = (word: Word, next: Word | undefined): Place => {
    const { text, sound, means } = word
    if (UNTIL.has(sound) || /^after$/i.test(text) || WAS.test(text)) return 'used'
    if (/^up$/i.test(text) && /^to$/i.test(next?.text ?? '')) return 'used'
    // "Change the old number to 4812"
    if (means.has('last') || (OLD.has(sound) && !isChange)) return 'used'
    return means.has('next') || AFTERWARDS.has(sound) ? 'next' : null
  }
  const places = (some: readonly Word[]) => some.map((word, place) => told(word, some[place + 1]))
  const others = after.filter(({ sound }) => !AFTERWARDS.has(sound))
  return places(before).findLast(Boolean) ?? places(others).find(Boolean) ?? null
}

/**
 * The next number of a series. Whoever comes from another bill book often names the last one of that: given
 * again, two bills would have one number.
 */
export function nextNumberIn(words: readonly Word[]): number | undefined {
  // "4812 number" is read as so many pieces.
  const said = words.flatMap(({ millis, unit }, at) =>
    millis === undefined || (unit && unit !== 'NOS') || millis % 1000 !== 0
      ? []
      : [{ number: millis / 1000, place: placeOf(words, at) }],
  )
  if (!said.some(({ place }) => place === 'used')) return said[0]?.number
  return Math.max(
    ...said.map(({ number, place }) => (place === 'used' ? number + 1 : place ? number : 0)),
  )
}
