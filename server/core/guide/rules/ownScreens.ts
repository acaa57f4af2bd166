/*
 * Sentences that sound like a payment, sale or balance are sent from here to the desk that really
 * deals with them, mostly as a "way:" key. Where a desk may be lacking in a shop, the rule asks
 * isOffered before naming it; bounced cheques and supplier discounts go to theirs without asking.
 * Containers and deposits are matched on the raw text in three scripts, the rest mainly on heard
 * words, with the party and the direction of the deal as further proof.
 */
import type { Asked } from '../Asked'
import { goodsIn } from '../prepare/trading'
import { WORKS } from '../prepare/works'
import { dealIn, worthIn } from '../read/deal'
import { saysFlat } from '../read/flats'
import { heard } from '../read/heard'
import { verbIn } from '../read/verbs'
import { isOffered, screensIn } from '../weigh/offered'
import { isNumber, type Said } from '../words/said'
import type { Rule } from './Rule'
import { GOODS, hears, MONEY, partyIn } from './said'

/**
 * "can", "crate" and "jar" are matched as whole words, or "cancel" would count as a can. "Can you"
 * still matches, which is one reason why a container alone is not enough below.
 */
const CONTAINER =
  /cylinder|silind|silend|\b(?:cans?|crates?|jars?)\b|सिल[ेि](?:ं|न्|ण्)डर|टंकी|कैन|क्रेट|जार|સિલિન્ડર|બાટલ|કેન|ક્રેટ/iu
const IS_OUT =
  /\b(?:khali|khaali|empty|empties|bah[ae]r|who has|kis ?ke paa?s|kon[ai] paase)\b|खाली|ख़ाली|बाहर|किस ?के पास|ખાલી|બહાર|કોની પાસે/iu
const DEPOSIT = /deposit|डिप[ॉोा]ज़?िट|ડિપોઝિટ/iu
/**
 * A deposit is enough by itself, unless a bank is named, and then the answer is no even if a
 * container is named too. Without a deposit, both a container and a word for empty or out are
 * needed.
 */
const saysEmpties = ({ text, has }: Said): boolean =>
  DEPOSIT.test(text) ? !has('bank') : CONTAINER.test(text) && IS_OUT.test(text)

/** What is told or done on a screen of its own. */
export const OWN_SCREENS: readonly Rule[] = [
  {
    does: 'A cheque that bounced is no payment, and no work.',
    says: ['चेक बाउंस हो गया', 'गीता का चेक बाउंस हो गया', 'Gita ka 5000 ka cheque bounce ho gaya'],
    // A request to cancel is left alone, even if the cheque it speaks of has bounced.
    instead: ({ said }, key) => (key !== 'cancel_doc' && saysBounced(said) ? 'way:banking' : null),
  },
  {
    does: 'Empty cylinders and cans, those with customers and their deposits are on their desk: none is a return of gas.',
    says: [
      'Gita Stores ka khali cylinder wapas aaya',
      'कितने सिलेंडर बाहर हैं',
      'किसके पास कितने सिलेंडर हैं',
      'कितना डिपॉजिट जमा है',
      'કેટલા ખાલી કેન પાછા આવ્યા',
    ],
    askedIn: ['retail', 'general', 'empties'],
    // A sentence already read as a sale or purchase stays one, so selling a cylinder is not taken
    // for counting empties.
    instead: ({ shop, said }, key) =>
      !GOODS.includes(key) && saysEmpties(said) && isOffered('way:empties', screensIn(shop))
        ? 'way:empties'
        : null,
  },
  {
    does: 'Behind "flat" stands its number, and no sum.',
    says: ['Who bought flat 203', 'flat 203 kisne liya', 'ફ્લેટ 203 કોણે લીધો'],
    askedIn: ['realty'],
    // Questions may all be moved, but of the work keys only money, goods and stock, where 203
    // could have been read as a sum or a quantity. Other work keeps its key.
    instead: (asked, key) =>
      (!WORKS.has(key) || [...MONEY, ...GOODS, 'stock'].includes(key)) &&
      isOffered('unsoldUnits', screensIn(asked.shop)) &&
      saysFlat(asked, WORKS.has(key) || key === 'balance')
        ? 'way:realty'
        : null,
  },
  {
    does: 'What a supplier takes off is no money that was paid to him.',
    says: ['Metro Traders se 12000 ka discount mila', 'Metro Traders discount 12000'],
    instead: (asked, key) =>
      [...MONEY, ...GOODS, 'ask', 'none'].includes(key) && isDiscountOf(asked)
        ? 'way:purchases'
        : null,
  },
  {
    does: 'What is only ordered from a supplier has not been bought.',
    says: ['Purchase order Metro Traders 8 lock at 185'],
    // A verb that verbIn knows keeps the purchase. The party must be able to supply, so BOTH
    // counts as well as VENDOR, and with no party the empty type fails the test.
    instead: (asked, key) =>
      key === 'purchase' &&
      saysPurchaseOrder(asked.said) &&
      !verbIn(asked.said) &&
      ['VENDOR', 'BOTH'].includes(partyIn(asked)?.type ?? '') &&
      isOffered('way:purchaseOrders', screensIn(asked.shop))
        ? 'way:purchaseOrders'
        : null,
  },
  {
    does: 'Commission is told as what it is, and not as a balance; what was paid of it is a cost.',
    says: ['how much commission does Gita get', 'ગીતાનું કમિશન કેટલું છે', 'Gita ko 500 commission diya'],
    askedIn: ['retail', 'building'],
    instead: ({ shop, said, names }, key) => {
      if (!saysCommission(said)) return null
      const isUnclear = ['ask', 'none', 'balance', 'debtors', 'toPay', 'commission'].includes(key)
      // A number splits the rule in two. "Gita ko 500 commission diya" has one, a verb of giving
      // and money going out, so it is an expense. With a number but no such giving, nothing
      // changes, even for an unclear key. Without a number it can only be a question about
      // commission.
      if (said.words.some(isNumber)) {
        const isGiven = verbIn(said)?.does === 'give' && dealIn(said, names).way === 'out'
        return isGiven && (isUnclear || MONEY.includes(key)) ? 'expense' : null
      }
      return isUnclear && isOffered('commission', screensIn(shop)) ? 'commission' : null
    },
  },
]

const saysBounced = heard('(cheque|check|chek) (~ )?(bounce|bounced|bauns)')
/** "Purchase order 14 ki entry", "bill against purchase order 14": the goods are there. */
const saysPurchaseOrder = hears('purchase order', 'bill|entry|against')
const saysCommission = heard('commission|commissions|kamishan|komishan')
const saysDiscount = heard('discount|diskaunt')
/** "Metro se 12000 ka discount mila"; "paid Metro 5000 after discount" was paid. */
function isDiscountOf(asked: Asked): boolean {
  // Every condition must hold. "Metro Traders se 12000 ka discount mila" has one number, a pure
  // VENDOR, no goods and no money going out. A second number could be a quantity or a rate, and a
  // party of type BOTH is not enough here.
  const { said, names } = asked
  return (
    saysDiscount(said) &&
    said.words.filter(isNumber).length === 1 &&
    partyIn(asked)?.type === 'VENDOR' &&
    dealIn(said, names).way !== 'out' &&
    worthIn(said) === null &&
    goodsIn(asked).length === 0
  )
}
