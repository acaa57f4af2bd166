/*
 * Tells whether something named in a sentence was ruled out by a word such as "nahi" beside it, so
 * that linesOf can drop its line. It looks to both sides of the named place, past words that only
 * fill, to the first one that says something.
 */
import { isNumber, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { isContainerWord } from '../words/units'
import { NOT } from '../words/vocabulary'
import type { Place } from './runs'

const DOES = wordSet(
  'diya diye di kiya kiye karyu aapya aapyu aapyo hai he tha hata hatu hati hato che please',
)
export const FILLS = wordSet(
  'make it ka ke ki ko ne se thi no nu na ni for to from the rate bhav bhave me ma mein only sirf hi aur ane and total woh wo vo te wala wali wale each at of instead hisab lekhe naam khate khata',
)

/** "Karo", "lagao", "the" */
export const isDoing = ({ sound, means, isName }: Word): boolean =>
  !isName && (DOES.has(sound) || means.has('make'))
export const isFill = (word: Word): boolean =>
  !word.isName && !isNumber(word) && (FILLS.has(word.sound) || isDoing(word))

const WITHOUT = wordSet('without bina except sivay not')

/** "Insulin nahi", "notebook mat do", "no onion", "Jalaram ne nahi diye", "not Jalaram": what is named, and not meant. */
export function isLeftOut({ words }: Said, { at, end }: Place): boolean {
  const isNo = (word: Word | undefined) =>
    /^(?:no|na|ना|ના)$/i.test(word?.text ?? '') && word?.isNew === true
  // "Chai patti nahi"
  const behind = words.find(
    (word, place) => place >= end && (word.isNew || !(isFill(word) || isContainerWord(word.sound))),
  )
  const before = words.findLast((word, place) => place < at && !isFill(word))
  // In "2 lock diye, haldi nahi" the word found behind "lock" is "haldi", so the lock stays, while
  // behind "haldi" comes "nahi", and it is left out. An English "not" counts only in front.
  return (
    (behind !== undefined && !behind.isName && NOT.has(behind.sound) && behind.sound !== 'not') ||
    (isNo(words[end]) && words[end + 1]?.isNew === true) ||
    (before !== undefined && WITHOUT.has(before.sound)) ||
    isNo(words[at - 1])
  )
}
