import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { HONOURS } from '../names/NameBook'
import { isNumber, isOf, MANY, type Said, type Word } from '../words/said'
import { soundOf, wordSet } from '../words/sound'
import { isContainerWord } from '../words/units'
import { isWayPaid, JOINING } from '../words/vocabulary'
import { isLeft } from './amounts'
import { monthIn } from './days'
import { knows } from './known'
import { isIn, type Place } from './runs'
import { verbAt } from './verbs'

/** How many of something, and at which price, as far as it was said. */
export interface Counted {
  millis: number | null
  unit: string | null
  pricePaise: number | null
  /** "60 per kilo" */
  isPer: boolean
  /** The price may be for all of them: "do kilo cheeni, nabbe rupaye". */
  isSum: boolean
  /** "Pachas rupaye ki cheeni": as much as that buys. */
  worthPaise: number | null
  /** "Four of the 100 g butters": how many, where the number beside the name is the size of each. */
  packs: number | null
}

export interface CountedPlace extends Place {
  /** What one usually costs: "haircut 200" are no two hundred of them. */
  usualPaise: number | null
  /** Work is done for two people or for three days; goods are not. */
  isWork: boolean
  /** What it is counted in: "3 truck ret, 15 ton" are 15. */
  unit?: string | null
  /** What it is called, where that is known. */
  name?: string | undefined
}

/** "32 gb ni ek pendrive" is one of 32 GB: whether a number and the word behind it stand so in a name. */
export function isSizeIn(name: string, millis: number, next: Word | undefined): boolean {
  const behind = new RegExp(`(?<!\\d)${millis / 1000}\\s*(\\p{L}+)`, 'iu').exec(name)?.[1]
  return behind !== undefined && soundOf(behind) === next?.sound
}

const PRICE_BESIDE = wordSet(
  'wala wali wale vala vali valu vada vadi each apiece lekhe hisab dar fix pada padi pade padyo padyu',
)
const TOTAL = wordSet('total final together altogether dono donon banne milake milakar')
const HOW_LONG = wordSet(`
  din dino divas day days week hafte hafta mahina mahine mahino month months saal year varas raat night nights`)
export const PEOPLE: ReadonlySet<string> = new Set([
  ...HONOURS,
  ...wordSet(`log logo jan people person persons manas manso admi aadmi aurat ladka ladke ladki ladkiyan ladkiyon bachcha bachche
    bachchi boy boys girl girls guy man woman lady ladies chokro chokra chokri chokrio chhokro customer grahak gharak mistri driver
    beta beti papa mummy pita wife husband patni pati naukar chotu staff friend dost bhanja bhatija`),
])
const WHEN = wordSet(
  'baje vagye vage vagya pm am tarikh th st nd rd k kt ct karat carat taka percent number nambar payment paisa advance',
)
/** "12 tarikh", "12 december": a number in front of it is a day or a time. "બે જણ" sounds like one, and is two people. */
export const isWhen = (word: Word): boolean =>
  WHEN.has(word.sound) ||
  (monthIn(word) !== undefined &&
    !PEOPLE.has(word.sound) &&
    knows('the day of a month counts no goods'))
export const BEFORE_NUMBER = wordSet(
  'number no nambar bill invoice estimate bil table tebal room rum kamra quotation',
)

export const TABLES = wordSet('table tebal')

/** "Shave aur haircut, 200 liye", "suit aur shawl le gaya 1350", "…, 90 cash mila": behind the goods, what was paid. */
const isTaken = (words: readonly Word[], at: number): boolean => {
  if (!knows('what was taken behind several goods is for all')) return false
  const rest = words.slice(at + 1)
  const isPaid = (word: Word, more: number) =>
    isWayPaid(word) || word.means.has('glue') || verbAt(words, at + 1 + more) !== null
  if (rest.length === 0)
    return words[at]!.millis! >= MANY && [1, 2].some((back) => verbAt(words, at - back) !== null)
  return words[at]!.isNew && rest.every(isPaid)
}

const NOW = wordSet('abhi hamna now')

/** Rupees are many: "diya" tells of goods. */
const PAID = wordSet('diye die mile aaye aapya malya aavya')

