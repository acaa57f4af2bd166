import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { baseUnitOf } from '#/billing/packUnits'
import { millisToQtyString } from '#/billing/units'
import type { NameBook } from '../names/NameBook'
import type { KnownItem } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { unitIn, unitWord } from '../words/units'
import { type Run, soundsOf, textOf } from './runs'

export interface SaidLine {
  quantity: string
  /** "gram"; null where none was said. */
  unit: string | null
  spoken: string
  match: KnownItem | null
  /** Where several items fit: they are never guessed. */
  options: readonly KnownItem[]
  pricePaise: number | null
}

interface Open {
  run: Run
  millis: number | null
  unit: string | null
  pricePaise: number | null
  /** It may be for all of them: "do kilo cheeni, nabbe rupaye". */
  isSum: boolean
  /** "Pachas rupaye ki cheeni": as much as that buys. */
  worthPaise: number | null
}

/** "Do strip paracetamol" are two of "Paracetamol 500 mg strip of 10". */
const isNamedIn = ({ name, unit }: KnownItem, said: string | null): boolean =>
  said !== null &&
  ['PCS', 'NOS'].includes(baseUnitOf({ unit })) &&
  name.split(/[\s,]+/).some((word) => !/\d/.test(word) && word.length > 2 && unitIn(word) === said)

interface Chosen {
  match: KnownItem | null
  /** One packet of that size was meant. */
  isPack?: boolean
  /** Those to choose from, where not all that are called so fit. */
  among?: readonly KnownItem[]
}

const SIZE = /(\d+(?:\.\d+)?)\s*(kg|g|gm|ml|l|ltr)\b/i

/** Sugar that is weighed is meant by "two kilo of sugar"; where there is none, the packet of two kilo. */
function chosen(found: readonly KnownItem[], quantity: string, unit: string | null): Chosen {
  if (found.length <= 1) return { match: found[0] ?? null }
  if (!unit) return { match: null }
  const measured = found.filter(({ item }) => inItemsUnit('1', unit, item) !== null)
  if (measured.length === 1) return { match: measured[0] ?? null }
  if (measured.length > 1) return { match: null, among: measured }
  const packs = found.filter(({ name }) => {
    const [, size = '', of = ''] = SIZE.exec(name) ?? []
    return size !== '' && inItemsUnit(quantity, unit, { unit: unitIn(of) }) === size
  })
  return packs.length === 1 ? { match: packs[0] ?? null, isPack: true } : { match: null }
}

/** Goods that stand side by side without a word between them. */
function apart(run: Run, items: NameBook<KnownItem>): Run[] {
  const { words, at, part } = run
  if (words.length < 2 || items.find(soundsOf(words)).length > 0) return [run]
  for (let length = words.length - 1; length >= 1; length -= 1) {
    const front = words.slice(0, length)
    if (items.find(soundsOf(front)).length === 0) continue
    const back = { words: words.slice(length), at: at + length, part }
    const others = apart(back, items)
    const areKnown = others.every((one) => items.find(soundsOf(one.words)).length > 0)
    return areKnown ? [{ words: front, at, part }, ...others] : [run]
  }
  return [run]
}

const isPriceWord = (word: Word | undefined): boolean =>
  word !== undefined && !word.isName && (word.text === '@' || word.means.has('at'))

/** "At 60", "60 ke bhav", "₹60". */
function isPrice({ words }: Said, at: number): boolean {
  const [before, word, next, after] = [words[at - 1], words[at], words[at + 1], words[at + 2]]
  if (word?.unit) return false
  return (
    word?.isMoney === true ||
    isPriceWord(before) ||
    (next?.means.has('of') === true && !next.isNew && isPriceWord(after)) ||
    (isPriceWord(next) && !next?.isNew)
  )
}

const isRate = ({ words }: Said, at: number): boolean =>
  [words[at - 1], words[at + 1], words[at + 2]].some(isPriceWord)

