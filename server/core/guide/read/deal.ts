import type { ShopNames } from '../names/shopNames'
import { isOf, isUnknown, MANY, type Said, saysAny } from '../words/said'
import { wordSet } from '../words/sound'
import { amountIn, NUMBERED } from './amounts'
import { PEOPLE } from './counts'
import { heard } from './heard'
import { knows } from './known'
import { isGoods, mentionsIn } from './mentions'
import { partyOf } from './party'
import { isIn, partBehind, partBeside, type Place } from './runs'
import { NO_NAMES } from './strangers'
import { verbAt, verbIn, WARES } from './verbs'

export type Way = 'in' | 'out'

/** Who gave what to whom, as far as it was said. */
export interface Deal {
  /** Whether it came to the shop or left it. */
  way: Way | null
  what: 'money' | 'goods' | null
  /** Whether somebody was named as the one who got it: "Asha ko". */
  isToThem: boolean
}

/** Whether whoever is named gave or got: by what stands beside the name, else by the verb and its order. */
function roleIn(said: Said, at: number, end: number): 'giver' | 'getter' | 'owner' | null {
  const verb = verbIn(said)
  const byVerb = verb?.does === 'take' ? 'getter' : 'giver'
  const part = partBeside(said, at, end)
  // "Vijay sold 3 oil" is written of what was sold to him, too.
  const isSold = verb?.at === end && said.words[end]!.sound === 'sold' && !TO_US(said)
  if (isSold && knows('"sold" is written of whoever bought, too')) return null
  if (part === 'to') return 'getter'
  if (part === 'from') return 'giver'
  if (part === 'agent') return verb || said.words[end]?.script !== 'latin' ? byVerb : null
  if (part === 'of') {
    // "Monu ke papa ne", "Iqbal bhai ka beta 700 de gaya"
    const own = isOf(said.words[end]) ? end + 1 : end + 2
    const isTheirs = PEOPLE.has(said.words[own]?.sound ?? '') || isUnknown(said.words[own])
    const behind = isTheirs ? partBehind(said, own + 1) : null
    if (behind && behind !== 'of') return roleIn(said, at, own + 1)
    return isTheirs && verb?.isGone ? byVerb : 'owner'
  }
  // "Gave Asha", "took Asha's"
  if (verb?.tongue === 'en' && verb.end === at) return verb.does === 'take' ? 'giver' : 'getter'
  return verb?.isGone ? byVerb : null
}

/** "Metro ki gaadi me diesel", "Gita ko maal bhejne ka bhada": spent for somebody's sake, it went to others. */
export const isForTheirSake = heard(
  `(ka|ke|ki|na|ni|nu|no) (gaadi|gadi|truck|lorry|tempo|tractor|trailer|bike|scooter|car|van) (me|mein|ma|took|needed|got)|
   (jane|lane|bhejne|pahunchane|utarne|chadhane|uthane|dhone|javana|lavvana|mokalvana|utarvana) (ka|ke|ki|na|ni|nu|no)|tak|sudhi`,
)

/** "Paresh had come, gave him 1300" */
const TO_THEM = heard('G (him|them|usko|unko|unhe)|(was|were) (paid|given)')
const TO_US = heard('G (me|us)|swipe|swiped')

const BRINGS = wordSet('delivered supplied dispatched dropped')
/** What goods come in: "gaanth aavi, 31900 ni". */
const COMES = wordSet('gaanth ganth gathri tempo truck khep lot parcel consignment delivery')
/** "500 ka discount", "a sum of 500": money by another name. */
const MONEYS = new Set([
  ...NO_NAMES,
  ...wordSet(`note sum draft demand rakam discount loan emi salary pagar tankhwah tip recharge fine chanda commission refund
    byaj vyaj kaam hissa chhutta chhutte khulla khulle hapto`),
])

export interface Worth {
  paise: number
  /** The place of the word for the goods, where one was said. */
  goods?: number | undefined
}