/** "240 upi lena hai" and "hisab clear" leave nothing. */
const REST = wordSet(
  'baki bakaya bakiya balance belens pending due left remaining rest udhaar udhari credit',
)

const LATER = wordSet('baad bad pachi pachhi later kal kale agle next')

/**
 * Whether a rest is owed beside what was paid: "300 cash baki udhaar", "300 upi se, baki baad me". In "88 cash baki hai" and
 * "88 cash pending" the 88 themselves may be owed.
 */
export function restAt(words: readonly Word[], at: number): 'owed' | 'unclear' | null {
  const [word, next] = [words[at], words[at + 1]]
  const isPaid = isNumber(word) && !word.unit && next !== undefined && isWayPaid(next)
  if (!isPaid || !knows('of what is paid and leaves a rest the rest is owed')) return null
  const behind = words.findIndex(
    ({ sound, means }, place) =>
      place > at + 1 && !JOINING.has(sound) && !means.has('in') && !means.has('from'),
  )
  // "500 cash 250 upi baki udhaar"
  if (isNumber(words[behind])) return restAt(words, behind)
  if (words[behind]?.isName !== false || !REST.has(words[behind].sound)) return null
  // "50 upi, rest on credit"
  const last = words[behind + (words[behind + 1]?.sound === 'on' ? 2 : 1)]
  const isTold = last && (REST.has(last.sound) || last.means.has('owed') || LATER.has(last.sound))
  // "Paid 50 cash, rest will pay later"
  return isTold || words[at - 1]?.sound === 'ped' ? 'owed' : 'unclear'
}

/** "50 diye", "le gayi, 50 diya" and "50 jama" were paid, and are no price. */
function isPartPaid(words: readonly Word[], at: number): boolean {
  if (!knows('who pays a part has not got it for that')) return false
  const next = words[at + 1]
  if (next?.sound === 'jama' || isLeft(words, at) || restAt(words, at) !== null) return true
  const isLater = next !== undefined && (NOW.has(next.sound) || isWayPaid(next))
  const verb = verbAt(words, isLater ? at + 2 : at + 1)
  const isPaid = verb
    ? PAID.has(words[verb.at]!.sound) ||
      words.some(
        ({ means }, place) =>
          (means.has('owed') && knows('what is paid on goods that are owed is no price')) ||
          (place < at && verbAt(words, place)),
      )
    : words[at - 1]?.sound === 'ped'
  return isPaid && !words[at]!.unit && words[at]!.millis! >= SEVERAL
}

/** What was paid at once: "4 namak, 112 cash me diye". */
export function partPaidIn({ words }: Pick<Said, 'words'>): number | null {
  const at = words.findLastIndex(
    (word, place) => isNumber(word) && !isLeft(words, place) && isPartPaid(words, place),
  )
  return at < 0 ? null : Math.round(words[at]!.millis! / 10)
}

const BILLS = wordSet('bill quotation estimate estimet')

/** "Bill 2100" and "2100 ka bill" behind goods are what they come to, and no number of a bill. */
const isBillOf = (words: readonly Word[], at: number): boolean =>
  knows('"bill 2100" is what goods come to') &&
  words[at]!.millis! >= MANY &&
  (BILLS.has(words[/^of$/i.test(words[at - 1]?.text ?? '') ? at - 2 : at - 1]?.sound ?? '') ||
    (isOf(words[at + 1]) && BILLS.has(words[at + 2]?.sound ?? '')))

const paiseOf = ({ millis = 0, per }: Word): number =>
  Math.round(millis / (per === 'DOZ' && knows('"60 per dozen" is five for one') ? 120 : 10))

const isPriceWord = (word: Word | undefined): boolean =>
  word !== undefined && !word.isName && (word.text === '@' || word.means.has('at'))

/** Which words name goods, so that they say nothing else. */
type IsFree = (at: number) => boolean
const freeOf =
  (places: readonly Place[]): IsFree =>
  (at) =>
    !places.some((place) => isIn(at, place))

const isBesidePrice = (word: Word | undefined): boolean =>
  word !== undefined && (isPriceWord(word) || PRICE_BESIDE.has(word.sound))

