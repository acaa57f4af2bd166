import { AHEAD } from '../read/amounts'
import { NO } from '../read/corrected'
import { countsNothing, priceOfEach } from '../read/counts'
import { isFill } from '../read/leftOut'
import { titled } from '../read/newRecord'
import { knows } from '../read/known'
import { isIn, type Place } from '../read/runs'
import { verbAt } from '../read/verbs'
import { HONOURS } from '../names/NameBook'
import { isNumber, paiseOf, type Said, type Word } from '../words/said'
import { wordSet } from '../words/sound'
import { TASK_WORDS } from './taskWords'

/** One word as it was said: "y21" and "B-12" are none of their parts. */
interface Unit extends Place {
  word: Word
  text: string
  /** A number alone; a code with letters in it counts nothing, and costs nothing. */
  isNumber: boolean
  hasDigits: boolean
}

const textOf = ({ text, unitText }: Word): string => (unitText ? `${text} ${unitText}` : text)

function unitsOf({ words }: Said): Unit[] {
  const units: Unit[] = []
  words.forEach((word, at) => {
    const last = units.at(-1)
    const hasDigits = isNumber(word)
    if (word.gap === undefined || !last || last.end !== at) {
      units.push({ word, text: textOf(word), at, end: at + 1, isNumber: hasDigits, hasDigits })
      return
    }
    const text = last.text + word.gap + textOf(word)
    units[units.length - 1] = {
      ...last,
      text,
      end: at + 1,
      isNumber: false,
      hasDigits: last.hasDigits || hasDigits,
    }
  })
  return units
}

/** What is wrong with something. */
const FAULTS = wordSet(`
  problem issue nahi nahin nathi not band bandh leak leaking slow hang crack cracked broken dead awaaz awaj noise slip loose fail jam garam
  heating stuck phata phati phate futyu futelu tuti tute tutyu tutelu khatam badalna badalni badalne badalva badalvi`)
/** What is to be done with it. */
const DONE = wordSet(`
  start starting change repair riper service servicing sarvis silai silna silne silvana sivva sivvanu sivvana
  stitching stitch alter alteration fitting polish check cleaning`)
const isBroken = (word: Word): boolean =>
  !word.isName && (FAULTS.has(word.sound) || word.means.has('damaged'))
const isFault = ({ word }: Unit): boolean => isBroken(word) || DONE.has(word.sound)

/** @param who the place of a name that may hold such a word: "Bright Band Party" */
export const tellsFault = ({ words }: Said, who?: Place): boolean =>
  words.some((word, at) => isBroken(word) && !(who && isIn(at, who)))

/** What makes a sum an estimate, beside it: "1800 bola", "andaza 850", "lagbhag 500 lagega". */
const SAID = wordSet(`
  estimate estimet andaza andaaza andaaz andaj andaje andajit approx approximately lagbhag around about told quoted budget bola bole boli bolya bol
  kaha kahyu kahi lagega lagenge lagse thase thashe hoga honge rate price charge charges kharcha kharcho total cost each apiece him her them unko usko`)
const LEAST = 50_000

/** The place of what it may cost: it is said to be that, or stands behind what is wrong. */
function estimateAt(said: Said, units: readonly Unit[]): number {
  const first = units.findIndex(isFault)
  const isPaid = (place: number) =>
    [place - 1, place + 1].some((beside) => AHEAD.has(units[beside]?.word.sound ?? ''))
  const sums = units.flatMap(({ isNumber: isAlone, word }, place) =>
    isAlone && !word.unit && !isPaid(place) ? [place] : [],
  )
  const isSaid = (place: number) => {
    const [before, next] = [units[place - 1], units[place + 1]]
    const isMark = (unit: Unit | undefined) => unit !== undefined && SAID.has(unit.word.sound)
    return (
      units[place]!.word.isMoney === true ||
      isMark(before) ||
      (before?.hasDigits === false && isMark(units[place - 2])) ||
      (next?.word.isNew === false && isMark(next))
    )
  }
  // "Brake kharab 850"; "brake kharab, Activa 125" tells whose.
  const isBehind = (place: number) => {
    const [before, { word, at }] = [units[place - 1]!, units[place]!]
    return (
      first >= 0 &&
      place > first &&
      word.millis! >= LEAST &&
      (word.isNew || isFault(before) || before.word.means.size > 0) &&
      !countsNothing(said, at, () => true, true)
    )
  }
  return sums.findLast(isSaid) ?? sums.findLast(isBehind) ?? -1
}

const EACH = wordSet('each apiece')

/** "3 blouse, 450 ka ek" come to three times that. */
function estimateOf({ words }: Said, { word, at }: Unit, [first]: readonly Unit[]): number {
  const isOfOne =
    word.per !== undefined ||
    EACH.has(words[at + 1]?.sound ?? '') ||
    words.some((_, place) => priceOfEach(words, place) === at)
  const isMany = isOfOne && first?.isNumber && knows('an estimate for each is one for all')
  return Math.round(paiseOf(word) * (isMany ? first.word.millis! / 1000 : 1))
}

