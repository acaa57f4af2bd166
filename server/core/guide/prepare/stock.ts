import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { onHandOf, signedQuantity } from '../../stock'
import { type Asked, drafting, propose, say, type Work } from '../Asked'
import { itemNamed } from '../read/byName'
import { fieldsIn, textIn } from '../read/openFields'
import type { Said } from '../words/said'
import { unitWord } from '../words/units'
import type { Meaning } from '../words/vocabulary'
import { goodsIn } from './trading'

interface SaidStock {
  item: string | undefined
  quantity: string | undefined
  unit: string | null | undefined
  direction: 'in' | 'out' | undefined
  reason: string | undefined
}

const REASONS: readonly (readonly [Meaning, string])[] = [
  ['damaged', 'DAMAGED'],
  ['expired', 'EXPIRED'],
  ['stolen', 'THEFT'],
  ['wasted', 'WASTAGE'],
  ['sample', 'SAMPLE'],
  ['ownUse', 'OWN_USE'],
]

const reasonIn = (said: Said): string | undefined =>
  REASONS.find(([meaning]) => said.has(meaning))?.[1]

const directionIn = (said: Said): 'in' | 'out' | undefined =>
  reasonIn(said) || said.has('out', 'remove')
    ? 'out'
    : said.has('make', 'received')
      ? 'in'
      : undefined

const counted = ({ said }: Asked) =>
  said.words.find(({ millis, isMoney }) => millis !== undefined && !isMoney)

export const stock: Work = drafting<SaidStock>({
  action: 'stock',
  boxes: ['inventory.write'],
  fits: (asked) => {
    const { said } = asked
    if (!counted(asked) || goodsIn(asked).length === 0 || said.has('bill', 'sell', 'purchase'))
      return false
    return said.has('stock') || reasonIn(said) !== undefined
  },
  read: (asked) => {
    const { said } = asked
    const [line] = goodsIn(asked)
    const number = counted(asked)
    return {
      item: line?.spoken,
      quantity: number?.millis ? signedQuantity(number.millis) : undefined,
      unit: number?.unit && unitWord(number.unit),
      direction: directionIn(said),
      reason: reasonIn(said),
    }
  },
  opened: (fields) => ({
    item: textIn(fieldsIn(fields, 'item'), 'name'),
    quantity: textIn(fields, 'qty'),
    unit: undefined,
    direction: textIn(fields, 'direction') === 'out' ? 'out' : 'in',
    reason: textIn(fields, 'reason'),
  }),
  about: ({ item }) => item,
  build: (asked, { item, quantity, unit, direction = 'in', reason }) => {
    const { one, ask } = itemNamed(asked, item)
    const own = one && quantity ? inItemsUnit(quantity, unit, one.item) : null
    const isOpen = !one || !own
    const prepared: PreparedOf<'stock'> = {
      action: 'stock',
      need: [...(one ? [] : ['item']), ...(own || !one ? [] : ['quantity'])],
      checks: [],
      item: one && { productId: one.id, name: one.name, unit: one.unit },
      spokenItem: item ?? null,
      quantity: own ?? quantity ?? null,
      direction,
      reason: direction === 'out' ? (reason ?? null) : null,
      onHand: one ? signedQuantity(onHandOf(asked.shop, one.id)) : null,
    }
    return propose(asked, prepared, ask ?? say(asked, isOpen ? 'sayAmount' : 'check'))
  },
})
