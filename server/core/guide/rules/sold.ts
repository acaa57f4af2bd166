/*
 * Here a sentence about goods is recognised as a sale although a price question, a price change,
 * an order or another screen claimed it. Simple cases look at the counted lines from goodsIn; the
 * widest one prepares the whole sale on trial and accepts it only if no word is left over. Orders
 * and challans are the other way round: billedLater finds what may wait for its bill, and the user
 * gets both choices.
 */
import { businessOf } from '../../business/business'
import type { Asked } from '../Asked'
import { goodsIn, sale } from '../prepare/trading'
import { AHEAD } from '../read/amounts'
import { isWhen } from '../read/counts'
import { takeDays } from '../read/days'
import { docTypeIn } from '../read/documents'
import { heard } from '../read/heard'
import { isTakenAlong } from '../read/moved'
import { partyOf } from '../read/party'
import { takenOff } from '../read/takenOff'
import { unreadIn } from '../read/unread'
import { screensIn, WAY } from '../weigh/offered'
import { isNumber, saysAny, type Word } from '../words/said'
import { soundOf } from '../words/sound'
import type { Rule } from './Rule'
import { hears, isHowMuch, isQuestion, partyIn, saysHowPaid } from './said'

/** What is sold, though its words speak for something else as well. */
export const SOLD: readonly Rule[] = [
  {
    does: 'Whoever counts goods and tells their rate does not ask for it.',
    says: ['chawal 2 kilo 55 rate'],
    // The count and the price must belong to the same line: "chawal 2 kilo 55 rate" has 2 kilos at
    // 55, while a bare "chawal rate" has neither and stays a question.
    instead: (asked, key) =>
      key === 'price' &&
      !isQuestion(asked.said) &&
      !isHowMuch(asked.said) &&
      goodsIn(asked).some(({ isCounted, pricePaise }) => isCounted && pricePaise !== null)
        ? 'sale'
        : null,
  },
  {
    does: 'Goods that somebody got for less are sold.',
    says: ['2 lock 20% off'],
    instead: (asked, key) => {
      const { said } = asked
      const isSale =
        ['ask', 'none', 'stock', 'edit_item', 'sale'].includes(key) && takenOff(said) !== null
      // "All" and "set" speak of the price list, and so does "lower" with no customer. Only what
      // is left is searched for goods.
      const isTold = isSale && !said.has('all', 'set') && !(said.has('lower') && !partyIn(asked))
      const lines = isTold ? goodsIn(asked) : []
      // "2 lock 20% off" passes by its count. With a party named the count may be missing, but
      // some goods must still be found.
      return lines.some(({ isCounted }) => isCounted || partyIn(asked)) ? 'sale' : null
    },
  },
  {
    does: 'Goods or work at a price, counted for a customer, are sold, whatever screen they speak for.',
    says: ['one facial at 800 rupees for Gita', 'गीता का एक फ़ेशियल, 800 रुपये'],
    askedIn: ['services', 'salon'],
    // Any key that begins with WAY is open to this rule, so the burden lies on isToldWhole, which
    // has to be sure.
    instead: (asked, key) =>
      (['ask', 'none', 'sale'].includes(key) || key.startsWith(WAY)) && isToldWhole(asked)
        ? 'sale'
        : null,
  },
  {
    does: 'Whoever orders in a restaurant eats now, unless a day is named.',
    says: ['order 2 lock', 'Gita order 2 lock'],
    askedIn: ['restaurant', 'general'],
    instead: (asked, key) => {
      // Only a restaurant, and only the order screen. A named day or a word for what lies ahead
      // leaves the order an order.
      const isMeal = key === 'way:salesOrders' && isRestaurant(asked.shop)
      const isLater =
        takeDays(asked.said, asked.today).days.length > 0 || saysAny(asked.said, AHEAD)
      return isMeal && !isLater && goodsIn(asked).some(({ isCounted }) => isCounted) ? 'sale' : null
    },
  },
  {
    does: 'What was ordered, or went out with a challan, may wait for its bill.',
    says: ['Gita ka order 2 kilo chawal 60', 'Gita ka challan 2 lock 240'],
    either: (asked, key) => {
      const { found } = partyOf(asked.said, asked.names)
      // One match that is not a pure VENDOR is enough to see a buyer. The sale stays the first of
      // the two choices.
      const isBuyer = found.some(({ party }) => party.type !== 'VENDOR')
      const other = key === 'sale' && isBuyer ? billedLater(asked) : null
      return other && ['sale', other]
    },
  },
  {
    does: 'Who names a way of paying has sold, and changes no price.',
    says: ['lock 240 upi', 'lock 240 card'],
    // "At", "raise" and "lower" speak of the price itself, so with them the change of price stands
    // even if a way of paying is named.
    instead: (asked, key) =>
      key === 'edit_item' && saysHowPaid(asked) && !asked.said.has('at', 'raise', 'lower')
        ? 'sale'
        : null,
  },
  {
    does: 'The payout of a delivery app is money that came.',
    says: ['zomato ka payout aaya 5000', 'swiggy payout 5000'],
    askedIn: ['restaurant', 'restaurant'],
    instead: ({ said }, key) => (key === 'expense' && isPayout(said) ? 'payment' : null),
  },
]

