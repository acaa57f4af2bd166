import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { baseUnitOf } from '#/billing/packUnits'
import { millisToQtyString } from '#/billing/units'
import type { KnownItem, ShopNames } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { unitIn, unitWord } from '../words/units'
import { countedAt, type Counted, type CountedPlace, countsFor } from './counts'
import { JOINING } from './happened'
import { isLeftOut } from './leftOut'
import { type Mention, mentionsIn } from './mentions'
import type { OpenLine } from './openFields'
import { runsWithout, type SaidParty } from './party'
import { textOf } from './runs'

export interface SaidLine {
  quantity: string
  /** "gram"; null where none was said. */
  unit: string | null
  spoken: string
  match: KnownItem | null
  /** Where several items fit: they are never guessed. */
  options: readonly KnownItem[]
  pricePaise: number | null
  /** Whether somebody said how many. */
  isCounted: boolean
}

/** Where goods are named, with all that fit. */
interface Named {
  at: number
  end: number
  found: readonly KnownItem[]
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
  const code = unitIn(unit)
  const own = found.filter((one) => one.unit === code || isNamedIn(one, code))
  if (own.length === 1) return { match: own[0] ?? null }
  const measured = found.filter(({ item }) => inItemsUnit('1', unit, item) !== null)
  if (measured.length === 1) return { match: measured[0] ?? null }
  if (measured.length > 1) return { match: null, among: measured }
  const packs = found.filter(({ name }) => {
    const [, size = '', of = ''] = SIZE.exec(name) ?? []
    return size !== '' && inItemsUnit(quantity, unit, { unit: unitIn(of) }) === size
  })
  return packs.length === 1 ? { match: packs[0] ?? null, isPack: true } : { match: null }
}

/** Three times as much, or a third of it. */
const FAR_OFF = Math.log(3)

/** Whether a sum is nearer to the usual price when it is for all of them. */
function priceOf({ pricePaise, isSum }: Counted, match: KnownItem | null, quantity: string | null) {
  const usual = match?.item.sellingPricePaise
  const count = Number(quantity)
  if (!isSum || !pricePaise || !usual) return pricePaise
  const farOff = (price: number): number => Math.abs(Math.log(price / usual))
  // What ten boxes cost tells nothing of a bottle.
  if (quantity === null) return farOff(pricePaise) < FAR_OFF ? pricePaise : null
  if (!count) return pricePaise
  const one = pricePaise / count
  return farOff(one) < farOff(pricePaise) ? Math.round(one) : pricePaise
}

const isGoods = (mention: Mention): mention is Extract<Mention, { kind: 'goods' }> =>
  mention.kind === 'goods'

const isOver = (one: { at: number; end: number }, other: { at: number; end: number } | undefined) =>
  other !== undefined && one.at < other.end && one.end > other.at

/** "3 thali": what counts other goods may be goods itself. */
function countedByName({ words }: Said, { items, services }: ShopNames): Named[] {
  return words.flatMap(({ millis, unitSound }, at) => {
    if (millis === undefined || !unitSound) return []
    const { found } = items.fit([unitSound])
    const all = found.length > 0 ? found : services.fit([unitSound]).found
    return all.length > 0 ? [{ at: at + 1, end: at + 1, found: all }] : []
  })
}

function namedIn(said: Said, names: ShopNames, who: SaidParty): Named[] {
  const isFree = (one: Mention) => !isOver(one, who.place)
  const goods = mentionsIn(said, names).filter(isGoods).filter(isFree)
  if (goods.length > 0) return goods
  const byUnit = countedByName(said, names)
  if (byUnit.length > 0) return byUnit
  // "National Cement, 200 bags": what a firm is called after is what it sends.
  const isCounted = said.words.some(({ millis, isMoney }) => millis !== undefined && !isMoney)
  return isCounted && who.place ? mentionsIn(said, names, 'goods').filter(isGoods) : []
}

const placeOf = ({ at, end, found }: Named): CountedPlace => ({
  at,
  end,
  usualPaise: found.length === 1 ? (found[0]?.item.sellingPricePaise ?? null) : null,
  isWork: found.length > 0 && found.every(({ isService }) => isService),
  unit: found.length === 1 ? (found[0]?.unit ?? null) : null,
})

const LEAST_PRICE = 20_000

/**
 * "2 kilo cheeni aur besan", "besan aur 2 kilo cheeni", "cheeni, besan, chawal": a bill without it would be saved as if
 * it were whole.
 */
function isListed({ words }: Said, { at, end }: Named, named: readonly Named[]): boolean {
  const joins = (place: number) => JOINING.has(words[place]?.sound ?? '')
  const ends = (place: number) => named.some((one) => one.end === place)
  const begins = (place: number) => named.some((one) => one.at === place)
  // "And one salt"
  if (begins(end) && !words[end]?.isNew) return false
  const isBetween = words[at]?.isNew === true && (words[end]?.isNew === true || joins(end))
  const next = words[end + 1]?.millis === undefined ? end + 1 : end + 2
  return (
    (joins(at - 1) && ends(at - 1)) ||
    (isBetween && ends(at)) ||
    (joins(end) && begins(next) && !ends(at))
  )
}

