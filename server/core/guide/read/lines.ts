import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { millisToQtyString } from '#/billing/units'
import { soundsIn } from '../names/NameBook'
import type { KnownItem, ShopNames } from '../names/shopNames'
import type { Said, Word } from '../words/said'
import { isContainerWord, unitWord, WEIGHED } from '../words/units'
import { JOINING } from '../words/vocabulary'
import {
  BEFORE_NUMBER,
  countedAt,
  type Counted,
  type CountedPlace,
  countsFor,
  isPrice,
  isWhen,
  PEOPLE,
} from './counts'
import { worthIn } from './deal'
import { knows } from './known'
import { isLeftOut } from './leftOut'
import { isGoods, mentionsIn } from './mentions'
import { isKind, isNamedIn, isOfSize, whichItem } from './whichItem'
import type { OpenLine } from './openFields'
import { runsWithout, type SaidParty } from './party'
import { isIn, type Place, soundsOf, textOf } from './runs'
import { isOfName } from './strangers'
import { verbAt } from './verbs'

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
interface Named extends Place {
  found: readonly KnownItem[]
}

/** What the shop has paid for one on average, where it buys. */
export type CostOf = (one: KnownItem) => number | null

/** What one usually costs: the shop, where it buys. What it only uses up has no price at all, but has cost something. */
const usualOf = (one: KnownItem | null | undefined, costOf: CostOf | null) =>
  (costOf && one?.item.purchasePricePaise) ||
  one?.item.sellingPricePaise ||
  (costOf && one && costOf(one))

/** Three times as much, or a third of it. */
const FAR_OFF = Math.log(3)
/** Two of them would cost more. */
const NEAR_ONE = Math.log(1.5)

/** Whether a sum is nearer to the usual price when it is for all of them or for each box or quintal, and a rate when it is for a box. */
function priceOf(
  { pricePaise, isSum, unit }: Counted,
  match: KnownItem | null,
  quantity: string | null,
  costOf: CostOf | null,
) {
  const usual = usualOf(match, costOf)
  const inBox = match && unit && Number(inItemsUnit('1', unit, match.item))
  const isRate = knows('a rate for each quintal is no price of all')
  const counts = (isSum ? [Number(quantity), isRate && inBox] : [inBox]).filter(Boolean) as number[]
  if (!pricePaise || !usual || (!isSum && !inBox)) return pricePaise
  const farOff = (price: number): number => Math.abs(Math.log(price / usual))
  // What ten boxes cost tells nothing of a bottle.
  if (quantity === null) return farOff(pricePaise) < FAR_OFF ? pricePaise : null
  const [one] = counts.map((count) => pricePaise / count).toSorted((a, b) => farOff(a) - farOff(b))
  // An average is less sure than a price: what is far from it, too, stays as it was said.
  const isClear = usualOf(match, () => null) || (one && farOff(one) < FAR_OFF)
  const isDivided = one && isClear && knows('a sum for all is divided by how many they are')
  return isDivided && farOff(one) < farOff(pricePaise) ? Math.round(one) : pricePaise
}

const isJoined = (words: readonly Word[], at: number): boolean =>
  JOINING.has(words[at - 1]?.sound ?? '')

/** "4 bottle": what counts other goods may be goods itself. */
function countedByName({ words }: Said, { items, services }: ShopNames): Named[] {
  return words.flatMap(({ millis, unitSound }, at) => {
    const next = words[at + 1]
    // "500 kilo saria" are no nails, though those come by the kilo; "15 boxes in the rain" are boxes.
    const isOfOthers =
      next &&
      !next.isNew &&
      next.means.size === 0 &&
      next.millis === undefined &&
      !words[at + 2]?.means.has('in')
    if (millis === undefined || !unitSound || isOfOthers) return []
    const { found } = items.fit([unitSound])
    const all = found.length > 0 ? found : services.fit([unitSound]).found
    // "2 kilo chawal aur 4 bottle": the bill would lack them.
    return all.length > 0 || isJoined(words, at) ? [{ at: at + 1, end: at + 1, found: all }] : []
  })
}

