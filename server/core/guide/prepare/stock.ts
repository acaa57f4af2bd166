import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { qtyToMillis } from '#/billing/units'
import { onHandOf, signedQuantity } from '../../stock/stock'
import { answer, type Asked, drafting, propose, say, type Work } from '../Asked'
import { itemNamed } from '../read/byName'
import { heard } from '../read/heard'
import { fieldsIn, textIn } from '../read/openFields'
import { verbIn } from '../read/verbs'
import { type Said, saysAny } from '../words/said'
import { wordSet } from '../words/sound'
import { unitWord } from '../words/units'
import type { Meaning } from '../words/vocabulary'
import { goodsIn } from './trading'

interface SaidStock extends Partial<Record<'item' | 'quantity' | 'reason', string>> {
  unit?: string | null | undefined
  direction?: 'in' | 'out'
  /** "Stock 48 kar do" tells what is there, not what came. */
  isAll?: boolean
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

const MORE =
  wordSet(`add jodo jod jodna umero umeri umer badhao badhado badha vadharo vadhari raise increase mila mile mili
  malya found naya naye nayi nava navi new opening aaya aaye aayi aavya aavi aavyu plus zyada jyada vadhare extra`)
const FEWER = wordSet(`kam ocha ochi ochu less reduce ghatao nikalo nikal kadho kadhi remove minus
  sold becha bechi bech vechi vechya vechyu`)
const OUT_OF = heard('(stock|godown) ((me|mein|ma) (se|thi)|mathi)|stock (se|thi)')
/** "Stock me 20 kilo daalo" */
const INTO = heard('(stock|godown) (me|mein|ma)|(in|into) (the )?(stock|godown)')
const PUT = wordSet('dalo dal daliye nakho nakh nakhi lo lelo rakho rakh mukjo chadha chadhao put')
const COUNTED = wordSet('count counted ginti gina gine ganya ganatri physical total left')
const IS_THERE = heard('(me|mein|ma) (~ )?# (~ )?(hai|che|thi)|(#|bachi) (hai|che)|there (is|are)')

/** What was counted, set or is "in stock" is all that is there; whatever else is said of goods took some away. */
function changeIn(said: Said): Pick<SaidStock, 'direction' | 'isAll'> {
  if (reasonIn(said) || saysAny(said, FEWER) || OUT_OF(said)) return { direction: 'out' }
  // "Aa gaya", "dala", "rakha"
  const isPut = saysAny(said, PUT) || (verbIn(said)?.does ?? 'take') !== 'take'
  if (saysAny(said, MORE) || (INTO(said) && isPut)) return { direction: 'in' }
  const isSet = said.has('stock') && (said.has('set') || IS_THERE(said))
  return saysAny(said, COUNTED) || isSet ? { isAll: true } : { direction: 'out' }
}

const counted = ({ said }: Asked) =>
  said.words.find(({ millis, isMoney }) => millis !== undefined && !isMoney)

export const stock: Work = drafting<SaidStock>({
  action: 'stock',
  boxes: ['inventory.write'],
  read: (asked, isMore) => {
    const { said } = asked
    const [line] = goodsIn(asked)
    // To an open card somebody may say how many, and nothing else.
    const number = line?.isCounted ? undefined : counted(asked)
    return {
      item: line?.match?.name ?? line?.spoken,
      quantity: line?.isCounted ? line.quantity : number && signedQuantity(number.millis ?? 0),
      unit: line?.isCounted ? line.unit : number?.unit && unitWord(number.unit),
      // "Haldi" to an open card names other goods, and turns nothing round.
      ...(isMore && !reasonIn(said) ? {} : changeIn(said)),
      reason: reasonIn(said),
    }
  },
  opened: (fields) => ({
    item: textIn(fieldsIn(fields, 'item'), 'name'),
    quantity: textIn(fields, 'qty'),
    direction: textIn(fields, 'direction') === 'out' ? 'out' : 'in',
    reason: textIn(fields, 'reason'),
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
    return propose(asked, ask ?? say(asked, own ? 'check' : 'sayAmount'), {
      action: 'stock',
      need: !one ? ['item'] : own ? [] : ['quantity'],
      item: one && { productId: one.id, name: one.name, unit: one.unit },
      spokenItem: item ?? null,
      quantity: own ?? quantity ?? null,
      direction,
      reason: direction === 'out' ? (reason ?? null) : null,
      onHand: one ? signedQuantity(there) : null,
    })
  },
})