/** "60 wala", "60 ke bhav" */
const hasRate = (words: readonly Word[], at: number, isFree: IsFree): boolean =>
  words[at + 1]?.isNew === false &&
  (isBesidePrice(words[at + 1]) ||
    (words[at + 1]!.means.has('of') && isFree(at + 2) && isBesidePrice(words[at + 2])))

/** "28 ke bhav 2 tea", "240 wala 3 tape": the word before it has its price already; behind "at" it stands. */
function isPriceOfBefore(words: readonly Word[], at: number): boolean {
  const isRate = isPriceWord(words[at - 1]) && !/^(?:at|@)$/i.test(words[at - 1]!.text)
  const own = words[isOf(words[at - 2]) ? at - 3 : at - 2]
  return (
    isRate && isNumber(own) && !own.unit && knows('a rate that was told is none of the next goods')
  )
}

/** "At 60", "60 ke bhav", "₹60", "60 wala". */
export function isPrice({ words }: Said, at: number, isFree: IsFree): boolean {
  const [before, word, next, after] = [words[at - 1], words[at], words[at + 1], words[at + 2]]
  if (!word || word.unit) return false
  // "2 at 1000": the price is what stands behind.
  const isBefore =
    next !== undefined && /^(?:at|@)$/i.test(next.text) && after?.millis !== undefined
  const isNext = next !== undefined && !next.isNew && !isBefore && isFree(at + 1)
  return (
    word.isMoney === true ||
    isWorthOf(words, at, isFree) ||
    (isPriceWord(before) && !word.isNew && !isPriceOfBefore(words, at)) ||
    (isNext && hasRate(words, at, isFree)) ||
    (isNext && !next.isName && isForSum(words, at))
  )
}

/** "Pachas rupaye ki cheeni", "3600 ka besan" */
const isWorthOf = (words: readonly Word[], at: number, isFree: IsFree): boolean => {
  const word = words[at]
  return (
    word !== undefined &&
    (word.isMoney === true || (!word.unit && (word.millis ?? 0) >= MANY)) &&
    words[at + 1]?.means.has('of') === true &&
    !isFree(at + 2)
  )
}

const FOR_SUM = wordSet('ka ki ke no ni nu na me mein ma')
/** "600 lagaya" is a price, and "4 lagaye" are four tyres. */
const LAID = wordSet('lagake lagakar lagaya lagaye lagayi lagavya lagavyu lagavyo')

/** "5 kilo cheeni 45 ka", "kurti 900 me di": the price, where nothing follows that it could be of. */
const isForSum = (words: readonly Word[], at: number): boolean => {
  const [next, after] = [words[at + 1], words[at + 2]]
  return (
    next !== undefined &&
    (FOR_SUM.has(next.sound) || (LAID.has(next.sound) && words[at]!.millis! >= MANY)) &&
    (!after ||
      after.isNew ||
      after.millis !== undefined ||
      LAID.has(after.sound) ||
      isWayPaid(after) ||
      verbAt(words, at + 2) !== null)
  )
}

/** "Ek na 940", "10000 ek ka", "42 ka ek" and "2 hathodi, ek 240 ki": where the price of each stands. */
export function priceOfEach(words: readonly Word[], at: number): number | null {
  const isEach = (place: number) =>
    words[place]?.isName === false && (isOf(words[place]) || words[place].sound === 'har')
  const isSum = (place: number) => words[place]?.millis !== undefined && !words[place].unit
  const [word, next] = [words[at], words[at + 1]]
  if (!knows('the price of each stands beside "ek"') || word?.millis !== 1000 || word.unit)
    return null
  if (isEach(at + 1)) return isSum(at + 2) ? at + 2 : isSum(at - 1) ? at - 1 : null
  if (next && !next.isNew && !PRICE_BESIDE.has(next.sound)) return null
  if (words[at - 1]?.isMoney && !word.isNew) return at - 1
  return isEach(at - 1) && isSum(at - 2) ? at - 2 : null
}