function namedIn(said: Said, names: ShopNames, who: SaidParty): Named[] {
  const goods = mentionsIn(said, names)
    .filter(isGoods)
    // "Ice cream 4 cup" is named around its number.
    .filter(
      ({ at, found }, index, all) =>
        all[index - 1]?.end !== at - 1 || all[index - 1]!.found[0] !== found[0],
    )
    .filter(({ at, end }) => !who.place || at >= who.place.end || end <= who.place.at)
  const byUnit = countedByName(said, names)
  if (goods.length > 0) {
    // "2 kilo chawal aur 4 bottle"; a packet is one of what stands beside it.
    const taken = countedAt(said, goods)
    const isAlone = ({ at }: Named) =>
      !taken.has(at - 1) &&
      isJoined(said.words, at - 1) &&
      !goods.some((one) => at > one.at - 2 && at <= one.end + 1)
    return [...goods, ...byUnit.filter(isAlone)].toSorted((a, b) => a.at - b.at)
  }
  if (byUnit.length > 0) return byUnit
  // "National Cement, 200 bags": what a firm is called after is what it sends.
  const isCounted = worthIn(said) === null && said.words.some(({ unit }) => unit)
  return isCounted && who.place ? mentionsIn(said, names, 'goods').filter(isGoods) : []
}

function placeOf({ words }: Said, { at, end, found }: Named, costOf: CostOf | null): CountedPlace {
  const { millis = 0, unitText: unit = null } = words[at - 1] ?? {}
  const told = { quantity: millisToQtyString(millis), unit }
  // "500 gram besan" is the packet of that size, and costs what that does.
  const sized = found.filter((one) => isOfSize(one, told))
  const [one, ...others] = sized.length > 0 ? sized : found
  const only = others.length === 0 ? one : undefined
  return {
    at,
    end,
    usualPaise: usualOf(only, costOf) ?? null,
    isWork: found.length > 0 && found.every(({ isService }) => isService),
    unit: only?.unit ?? null,
    name: only?.name,
  }
}

/**
 * Goods that the shop does not have, as far as somebody counts them. What already counts known goods is no name of
 * others: "xerox 34 page", "fall beading 4 saree".
 */
function strangers(said: Said, who: SaidParty, named: readonly Named[]): Named[] {
  const taken = countedAt(said, named)
  const isBeside = (at: number, next: Word | undefined) => {
    const word = said.words[at]
    // "Table 1 garden"
    const isNumbered = BEFORE_NUMBER.has(said.words[at - 1]?.sound ?? '')
    return (
      word?.millis !== undefined &&
      !next?.isNew &&
      !taken.has(at) &&
      !(named.some((one) => isIn(at, one)) && knows('a number in a name counts nothing else')) &&
      !isNumbered &&
      !isPrice(said, at, () => true)
    )
  }
  return runsWithout(who.rest, named).flatMap(({ at, words }) => {
    const end = at + words.length
    // "Ek ladka 2 gel pen le gaya" tells who came.
    if (verbAt(said.words, at) || PEOPLE.has(words[0]!.sound) || isWhen(words[0]!)) return []
    // "સાઇડ મિરર": English is written as each one hears it.
    const beside = named.find((one) => one.end === at || one.at === end)
    if (beside?.found.some(({ name }) => words.every((word) => isOfName(word, name)))) return []
    const isCounted =
      isBeside(at - 1, words[0]) || (named.length === 0 && isBeside(end, said.words[end]))
    return isCounted && words.some(({ text }) => /[\p{L}\p{M}]{3}/u.test(text))
      ? [{ at, end, found: [] }]
      : []
  })
}

/** What is on a bill, an order or a shelf: quantities, names and prices in the order in which they were said. */
export function linesOf(
  said: Said,
  names: ShopNames,
  who: SaidParty,
  costOf: CostOf | null = null,
): SaidLine[] {
  const known = namedIn(said, names, who)
  const others = knows('goods that the shop lacks have a line, too')
    ? strangers(said, who, known)
    : []
  // "20 lal kurta" are no twenty of something and a kurta: whether it is the shop's own one is asked.
  const isOneWith = (one: Named, next: Named) => one.end === next.at && !said.words[next.at]!.isNew
  const told = [
    ...known.filter((one) => !others.some((other) => isOneWith(other, one))),
    ...others.map((other) => ({
      ...other,
      end: known.find((one) => isOneWith(other, one))?.end ?? other.end,
    })),
  ]
  const all = told.toSorted((a, b) => a.at - b.at)
  const worth = worthIn(said)
  // "Spark plugs worth 3300", "18500 nu bill, shawl nu": nobody said how many.
  const isOnly =
    said.words.filter((word) => word.millis).length === 1 &&
    !known.some(({ at }) => said.words[at - 1]?.millis || said.words[at - 2]?.millis)
  if (worth !== null && isOnly) {
    return [
      {
        quantity: '1',
        unit: null,
        spoken: '',
        match: null,
        options: [],
        pricePaise: worth.paise,
        isCounted: false,
      },
    ]
  }
  const places = all.map((one) => placeOf(said, one, costOf))
  return countsFor(said, places).flatMap((counted, at) =>
    knows('what was left out is not billed') && isLeftOut(said, all[at]!)
      ? []
      : lineOf(said, all[at]!, counted, names.items, costOf),
  )
}

