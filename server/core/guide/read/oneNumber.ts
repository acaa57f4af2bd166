import type { Asked } from '../Asked'
import type { KnownItem } from '../names/shopNames'
import { goodsIn } from '../prepare/trading'
import type { Said, Word } from '../words/said'
import type { Meaning } from '../words/vocabulary'
import { partyOf } from './party'
import { verbIn } from './verbs'

/** What a number beside one item is, where no unit and no other word tells it: "chini 48 kar do". */
export interface OneNumber {
  /** Those that it may be. */
  items: readonly KnownItem[]
  /** The name of the one, or what was said for several. */
  spoken: string
  number: number
  /** Whether it speaks of the price; else it may as well be a quantity. */
  isPrice: boolean
}

/** "Chini 5 kilo kharab", "bill mein chini 5": then it is a quantity. */
const COUNTED =
  `bill sell stock purchase quotation order received back damaged expired stolen wasted sample ownUse
  mrp cost hsn gstin owed item`.split(/\s+/) as Meaning[]

/** "Doodh 35 ho gaya", "35 ka hai". */
const BECAME =
  /\bho ga(?:ya|yi|ye)\b|\d\s*k[aei] (?:hai|ho|kar|rakh)|हो ग[यई]|\d\s*क[ाीे] (?:है|हो|कर)|થઈ ગ|થય[ોું]|\d\s*ન[ોુંી]+ (?:છે|કર)/iu

/** Nobody sells flour by a bare "48", but biscuits are counted so. */
export const isMeasured = ({ unit }: Pick<KnownItem, 'unit'>): boolean =>
  unit !== null && !['PCS', 'NOS'].includes(unit)

/** Half of the price to twice as much: no price changes more at once. */
export const isNear = (paise: number, usual: number): boolean =>
  paise * 2 >= usual && paise <= usual * 2 && paise !== usual

/** "Dahi 95 kilo karo": so much a kilo, or as many as there are. */
export const isSetTo = (said: Said): boolean =>
  said.has('set') && said.words.some(({ unit }) => unit)

export function oneNumber(asked: Asked): OneNumber | null {
  const { said, names } = asked
  const { percent } = said.facts
  const moves = said.has('raise', 'lower')
  const numbers = said.words.filter(({ millis }) => millis !== undefined)
  const [word] = numbers
  const isOne =
    percent === null
      ? numbers.length === 1 && (!word?.unit || isSetTo(said))
      : numbers.length === 0 && moves
  if (!isOne || said.has(...COUNTED)) return null
  const [line, ...others] = goodsIn(asked)
  const items = line?.match ? [line.match] : (line?.options ?? [])
  if (!line || items.length === 0 || others.length > 0) return null
  if (partyOf(said, names, 'customer').spoken !== null) return null

  const spoken = line.match?.name ?? line.spoken
  const found = (number: number, isPrice: boolean) => ({ items, spoken, number, isPrice })
  if (!word) return found(Number(percent), true)
  const { millis = 0, isMoney = false } = word
  const paise = Math.round(millis / 10)
  const usual = items.map(({ item }) => item.sellingPricePaise ?? 0)
  const isLikely = usual.some((one) => isNear(paise, one))
  if (word.unit)
    return isLikely && items.every(({ unit }) => unit === word.unit)
      ? found(millis / 1000, false)
      : null
  const sets = said.has('set') || BECAME.test(said.text)
  const isPrice = said.has('at') || (isMoney && !isWorth(said, word))
  if (isPrice && (said.has('at') || moves || sets || isLikely)) return found(millis / 1000, true)
  // "18 namak le gaye" tells how many.
  if (isMoney || said.has('give') || verbIn(said)?.isGone) return null
  if (moves) return found(millis / 1000, false)
  if (sets) return found(millis / 1000, isLikely || usual.every((one) => one === 0))
  return isLikely && items.every(isMeasured) ? found(millis / 1000, false) : null
}

/** "Pachas rupaye ki cheeni" is as much as that buys. */
function isWorth({ words }: Said, word: Word): boolean {
  const next = words[words.indexOf(word) + 1]
  return next?.means.has('of') === true && words.at(-1) !== next
}