/** "Bill 45", "5 baje" and "15 din" count no goods. */
export function countsNothing(
  { words }: Said,
  at: number,
  isFree: IsFree,
  isWork: boolean,
): boolean {
  const [before, word, next] = [words[at - 1], words[at], words[at + 1]]
  if (!knows('a number of hours, days or a bill counts no goods')) return false
  if (word?.unit && word.unit !== 'NOS') return false
  // "Table 4 dal makhani" is one of them, at the fourth table.
  const table = before?.means.has('number') ? at - 2 : at - 1
  const isOne = knows('a table has one number')
  const isNo = (place: number) => words[place]?.means.has('number') === true
  // "10 no table 10 idli"
  const isBehind = isOne && isNo(table - 1) && words[table - 2]?.millis !== undefined
  const isTable =
    TABLES.has(words[table]?.sound ?? '') && isFree(table) && !words[table - 1]?.millis && !isBehind
  const isNumbered =
    before !== undefined &&
    BEFORE_NUMBER.has(before.sound) &&
    !isBehind &&
    !hasRate(words, at, isFree) &&
    !isBillOf(words, at) &&
    (isTable || next === undefined || next.isNew || isFree(at + 1))
  // "5 no table dosa"
  const isOfTable = isOne && isNo(at + 1) && TABLES.has(words[at + 2]?.sound ?? '')
  if (
    isNumbered ||
    isOfTable ||
    /^worth$/i.test(before?.text ?? '') ||
    priceOfEach(words, at) !== null
  )
    return true
  if (!next || next.isName || next.isNew) return false
  // "60 people thali" and "60 logo ke liye thali" are sixty; a wedding of 500 people is none of them.
  const behind = words.findIndex(
    ({ means }, place) => place > at + 1 && !means.has('to') && !means.has('of'),
  )
  const areFor = !isFree(behind) || (isWork && !words[at + 2]?.means.has('of'))
  return (
    isWhen(next) || (!isWork && HOW_LONG.has(next.sound)) || (PEOPLE.has(next.sound) && !areFor)
  )
}

const STEP = 0.1
const OVER_BREAK = 0.4
const OVER_AND = 0.3

/** How far a number stands from what it may count; nothing for one that stands next to it. */
function distance({ words }: Said, from: number, to: number): number {
  let sum = 0
  for (let at = from; at < to; at += 1) {
    sum +=
      STEP + (JOINING.has(words[at]!.sound) ? OVER_AND : 0) + (words[at]!.isNew ? OVER_BREAK : 0)
  }
  return sum + (words[to]?.isNew ? OVER_BREAK : 0)
}

interface Way {
  number: number | null
  score: number
}

const NOT_COUNTED: Way = { number: null, score: 0 }
const MOST_AT_ONCE = 8

/** The number that may count a name, in front of it and behind it. */
function waysFor(said: Said, places: readonly Place[], numbers: readonly number[], index: number) {
  const { at, end } = places[index]!
  const isPause = ({ isNew, sound }: Word) => isNew || JOINING.has(sound)
  const last = places[index - 1]?.end ?? 0
  // "5 kilo besan 95, coffee" are no 95 coffees. A "bottle" is read into its number, and a pause stands behind both.
  const pause = said.words.slice(last, Math.min(at + 1, end)).findLastIndex(isPause)
  const isParted = knows('a pause parts a price from the next goods')
  const from = index && (isParted ? Math.max(last, last + pause) : last)
  const to = places[index + 1]?.at ?? said.words.length
  const before = numbers.findLast((number) => number >= from && number < at)
  const behind = numbers.find((number) => number >= end && number < to)
  const way = (number: number | undefined, far: number): Way => {
    if (number === undefined || far >= 1) return NOT_COUNTED
    return { number, score: 1 - far + (said.words[number]!.unit ? 0.05 : 0) }
  }
  return {
    before: way(before, before === undefined ? 1 : distance(said, before + 1, at)),
    behind: way(behind, behind === undefined ? 1 : distance(said, end, behind) + 0.01),
  }
}

