import {
  ADDING,
  DOUBTFUL,
  FRACTIONS,
  MOSTLY_OTHERS,
  QUARTER,
  SCALES,
  SMALL_NUMBERS,
} from './numberWords'
import { soundOf, type Script, wordSet } from './sound'
import { unitIn } from './units'

export interface Heard {
  readonly text: string
  readonly sound: string
  readonly script: Script
  /** A comma or a full stop stands before it. */
  readonly isNew: boolean
  /** What stands between it and the word before, where that is no blank: "y21", "B-12". */
  readonly gap?: string
}

interface Found {
  /** In thousandths. */
  millis: number
  /** How many words it took. */
  length: number
}

const DIGITS = /^\d[\d,]*(\.\d+)?$/
const AND = soundOf('and')
const A = soundOf('a')
const HALF = soundOf('half')

const ofDigits = (text: string): number | null =>
  DIGITS.test(text) ? Math.round(Number(text.replaceAll(',', '')) * 1000) : null

const isMeasured = (word: Heard | undefined): boolean =>
  word !== undefined && (SCALES.has(word.sound) || unitIn(word.text) !== null)

/** They sound like nine, ten, sixteen and two: names, goods and titles. */
const NO_NUMBERS = new Set(['no', 'dues', 'શૉલ', 'दास', 'દાસ', 'डॉ', 'ડૉ', 'ડો'])

/** As a number it is typed "teen". */
export const isUnitWord = (text: string): boolean =>
  unitIn(text) !== null && !/^(?:teen|तीन)$/i.test(text)

const ENGLISH_BEFORE =
  /^(?:to|not|will|would|can|could|shall|should|must|may|might|please|let|it|there)$/i

/** Whether a word that may be a number is one here. */
function isMeant(words: readonly Heard[], at: number, isFree: (word: Heard) => boolean): boolean {
  const [before, word, next] = [words[at - 1], words[at], words[at + 1]]
  if (!word || NO_NUMBERS.has(word.text.toLowerCase())) return false
  // In Indian letters "दो" alone is another word, too.
  const isLatin = word.script === 'latin'
  const isDoubtful = DOUBTFUL.has(word.sound) && (isLatin || word.text === 'दो')
  const isOther = MOSTLY_OTHERS.has(word.sound) && word.script === 'latin'
  if (!isDoubtful && !isOther) return true
  // "Be kurta" are two, and "to be paid" is English.
  const isTwo =
    word.sound === 'be'
      ? !ENGLISH_BEFORE.test(before?.text ?? '')
      : GUJARATI_TOO.has(word.sound) &&
        (!before || word.isNew || isCounted(before) || BEFORE_GOODS.has(before.sound))
  if (isTwo && next !== undefined && !next.isNew && isFree(next)) return true
  if (isMeasured(next)) return true
  // They sound like "for" and "tin". "One more biryani" is counted, and "this one" is not.
  if (/^(?:four|teen)$/i.test(word.text)) return true
  if (/^one$/i.test(word.text) && next && !next.isNew && !THE.test(before?.text ?? ''))
    return isFree(next) || /^more$/i.test(next.text)
  // "Roti chhe kar do" makes it six.
  if (['be', 'che'].includes(word.sound) && next && MAKES.has(next.sound)) return true
  // "Likh do", "likh ke do"
  const helped = before?.sound === 'ke' ? words[at - 2] : before
  if (!isDoubtful || next === undefined || (helped && isVerb(helped))) return false
  // "Coffee do kar do" makes it two.
  return isFree(next) || MAKES.has(next.sound)
}

/** "Chhe" is "is", too: "ketli chhe roti", but "ek dal, chhe roti". */
export const GUJARATI_TOO = wordSet('chhe nav vis')
const BEFORE_GOODS = wordSet('ne ko ane aur and')
const THE = /^(?:the|this|that|which|any|no|last|new|old|other|another|each|every)$/i
const MAKES = wordSet('kar karo kardo')

/** "bana do", "kar do": what "do" helps to say. */
const STEMS =
  wordSet(`bana kar bhej dikha likh dal daal jod hata bata nikal mita badal de kata khol laga rakh ban bech ban
  chada utar chuka`)
const isVerb = ({ sound }: Heard): boolean => STEMS.has(sound)