/** Whether a sum is nearer to the usual price when it is for all of them. */
function priceOf({ pricePaise, isSum }: Open, match: KnownItem | null, quantity: string | null) {
  const usual = match?.item.sellingPricePaise
  const count = Number(quantity)
  if (!isSum || !pricePaise || !usual || !count) return pricePaise
  const one = pricePaise / count
  const farOff = (price: number): number => Math.abs(Math.log(price / usual))
  return farOff(one) < farOff(pricePaise) ? Math.round(one) : pricePaise
}

const paiseOf = ({ millis = 0 }: Word): number => Math.round(millis / 10)

/** What is on a bill, an order or a shelf: quantities, names and prices in the order in which they were said. */
export function linesOf(said: Said, names: readonly Run[], items: NameBook<KnownItem>): SaidLine[] {
  const runs = new Map(
    names.flatMap((run) => apart(run, items)).map((run) => [run.at, run] as const),
  )
  const lines: Open[] = []
  let waiting: Pick<Open, 'millis' | 'unit' | 'worthPaise'> | null = null
  let waitingPrice: number | null = null
  said.words.forEach((word, at) => {
    const run = runs.get(at)
    const last = lines.at(-1)
    if (run) {
      const start = waiting ?? { millis: null, unit: null, worthPaise: null }
      lines.push({ run, ...start, pricePaise: waitingPrice, isSum: false })
      waiting = null
      waitingPrice = null
    } else if (word.millis !== undefined) {
      const next = said.words[at + 1]
      if (word.isMoney && next?.means.has('of') && runs.has(at + 2)) {
        waiting = { millis: null, unit: null, worthPaise: paiseOf(word) }
      } else if (isPrice(said, at)) {
        if (last && !waiting && last.pricePaise === null) {
          last.pricePaise = paiseOf(word)
          last.isSum = !word.per && !isRate(said, at)
        } else waitingPrice = paiseOf(word)
      } else if (last && last.millis === null && last.worthPaise === null && !word.isNew) {
        last.millis = word.millis
        last.unit = word.unit ?? null
      } else if (last && !word.unit && !word.isNew && !hasNameNext(runs, said, at)) {
        last.isSum = last.pricePaise === null
        last.pricePaise ??= paiseOf(word)
      } else waiting = { millis: word.millis, unit: word.unit ?? null, worthPaise: null }
    }
  })
  return lines.flatMap((line) => lineOf(line, items))
}

function hasNameNext(runs: ReadonlyMap<number, Run>, { words }: Said, at: number): boolean {
  for (let next = at + 1; next < words.length; next += 1) {
    if (runs.has(next)) return true
    if (words[next]?.isNew || words[next]?.millis !== undefined) return false
  }
  return false
}

function lineOf(line: Open, items: NameBook<KnownItem>): SaidLine | [] {
  const { run, millis, worthPaise } = line
  const found = items.find(soundsOf(run.words))
  // A word that nobody counts and the shop does not sell is no goods.
  const isCounted = millis !== null || worthPaise !== null || line.pricePaise !== null
  if (!isCounted && found.length === 0) return []
  const unit = line.unit && unitWord(line.unit)
  const said = millisToQtyString(millis ?? 1000)
  const { match, isPack = false, among = found } = chosen(found, said, unit)
  const isPiece = isPack || (match !== null && isNamedIn(match, line.unit))
  const own = match && (isPack ? '1' : inItemsUnit(said, isPiece ? null : unit, match.item))
  const pricePaise = priceOf(line, match, own)
  const price = pricePaise ?? match?.item.sellingPricePaise
  const bought = worthPaise !== null && price ? Math.round((worthPaise * 1000) / price) : null
  return {
    quantity: isPack ? '1' : bought === null ? said : millisToQtyString(bought),
    unit: isPiece ? null : unit,
    spoken: textOf(run.words),
    match,
    options: match ? [] : among,
    pricePaise: bought === null ? (pricePaise ?? worthPaise) : pricePaise,
  }
}
