import { detectMessageLang, type GuideLang, type MessageLang } from '#/assistant/rules/languages'
import { asciiDigits } from '#/billing/asciiDigits'
import { knows } from '../read/known'
import { type Facts, takeFacts } from './facts'
import { type Heard, isUnitWord, numberAt } from './numbers'
import { ADDING, FRACTIONS, SMALL_NUMBERS } from './numberWords'
import { scriptOfWord, soundOf, wordSet } from './sound'
import { takeTypedDays } from './typedDays'
import { isContainerWord, unitIn, WEIGHED } from './units'
import { type Meaning, meaningsOf, NOT, SIZED } from './vocabulary'

export interface Word extends Heard {
  means: ReadonlySet<Meaning>
  /** Part of a name that the shop has, whatever else the word means. */
  isName: boolean
  startsName?: boolean
  /** A number, in thousandths. */
  millis?: number
  /** The unit that was said with the number. */
  unit?: string
  /** How its word sounds, which may name goods as well: "4 bottle". */
  unitSound?: string
  unitText?: string
  isMoney?: boolean
  /** Of a price: for how much of it. */
  per?: string
}

export const isNumber = (word: Word | undefined): word is Word & { millis: number } =>
  word?.millis !== undefined
/** It is nobody's name, and means nothing to the guide. */
export const isUnknown = (word: Word | undefined): word is Word =>
  word !== undefined && !word.isName && word.millis === undefined && word.means.size === 0
/** "Ka", "nu", "of" */
export const isOf = (word: Word | undefined): boolean => word?.means.has('of') === true
export const paiseOf = ({ millis = 0 }: Word): number => Math.round(millis / 10)

/** A hundred, in thousandths: so much money has no need of a word for it. */
export const MANY = 100_000

/** A question, read word by word. */
export interface Said {
  text: string
  lang: GuideLang
  words: readonly Word[]
  /** Whether a number was said that another one takes the place of. */
  tookBack: boolean
  facts: Facts
  /** Days that were typed in numbers: "5/6". */
  typedDays: readonly string[]
  has: (...meanings: Meaning[]) => boolean
}

/** Whether one of these words was said, and not in a name. */
export const saysAny = ({ words }: Pick<Said, 'words'>, sounds: ReadonlySet<string>): boolean =>
  words.some(({ sound, isName }) => !isName && sounds.has(sound))

/** What the shop calls its people and goods: such words are names, even "Bill" of Bill Gates & Sons. */
export interface KnownNames {
  /** How many words from here on are a whole name; 0 for none. */
  lengthAt: (words: readonly Heard[], at: number) => number
  isPart: (sound: string) => boolean
  /** Whether some name holds the word, if in another language. */
  knows: (sound: string) => boolean
  /** Whether goods or work are called so. */
  sells: (sound: string) => boolean
  /** Whether that alone is the whole name of some work. */
  isWork: (sound: string) => boolean
  /** Whether it is a word of somebody's name, or merely like one. */
  hears: (sound: string) => boolean
}

