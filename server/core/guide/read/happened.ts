import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'

const sounds = (words: string) => new Set(words.trim().split(/\s+/).map(soundOf))

const NOT = sounds('nahi nahin nai nathi not never didn hasn haven wasn')
const DONE = ['payment', 'gave', 'received', 'pay', 'sell', 'purchase'] as const
const TAKEN = sounds('liye liya li lidha lidhu lidhi')
/** "Wapas nahi kiya" */
const DID = sounds('kiya kiye karyu karya karyo kari')
const isVerb = (word: Word | undefined): boolean =>
  word !== undefined &&
  !word.isName &&
  (TAKEN.has(word.sound) || DONE.some((meaning) => word.means.has(meaning)))

/** Where "500 nahi diye", "diye nahi" or "has not yet paid" denies it. "500 nahi, 600 diye" is another thing. */
const deniedAt = ({ words }: Said): number =>
  words.findIndex(({ sound, isName }, at) => {
    if (isName || !NOT.has(sound)) return false
    const [before, next, after] = [words[at - 1], words[at + 1], words[at + 2]]
    const isNear =
      isVerb(next) ||
      (next !== undefined && !next.isName && DID.has(next.sound)) ||
      (next?.script === 'latin' && next.millis === undefined && isVerb(after))
    return !next?.isNew && (isVerb(before) || isNear)
  })

const TO_DO = sounds(
  'dena dene deni lena lene leni chukana chukane bharna bharne bharni aapvana aapvanu aapvano apvana levana levanu bharvana bharvanu chukvvana aapva apva leva bharva chukavva',
)
const IS = sounds(
  'hai hain he h che chhe tha thi the hata hato hati baki baaki padega padse na nu no ni',
)
const WILL = sounds(
  'will dega degi denge dunga dungi doge aayega aayegi aayenge bharega bharegi chukayega aapse aapshe aapish aapishu aavse aavshe dese',
)

const GONE = sounds('gaya gai gayi gaye')
/** "Bol diya" is said, and "lauta diya" sent back: nothing was paid. */
const BEFORE_DIYA = sounds('bol keh bata lauta suna')
const HAD = sounds('tha thi the hata hati hato')

/** "Diye", "mila", "de gaya". */
export const isPaid = (
  { means, isName, sound }: Word,
  at: number,
  words: readonly Word[],
): boolean =>
  !isName &&
  !BEFORE_DIYA.has(words[at - 1]?.sound ?? '') &&
  (means.has('gave') ||
    means.has('received') ||
    (GONE.has(sound) && words[at - 1]?.sound === 'de' && !words[at]?.isNew))

/** "500 dene hai", "kal dega"; but neither "500 diye, baki kal dega" nor "500 dena tha, de diya". */
function isDue({ words }: Said): boolean {
  const due = words.findIndex(
    ({ sound, isName }, at) =>
      !isName && (WILL.has(sound) || (TO_DO.has(sound) && IS.has(words[at + 1]?.sound ?? ''))),
  )
  const isDone = (word: Word, at: number) =>
    isPaid(word, at, words) && (at < due || HAD.has(words[due + 1]?.sound ?? ''))
  return due >= 0 && !words.some(isDone)
}

const IS_IT =
  /^(?:did|has|have|was|kya|क्या|શું)\s|\s(?:kya|क्या|શું|(?:ya|ke|or|या|કે) (?:nahi|nahin|nai|not|नहीं|નહીં|નહિ))\s*[?.]?$/iu
/** "Agar Gita 1000 de": nobody knows yet. */
const IF = /(?<!\p{L})(?:agar|if|yadi|अगर|यदि|જો)(?!\p{L})/iu
const ASKED = /\?\s*$/
const PLEASE = /^(?:can|could|will|would|please)\b/i

