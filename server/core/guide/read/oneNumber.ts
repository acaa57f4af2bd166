import type { Asked } from '../Asked'
import type { KnownItem } from '../names/shopNames'
import { goodsIn } from '../prepare/trading'
import type { Said, Word } from '../words/said'
import { partyOf } from './party'

/** What a number beside one item is, where no unit and no other word tells it: "chini 48 kar do". */
export interface OneNumber {
  /** Those that it may be. */
  items: readonly KnownItem[]
  /** The name of the one, or what was said for several. */
  spoken: string
  number: number
  /** The new price, or null where it may as well be a quantity. */
  pricePaise: number | null
}

/** "Chini 5 kilo kharab", "bill mein chini 5": then it is a quantity. */
const COUNTED = [
  'bill',
  'sell',
  'stock',
  'purchase',
  'quotation',
  'order',
  'received',
  'back',
  'damaged',
  'expired',
  'stolen',
  'wasted',
  'sample',
  'ownUse',
  'mrp',
  'cost',
  'hsn',
  'gstin',
  'owed',
  'item',
] as const

/** "Doodh 35 ho gaya", "35 ka hai". */
const BECAME =
  /\bho ga(?:ya|yi|ye)\b|\d\s*k[aei] (?:hai|ho|kar|rakh)|हो ग[यई]|\d\s*क[ाीे] (?:है|हो|कर)|થઈ ગ|થય[ોું]|\d\s*ન[ોુંી]+ (?:છે|કર)/iu

/** Nobody sells flour by a bare "48", but biscuits are counted so. */
export const isMeasured = ({ unit }: KnownItem): boolean =>
  unit !== null && !['PCS', 'NOS'].includes(unit)

/** Half of the price to twice as much: no price changes more at once. */
export const isNear = (paise: number, usual: number): boolean =>
  paise * 2 >= usual && paise <= usual * 2 && paise !== usual

/** "2 rupaye badhao" adds to the price; "badha ke 48 karo" is the new one. */
export function changedPrice(
  said: Said,
  paise: number,
  usual: number | null | undefined,
): number | null {
  const sign = said.has('raise') ? 1 : said.has('lower') ? -1 : 0
  if (!usual || sign === 0 || paise * 2 >= usual) return paise
  return usual + sign * paise
}

export function oneNumber(asked: Asked): OneNumber | null {
  const { said, names } = asked
  const numbers = said.words.filter(({ millis }) => millis !== undefined)
  const [word] = numbers
  if (!word || numbers.length > 1 || word.unit || said.has(...COUNTED)) return null
  const [line, ...others] = goodsIn(asked)
  const items = line?.match ? [line.match] : (line?.options ?? [])
  if (!line || items.length === 0 || others.length > 0) return null
  if (partyOf(said, names, 'customer').spoken !== null) return null

  const { millis = 0, isMoney = false } = word
  const paise = Math.round(millis / 10)
  const found = { items, spoken: line.match?.name ?? line.spoken, number: millis / 1000 }
  const price = (pricePaise: number | null) => ({ ...found, pricePaise })
  const usual = items.map(({ item }) => item.sellingPricePaise ?? 0)
  const isLikely = usual.some((one) => isNear(paise, one))
  const isPrice = said.has('at') || (isMoney && !isWorth(said, word))
  const moves = said.has('raise', 'lower')
  const sets = said.has('set') || BECAME.test(said.text)
  if (isPrice && (said.has('at') || moves || sets || isLikely)) {
    const isOne = items.length === 1
    return price(isOne || !moves ? changedPrice(said, paise, isOne ? usual[0] : null) : null)
  }
  if (isMoney || said.has('give')) return null
  if (moves) return price(null)
  if (sets) return price(isLikely || usual.every((one) => one === 0) ? paise : null)
  return isLikely && items.every(isMeasured) ? price(null) : null
}

/** "Pachas rupaye ki cheeni" is as much as that buys. */
function isWorth({ words }: Said, word: Word): boolean {
  const next = words[words.indexOf(word) + 1]
  return next?.means.has('of') === true && words.at(-1) !== next
}
