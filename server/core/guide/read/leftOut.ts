import type { Said, Word } from '../words/said'
import { wordSet } from '../words/sound'
import { NOT } from '../words/vocabulary'
import type { Place } from './runs'

const WITHOUT = wordSet('without bina except sivay not')

/** "Insulin nahi", "notebook mat do", "no onion", "butter... no, only paneer": goods that are named to be left out. */
export function isLeftOut({ words }: Said, { at, end }: Place): boolean {
  const [before, next, after] = [words[at - 1], words[end], words[end + 1]]
  const isNo = (word: Word | undefined) =>
    /^(?:no|na|ना|ના)$/i.test(word?.text ?? '') && word?.isNew === true
  return (
    (next !== undefined && !next.isName && NOT.has(next.sound) && next.sound !== 'not') ||
    (isNo(next) && after?.isNew === true) ||
    (before !== undefined && (WITHOUT.has(before.sound) || isNo(before)))
  )
}