const HAS_TO =
  /\b(?:(?:have|has|need|needs) to|must) (?:pay|give)\b|\bto be paid\b|['’]ll\b|\bgoing to\b/i
/** "Gita owes 300", "advance maang raha hai", "900 bola", "quoted 85000" */
const CLAIMS = sounds(
  'owe owes want wants asks asking mang mange mangi mangta mangte mangti mage says quoted bola boli bole bol bolta bolti bolya kaha kahi kahyu kehta kehti kahe bataya batai batae',
)
/** A shed sounds the same. */
const SAID = /\bsaid\b/i
const isClaimed = ({ words, text }: Said): boolean =>
  (SAID.test(text) || words.some(({ sound, isName }) => !isName && CLAIMS.has(sound))) &&
  !words.some(isPaid)

/** "5000 diye the, wapas le gaye" */
const TAKEN_BACK =
  /\b(?:took|taken) (?:\S+ ){0,2}back\b|\bdi(?:ye|ya|a|e) th[aei]\b.*\b(?:[vw]apa?[is]s?|pachh?[aeiou])\b/i

/**
 * "Galti se dusre ke khate me chadh gaya", "500 ke chhutte diye", "2000 dollars": something to put right, money for money,
 * and other money.
 */
const NO_PAYMENT = sounds(
  'galti bhulthi bhool mistake chhutta chhutte chutta khulla khulle khula dollar dollars usd euro euros dirham',
)

/** Whether money has changed hands: what is asked, denied or only due is booked by nobody. */
export const hasHappened = (said: Said): boolean =>
  deniedAt(said) < 0 &&
  !isDue(said) &&
  !HAS_TO.test(said.text) &&
  !isClaimed(said) &&
  !said.words.some(({ sound, isName }) => !isName && NO_PAYMENT.has(sound)) &&
  !IS_IT.test(said.text) &&
  !IF.test(said.text) &&
  !TAKEN_BACK.test(said.text) &&
  !(ASKED.test(said.text) && !PLEASE.test(said.text))

export const JOINING = sounds('and aur ane or ne with')
const AGENT = sounds('ne e')
const LEAST_PAID = 20_000

/**
 * The place of a sum that was paid beside goods: "500 diye aur 2 kilo cheeni le gaya", "10 bag diya aur 2000 liye". It is
 * no price; -1 for none.
 */
export const paidAside = ({ words }: Said): number =>
  words.findIndex(({ millis = 0, unit }, at) => {
    const [first, before, next, after] = [
      words[at - 2],
      words[at - 1],
      words[at + 1],
      words[at + 2],
    ]
    if (millis < LEAST_PAID || unit || !before || before.isName) return false
    const joins = (word: Word | undefined) => word !== undefined && JOINING.has(word.sound)
    // English says "paid 500 and took", "and paid 500".
    if (isPaid(before, at - 1, words)) return joins(next) || joins(first)
    const isGiven = next !== undefined && (isPaid(next, at + 1, words) || TAKEN.has(next.sound))
    return (
      isGiven &&
      ((joins(before) && before.sound !== 'ne') || (AGENT.has(before.sound) && joins(after)))
    )
  })

const WILL_MOVE = sounds(
  'jayega jayegi jayenge jase jashe lega legi lenge lese leshe aavish karega karegi karenge karse karshe',
)
/** Goods that are still to be ordered or bought. */
const TO_FETCH = sounds(
  'mangwana mangwani mangwane mangvana mangana mangani mangavva mangavvana mangavvanu lana lani lavvana lavvanu kharidna kharidni kharidvana',
)
/** "Kal subah 20 litre dena hai": whatever is to be given tomorrow. */
const TO_GIVE = sounds('dena dene deni aapvanu aapvana aapvano apvanu apvana')
const LATER = sounds('kal kale parso parsu tomorrow')
const SHALL_I = /\s(?:du|dun|doon|dein|karu|karun|karoon|apu|aapu|shall i)\s*\?|^(?:shall|should) /i
/** "5 bori wapas karne ko kaha" */
const isAskedTo = ({ sound }: Word, at: number, words: readonly Word[]): boolean =>
  CLAIMS.has(sound) && words[at - 1]?.sound === 'ko' && words[at - 2]?.sound.endsWith('ne') === true
const FAR = 3

const STILL = /(?<!\p{L})(?:(?:abhi|ab) ?tak|haji|yet|still|अभी तक|अब तक|હજી)(?!\p{L})/iu

/** "Gaadi abhi tak nahi aayi": there is nothing to work on. */
export const isAwaited = (said: Said): boolean => STILL.test(said.text) && deniedAt(said) >= 0

/**
 * Whether goods have changed hands or are to do so now: "cheeni abhi nahi di", "leva aavse" and "kya bhej du?" sell
 * nothing. Whoever has not paid, or will, has taken them all the same.
 */
export function hasMoved(said: Said): boolean {
  const { words, text } = said
  if (IF.test(text) || IS_IT.test(text) || SHALL_I.test(text)) return false
  if (words.some(isAskedTo)) return false
  const isLater = words.some(({ sound, isName }) => !isName && LATER.has(sound))
  const planned = words.findIndex(
    ({ sound, isName }, at) =>
      !isName &&
      (WILL.has(sound) ||
        WILL_MOVE.has(sound) ||
        ((TO_FETCH.has(sound) || (isLater && TO_GIVE.has(sound))) &&
          IS.has(words[at + 1]?.sound ?? ''))),
  )
  const isOfMoney = (at: number) =>
    words
      .slice(Math.max(0, at - FAR), at)
      .some(({ means, isMoney, isName }) => isMoney || (!isName && means.has('amount')))
  return [deniedAt(said), PLEASE.test(text) ? -1 : planned].every(
    (at) => at < 0 || isOfMoney(at) || words.slice(0, Math.max(0, at - 1)).some(isPaid),
  )
}