/** "1000 ki jeans" is one of them for so much, where they are about as dear, and no nine tenths of one. */
function boughtFor(worthPaise: number, pricePaise: number, match: KnownItem | null) {
  const millis = Math.round((worthPaise * 1000) / pricePaise)
  const isCut =
    match !== null &&
    !WEIGHED.has(match.unit ?? '') &&
    millis % 1000 !== 0 &&
    knows('nobody buys a part of a piece')
  if (!isCut) return { millis, pricePaise: null }
  const isOne = Math.abs(Math.log(worthPaise / pricePaise)) < NEAR_ONE
  return { millis: 1000, pricePaise: isOne ? worthPaise : null }
}

function lineOf(
  { words }: Said,
  { at, end, found }: Named,
  counted: Counted,
  items: ShopNames['items'],
  costOf: CostOf | null,
): SaidLine {
  const { millis, worthPaise } = counted
  const unit = counted.unit && unitWord(counted.unit)
  const said = millisToQtyString(millis ?? 1000)
  const [first] = found
  const longer = found.length === 1 && first ? items.longerThan(first) : []
  // "6 wala packet" is a packet of 6, and no price.
  const size = new RegExp(`\\bof ${(counted.pricePaise ?? 0) / 100}$`, 'i')
  const isPacked = words.slice(at, end + 1).some(({ sound }) => isContainerWord(sound))
  const sized = isPacked ? [...found, ...longer].filter(({ name }) => size.test(name)) : []
  const paise = sized.length > 0 ? null : counted.pricePaise
  const told = { quantity: millis === null ? null : said, unit, paise }
  const sounds = soundsOf(words.slice(at, end))
  // "3 butter" may be white butter as well as "Butter 100 g".
  const isPart = found.length === 1 && soundsIn(first!.name).length > sounds.length
  const others = isPart ? items.holding(sounds).filter((one) => isKind(one, sounds)) : []
  const all = sized.length > 0 ? sized : [...new Set([...found, ...longer, ...others])]
  const { match, isPack, among } = whichItem(all, told, () => items.holding(sounds))
  const isPiece = isPack || (match !== null && isNamedIn(match, counted.unit))
  const packs = millisToQtyString(counted.packs ?? 1000)
  const own = match && (isPack ? packs : inItemsUnit(said, isPiece ? null : unit, match.item))
  // "500 ml at 30" is thirty for all of it.
  const isSum = counted.isSum || (!counted.isPer && Number(own ?? 1) < 1)
  const pricePaise = priceOf({ ...counted, isSum, pricePaise: paise }, match, own, costOf)
  // "500 ka chawal" from a supplier is owed to him, whatever the shop would take for it.
  const price = pricePaise ?? match?.item[costOf ? 'purchasePricePaise' : 'sellingPricePaise']
  const bought = worthPaise !== null && price ? boughtFor(worthPaise, price, match) : null
  return {
    quantity: isPack ? packs : bought === null ? said : millisToQtyString(bought.millis),
    unit: isPiece ? null : unit,
    spoken: at < end ? textOf(words.slice(at, end)) : (words[at - 1]?.unitText ?? ''),
    match,
    options: match ? [] : among,
    pricePaise: bought
      ? (bought.pricePaise ?? ((costOf && price) || pricePaise))
      : (pricePaise ?? worthPaise),
    isCounted: millis !== null || worthPaise !== null,
  }
}

/** As a card keeps it: by the name under which it is found again. */
export const openLine = ({ match, spoken, quantity, unit }: SaidLine): OpenLine => ({
  name: match?.name ?? spoken,
  quantity,
  unit,
})
