import type { GuideChoice, GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { answerName } from './answerNames'
import { answer, type Asked, cannot, say } from './Asked'
import { NameBook } from './names/NameBook'
import type { KnownItem } from './names/shopNames'
import { editItem } from './prepare/editRecords'
import { expense, payment } from './prepare/money'
import { goodsIn } from './prepare/trading'
import { amountIn } from './read/amounts'
import { itemNamed } from './read/byName'
import { isErrand } from './read/errand'
import { hasHappened, hasMoved, isAwaited, paidAside } from './read/happened'
import { mentionsIn } from './read/mentions'
import { directionIn, isRepriced } from './read/newPrice'
import { isMeasured, isNear, oneNumber } from './read/oneNumber'
import { partyOf, type SaidParty, theParty } from './read/party'
import { runsOf } from './read/runs'
import { isExchanged, isFree, isShown } from './read/unpaid'
import { isAskedFor } from './ways'
import { WAY } from './weigh/offered'
import type { Weighed } from './weigh/weigh'

/** The card of a new price for one of several items that are called so. */
function priceCard(asked: Asked, item: KnownItem): GuideChoice {
  const { isService = false } = item
  const bookOf = (isThere: boolean) => new NameBook(isThere ? [item] : [])
  const names = { ...asked.names, items: bookOf(!isService), services: bookOf(isService) }
  // What a question names is looked up once: with other names it is another question.
  const one = { ...asked, said: { ...asked.said }, names }
  return { anchorId: '', screenId: '', label: item.name, where: '', reply: editItem.prepare(one) }
}

const MOST_ITEMS = 6

/** "Chini 2 rupaye badhao": by how much more a price is, only says which price it is of one item. */
function whichMoves(asked: Asked): GuideReply | null {
  const found = oneNumber(asked)
  if (!found || found.items.length < 2 || directionIn(asked.said) === 0) return null
  const { items, spoken, isPrice } = found
  const text = itemNamed(asked, spoken).ask ?? say(asked, 'sayWhich')
  const choices =
    isPrice && asked.can('catalog.write')
      ? items.slice(0, MOST_ITEMS).map((item) => priceCard(asked, item))
      : []
  return { ...answer(asked, text), ...(choices.length > 0 && { choices }) }
}

/** "Chini 48": its price, or how much is sold? */
function aboutGoods(asked: Asked): string | null {
  const found = oneNumber(asked)
  if (!found || found.isPrice) return null
  const key = asked.said.has('raise', 'lower') ? 'priceOrStock' : 'priceOrCount'
  return say(asked, key, found.spoken, found.number)
}

/** "Chini 40 mein kharidi": for how much, or how many? */
function aboutBought(asked: Asked): string | null {
  const [line, ...others] = goodsIn(asked)
  if (!line?.match || others.length > 0 || line.unit || line.pricePaise !== null) return null
  const { purchasePricePaise, sellingPricePaise } = line.match.item
  const usual = purchasePricePaise ?? sellingPricePaise ?? 0
  const isDoubtful = isMeasured(line.match) && isNear(Number(line.quantity) * 100, usual)
  return isDoubtful ? say(asked, 'costOrCount', line.match.name, line.quantity) : null
}

/** "Ramesh 500": did he pay it, or does he owe it? */
function aboutParty(asked: Asked): string | null {
  const party = theParty(partyOf(asked.said, asked.names))
  const paise = amountIn(asked.said)
  if (!party || paise === null || asked.said.has('days') || goodsIn(asked).length > 0) return null
  const key = party.party.type === 'VENDOR' ? 'youPaid' : 'paidOrSold'
  return say(asked, key, party.party.displayName, rupeeDigits(paise))
}

/** "Gupta Traders 3000 mila": it came, and who sells to the shop hardly pays it. */
const isReceived = ({ said }: Asked, { part }: SaidParty): boolean =>
  part !== 'to' && said.has('received') && !said.has('gave', 'pay')

/** Money from somebody who only sells to the shop: it was hardly received. */
function fromSupplier(asked: Asked, isPaid = false): GuideReply | null {
  const who = partyOf(asked.said, asked.names, 'customer', undefined, true)
  const party = theParty(who)
  if (isPaid && who.part !== 'agent' && !isReceived(asked, who)) return null
  const paise = amountIn(asked.said)
  return party?.party.type === 'VENDOR' && paise !== null
    ? answer(asked, say(asked, 'youPaid', party.party.displayName, rupeeDigits(paise)))
    : null
}

/** "Suresh ne Irfan ke 900 bhar diye": whose account is paid? */
function forWhom(asked: Asked): GuideReply | null {
  const { said, names } = asked
  const buyers = mentionsIn(said, names).flatMap((one) => {
    const [only, ...others] = one.kind === 'party' ? one.found : []
    return only && others.length === 0 && only.party.type !== 'VENDOR' ? [only] : []
  })
  const [first, second] = new Set(buyers)
  const paise = amountIn(said)
  if (!first || !second || paise === null) return null
  const choices = [first, second].map((one): GuideChoice => {
    // What a question names is looked up once: with other names it is another question.
    const own = { ...asked, said: { ...said }, names: { ...names, parties: new NameBook([one]) } }
    const label = one.party.displayName
    return { anchorId: '', screenId: '', label, where: '', reply: payment.prepare(own) }
  })
  const [ours, theirs] = choices.map(({ label }) => label)
  return {
    ...answer(asked, say(asked, 'forWhom', ours ?? '', theirs ?? '', rupeeDigits(paise))),
    choices,
  }
}

const REFUNDS = 'paymentInbox'

/** "Ramesh ko 200 wapas diye": who only buys here has no bills to be paid. */
function toBuyer(asked: Asked): GuideReply | null {
  const who = partyOf(asked.said, asked.names)
  const party = theParty(who)
  const paise = amountIn(asked.said)
  if (who.part !== 'to' || party?.party.type !== 'CUSTOMER' || paise === null) return null
  const text = say(asked, 'toBuyer', party.party.displayName, rupeeDigits(paise))
  const label = answerName(asked.lang, 'expense')
  const spent = { anchorId: '', screenId: '', label, where: '', reply: expense.prepare(asked) }
  const back = { anchorId: REFUNDS, screenId: REFUNDS, label: '', where: '' }
  return { ...answer(asked, text), choices: asked.can('finance.write') ? [spent, back] : [back] }
}

/** "Sharma Steel 2000": nobody said what became of the money. */
const isBare = ({ said }: Asked): boolean =>
  said.words.every(({ isName, millis, isMoney }) => isName || (millis !== undefined && !isMoney))

const OF_PURCHASE = ['purchase', 'stock', 'item', 'bill', 'order'] as const

/** What is weighed close to a plain number of goods. */
const OF_GOODS: readonly string[] = ['sale', 'edit_item', 'ask']

/** "How many did we sell?", "when will it come?" and "where is the parcel?" sell nothing. */
const COUNTS =
  /\b(how (?:many|much)|when|kitn[aei]|ketl[aeiou]|kab(?! se)|kyare)\b|कितन|कब\s|કેટલ|ક્યારે/iu
const NEVER_ASKED: readonly string[] = ['sale', 'purchase', 'payment', 'pay_supplier', 'stock']

const OF_MONEY: readonly string[] = ['payment', 'pay_supplier', 'expense']
const OF_TRADE: readonly string[] = ['sale', 'purchase']
const OF_MOVED: readonly string[] = [
  'sale',
  'purchase',
  'credit_note',
  'mandi_arrival',
  'rental_return',
  'room_checkout',
]

/** "5 notebook vapis ki" sells none; a "back cover" does not come back. */
const cameBack = ({ said }: Asked): boolean =>
  said.words.some(
    ({ means, isName, text }) => !isName && means.has('back') && !/^back$/i.test(text),
  )

const GOT = /(?<!\p{L})(?:mil[aei]|mal[iy][aeiou]?|received|got|मिल[ाेी]|મળ્યા|મળ્યો)(?!\p{L})/iu

/** "Scrap wale ne 800 diye", "tip me 100 mile": nothing was spent. */
function isIncome({ said, names }: Asked): boolean {
  if (GOT.test(said.text)) return true
  // "B-203 paid 50000": whoever lives there.
  if (said.facts.document && /^\S+\s+(?:paid|gave|ne)\b/i.test(said.text)) return true
  const isGiven = runsOf(said).some(({ part }) => part === 'to')
  return partyOf(said, names).part === 'agent' && said.has('gave') && !isGiven
}

/** The answers that a question may have, of all that was weighed. */
export function withoutQuestions(asked: Asked, all: readonly Weighed[]): readonly Weighed[] {
  const { said, names } = asked
  const isQuestion = COUNTS.test(said.text) || isAskedFor(asked)
  const never = [
    ...(isQuestion ? NEVER_ASKED : []),
    ...(hasHappened(said) ? [] : OF_MONEY),
    ...(hasMoved(said) ? [] : OF_MOVED),
    ...(isFree(said, names) ? [...OF_TRADE, 'payment', 'pay_supplier'] : []),
    ...(isShown(said) ? [...OF_TRADE, 'job_new'] : []),
    ...(isExchanged(said) ? OF_TRADE : []),
    ...(isErrand(said, partyOf(said, names)) ? ['payment', 'pay_supplier', 'purchase'] : []),
    ...(isIncome(asked) ? ['expense'] : []),
    ...(cameBack(asked) ? ['sale', 'payment', 'pay_supplier'] : []),
    ...(isAwaited(said) ? ['job_new'] : []),
  ]
  if (never.length === 0) return all
  const left = all.filter(({ key }) => !never.includes(key))
  const sum = left.reduce((shares, { share }) => shares + share, 0)
  return left.map(({ key, share }) => ({ key, share: share / sum }))
}

const OWED: readonly string[] = ['payment', 'pay_supplier', 'debtors', 'toPay']

/** "Gita ne abhi nahi diya", "did Gita pay the 800?": what stands open with her answers it. */
export function isOfBalance({ said, names }: Asked, best: Weighed | undefined): boolean {
  return (
    best !== undefined &&
    OWED.includes(best.key) &&
    !hasHappened(said) &&
    theParty(partyOf(said, names)) !== null
  )
}

/** What a rule knows for certain, however close other answers stand. */
export function certainIn(asked: Asked, key: string): string | null {
  // "Chawal 65 kar do" is a price.
  if ([...OF_GOODS, 'stock'].includes(key)) {
    const found = oneNumber(asked)
    const isOne = found?.items.length === 1 || directionIn(asked.said) === 0
    if (found?.isPrice && isOne) return 'edit_item'
  }
  const { said, names } = asked
  const { part, spoken, found, rest } = partyOf(said, names)
  const [goods, ...more] = mentionsIn(said, names)
  const item = goods?.kind === 'goods' && goods.found.length === 1 ? goods.found[0]?.item : null
  const isOfPrice = spoken === null && more.length === 0 && !said.has('bill')
  if (isOfPrice && isRepriced(said, item?.sellingPricePaise)) return 'edit_item'
  // "મેટ્રોને આપ્યા" was given to them.
  const isBuyer = found.length > 0 && found.every(({ party }) => party.type === 'CUSTOMER')
  if (key === 'payment' && part === 'to' && !isBuyer) return 'pay_supplier'
  // "Dhaga wale ko 950 diye" pays a supplier of threads, and no stranger.
  const isSeller = found.length > 0 && found.every(({ party }) => party.type === 'VENDOR')
  if (key === 'expense' && part === 'to' && isSeller && said.has('gave')) return 'pay_supplier'
  // "Karan ne 200 diye" is no expense, whoever he is.
  const isStranger = spoken !== null && found.length === 0 && rest.length === 0
  const isPaid = part === 'agent' && said.has('gave') && !said.has('bill', 'expense')
  return OF_MONEY.includes(key) && isStranger && isPaid ? 'payment' : null
}

/**
 * Who has a plan already is hardly enrolled anew: "Shanta ko family pack me daalo" may change hers. "500 diye aur 2 kilo
 * cheeni le gaya" are a payment and a bill.
 */
export function alsoMeant({ said, names, nameable }: Asked, key: string): string | null {
  if (key === 'sale' && paidAside(said) >= 0 && theParty(partyOf(said, names))) return 'payment'
  const party = key === 'enrol_new' ? theParty(partyOf(said, names)) : null
  const hasPlan = party && nameable('enrol_renew').some(({ contactId }) => contactId === party.id)
  return hasPlan ? `${WAY}memberships` : null
}

/**
 * Asks where a question can mean two things: a card with the wrong one of them would be saved by whoever is in a
 * hurry.
 */
export function doubtIn(asked: Asked, key: string): GuideReply | null {
  if (key === 'payment') return forWhom(asked) ?? toBuyer(asked) ?? fromSupplier(asked)
  if (key === 'pay_supplier') return toBuyer(asked) ?? fromSupplier(asked, !isBare(asked))
  const { said } = asked
  // "Gupta Traders se 3000 aaya" is money, and "3000 ka maal aaya" is goods.
  const isMoney = key === 'purchase' && !said.has(...OF_PURCHASE) && goodsIn(asked).length === 0
  if (isMoney && amountIn(said) !== null) return fromSupplier(asked, true)
  // "Cheaper by 10" is no less of it.
  const isMoved = key === 'stock' && said.has('raise', 'lower')
  const isOfGoods = OF_GOODS.includes(key) || isMoved
  if (!isOfGoods && key !== 'purchase') return null
  // "Chini gst 12 karo", "chini 10%": neither counts goods, nor is it a price.
  const isRate = (said.has('gstin') && !said.facts.gstin) || said.facts.percent !== null
  if (isRate && isOfGoods && oneGoods(asked)) return cannot(asked, 'notUnderstood')
  const which = isOfGoods ? whichMoves(asked) : null
  if (which) return which
  const text =
    key === 'purchase'
      ? aboutBought(asked)
      : (aboutGoods(asked) ?? (key === 'edit_item' || isMoved ? null : aboutParty(asked)))
  return text === null ? null : answer(asked, text)
}

const oneGoods = (asked: Asked): boolean => goodsIn(asked).length === 1