/**
 * Goods that the shop does not have, as far as somebody counts them. What already counts known goods is no name of
 * others: "xerox 34 page", "fall beading 4 saree".
 */
function strangers(said: Said, who: SaidParty, named: readonly Named[]): Named[] {
  const taken = countedAt(said, named.map(placeOf))
  const isBeside = (at: number, next: Word | undefined) => {
    const word = said.words[at]
    return word?.millis !== undefined && !word.isMoney && !next?.isNew && !taken.has(at)
  }
  return runsWithout(who.rest, named).flatMap(({ at, words }) => {
    const end = at + words.length
    // "80 bags at 355 for the orchid site": 355 is the price.
    const before = named.findLast((one) => one.end < at)
    const usual = before?.found[0]?.item.sellingPricePaise ?? 0
    const millis = said.words[at - 1]?.millis ?? 0
    if (
      usual > 0 &&
      millis >= LEAST_PRICE &&
      millis / 10 >= usual / 2 &&
      millis / 10 <= usual * 1.5
    )
      return []
    const isCounted =
      isBeside(at - 1, words[0]) || (named.length === 0 && isBeside(end, said.words[end]))
    return (isCounted || isListed(said, { at, end, found: [] }, named)) &&
      words.some(({ text }) => /\p{L}{3}/u.test(text))
      ? [{ at, end, found: [] }]
      : []
  })
}

/**
 * "2 ream aur 5 folder": what counts nothing that was named stands for goods itself. Left out, the bill would be saved
 * as if it were whole.
 */
function countedAlone(said: Said, names: ShopNames, named: readonly Named[]): Named[] {
  const taken = countedAt(said, named.map(placeOf))
  return said.words.flatMap(({ millis, unitSound, isMoney }, at) => {
    if (millis === undefined || !unitSound || isMoney || taken.has(at)) return []
    const isJoined = [at - 1, at + 1].some((beside) => JOINING.has(said.words[beside]?.sound ?? ''))
    // "Pipe 1 inch" is a name, too.
    const isNamed = named.some(({ at: from, end }) => at >= from - 1 && at <= end)
    const { found } = names.items.fit([unitSound])
    return isJoined && !isNamed ? [{ at: at + 1, end: at + 1, found }] : []
  })
}

/** "Do chhachh nahi, lassi" are two of the other. */
const isReplaced = (said: Said, one: Named, all: readonly Named[]): boolean =>
  isLeftOut(said, one) && all.some(({ at }) => at === one.end + 1)

/** What is on a bill, an order or a shelf: quantities, names and prices in the order in which they were said. */
export function linesOf(said: Said, names: ShopNames, who: SaidParty): SaidLine[] {
  const known = namedIn(said, names, who)
  const told = [...known, ...strangers(said, who, known)]
  const named = [...told, ...(known.length > 0 ? countedAlone(said, names, told) : [])].toSorted(
    (a, b) => a.at - b.at,
  )
  const all = named.filter((one) => !isReplaced(said, one, named))
  return countsFor(said, all.map(placeOf)).flatMap((counted, at) =>
    isLeftOut(said, all[at]!) ? [] : lineOf(said, all[at]!, counted),
  )
}

function lineOf({ words }: Said, { at, end, found }: Named, counted: Counted): SaidLine {
  const { millis, worthPaise } = counted
  const unit = counted.unit && unitWord(counted.unit)
  const said = millisToQtyString(millis ?? 1000)
  const { match, isPack = false, among = found } = chosen(found, said, unit)
  const isPiece = isPack || (match !== null && isNamedIn(match, counted.unit))
  const own = match && (isPack ? '1' : inItemsUnit(said, isPiece ? null : unit, match.item))
  const pricePaise = priceOf(counted, match, own)
  const price = pricePaise ?? match?.item.sellingPricePaise
  const bought = worthPaise !== null && price ? Math.round((worthPaise * 1000) / price) : null
  return {
    quantity: isPack ? '1' : bought === null ? said : millisToQtyString(bought),
    unit: isPiece ? null : unit,
    spoken: at < end ? textOf(words.slice(at, end)) : (words[at - 1]?.unitText ?? ''),
    match,
    options: match ? [] : among,
    pricePaise: bought === null ? (pricePaise ?? worthPaise) : pricePaise,
    isCounted: millis !== null || worthPaise !== null,
  }
}

/** As a card keeps it: by the name under which it is found again. */
export const openLine = ({ match, spoken, quantity, unit }: SaidLine): OpenLine => ({
  name: match?.name ?? spoken,
  quantity,
  unit,
})