/** "12000 ka maal", "worth 8500", "bill 13000": what all of it comes to. It counts nothing, and is no price. */
export function worthIn(said: Said): Worth | null {
  if (!knows('a sum of goods counts none of them')) return null
  const { words } = said
  const verb = verbIn(said)
  const isBrought = knows('whoever delivers is owed the bill')
  const isBill = verb?.does !== 'give' || (isBrought && BRINGS.has(words[verb.at]!.sound))
  const hasBill =
    said.has('bill') ||
    (verb && verb.does !== 'give' && (saysAny(said, WARES) || saysAny(said, COMES)))
  const isOnly = words.filter(({ millis }) => millis !== undefined).length === 1
  const at = words.findIndex(({ millis = 0, unit }) => millis >= MANY && !unit)
  const { millis = 0 } = words[at] ?? {}
  if (!millis) return null
  const paise = Math.round(millis / 10)
  /** "4000 ni dava na paisa" */
  const isMoney = (place: number) =>
    words
      .slice(place, place + 3)
      .some(({ sound, means, isNew }) => !isNew && (MONEYS.has(sound) || means.has('amount')))
  /** "9350 ni dava aapi": what a sum is of is goods, also where the shop has none, unless it is money by another name. */
  const isWare = (place: number) => {
    const word = words[place]
    if (!word || word.isName || (place > at && (words[at + 1]!.isNew || isMoney(place))))
      return false
    if (WARES.has(word.sound) || (isBill && word.means.has('bill'))) return true
    const isBefore = place < at || [1, 2].some((more) => verbAt(words, place + more) !== null)
    return isOnly && verb !== null && isBefore && isUnknown(word)
  }
  const isOfBefore = /^(?:for|of)$/i.test(words[at - 1]?.text ?? '')
  const goods = isOf(words[at + 1]) ? at + 2 : isOfBefore ? at - 2 : -1
  if (isWare(goods)) return { paise, goods }
  const isWorth =
    [words[at - 1], words[at + 1]].some((word) => /^worth$/i.test(word?.text ?? '')) ||
    (isBill && hasBill && isOnly)
  return isWorth ? { paise } : null
}

/** "Took 650 for oil change", "paid 8600 for the tyres" */
export const isWhatFor = ({ words }: Said, { at }: Place): boolean =>
  [at - 1, at - 2].some((place) => /^for$/i.test(words[place]?.text ?? ''))

function whatWent(said: Said, names: ShopNames): Deal['what'] {
  if (worthIn(said) !== null) return 'goods'
  const { words } = said
  const { place } = partyOf(said, names)
  const goods = mentionsIn(said, names).filter(
    (one) => isGoods(one) && !(place && isIn(one.at, place)),
  )
  if (words.some(({ unit }) => unit)) return 'goods'
  if (goods.length === 0) {
    // "10 glove box": the shop has none, and nobody paid ₹10.
    const isLacked = knows('goods that the shop lacks are no money')
    const isStranger =
      isLacked &&
      words.some(({ millis = MANY, isMoney }, at) => {
        const next = words[at + 1]
        const isGoods = isUnknown(next) && !next.isNew && !NUMBERED.has(next.sound)
        return millis < MANY && !isMoney && isGoods && verbAt(words, at + 1) === null
      })
    // "Watch kharidi 1950 me", "gel aapi, 205 rokda": so is what stands before the verb.
    const at = (verbIn(said)?.at ?? 0) - 1
    const isObject =
      isLacked &&
      isUnknown(words[at]) &&
      at >= (place?.end ?? 0) &&
      !(NO_NAMES.has(words[at].sound) && knows('an advance is money')) &&
      words.slice(0, at).every(({ millis }) => millis === undefined)
    return isStranger || isObject ? 'goods' : amountIn(said) === null ? null : 'money'
  }
  // "Doodh ke 5200 diye", "8000 silai ke diye": what it was for.
  const isFor = goods.every(({ end }) => {
    const behind = words[end + 1]?.millis === undefined ? end + 1 : end + 2
    return isOf(words[end]) && (behind === words.length || verbAt(words, behind) !== null)
  })
  if (isFor && knows('money for goods that were named is no sale')) return 'money'
  // "Took 650 for oil change"
  if (isWhatFor(said, goods[0]!)) return 'money'
  const areGoods = ({ at, end }: Place) =>
    (words[at - 1]?.millis !== undefined && !words[at]!.isNew) ||
    verbAt(
      words,
      words[end]?.means.has('back') && knows('goods that went back are goods') ? end + 1 : end,
    ) !== null
  return goods.some(areGoods) ? 'goods' : null
}

/** Reads a sentence about money or goods, in English, Hindi or Gujarati. */
export function dealIn(said: Said, names: ShopNames): Deal {
  const { place } = partyOf(said, names)
  const role = place ? roleIn(said, place.at, place.end) : null
  const does = verbIn(said)?.does
  const isOut = TO_THEM(said) || role === 'getter' || (role === 'owner' && does === 'give')
  const isIn = role === 'giver' || (role === 'owner' && does) || does === 'come'
  return {
    way: TO_US(said) ? 'in' : isOut ? 'out' : isIn ? 'in' : null,
    what: whatWent(said, names),
    isToThem: role === 'getter',
  }
}
