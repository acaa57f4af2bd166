/*
 * Handles wording that fits two kinds of work, such as a sale and a cost. Through `either` a rule
 * offers two keys to choose from, through `instead` it settles on one, and through `asks` it puts
 * a question back; null passes the matter on. These rules stand at the end of RULES, so they see
 * the key as all the others have left it. The last two lean on `eitherWay` and `aboutSum`, while
 * the fuel and workshop rules have their tests below the list.
 */
import { businessOf } from '../../business/business'
import { isOutsideGst } from '../../rates/outsideGst'
import type { Asked } from '../Asked'
import { aboutSum } from '../asks'
import { eitherWay } from '../deals'
import { spentOn } from '../prepare/money'
import { goodsIn } from '../prepare/trading'
import { dealIn, worthIn } from '../read/deal'
import { isGoods, mentionsIn } from '../read/mentions'
import { partyOf } from '../read/party'
import { runsOf } from '../read/runs'
import { verbIn } from '../read/verbs'
import { screensIn } from '../weigh/offered'
import { isNumber, isOf } from '../words/said'
import { isWayPaid } from '../words/vocabulary'
import type { Rule } from './Rule'

/** Words that mean two kinds of work. */
export const TWO_MEANINGS: readonly Rule[] = [
  {
    does: 'Goods at a price are sold, or only quoted where nobody calls it a quotation.',
    says: ['Gita wants 40 kilo chawal, give 55 rate', 'Gita 40 kilo chawal rate 55 batao'],
    // One article with both a count and a price is enough, as 40 kilo at 55 is. The price is
    // compared with null and not tested for truth, so a price of 0 counts as given. Where the word
    // for a quotation was said there is no doubt left, and the key stays.
    either: (asked, key) =>
      key === 'quotation' &&
      !asked.said.has('quotation') &&
      goodsIn(asked).some(({ isCounted, pricePaise }) => isCounted && pricePaise !== null)
        ? ['quotation', 'sale']
        : null,
  },
  {
    does: 'A pump sells petrol by the sum, and does not spend it.',
    says: ['500 ka petrol cash', '500 નું પેટ્રોલ રોકડા'],
    askedIn: ['other', 'general'],
    // 'ask' and 'none' are taken along with 'expense', so a sale is also found where the words had
    // not been read as any work.
    instead: (asked, key) =>
      ['expense', 'ask', 'none'].includes(key) && isFuelSold(asked) ? 'sale' : null,
  },
  {
    does: 'Work that is on no list yet, and was paid for, is sold or was a cost.',
    says: ['greasing 150 cash', 'polishing 800 upi'],
    askedIn: ['services', 'salon'],
    either: (asked, key) => (key === 'expense' && mayBeWork(asked) ? ['sale', 'expense'] : null),
  },
  {
    does: 'Where neither the words nor the party tell which way it went, both are offered.',
    says: [
      'Balaji Hardware 2 kilo chawal',
      'Balaji Hardware 2000 cash',
      'Gita rice 1600 upi',
      'Gita rice 1600 paid',
    ],
    either: eitherWay,
  },
  {
    does: 'A name and a sum may be money or goods.',
    says: ['Gita 200', 'Metro 2000', 'Gita ko 200 refund diya'],
    // Each test rules out a reading that is clearer than a bare sum: days, a stated worth, a deal
    // in goods, or goods that were found. "Gita 200" has none of these, so `aboutSum` puts the
    // question.
    asks: (asked, key) =>
      ['sale', 'ask'].includes(key) &&
      !asked.said.has('days') &&
      worthIn(asked.said) === null &&
      dealIn(asked.said, asked.names).what !== 'goods' &&
      goodsIn(asked).length === 0
        ? aboutSum(asked, key)
        : null,
  },
]

/** "500 ka petrol cash" and nothing else: "delivery boy ko 250 ka petrol cash" was spent. */
function isFuelSold({ shop, said, names }: Asked): boolean {
  // The words are checked by place. In "500 ka petrol cash" word 0 is a number without a unit,
  // word 1 is "ka", the goods start at 2, and exactly one word is left behind them, which must be
  // a way of paying. "500 ka petrol" leaves none and fails. Every item that the goods may mean
  // must be outside GST, so one doubtful match is enough to refuse.
  const [sum, of] = said.words
  const [goods] = mentionsIn(said, names).filter(isGoods)
  const way = goods && said.words.slice(goods.end)
  return (
    businessOf(shop).industryType === 'other' &&
    isNumber(sum) &&
    !sum.unit &&
    isOf(of) &&
    goods?.at === 2 &&
    goods.found.every(({ item }) => isOutsideGst(item.hsnCode ?? '')) &&
    way?.length === 1 &&
    way.every(isWayPaid)
  )
}
/**
 * One of these screens is enough for `mayBeWork`.
 */
const WORKSHOPS = ['jobOrders', 'garage', 'salon', 'laundry']
/** "Greasing 150 cash" in a garage; "chai 50 cash" and "mechanic ko 500 cash" are costs there, too. */
function mayBeWork(asked: Asked): boolean {
  // All of these must hold. A way of paying has to be said, while a word for an expense or own
  // use, a verb, a known party or a recognised kind of spending each settles the matter otherwise.
  // At least one run of words must be something other than a 'to' part, or nothing is left that
  // could name the work.
  const { said, names, shop } = asked
  return (
    said.has('cash', 'upi') &&
    !said.has('expense', 'ownUse') &&
    !verbIn(said) &&
    runsOf(said).some(({ part }) => part !== 'to') &&
    partyOf(said, names).found.length === 0 &&
    spentOn(asked) === null &&
    WORKSHOPS.some(screensIn(shop))
  )
}