/** Gives each name its number, so that none slips to its neighbour: the nearest, one way for all as far as it fits. */
function assigned(said: Said, places: readonly Place[], numbers: readonly number[]) {
  const all = places.slice(0, MOST_AT_ONCE).map((_, index) => waysFor(said, places, numbers, index))
  let best: { score: number; counts: (number | null)[] } = { score: -1, counts: [] }
  for (let mask = 0; mask < 2 ** all.length; mask += 1) {
    const used = new Set<number>()
    let score = 0
    const counts = all.map(({ before, behind }, index) => {
      const isBehind = ((mask >> index) & 1) === 1
      const way = isBehind ? behind : before
      if (way.number === null || used.has(way.number)) return null
      used.add(way.number)
      score += way.score
      return way.number
    })
    if (score > best.score) best = { score, counts }
  }
  return places.map((_, index) => best.counts[index] ?? null)
}

const SEVERAL = 20_000

/** "Haircut 200", "remote 200": as many as a piece costs were hardly sold. */
function isItsPrice({ words }: Said, number: number, place: CountedPlace): boolean {
  if (!knows('as many as one costs were not sold')) return false
  const { millis = 0, unit } = words[number]!
  const { at, usualPaise, isWork } = place
  // "300 gears" are counted, whatever one costs.
  if (number === at - 1 || unit || millis < SEVERAL) return false
  // "Gita rice 600 upi" and "Anand cement 3800 paid" are rupees, and so is "greasing 150 cash" of work on no list yet; of what
  // the shop has, "sabzi 850 cash" alone may be what it spent.
  const next = words[number + 1]
  const isPaid = next && (isWayPaid(next) || /^paid$/i.test(next.text))
  if (
    isPaid &&
    knows('what was paid in cash counts no goods') &&
    number > at &&
    (at > 0 || number + 2 < words.length || place.name === undefined)
  )
    return true
  if (usualPaise === null) return false
  const paise = millis / 10
  return isWork
    ? paise * 2 >= usualPaise &&
        (paise <= usualPaise * 2 ||
          (number > at && millis >= SEVERAL * 5 && usualPaise >= SEVERAL / 10))
    : paise === usualPaise ||
        (millis >= SEVERAL * 5 && paise * 1.3 >= usualPaise && paise <= usualPaise * 1.3)
}

const BULK = new Set(['BAG', 'BOX', 'CASE', 'SQF', 'SQM', 'KGS', 'QTL', 'TON', 'MTR', 'FEET'])

/** "900 sq ft of tiles and paint": work on the same things is counted once. */
function shared(
  { words }: Said,
  places: readonly CountedPlace[],
  counts: readonly (number | null)[],
) {
  const [first, ...others] = counts
  const isOne =
    knows('work on the same things is counted once') &&
    typeof first === 'number' &&
    others.length > 0 &&
    others.every((one) => one === null)
  if (!isOne || !places.every(({ isWork }) => isWork)) return counts
  const [place] = places
  // "15 uniforms, shirt and pants" are fifteen of each; "120 pages photocopied" are no bindings.
  const isOfThings = first < place!.at - 1 && !isContainerWord(words[first + 1]!.sound)
  // "Kiraya 500 peti, loading bhi"
  const isAlso = /^(?:bhi|also|too|pan|भी|પણ)$/i.test(words[places.at(-1)!.end]?.text ?? '')
  const isOfAll =
    (first < place!.at || isAlso) && (BULK.has(words[first]!.unit ?? '') || isOfThings)
  return isOfAll ? counts.map(() => first) : counts
}

/** "Haircut aur facial 850": no nearer to the price of all of them than this, it was hardly said of all. */
const NEAR_ALL = Math.log(1.35)

const worthOf = (places: readonly CountedPlace[], counts: readonly (number | null | undefined)[]) =>
  places.map(({ usualPaise }, at) => ((usualPaise ?? 0) * (counts[at] ?? 1000)) / 1000)
const sumOf = (all: readonly number[]): number => all.reduce((sum, one) => sum + one, 0)