/** "1,00,000" is one number, and "chai 1, lassi 2" parts two. */
const PIECES =
  /₹|@|\/-|(?:\d{1,3}(?:,\d{2,3})*,\d{3}(?!\d)|\d+)(?:\.\d+)?|[\p{L}\p{M}]+(?:['’](?=s\b))?|[,.;:!?।\n]/gu
const BREAK = /^[,.;:!?।\n]$/

/** Gujarati writes its little words onto the one before: "ગીતાને" is "to Gita". */
const ENDINGS = /^(.{2,}?)(પાસેથી|ને|નું|નુ|ના|ની|નો|થી|માં|એ)$/u
const LETTERS = /[\u0a85-\u0ab9]/gu

function withoutEnding(word: string, names: KnownNames): string[] {
  if (scriptOfWord(word) !== 'gu') return [word]
  const sound = soundOf(word)
  if (names.isPart(sound) || meaningsOf(sound).size > 0 || unitIn(word)) return [word]
  const [, stem = '', ending = ''] = ENDINGS.exec(word) ?? []
  const [, agent = ''] = /^(.+)ે$/u.exec(word) ?? []
  // "રમીલાબેને" gives; "રમીલાબેનને" gets.
  const isStem = ending !== '' && names.hears(soundOf(stem))
  const isGiver = agent !== '' && !isStem && names.hears(soundOf(agent))
  if (agent && (isGiver || names.isPart(soundOf(agent)) || /બ(?:હ)?ેન$/u.test(agent)))
    return [agent, 'એ']
  const isWord = (stem.match(LETTERS) ?? []).length >= 2 || names.isPart(soundOf(stem))
  return isWord && ending ? [stem, ending] : [word]
}

/** "અઢીસો" and "dhaisau" are written as one word. */
const HUNDREDS = /^(.+?)(સો|सौ|sau|sou|so)$/iu
const TWO = new Set(['બ', 'બસ'])

function apartNumber(word: string): string[] {
  const [, count = '', hundred = ''] = HUNDREDS.exec(word) ?? []
  if (!hundred) return [word]
  if (TWO.has(count)) return ['બે', hundred]
  const sound = soundOf(count)
  const isNumber = SMALL_NUMBERS[scriptOfWord(count)].has(sound)
  return isNumber || FRACTIONS.has(sound) || ADDING.has(sound) ? [count, hundred] : [word]
}

/** "Sadatran", "સાડાત્રણસો" */
const HALF_MORE = /^(sa+[dr]h?[aei]|साढ़े|साढे|साडे|સાડા|સાડી)(.{2,})$/iu

function apartHalf(word: string): string[] {
  const [, half = '', rest = ''] = HALF_MORE.exec(word) ?? []
  const parts = rest ? apartNumber(rest) : []
  const isNumber = parts[0] && SMALL_NUMBERS[scriptOfWord(rest)].has(soundOf(parts[0]))
  return isNumber ? [half, ...parts] : apartNumber(word)
}

function piecesOf(text: string, names: KnownNames): Heard[] {
  const pieces: Heard[] = []
  let isNew = false
  let end = 0
  for (const { 0: found, index } of text.matchAll(PIECES)) {
    const between = text.slice(end, index)
    end = index + found.length
    if (BREAK.test(found)) {
      isNew = true
      continue
    }
    let gap = isNew || pieces.length === 0 || !/^[-/]?$/.test(between) ? undefined : between
    const parts = withoutEnding(found.replace(/['’]$/, ''), names).flatMap(apartHalf)
    for (const part of parts) {
      const sound = soundOf(part) || part
      const script = scriptOfWord(part)
      pieces.push({ text: part, sound, script, isNew, ...(gap !== undefined && { gap }) })
      isNew = false
      gap = undefined
    }
  }
  return pieces
}

const isAmountWord = (word: Heard | undefined): boolean =>
  word !== undefined && (word.text === '/-' || meaningsOf(word.sound).has('amount'))

const A_FEW = 20_000

/** "2 case cash" are two phone cases where the shop has them, and "300 કેસ આપ્યા" is cash: it sounds the same. */
function isNoCase(pieces: readonly Heard[], at: number, names: KnownNames, millis: number) {
  const [word, next] = [pieces[at], pieces[at + 1]]
  if (!word || unitIn(word.text) !== 'CASE') return false
  const isOfGoods = next !== undefined && !next.isNew && names.sells(next.sound)
  const isCash = meaningsOf(word.sound).has('cash') && millis >= A_FEW && !isOfGoods
  return isCash || names.sells(word.sound)
}

const PER = wordSet('per a ek ka ke ki prati fi har na no nu')

/** "60 rupaye kilo", "60 per kg": for how much the price is, and how many words say it. */
function perAt(
  pieces: readonly Heard[],
  at: number,
  isMoney: boolean,
): { per: string; length: number } | null {
  const [first, second] = [pieces[at], pieces[at + 1]]
  if (!first || first.isNew) return null
  const own = isMoney ? unitIn(first.text) : null
  if (own) return { per: own, length: 1 }
  const isPer =
    first.sound === 'per' || /^a$/i.test(first.text) || (isMoney && PER.has(first.sound))
  const per = isPer && second && !second.isNew ? unitIn(second.text) : null
  return per ? { per, length: 2 } : null
}

/** "Sadi char hajar ni" is a saree for 4,000, where there are any; "sadi char hajar aapya" are 4,500. */
function isSaree(pieces: readonly Heard[], at: number, length: number, names: KnownNames): boolean {
  const { sound } = pieces[at]!
  const behind = meaningsOf(pieces[at + length]?.sound ?? '')
  return ADDING.has(sound) && names.knows(sound) && (behind.has('of') || behind.has('in'))
}

const PAISE_WORDS = wordSet('paise paisa')

function wordsOf(pieces: readonly Heard[], names: KnownNames): Word[] {
  const words: Word[] = []
  const isFree = (word: Heard) =>
    names.isPart(word.sound) || (meaningsOf(word.sound).size === 0 && /\p{L}/u.test(word.text))
  for (let at = 0; at < pieces.length;) {
    const piece = pieces[at]!
    const named = names.lengthAt(pieces, at)
    if (named > 0) {
      pieces.slice(at, at + named).forEach((part, i) => {
        words.push({ ...part, means: meaningsOf(part.sound), isName: true, startsName: i === 0 })
      })
      at += named
      continue
    }
    const isRupees = piece.text === '₹'
    const start = isRupees ? at + 1 : at
    const heard = numberAt(pieces, start, isFree)
    // "Dozen bananas" are twelve.
    const alone = unitIn(piece.text) === 'DOZ' ? { millis: 1000, length: 0 } : null
    const number = heard && isSaree(pieces, start, heard.length, names) ? null : (heard ?? alone)
    if (!number) {
      if (!isRupees) words.push({ ...piece, means: meaningsOf(piece.sound), isName: false })
      at += 1
      continue
    }
    at = start + number.length
    const next = pieces[at]
    // What "dozen" says alone, it also counts in.
    // "1000 m8 bolt" are no metres.
    const isCode = pieces[at + 1]?.gap === '' && /^\d/.test(pieces[at + 1]!.text)
    const isWork =
      next && names.isWork(next.sound) && knows('work that is called like a unit is none')
    const isUnit =
      next &&
      (at === start || !next.isNew) &&
      !isRupees &&
      !isCode &&
      !isWork &&
      !isNoCase(pieces, at, names, number.millis) &&
      isUnitWord(next.text)
    const unit = isUnit ? unitIn(next.text) : null
    const isMoney = isRupees || isAmountWord(next)
    const text = pieces
      .slice(start, at)
      .map((part) => part.text)
      .join(' ')
    const word: Word = {
      text: text || '1',
      sound: '',
      script: piece.script,
      isNew: piece.isNew,
      ...(piece.gap !== undefined && { gap: piece.gap }),
      means: new Set(),
      isName: false,
      millis: number.millis,
      ...(unit && next && !isMoney && { unit, unitSound: next.sound, unitText: next.text }),
      ...(isMoney && { isMoney }),
    }
    words.push(word)
    if (!isMoney && unit) at += 1
    else if (isAmountWord(next)) {
      at += 1
      // "do sau rupaye pachas paise"
      if (next && PAISE_WORDS.has(next.sound)) word.millis = number.millis / 100
      if (pieces[at]?.text === '/-') at += 1
    }
    const isOther = (unit && !isMoney) || isNoCase(pieces, at, names, number.millis)
    const price = isOther ? null : perAt(pieces, at, isMoney)
    if (price) {
      word.isMoney = true
      word.per = price.per
      at += price.length
    }
  }
  return words
}

/** "2 kilo sugar 1 kilo toor dal 500 gram besan": many type no commas, and "toor dal 500 gram" may be a packet. */
function withCommas(pieces: readonly Heard[], names: KnownNames): readonly Heard[] {
  const weights: { at: number; end: number }[] = []
  for (let at = 0; at < pieces.length; at += 1) {
    const end = at + (numberAt(pieces, at, () => false)?.length ?? 0)
    if (end === at) continue
    if (WEIGHED.has(unitIn(pieces[end]?.text ?? '') ?? '')) weights.push({ at, end: end + 1 })
    at = end - 1
  }
  /** "2 packets of 500 gram besan", "2 500 gram besan": so much is in each. */
  const isSize = (at: number, isFirst: boolean) => {
    const { text = '' } = pieces[at - 1] ?? {}
    const unit = unitIn(text)
    return (unit && !WEIGHED.has(unit)) || /^of$/i.test(text) || (isFirst && /^\d/.test(text))
  }
  const areBefore = weights.every(({ at, end }, nth) => {
    const { text = '', sound = '', isNew = true } = pieces[end] ?? {}
    const isGoods = !isNew && /\D/.test(text) && !isContainerWord(sound) && names.sells(sound)
    return isGoods && !isSize(at, nth === 0)
  })
  if (!areBefore) return pieces
  const starts = weights.slice(1).map(({ at }) => at)
  return pieces.map((piece, at) => (starts.includes(at) ? { ...piece, isNew: true } : piece))
}

const CORRECTS = wordSet('sorry matlab oops')
const FILLING = wordSet('make it i mean wait sorry matlab to')
const NEAR = 3

/** The places of what the word at one place takes back. */
function takenBackBy(words: readonly Word[], at: number): number[] {
  const [before, word, next] = [words[at - 1], words[at], words[at + 1]]
  if (!word || word.isName) return []
  // "3 kilo chawal, not 2"
  if (/^not$/i.test(word.text) && isNumber(next)) return [at, at + 1]
  // "Lehenga 5500 ka 5000 me diya": the first is what it costs others.
  const isOld =
    knows('the price that was agreed counts, and not the usual one') &&
    (isOf(word) || SIZED.has(word.sound)) &&
    isNumber(before) &&
    isNumber(next) &&
    !next.isNew
  const isSum = isOld && !before.unit && !next.unit && before.millis > next.millis
  if (isSum && words[at + 2]?.means.has('in')) return [at - 1, at]
  const isNo = NOT.has(word.sound)
  // "20000 diye, 30000 nahi", "5 liye the 3 nahi"
  const isSecond = before?.isNew || words.slice(0, at - 1).some(isNumber)
  if (isNo && isNumber(before) && isSecond && (!next || next.isNew)) return [at - 1, at]
  // "2 kilo chawal, nahi 3 kilo", "no, make it 3"
  if (!isNo && !CORRECTS.has(word.sound) && !(word.isNew && /^no$/i.test(word.text))) return []
  const to = words.findIndex(({ sound }, place) => place > at && !FILLING.has(sound))
  const first = words.slice(0, at).findLastIndex(isNumber)
  if (!isNumber(words[to]) || first < 0 || at - first > NEAR) return []
  return [first, ...words.keys().filter((place) => place >= at && place < to)]
}

/** A number that was taken back counts nothing. */
function withoutTakenBack(words: Word[]): Word[] {
  const gone = new Set(words.flatMap((_, at) => takenBackBy(words, at)))
  const left = words.filter((_, at) => !gone.has(at))
  return left.some(isNumber) ? left : words
}

const ROLES = wordSet('ko ne se thi e ka ke ki no na ni nu')
const STRESSING = wordSet('to hi bhi j')

/** "Gita ka to 500 aaya", "Gita ko hi 500 diye": it stresses the word before it, and "to" is not English there. */
const isStress = ({ sound, isNew, isName }: Word, before: Word | undefined): boolean =>
  !isNew && !isName && STRESSING.has(sound) && !before?.isName && ROLES.has(before?.sound ?? '')

/** Hindi in Latin letters that nobody would take for English. */
const HINDI =
  /\b(ne|ek|teen|aadha|sawa|dhai|dedo|kharab|gay[aie]|bakaya|diye|diya|aaye|mile|sau|hazaar|wapas|radd|badlo|hatao|jodo|naya|nayi|kilo\s+\w+\s+do)\b/i

function answeredIn(lang: MessageLang, text: string): GuideLang {
  if (lang === 'en' && HINDI.test(text)) return 'hl'
  return lang === 'hl' || lang === 'hi' || lang === 'gu' ? lang : 'en'
}

const PARTS = new Map('¼ ½ ¾'.split(' ').map((sign, at) => [sign, (at + 1) / 4]))

const PURITY = /^(?:9|14|18|2[0-4])$/
const PAID: readonly Meaning[] = ['payment', 'cash', 'upi', 'bank', 'amount', 'from']

/** 22K is gold where there is any, but "22k diye" are 22,000. */
const isPurity = (count: string, next: string, names: KnownNames): boolean =>
  PURITY.test(count) &&
  !PAID.some((one) => meaningsOf(next).has(one)) &&
  (names.isPart('k') || (names.isPart('gold') && names.isPart(next)))

/** The question with other words. */
export const withWords = (said: Omit<Said, 'words' | 'has'>, words: readonly Word[]): Said => ({
  ...said,
  words,
  has: (...meanings) =>
    words.some(({ means, isName }) => !isName && meanings.some((one) => means.has(one))),
})

const BUYING_PRICE =
  /(?<!\p{L})(?:purchase|परचेज़?|પરચે[ઝજ]) (?:price|rate|bhaa?v|रेट|भाव|प्राइस|दाम|રેટ|ભાવ|પ્રાઇસ)(?![\p{L}\p{M}]| list)/giu
/** "50 kg sugar liya", "purchase 50 kg", "50 kg sugar", but not "from 72 to 75" or "aaj se 75" */
const CAME =
  /^\s*\d(?!.*(?<!\p{L})(?:kar|change|set|kya|kitn|ketl|su(?!\p{L})|क्या|कितन|શું|કેટલ))|(?<!\p{L})(?:li(?:y[aei])?|le|lidh\p{L}*|la+y[aei]|a+y[aei]|a+vy[aou]|kharid[aei]\p{L}*|bought|got|came|received|from(?! (?:\d|now|today))|(?<!(?:\d|aa?j|aa?je|ab|abhi|have|now|today) )(?:se|thi)|purchased?(?! (?:price|rate|bhaa?v)(?!\p{L}))|लिया|लिए|ली|आया|आए|आई|लाया|खरीद[ाेी]|(?<!(?:\d|आज|अब|अभी) )से|લીધ\p{M}+|આવ્ય\p{M}+|ખરીદ્ય\p{M}+|પાસેથી)(?![\p{L}\p{M}])/iu

/** "Purchase price of sugar" is what it costs the shop; beside goods that came it is what was paid for them. */
const withCost = (text: string): string =>
  /\d/.test(text) && CAME.test(text) ? text : text.replaceAll(BUYING_PRICE, 'cost price')

/** "60/kg" is a price for a kilo, "1/2" is half of one, and "2½" are 2.5. */
const withParts = (text: string, names: KnownNames): string =>
  withCost(text)
    .replace(/(\d*)([½¼¾])/g, (_, whole, part) => String(Number(whole) + PARTS.get(part)!))
    .replace(/(?<![\d/])(?:1\/[24]|3\/4)(?![\d/])/g, ([a, , b]) => String(Number(a) / Number(b)))
    .replace(/(\d)\s*\/\s*(?=\p{L})/gu, '$1 per ')
    .replace(/(?<!\p{L})frm(?!\p{L})/giu, 'from')
    // Nobody is called so.
    .replace(/\b(?:raat|shaam|dopahar|subah) ko\b/gi, '')
    // It sounds like "wash".
    .replace(/\bwas\b/gi, 'were')
    // The same in the words that were learned.
    .replace(/(?<!\p{L})(?:nagad|नगद|નગદ)(?![\p{L}\p{M}])/giu, 'nakad')
    .replace(/(?<!\p{L})(?:जी[.\s]*एस[.\s]*टी|જી[.\s]*એસ[.\s]*ટી)(?!\p{M})\.?/gu, 'GST ')
    .replace(/\babout to expire\b/gi, 'expire soon')
    .replace(/\b(?:repaired|fixed|done|finished) but not\b/gi, 'ready but not')
    // "Haircut 200 + shave 80 = 280"
    .replace(/=(?=\s*[₹\d])/g, ' total ')
    // "Bag x2" are two bags.
    .replace(/(\p{L}+)\s+x\s?(\d+)(?![\p{L}\d])/giu, (all, word: string, count: string) =>
      unitIn(word) ? `${count} ${word}` : all,
    )
    // "2 nos + 1 no"; alone, "45 no" is a price in Gujarati.
    .replace(/(?<=\d\s*nos?\b.*\d\s*)no\b|(?<=\d\s*)no\b(?=.*\d\s*nos?\b)/gi, 'nos')
    .replace(/(?<=\d\s*)(?:जीबी|જીબી)/gu, 'GB')
    .replace(/(?<!\p{L})(?:rs|inr|रु|રૂ)[.\s]*(?=\d)/giu, '₹')
    .replace(/\bt(\d{1,2})(?=\s*(?:$|(?:me|mein|pe|par|ko|ma)\b))/gi, 'table $1')
    .replace(
      /(?<![\d.])(\d+(?:\.\d+)?)k(?![a-z])(?:\s*([\p{L}\p{M}]+))?/giu,
      (all, count: string, next = '') =>
        isPurity(count, soundOf(next), names) ? all : `${Number(count) * 1000} ${next}`,
    )

/** "Change the address of my shop to …" is told as "change my shop address to …": the field stands behind whose it is. */
const OF_WHOM =
  /^((?:please )?(?:change|update|set|correct|edit|fix|modify) )(?:the )?((?:phone|mobile|gst|pin)(?: ?(?:number|no|code))?|email|address|number|name|gstin|city|state|pincode)(?: id| address)? of (.+?) to /i

/** "INV/26-27/0005" is no English: whoever types a number alone goes on in their own language. */
const withoutNumbers = (text: string): string => text.replace(/\S*\d\S*/g, ' ')

/** @param spoken the language it was spoken in, which may differ from the letters it is written in */
export function readWords(
  message: string,
  names: KnownNames,
  { appLang, spoken, today }: { appLang: string; spoken?: MessageLang | undefined; today: string },
): Said {
  const text = asciiDigits(message).normalize('NFC').trim().replace(OF_WHOM, '$1$3 $2 to ')
  const { facts, rest: others } = takeFacts(withParts(text, names))
  const { days: typedDays, rest } = takeTypedDays(others, today)
  const heard = wordsOf(withCommas(piecesOf(rest, names), names), names)
  const all = heard.filter((word, at) => !isStress(word, heard[at - 1]))
  const words = withoutTakenBack(all)
  const fallback = appLang === 'hi' || appLang === 'gu' ? appLang : 'en'
  const lang = answeredIn(spoken ?? detectMessageLang(withoutNumbers(text), fallback), text)
  return withWords({ text, lang, tookBack: words.length < all.length, facts, typedDays }, words)
}