/** "Ek sada, do masala" are a plain one and two others. */
const isCounted = (word: Heard | undefined): boolean =>
  word !== undefined && (ofDigits(word.text) !== null || SMALL_NUMBERS[word.script].has(word.sound))

const TWO_AND_HALF = soundOf('adhi')
const MEN = new Set(['KGS', 'GMS', 'LTR', 'MTR', 'QTL', 'TON', 'DOZ'])

/** "Adhi plate" is half a plate in Hindi, where a kilo would be "adha"; "adhi kilo" are 2.5 in Gujarati. */
const isHalfOne = ({ sound, script }: Heard, next: Heard | undefined): boolean =>
  sound === TWO_AND_HALF &&
  script !== 'gu' &&
  next !== undefined &&
  !SCALES.has(next.sound) &&
  (script === 'hi' || !MEN.has(unitIn(next.text) ?? ''))

/** A number below a hundred, or one in digits. */
function smallAt(
  words: readonly Heard[],
  at: number,
  isFree: (word: Heard) => boolean,
): Found | null {
  const word = words[at]
  if (!word) return null
  const typed = ofDigits(word.text)
  if (typed !== null) return { millis: typed, length: 1 }
  const adding = ADDING.get(word.sound)
  const isMore = adding !== undefined && !isCounted(words[at - 1])
  if (isMore && (ofDigits(words[at + 1]?.text ?? '') === null || isMeasured(words[at + 2]))) {
    const more = smallAt(words, at + 1, () => true)
    if (more) return { millis: more.millis + adding, length: more.length + 1 }
    if (isMeasured(words[at + 1])) return { millis: 1000 + adding, length: 1 }
  }
  if (!isMeant(words, at, isFree)) return null
  const part = isHalfOne(word, words[at + 1]) ? 500 : FRACTIONS.get(word.sound)
  // "पौना" is nearly "poha".
  if (part !== undefined && (part !== 750 || isMeasured(words[at + 1]))) {
    return { millis: part, length: 1 }
  }
  if (QUARTER.has(word.sound) && isMeasured(words[at + 1])) return { millis: 250, length: 1 }
  const whole = SMALL_NUMBERS[word.script].get(word.sound)
  if (whole === undefined) return null
  // English says "twenty five".
  const next = words[at + 1]
  const ones = next?.script === 'latin' ? SMALL_NUMBERS.latin.get(next.sound) : undefined
  const isTens = word.script === 'latin' && whole >= 20 && whole % 10 === 0
  return isTens && ones !== undefined && ones < 10
    ? { millis: (whole + ones) * 1000, length: 2 }
    : { millis: whole * 1000, length: 1 }
}

/** "do hazaar paanch sau" and "2.5 lakh": the number that begins at a word. */
export function numberAt(
  words: readonly Heard[],
  start: number,
  isFree: (word: Heard) => boolean,
): Found | null {
  let at = start
  let millis = 0
  let lastScale = Infinity
  for (;;) {
    const isGoing = at > start
    if (isGoing && words[at]?.isNew) break
    const skipped = isGoing && words[at]?.sound === AND ? 1 : 0
    const small = smallAt(words, at + skipped, isFree)
    const after = at + (small ? skipped + small.length : 0)
    const scaleWord = words[after]
    const scale = scaleWord && SCALES.get(scaleWord.sound)
    // "So" and "to" begin sentences, too.
    const isScale = scale !== undefined && (small !== null || (!isGoing && isScaleAlone(scaleWord)))
    if (isScale && scale < lastScale) {
      // Nobody says "seventy hundred": in Gujarati "sattar" is seventeen.
      const count = scale === 100 && small?.millis === 70_000 ? 17_000 : (small?.millis ?? 1000)
      millis += count * scale
      lastScale = scale
      at = after + 1
      continue
    }
    // What follows "two hundred" belongs to it; what follows a plain number is another one.
    if (small && (!isGoing || small.millis < lastScale * 1000)) {
      millis += small.millis
      at = after
    }
    break
  }
  if (at === start) return null
  const isAndHalf = [AND, A, HALF].every((sound, more) => words[at + more]?.sound === sound)
  return isAndHalf
    ? { millis: millis + 500, length: at + 3 - start }
    : { millis, length: at - start }
}

const isScaleAlone = (word: Heard | undefined): boolean =>
  word !== undefined && (word.script !== 'latin' || !MOSTLY_OTHERS.has(word.sound))
