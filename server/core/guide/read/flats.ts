import { units } from '../../realty/units'
import type { Asked } from '../Asked'
import { isNumber } from '../words/said'
import { wordSet } from '../words/sound'
import { costsIn } from './costs'
import { isGoods, mentionsIn } from './mentions'
import { isIn } from './runs'

const FLATS = wordSet('flat flats फ्लैट')
/** Whoever says them may mean the shop itself, or what goods are counted in. */
const OTHERS = wordSet('shop dukan office unit યુનિટ')

/**
 * "Who bought flat 203": the number of a flat, and no money, as in "flat 203 ke 50000 aaye" and "dukan 500 ki chai".
 *
 * @param mayBeBuyer whether it may as well name a customer, such as "Mehrotra Flat 203"
 */
export function saysFlat({ shop, said, names }: Asked, mayBeBuyer: boolean): boolean {
  const { words } = said
  const at = words.findIndex(isNumber)
  const number = words[at]
  const isOnly = words.filter(isNumber).length === 1 && number?.isMoney !== true && !number?.unit
  // "Flat 2 BHK" is a kind of them.
  const isNamed = mentionsIn(said, names).some(
    (one) => (isGoods(one) || mayBeBuyer) && isIn(at, one),
  )
  const isCost = costsIn(new Set(words.map(({ sound }) => sound))).length > 0
  if (!number || !isOnly || isNamed || isCost) return false
  const before = words[at - 1]?.means.has('number') ? words[at - 2] : words[at - 1]
  const { sound = '' } = before ?? {}
  if (FLATS.has(sound)) return true
  const isItsNumber = ({ unitNo }: { unitNo: string }) =>
    Number(/\d+$/.exec(unitNo)?.[0]) * 1000 === number.millis
  return OTHERS.has(sound) && units(shop).list().some(isItsNumber)
}
