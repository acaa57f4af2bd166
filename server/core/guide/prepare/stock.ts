/*
 * Makes the card that takes one item into stock, takes it out, or sets it to what was counted on
 * the shelf. The spoken words, or the fields of an open card, become one SaidStock, and build
 * decides from it whether the way is known. If not, it answers with two ready cards to choose
 * from, one for in and one for out. All of these cards come from cardOf, which finds the item,
 * brings the quantity into its unit and turns a count into the difference from what is on hand.
 */
import type { GuideReply } from '#/assistant/rules/guideReply'
import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import { qtyToMillis } from '#/billing/units'
import { onHandOf, signedQuantity } from '../../stock/stock'
import { answerName } from '../answerNames'
import { answer, type Asked, cardChoice, drafting, propose, say, type Work } from '../Asked'
import { itemNamed } from '../read/byName'
import { type Moved, movedIn, saysWay, withGoodsNamed } from '../read/moved'
import { fieldsIn, textIn } from '../read/openFields'
import type { Said } from '../words/said'
import { unitWord } from '../words/units'
import type { Meaning } from '../words/vocabulary'
import { goodsIn } from './trading'

/**
 * The quantity is text, as on the card. Without moved, build asks for the way and makes no guess.
 */
interface SaidStock extends Partial<Record<'item' | 'quantity' | 'reason', string>> {
  unit?: string | null | undefined
  /** "Stock 48 kar do" tells what is there, not what came. */
  moved?: Moved | undefined
}

/**
 * The order matters when several are said: the first that fits is taken, so goods both damaged and
 * expired go out as DAMAGED.
 */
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

/**
 * The first number that is not money, so a price is passed over as a quantity.
 */
const counted = ({ said }: Asked) =>
  said.words.find(({ millis, isMoney }) => millis !== undefined && !isMoney)

export const stock: Work = drafting<SaidStock>({
  action: 'stock',
  boxes: ['inventory.write'],
  read: (asked, isMore) => {
    const said = withGoodsNamed(asked.said, asked.names)
    // One card holds one item, so goods after the first are left aside. Quantity and unit come
    // from the same source, either this line or the loose number, never one from each.
    const [line] = goodsIn(asked)
    // To an open card somebody may say how many, and nothing else.
    const number = line?.isCounted ? undefined : counted(asked)
    return {
      item: line?.match?.name ?? line?.spoken,
      quantity: line?.isCounted ? line.quantity : number && signedQuantity(number.millis ?? 0),
      unit: line?.isCounted ? line.unit : number?.unit && unitWord(number.unit),
      // "Haldi" to an open card names other goods, and turns nothing round.
      moved: isMore && !reasonIn(said) && !saysWay(said) ? undefined : (movedIn(said) ?? undefined),
      reason: reasonIn(said),
    }
  },
  // A count that was worked out stands on the card as a difference with a direction, so 'counted'
  // is not restored here. Otherwise the stock on hand would be subtracted a second time.
  opened: (fields) => ({
    item: textIn(fieldsIn(fields, 'item'), 'name'),
    quantity: textIn(fields, 'qty'),
    moved: textIn(fields, 'direction') === 'out' ? 'out' : 'in',
    reason: textIn(fields, 'reason'),
  }),
  about: ({ item }) => item,
  build: (asked, state) => {
    // Taken out where it came in, the shelf would be short twice.
    if (!state.moved) {
      const choices = (['in', 'out'] as const).map((moved) =>
        cardChoice(answerName(asked.lang, `stock ${moved}`), cardOf(asked, { ...state, moved })),
      )
      return { ...answer(asked, say(asked, 'inOrOut')), choices }
    }
    return cardOf(asked, state)
  },
})

/**
 * With 50 on hand and "48" counted, change is 48000 - 50000 = -2000 thousandths, so the card says
 * 2 and out. With 50 counted there is nothing to move, and the answer is just what is in stock.
 */
function cardOf(asked: Asked, { item, quantity, unit, moved, reason }: SaidStock): GuideReply {
  const { one, ask } = itemNamed(asked, item)
  const there = one ? onHandOf(asked.shop, one.id) : 0
  // Null without an item or a quantity, or when the unit cannot be told in the item's own. The
  // card then keeps the quantity as it was said and still needs one.
  const count = one && quantity ? inItemsUnit(quantity, unit, one.item) : null
  const change = moved === 'counted' && count ? (qtyToMillis(count) ?? 0) - there : null
  if (one && change === 0)
    return answer(asked, say(asked, 'inStock', one.name, `${count} ${one.unit ?? ''}`.trim()))
  // The sign goes into the direction, so the quantity on a counted card is positive.
  const own = change === null ? count : signedQuantity(Math.abs(change))
  const isOut = change === null ? moved === 'out' : change < 0
  // A question about the item goes before one about the amount, and need names just the first of
  // the two. A reason is kept for goods going out and dropped for goods coming in.
  return propose(asked, ask ?? say(asked, own ? 'check' : 'sayAmount'), {
    action: 'stock',
    need: !one ? ['item'] : own ? [] : ['quantity'],
    item: one && { productId: one.id, name: one.name, unit: one.unit },
    spokenItem: item ?? null,
    quantity: own ?? quantity ?? null,
    direction: isOut ? 'out' : 'in',
    reason: isOut ? (reason ?? null) : null,
    onHand: one ? signedQuantity(there) : null,
  })
}
