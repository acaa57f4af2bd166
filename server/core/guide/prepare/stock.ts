import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { qtyToMillis } from '#/billing/units'
import { onHandOf, signedQuantity } from '../../stock'
import { answer, type Asked, drafting, propose, say, type Work } from '../Asked'
import { itemNamed } from '../read/byName'
import { fieldsIn, textIn } from '../read/openFields'
import { partyOf } from '../read/party'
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
  /** "Stock 48 kar do" tells what is there, not what came. */
  isAll: boolean | undefined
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
    : said.has('give', 'raise', 'received')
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
    // "Chini 20 kilo aayi": what comes from a supplier is a purchase.
    const isCome = said.has('received') && partyOf(said, asked.names).spoken === null
    return said.has('stock') || reasonIn(said) !== undefined || isCome
  },
  read: (asked, isMore) => {
    const { said } = asked
    const direction = directionIn(said)
    const [line] = goodsIn(asked)
    const number = counted(asked)
    return {
      item: line?.spoken,
      quantity: number && signedQuantity(number.millis ?? 0),
      unit: number?.unit && unitWord(number.unit),
      direction,
      reason: reasonIn(said),
      isAll: (!isMore && !direction) || undefined,
    }
  },
  opened: (fields) => ({
    item: textIn(fieldsIn(fields, 'item'), 'name'),
    quantity: textIn(fields, 'qty'),
    unit: undefined,
    direction: textIn(fields, 'direction') === 'out' ? 'out' : 'in',
    reason: textIn(fields, 'reason'),
    isAll: undefined,
  }),
  about: ({ item }) => item,
  build: (asked, { item, quantity, unit, isAll, reason, ...said }) => {
    const { one, ask } = itemNamed(asked, item)
    const there = one ? onHandOf(asked.shop, one.id) : 0
    const count = one && quantity ? inItemsUnit(quantity, unit, one.item) : null
    const change = isAll && count ? (qtyToMillis(count) ?? 0) - there : null
    if (one && change === 0)
      return answer(asked, say(asked, 'inStock', one.name, `${count} ${one.unit ?? ''}`.trim()))
    const own = change === null ? count : signedQuantity(Math.abs(change))
    const direction = change === null ? (said.direction ?? 'in') : change > 0 ? 'in' : 'out'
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
      onHand: one ? signedQuantity(there) : null,
    }
    return propose(asked, prepared, ask ?? say(asked, isOpen ? 'sayAmount' : 'check'))
  },
})