const LITTLE = ['glue', 'of', 'to', 'in', 'customer'] as const
const SERIAL = wordSet('serial imei सीरियल')
const OF_JOBS: ReadonlySet<string> = new Set([
  ...TASK_WORDS.others,
  ...wordSet('job new naya nayi navu navi navo'),
])
/** Behind one of these stands what is wrong with it. */
const DEVICES =
  wordSet(`phone mobile मोबाइल laptop computer tablet gaadi gadi car bike scooter scooty bus truck rickshaw auto fridge tv ac fan pankha cooler
  geyser watch ghadi printer camera mixer`)

export interface Job {
  item?: string | undefined
  problem?: string | undefined
  estimate?: number | undefined
}

const joined = (units: readonly Unit[]): string | undefined =>
  units.map(({ text }) => text).join(' ') || undefined

/**
 * What was handed in, with the number of its model, what is wrong with it, and what that may cost.
 *
 * @param who the place of whoever brought it
 */
export function jobIn(said: Said, who: Place | undefined): Job {
  const all = unitsOf(said)
  const serial = all.findIndex(({ word }) => SERIAL.has(word.sound))
  const isSerial = (place: number) => serial >= 0 && place >= serial && place <= serial + 1
  const units = all.filter(({ at }, place) => !(who && isIn(at, who)) && !isSerial(place))
  // "Nahi 1800", to an open card
  const isOnly = ({ word }: Unit) => isNumber(word) || isFill(word) || NO.has(word.sound)
  const [number, ...numbers] = units.every(isOnly) ? units.filter((unit) => unit.isNumber) : []
  if (number && !number.word.unit && numbers.length === 0) return { estimate: paiseOf(number.word) }
  const sum = units[estimateAt(said, units)]
  const told = units.flatMap((unit, place) => {
    if (unit === sum) return []
    const isParted = sum !== undefined && units[place - 1] === sum && sum.word.isNew
    return isParted ? { ...unit, word: { ...unit.word, isNew: true } } : unit
  })
  const isCame = ({ at }: Unit) => verbAt(said.words, at) !== null
  const isLittle = (unit: Unit) => {
    const { word, hasDigits } = unit
    const isRole = LITTLE.some((meaning) => word.means.has(meaning))
    return !hasDigits && !isBroken(word) && (isRole || HONOURS.has(word.sound) || isCame(unit))
  }
  const start = told.findIndex((unit) => !isLittle(unit) && !OF_JOBS.has(unit.word.sound))
  // "800 lagega" to an open card names nothing that was handed in.
  const isOnlySum = sum !== undefined && told.slice(start).every(({ word }) => SAID.has(word.sound))
  if (start < 0 || isOnlySum) return { estimate: sum && paiseOf(sum.word) }
  const isEnd = (unit: Unit, place: number) =>
    place > start && (unit.word.isNew || isFault(unit) || (isLittle(unit) && !unit.hasDigits))
  const end = told.findIndex(isEnd)
  const named = told.slice(start, end < 0 ? undefined : end)
  const last = named.findLastIndex(({ hasDigits }) => hasDigits)
  // "2 pant 1 shirt" are all of them; behind the number of a model stands what is wrong.
  const isModel = last >= 0 && !named[0]!.isNumber
  const isMore = isModel && /^model$/i.test(named[last + 1]?.text ?? '')
  const isDevice = last < 0 && DEVICES.has(named[0]!.word.sound)
  const length = isDevice ? 1 : isModel ? last + (isMore ? 2 : 1) : named.length
  const rest = told.slice(start + length)
  const isBegun = (unit: Unit, place: number) =>
    !isLittle(unit) &&
    // "Mixer repair, start nahi hota"
    !(OF_JOBS.has(unit.word.sound) && rest[place + 1]?.word.isNew)
  const from = rest.findIndex(isBegun)
  const until = rest.findIndex(({ word }, place) => place > from && word.isNew)
  const fault = from < 0 ? [] : rest.slice(from, until < 0 ? undefined : until)
  // "Brake kharab" is all that is said of it.
  const isAll = last < 0 && fault.length === 1 && isFault(fault[0]!) && !fault[0]!.word.isNew
  const problem = isAll ? [...named.slice(0, length), ...fault] : fault
  const isTold = problem.findLastIndex(({ word }) => !SAID.has(word.sound)) + 1
  return {
    item: titled(joined(named.slice(0, length)) ?? '') || undefined,
    problem: joined(problem.slice(0, isTold)),
    estimate: sum && estimateOf(said, sum, named),
  }
}