const isRestaurant = (shop: Asked['shop']) => businessOf(shop).industryType === 'restaurant'
/**
 * "To be collected" is still to come, hence the check for "be" in front.
 */
const wasHandedOver = heard('(?<!be )(collected|delivered|picked)')
/**
 * Compared by sound, so that spellings which sound alike all count.
 */
const CHALLAN = soundOf('challan')
const isChallan = ({ sound }: Word): boolean => sound === CHALLAN
/** "Take order", "challan banao": goods without a bill, where the shop has a screen for them. A grocer's challan is his bill. */
function billedLater({ shop, said }: Asked): 'way:salesOrders' | 'way:challans' | null {
  const has = screensIn(shop)
  const words = said.words.filter(({ isName }) => !isName)
  // A word for challan may itself carry the meaning "bill". It is left out here, or a challan
  // would always look billed already.
  const isBilled = words.some((word) => word.means.has('bill') && !isChallan(word))
  if (isBilled || isTakenAlong(said) || wasHandedOver(said)) return null
  // A challan decides before an order does. If the shop has no challan screen the answer is null,
  // and the order screen is not tried instead.
  if (words.some(isChallan)) return has('challans') ? 'way:challans' : null
  // "Harish order 2 dosa" is eaten now.
  const isLater = has('salesOrders') && !isRestaurant(shop)
  return isLater && said.has('order') ? 'way:salesOrders' : null
}
/** "One facial at 800 rupees for Pooja", and no word that the bill would not hold; tomorrow's facial is none yet. */
function isToldWhole(asked: Asked): boolean {
  // "One facial at 800 rupees for Gita" must pass every step: a buyer, no question, no quotation,
  // sample or credit note, nothing billed later, and a line with its count, its item and its
  // price. The cheap refusals come before the sale is prepared.
  const { said, names, today } = asked
  const type = partyIn(asked)?.type
  if (!type || type === 'VENDOR' || isQuestion(said)) return false
  const isOther = said.has('quotation', 'sample') || docTypeIn(said) === 'credit_note'
  if (isOther || billedLater(asked)) return false
  const lines = goodsIn(asked)
  // On an empty list this is true, so the check of the length below is needed.
  const isWhole = lines.every((one) => one.isCounted && one.match && one.pricePaise !== null)
  // "At 5 pm" she is booked.
  const isTimed =
    takeDays(said, today).days.length > 0 ||
    said.words.some((word, at) => isNumber(said.words[at - 1]) && isWhen(word))
  if (lines.length === 0 || !isWhole || isTimed) return false
  // The trial sale shows what a card would hold. If unreadIn still finds a word outside it, the
  // sentence said more than a sale, and the rule steps back.
  const { prepared } = sale.prepare(asked)
  return prepared !== null && unreadIn(said, names, prepared) === null
}
/**
 * A payout "to" or "ko" somebody is money that leaves, and stays an expense.
 */
const isPayout = hears('payout', 'G|ko|to')
