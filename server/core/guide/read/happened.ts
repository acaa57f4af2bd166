import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'

const sounds = (words: string) => new Set(words.trim().split(/\s+/).map(soundOf))

const NOT = sounds('nahi nahin nai nathi not never didn hasn haven wasn')
const DONE = ['payment', 'gave', 'received', 'pay', 'sell', 'purchase'] as const
const isVerb = (word: Word | undefined): boolean =>
  word !== undefined && !word.isName && DONE.some((meaning) => word.means.has(meaning))

/** "500 nahi diye", "diye nahi", "has not yet paid". "500 nahi, 600 diye" is another thing. */
const isDenied = ({ words }: Said): boolean =>
  words.some(({ sound, isName }, at) => {
    if (isName || !NOT.has(sound)) return false
    const [before, next, after] = [words[at - 1], words[at + 1], words[at + 2]]
    const isNear =
      isVerb(next) || (next?.script === 'latin' && next.millis === undefined && isVerb(after))
    return !next?.isNew && (isVerb(before) || isNear)
  })

const TO_DO = sounds(
  'dena dene deni lena lene leni chukana chukane bharna bharne bharni aapvana aapvanu aapvano apvana levana levanu bharvana bharvanu chukvvana',
)
const IS = sounds('hai hain he h che chhe tha thi the hata hato hati baki baaki padega padse')
const WILL = sounds(
  'will dega degi denge dunga dungi doge aayega aayegi aayenge bharega bharegi chukayega aapse aapshe aapish aapishu aavse aavshe dese',
)

const isPaid = ({ means, isName }: Word): boolean =>
  !isName && (means.has('gave') || means.has('received'))

/** "500 dene hai", "kal dega"; but not "500 diye, baki kal dega". */
function isDue({ words }: Said): boolean {
  const due = words.findIndex(
    ({ sound, isName }, at) =>
      !isName && (WILL.has(sound) || (TO_DO.has(sound) && IS.has(words[at + 1]?.sound ?? ''))),
  )
  return due >= 0 && !words.slice(0, due).some(isPaid)
}

const IS_IT = /^(?:did|has|have|was|kya|क्या|શું)\s|\s(?:kya|क्या|શું)\s*[?.]?$/iu
const ASKED = /\?\s*$/
const PLEASE = /^(?:can|could|will|would|please)\b/i

const HAS_TO = /\b(?:(?:have|has|need|needs) to|must) (?:pay|give)\b|\bto be paid\b/i

/** Whether money has changed hands: what is asked, denied or only due is booked by nobody. */
export const hasHappened = (said: Said): boolean =>
  !isDenied(said) &&
  !isDue(said) &&
  !HAS_TO.test(said.text) &&
  !IS_IT.test(said.text) &&
  !(ASKED.test(said.text) && !PLEASE.test(said.text))