/** What is paid for all, by what each costs: in whole rupees where one was counted once, which takes what is left over. */
function shares(
  all: readonly Counted[],
  places: readonly CountedPlace[],
  counts: readonly (number | null)[],
  paise: number,
): readonly Counted[] {
  const usual = sumOf(worthOf(places, counts))
  const single = counts.findLastIndex((millis) => millis === 1000)
  const step = single < 0 ? 1 : 100
  const prices = places.map(
    ({ usualPaise }) => Math.round((usualPaise! * paise) / usual / step) * step,
  )
  const rest = paise - sumOf(counts.map((millis, at) => (prices[at]! * (millis ?? 1000)) / 1000))
  return all.map((one, at) => ({
    ...one,
    isSum: false,
    pricePaise: paise === usual ? null : prices[at]! + (at === single ? rest : 0),
  }))
}

/** "Waxing aur manicure 700" is no manicure for 700: a price behind all of them is shared out by what each costs. */
function sharedOut(
  all: readonly Counted[],
  places: readonly CountedPlace[],
  total: number | null,
): readonly Counted[] {
  const isTotal = total !== null
  const last = all.at(-1)
  const paise = last?.isSum ? last.pricePaise : null
  // "750 gm" of what is sold by the kilo
  const counts = all.map(({ millis, unit }, at) => {
    const own = inItemsUnit(String((millis ?? 1000) / 1000), unit, places[at]!)
    return own === null ? null : Number(own) * 1000
  })
  const isOdd = all.some(
    (one, at) => (one !== last && one.pricePaise !== null) || !places[at]!.usualPaise,
  )
  if (!paise || all.length < 2 || !knows('one price behind several goods is shared out')) return all
  const atOwn = places.map((place, at) => {
    const price = all[at]!.pricePaise
    return {
      ...place,
      usualPaise: price === total ? place.usualPaise : (price ?? place.usualPaise),
    }
  })
  const own = sumOf(worthOf(atOwn, counts))
  if (isOdd) {
    // "Threading 60 waxing 450 total 510"; of all for 500 each is a little less.
    const isLess = total !== null && total < own && Math.log(own / total) < NEAR_ALL
    // "Oil 3 litre 1260, air filter 280, total 1540"
    const asSums = sumOf(
      worthOf(atOwn, counts).map((worth, at) => {
        const price = all[at]!.pricePaise
        return price === null || price === total ? worth : price
      }),
    )
    const isSame =
      [own, asSums].includes(total!) &&
      knows('prices that come to the total stay as they were said')
    if (total === null || isSame) return all
    // What all of them cost is no price of the last.
    return isLess
      ? shares(all, atOwn, counts, total)
      : all.map((one) => ({ ...one, pricePaise: null }))
  }
  const worth = worthOf(places, counts)
  const usual = sumOf(worth)
  const farOff = (price: number): number => Math.abs(Math.log(paise / price))
  const isOfLast =
    farOff(usual) >= farOff(worth.at(-1)!) && knows('a price like that of the last is its own')
  if (!isTotal && (farOff(usual) >= NEAR_ALL || isOfLast)) return all
  return shares(all, places, counts, paise)
}

const isPause = (words: readonly Word[], at: number): boolean =>
  words[at]!.isNew || JOINING.has(words[at - 1]?.sound ?? '')

/** It is a box, and a tin where goods come in tins. */
const DABBA = wordSet('dabba dabbo dabbi dabbe dibba dibbe')

