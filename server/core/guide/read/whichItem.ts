import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { baseUnitOf } from '#/billing/packUnits'
import { likeness } from '../names/alikeWords'
import { soundsIn } from '../names/NameBook'
import type { KnownItem } from '../names/shopNames'
import { unitIn, WEIGHED } from '../words/units'
import { knows } from './known'

interface Told {
  /** Null where nobody counted. */
  quantity: string | null
  unit: string | null
  paise: number | null
}

export interface Chosen {
  match: KnownItem | null
  /** Whether what was said is the size of one packet. */
  isPack: boolean
  /** Those to choose from. */
  among: readonly KnownItem[]
}

const SIZE = /(\d+(?:\.\d+)?)\s*(kg|g|gm|ml|l|ltr|m|mtr)\b/i

/** "Two kilo of sugar" is the packet of two kilo. */
export function isOfSize(
  { name }: KnownItem,
  { quantity, unit }: Pick<Told, 'quantity' | 'unit'>,
): boolean {
  const [, size = '', of = ''] = SIZE.exec(name) ?? []
  return (
    knows('the size of a packet tells which it is') &&
    size !== '' &&
    unit !== null &&
    inItemsUnit(quantity ?? '1', unit, { unit: unitIn(of) }) === size
  )
}

/** "Do strip paracetamol" are two of "Paracetamol 500 mg strip of 10". */
export const isNamedIn = ({ name, unit }: KnownItem, said: string | null): boolean =>
  said !== null &&
  ['PCS', 'NOS'].includes(baseUnitOf({ unit })) &&
  name.split(/[\s,]+/).some((word) => !/\d/.test(word) && word.length > 2 && unitIn(word) === said)

/** "Bike" is what a bike battery is for. */
export function isKind({ name }: KnownItem, said: readonly string[]): boolean {
  const kind = soundsIn(name).findLast((sound) => /^[a-z]{3}/.test(sound)) ?? ''
  return said.some((sound) => likeness(sound, kind) > 0)
}

const NEAR = Math.log(1.6)

/** Whether so much is paid for one of them, or for as many as that. */
export const isNear = ({ item }: KnownItem, paise: number, quantity: string | null): boolean =>
  [item.sellingPricePaise, item.purchasePricePaise].some((usual) =>
    [1, Number(quantity) || 1].some(
      (count) => usual && Math.abs(Math.log(paise / count / usual)) < NEAR,
    ),
  )

/** How well an item goes with its unit and its price. */
function fitOf(one: KnownItem, told: Told, isPlain: boolean): number {
  const code = told.unit && unitIn(told.unit)
  const isWeighed = WEIGHED.has(one.unit ?? '')
  const byUnit = !code
    ? // "2 ghee" may be two kilo or two jars, but "2 socks" are no packets.
      isPlain && !isWeighed
      ? 0.5
      : 0
    : one.unit === code || isNamedIn(one, code) || isOfSize(one, told)
      ? 2
      : inItemsUnit('1', told.unit, one.item) === null
        ? 0
        : 1
  const isPaid = knows('the price tells which of several it is') && told.paise !== null
  return byUnit + (isPaid && isNear(one, told.paise!, told.quantity) ? 2 : 0)
}

/** Whether it can be told in the weight or length that was said; butter by the gram is no packet of it. */
const isToldIn = (one: KnownItem, told: Told): boolean =>
  !WEIGHED.has(told.unit ? (unitIn(told.unit) ?? '') : '') ||
  isOfSize(one, told) ||
  inItemsUnit('1', told.unit, one.item) !== null

/**
 * Which of several items is meant, where its unit or its price tells.
 *
 * @param others that are called so, too, if less likely
 */
export function whichItem(
  all: readonly KnownItem[],
  told: Told,
  others: () => readonly KnownItem[],
): Chosen {
  const isTold = (one: KnownItem) => isToldIn(one, told)
  const more = all.some(isTold) ? [] : others().filter(isTold)
  const found = more.length > 0 ? more : all
  const isPlain = ({ name }: KnownItem) => found.every((other) => other.name.startsWith(name))
  const fits = found.map((one) => ({ one, fit: fitOf(one, told, isPlain(one)) }))
  const best = Math.max(...fits.map(({ fit }) => fit))
  const among = fits.flatMap(({ one, fit }) => (fit === best ? one : []))
  const match = among.length === 1 ? among[0]! : null
  const isPack = match !== null && !WEIGHED.has(match.unit ?? '') && isOfSize(match, told)
  return { match, isPack, among: match ? [] : among }
}
