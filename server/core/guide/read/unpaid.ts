import type { ShopNames } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'
import { mentionsIn } from './mentions'

const sounds = (words: string) => new Set(words.split(' ').map(soundOf))
const FREE = sounds('free muft mafat fokat complimentary waived donate donated')
const PARDON = sounds('maaf')
const EXCUSE_ME = sounds('karna karjo kijiye kijiyega karsho')
const GIFT = sounds('gift bhet sample namuna seva')
const AS = sounds('me mein ma kiya kiye kari karyu di diya diye')
/** "Fry" sounds the same. */
const isFry = ({ text }: Word): boolean => /^fry$/i.test(text)

/** "5 pen free diye", "fees 300 maaf": nobody pays for them. In "sugar free" it belongs to the goods. */
export function isFree(said: Said, names: ShopNames): boolean {
  const goods = mentionsIn(said, names).filter(({ found }) =>
    found.some((one) => one.names.some((name) => /free/i.test(name))),
  )
  return said.words.some((word, at) => {
    if (word.isName || goods.some((one) => at >= one.at && at < one.end)) return false
    const next = said.words[at + 1]?.sound ?? ''
    return (
      (FREE.has(word.sound) && !isFry(word)) ||
      (PARDON.has(word.sound) && !EXCUSE_ME.has(next)) ||
      (GIFT.has(word.sound) && AS.has(next))
    )
  })
}

const TO_SEE = sounds('dikhane dekhne batavva jova')
const CHOICE = sounds('pasand')
const TO_DO = sounds('karne karva karvana')
const CHANGED = sounds('badal badli')
const THEN = sounds('ke kar ne')
const BROUGHT = sounds('laya layi laye lavya lavyo lavi aaya aayi aavya aavyo')
const LOOKED = sounds('dekh joi')
const ON_APPROVAL = /\bon approval\b|\bto (?:show|try|see)\b/i

/** "3 kurti pasand karne le gayi", "3 tala dekh ke gaya": they may come back tomorrow. */
export const isShown = ({ words, text }: Said): boolean =>
  !words.some(({ sound }) => BROUGHT.has(sound)) &&
  (ON_APPROVAL.test(text) ||
    words.some(
      ({ sound, isName }, at) =>
        !isName &&
        (TO_SEE.has(sound) ||
          (CHOICE.has(sound) && TO_DO.has(words[at + 1]?.sound ?? '')) ||
          (LOOKED.has(sound) && THEN.has(words[at + 1]?.sound ?? ''))),
    ))

/** "5 notebook badal ke li": for others that came back. */
export const isExchanged = ({ words }: Said): boolean =>
  words.some(({ sound }, at) => CHANGED.has(sound) && THEN.has(words[at + 1]?.sound ?? ''))