/** For each name of goods, in their order, what was said of how many and for how much. */
export function countsFor(said: Said, places: readonly CountedPlace[]): readonly Counted[] {
  const { words } = said
  const isFree = freeOf(places)
  const isWork = places.every((place) => place.isWork)
  const isAll = (word: Word | undefined) => TOTAL.has(word?.sound ?? '')
  /** "90 total" and "dono ka 300" are the price of all, which tells that of one where there is no other. */
  const isTotal = (at: number) =>
    !words[at]!.unit &&
    (isAll(words[at - 1]) ||
      isBillOf(words, at) ||
      isTaken(words, at) ||
      (isAll(words[at - 2]) && words[at - 1]!.means.has('of')) ||
      [at + 1, at + 2].some(
        (place) =>
          isAll(words[place]) && !words[place]!.isNew && words[place + 1]?.millis === undefined,
      ))
  const numbers = words.flatMap(({ millis }, at) =>
    millis !== undefined &&
    isFree(at) &&
    !isPartPaid(words, at) &&
    !countsNothing(said, at, isFree, isWork) &&
    !places.some(({ name = '' }) => isSizeIn(name, millis, words[at + 1]))
      ? [at]
      : [],
  )
  const prices = numbers.filter((at) => isPrice(said, at, isFree))
  const found = assigned(
    said,
    places,
    numbers.filter((at) => !prices.includes(at) && !isTotal(at)),
  )
  const own = found.map((count, index) =>
    count !== null && isItsPrice(said, count, places[index]!) ? null : count,
  )
  const counts = shared(said, places, own)
  const used = new Set(counts)
  const left = numbers.filter((at) => !used.has(at) && !words[at]!.unit)
  // "10 kilo chawal, 5 kilo cheeni, 105 aur 42 ke bhav": the prices in their order.
  const atEnd = left.filter((number) => number >= (places.at(-1)?.end ?? 0) && !isTotal(number))
  const inOrder =
    knows('prices at the end stand in the order of the goods') &&
    places.length > 1 &&
    atEnd.length === places.length
      ? atEnd
      : []
  // "Crayons 55 ke, 100 pencil": no pencil costs what was said of crayons.
  const priced = new Set<number | undefined>()
  const all = places.map(({ at, end }, index): Counted => {
    const count = counts[index] ?? null
    const word = count === null ? null : words[count]!
    const next = places[index + 1]
    const until = next ? Math.min(next.at, counts[index + 1] ?? next.at) : words.length
    // "5 pen, 30 page lamination": no pen costs 30.
    const isOfNext = (number: number) =>
      knows('what is said right before other goods is no price of those in front') &&
      next !== undefined &&
      isPause(words, number) &&
      !words.some(
        ({ millis }, place) =>
          place > number && place <= next.at && (millis !== undefined || isPause(words, place)),
      )
    const behind = left.find((number) => number >= end && number < until && !isOfNext(number))
    // "Pachas rupaye ki cheeni"
    const isWorth =
      knows('goods worth a sum are as many as that buys') && isWorthOf(words, at - 2, isFree)
    const from = places[index - 1]?.end ?? 0
    const isAhead = (number: number) =>
      number < at &&
      number >= from &&
      !(knows('what was said of one thing is no price of the next') && priced.has(number))
    const ahead = prices.find((number) => left.includes(number) && isAhead(number))
    const packs = left.findLast((number) => !prices.includes(number) && isAhead(number))
    const price = isWorth ? undefined : (inOrder[index] ?? behind ?? ahead)
    priced.add(price)
    const isRate =
      price !== undefined &&
      ((inOrder.length > 0 && !knows('sums at the end are those of their lines')) ||
        words[price]!.per !== undefined ||
        (prices.includes(price) && !words[price]!.isMoney && !isForSum(words, price)))
    return {
      millis: word?.millis ?? null,
      unit:
        (word && places[index]!.unit === 'TIN' && DABBA.has(word.unitSound ?? '')
          ? 'TIN'
          : word?.unit) ?? null,
      pricePaise: price === undefined ? null : paiseOf(words[price]!),
      isPer: price !== undefined && words[price]!.per !== undefined,
      isSum: price !== undefined && !isRate,
      worthPaise: isWorth && count === null ? paiseOf(words[at - 2]!) : null,
      packs: packs === undefined ? null : words[packs]!.millis!,
    }
  })
  const total = numbers.find(isTotal)
  return sharedOut(all, places, total === undefined ? null : paiseOf(words[total]!))
}

/** For each name of goods the place of the number that counts it. */
function countsAt(said: Said, places: readonly Place[]): readonly (number | null)[] {
  const isFree = freeOf(places)
  const numbers = said.words.flatMap((word, at) => (isNumber(word) && isFree(at) ? [at] : []))
  return assigned(said, places, numbers)
}

/** The numbers that count goods, by their places. */
export const countedAt = (said: Said, places: readonly Place[]): ReadonlySet<number> =>
  new Set(countsAt(said, places).flatMap((number) => number ?? []))

/** Where it was said how many of these goods there are. */
export const countOf = <One extends Place>(
  said: Said,
  all: readonly One[],
  one: One,
): number | null => countsAt(said, all)[all.indexOf(one)] ?? null
