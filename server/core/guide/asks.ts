import type { GuideChoice, GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { answerName } from './answerNames'
import { answer, type Asked, cardChoice, say, type Work } from './Asked'
import { NameBook } from './names/NameBook'
import type { KnownItem, ShopNames } from './names/shopNames'
import { editItem } from './prepare/editRecords'
import { expense, payment } from './prepare/money'
import { amountIn } from './read/amounts'
import { itemNamed } from './read/byName'
import { dealIn } from './read/deal'
import { isParty, mentionsIn } from './read/mentions'
import { oneNumber } from './read/oneNumber'
import { partyOf, theParty } from './read/party'

/** The card of some work for one alone of those that a question may mean. */
function cardOf(asked: Asked, label: string, work: Work, only: Partial<ShopNames>): GuideChoice {
  // What a question names is looked up once: with other names it is another question.
  const one = { ...asked, said: { ...asked.said }, names: { ...asked.names, ...only } }
  return cardChoice(label, work.prepare(one))
}

/** The card of a new price for one of several items that are called so. */
function priceCard(asked: Asked, item: KnownItem): GuideChoice {
  const bookOf = (isThere: boolean) => new NameBook(isThere ? [item] : [])
  const { isService = false, name } = item
  return cardOf(asked, name, editItem, { items: bookOf(!isService), services: bookOf(isService) })
}

const MOST_ITEMS = 6

/** "Chini 2 rupaye badhao": by how much more a price is, only says which price it is of one item. */
export function whichMoves(asked: Asked): GuideReply | null {
  const { items, spoken, isPrice } = oneNumber(asked)!
  const text = itemNamed(asked, spoken).ask ?? say(asked, 'sayWhich')
  const choices =
    isPrice && asked.can('catalog.write')
      ? items.slice(0, MOST_ITEMS).map((item) => priceCard(asked, item))
      : []
  return { ...answer(asked, text), ...(choices.length > 0 && { choices }) }
}

/** The customers that a question names, each without a doubt. */
export const buyersIn = ({ said, names }: Asked) => [
  ...new Set(
    mentionsIn(said, names)
      .filter(isParty)
      .flatMap(({ found }) =>
        found.length === 1 && found[0]!.party.type !== 'VENDOR' ? found : [],
      ),
  ),
]

/** "Suresh ne Irfan ke 900 bhar diye": whose account is paid? */
export function forWhom(asked: Asked): GuideReply | null {
  const paise = amountIn(asked.said)
  if (paise === null) return null
  const choices = buyersIn(asked)
    .slice(0, 2)
    .map((one) => cardOf(asked, one.party.displayName, payment, { parties: new NameBook([one]) }))
  const [ours = '', theirs = ''] = choices.map(({ label }) => label)
  return { ...answer(asked, say(asked, 'forWhom', ours, theirs, rupeeDigits(paise))), choices }
}

/** Asks about a sum whether whoever is named has paid it, got it or taken goods for it. */
export function aboutSum(asked: Asked, work: string): GuideReply | null {
  const { said, names, lang } = asked
  const party = theParty(partyOf(said, names))?.party
  const paise = amountIn(said)
  if (!party || paise === null) return null
  const { type, displayName } = party
  const { way, isToThem } = dealIn(said, names)
  const isBack = said.has('back') || /refund|रिफ[ंन]|રિફ[ંન]/i.test(said.text)
  // "Metro ne 900 wapas kiye" is no money paid to them.
  if (type === 'VENDOR' && way === 'in' && isBack) return answer(asked, say(asked, 'sayMore'))
  // "Ramesh ko 200 wapas diye": who only buys here has no bills to be paid.
  const isToBuyer = type === 'CUSTOMER' && isToThem && (work === 'pay_supplier' || isBack)
  const isOut = type === 'VENDOR' || (type === 'BOTH' && way === 'out')
  const key = isToBuyer ? 'toBuyer' : isOut ? 'youPaid' : 'paidOrSold'
  const reply = answer(asked, say(asked, key, displayName, rupeeDigits(paise)))
  if (key === 'paidOrSold' && asked.can('payments.write')) {
    // It stays with whoever is meant: "nahi 900 diye".
    const paid = payment.prepare(asked)
    const prepared = paid.prepared && { ...paid.prepared, said: said.text }
    return { ...reply, choices: [cardChoice(answerName(lang, 'payment'), { ...paid, prepared })] }
  }
  if (!isToBuyer) return reply
  const spent = cardChoice(answerName(lang, 'expense'), expense.prepare(asked))
  const back = { anchorId: 'paymentInbox', screenId: 'paymentInbox', label: '', where: '' }
  return { ...reply, choices: asked.can('finance.write') ? [spent, back] : [back] }
}
