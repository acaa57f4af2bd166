/*
 * Replaces the reading that was weighed highest when the sentence tells of money or goods that
 * have already changed hands. A rule gets the sentence and the key of that reading, and gives
 * another key, or null where it has nothing to say. The first four settle on a payment or a sale
 * from a few words. The last one hands over to onShelf, which tells a purchase from a plain change
 * of stock.
 */
import type { Asked } from '../Asked'
import { soundsIn } from '../names/NameBook'
import { goodsIn, isOnCredit } from '../prepare/trading'
import { dealIn } from '../read/deal'
import { heard } from '../read/heard'
import { mentionsIn } from '../read/mentions'
import { cameIn, isSpent, isTakenAlong, movedIn, saysSpent, withGoodsNamed } from '../read/moved'
import { partyOf, runsWithout } from '../read/party'
import { BESIDE } from '../read/unread'
import { verbAt, verbIn } from '../read/verbs'
import { isKind } from '../read/whichItem'
import type { Word } from '../words/said'
import { isContainerWord } from '../words/units'
import type { Rule } from './Rule'
import { COUNTS, GOODS, isQuestion, MONEY, partyIn, saysHowPaid } from './said'

/** Money and goods that have changed hands. */
export const CHANGED_HANDS: readonly Rule[] = [
  {
    does: 'A stranger who gave money has paid.',
    says: ['Karan ne 200 diye', 'Sunita ne 900 diye'],
    instead: ({ said, names }, key) => {
      const { part, spoken, found, rest } = partyOf(said, names)
      // A name was spoken, nobody known was found for it, and no words are left over. In "Karan ne
      // 200 diye" all three hold as long as Karan is unknown, and a reading about money becomes a
      // payment.
      const isStranger = spoken !== null && found.length === 0 && rest.length === 0
      const isPaid = part === 'agent' && said.has('gave') && !said.has('bill', 'expense')
      return MONEY.includes(key) && isStranger && isPaid ? 'payment' : null
    },
  },
  {
    does: 'Whoever takes goods of the shop along, or has them fitted, has bought them.',
    says: ['Gita lock le gayi', 'Irfan Khan lock le gaya', 'Gita ke phone me naya lock lagaya'],
    // A sale that was ruled out is not brought back here, so `never` comes first. Each key needs a
    // sign of its own: a verb of taking for job_status, credit for stock, fitting or a deal that
    // goes out for job_new. At least one item must also match goods that are no service.
    instead: (asked, key, _, never) =>
      !never.includes('sale') &&
      ((key === 'job_status' && verbIn(asked.said)?.does === 'take') ||
        (key === 'stock' && isOnCredit(asked.said)) ||
        (key === 'job_new' &&
          (isFitted(asked.said) || dealIn(asked.said, asked.names).way === 'out'))) &&
      goodsIn(asked).some(
        ({ match, spoken }) => match && !match.isService && isKind(match, soundsIn(spoken)),
      )
        ? 'sale'
        : null,
  },
  {
    does: 'What somebody took along is sold, also where nobody says to whom.',
    says: ['do ladke aaye 2 lock le gaye'],
    instead: (asked, key) =>
      ['stock', 'sale', 'purchase'].includes(key) &&
      isTakenAlong(asked.said) &&
      !isSpent(asked.said) &&
      !partyIn(asked) &&
      goodsIn(asked).some(({ isCounted, match }) => isCounted && match)
        ? 'sale'
        : null,
  },
  {
    does: 'What was sold has brought money, and is not merely off the shelf.',
    says: ['2 lock bik gaye', '3 kilo chawal vechai gaya'],
    instead: ({ said }, key) => (key === 'stock' && wasSold(said) ? 'sale' : null),
  },
  {
    does: 'Goods that came, from nobody in particular and for no price, lie on the shelf.',
    says: ['2 lock aur aaye', '2 kilo chawal aaya'],
    instead: (asked, key) =>
      [...GOODS, 'ask', 'none', 'onHand', 'stock', 'edit_item'].includes(key)
        ? onShelf(asked)
        : null,
  },
]

/** "18 namak aa gaye", "lock 15 hai", "3 bulb toot gaye"; several at once are goods bought. */
function onShelf(asked: Asked): string | null {
  const { names } = asked
  // Only the tests of movement read this sentence; party and goods come from the original.
  // isBeside looks up places of the original in these words, so withGoodsNamed has to keep each
  // word where it was.
  const said = withGoodsNamed(asked.said, names)
  const moved = movedIn(said)
  const isTold = { in: cameIn, out: isSpent, counted: () => true }
  if (isQuestion(said) || COUNTS(said) || !moved || !isTold[moved](said)) return null
  const { spoken, rest } = partyOf(asked.said, names)
  const lines = goodsIn(asked)
  // "20 bread aayi subah"; "a dumper of sand came" has come from somebody.
  const isBeside = (word: Word, at: number) =>
    BESIDE.has(word.sound) ||
    saysSpent(word) ||
    isContainerWord(word.sound) ||
    verbAt(said.words, at) !== null
  const isAll =
    spoken === null &&
    runsWithout(rest, mentionsIn(asked.said, names)).every(({ words, at }) =>
      words.every((word, index) => isBeside(word, at + index)),
    )
  // A price of 0 counts as no price. An empty list passes, and ends as null below unless the
  // sentence says how it was paid.
  if (!isAll || !lines.every(({ isCounted, pricePaise }) => isCounted && !pricePaise)) return null
  // What was paid for is in the books, and not merely on the shelf.
  const isBought = moved === 'in' && (lines.length > 1 || saysHowPaid(asked))
  // "2 lock aur aaye" is one line that came in, so stock; two such lines are a purchase. Two lines
  // that went out give null.
  return isBought ? 'purchase' : lines.length === 1 ? 'stock' : null
}
const wasSold = heard('(bik|bech|vechai) (gaya|gayi|gaye|gai|gayu|gayo)')
const isFitted = heard('lagaya|lagaye|lagayi|lagavyo|lagavyu|lagavya|lagavi|fitted|installed')
