/*
 * Answers a question about the shop's own figures: what is owed or to be paid, stock, prices, a
 * phone number, and sales. figuresFor reads words, parties and goods out of one Asked, then goes
 * down a fixed order of cases; the first that fits reads the books, often through a helper, and
 * words the reply. Null means that the words fit no case here. The order carries meaning, since
 * the cases overlap: stock goes before price, and price before sales. The helpers share no state
 * but the constant word sets.
 */
import type { GuideFigures, GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { addDays } from '#/billing/lawDays'
import { monthBefore } from '#/books/reports/rules/dayRange'
import { bills } from '../bills/bills'
import type { Days } from '../books/voucher'
import { figuresOf } from '../figures/figures'
import { owedInAll, owedInAllBy } from '../figures/owedInAll'
import { monthOf } from '../figures/periods'
import { contacts } from '../parties'
import { payablesBySupplier } from '../purchases/payables'
import { onHandOf, signedQuantity } from '../stock'
import { answer, type Asked, cannot, say } from './Asked'
import type { KnownItem } from './names/shopNames'
import { openParty } from './prepare/openParty'
import { partyOf, type SaidParty } from './read/party'
import { runsOf, soundsOf, textOf } from './read/runs'
import type { Word } from './words/said'
import { soundOf } from './words/sound'

/**
 * Sounds are kept, not spellings, since hasSound looks up the sound of a said word; a spelling
 * added without soundOf might never match.
 */
const ASKING = new Set(
  `kitna kitni kitne ketla ketlu ketli ketlo kaun kon kone kis kisne kisko kiska kiske kisse kya shu how what who whom
   whose much many batao batavo bataiye dikhao kaunsa show tell total kul konu koni konna`
    .split(/\s+/)
    .map(soundOf),
)
const WHO = new Set(
  'kaun kon kone kis kisne kisko kiska kiske kisse who whom whose konu koni konna'
    .split(' ')
    .map(soundOf),
)
const TO_GIVE = new Set(
  'dena dene deni dvana devana aapvana apvana payable'.split(' ').map(soundOf),
)

/**
 * Counts only beside a word of WHO and a payment: who has not paid is then the same question as
 * who owes.
 */
const NOT = new Set('nahi nahin nathi not didnt hasnt havent'.split(' ').map(soundOf))
/** "Aaj ka hisaab" is what was sold; somebody's is what they owe. */
const HISAB = /\bhisa+b\b|हिसाब|હિસાબ/iu
const I_OWE = /\b(i|we) owe\b/i
const ITS_PRICE =
  /kitn[ei] (?:ki|ka|ke)\b|कितने (?:की|का|के)|કેટલાન[ીુોા]|how much (?:is|are|for)\b|ketl[ae] ?n[iua]\b/iu

/** How much there is of it; "kitne ki" asks for its price. */
const HOW_MUCH = new Set('kitna kitni ketla ketlu ketli ketlo'.split(' ').map(soundOf))

/**
 * Words that belong to a name are passed over, so a party or an item that sounds like a question
 * word does not make a question.
 */
const hasSound = ({ said }: Asked, sounds: ReadonlySet<string>): boolean =>
  said.words.some(({ sound, isName }) => !isName && sounds.has(sound))

const WORK = ['make', 'change', 'remove', 'cancel', 'send', 'remind', 'bill', 'payment'] as const

/**
 * "Gita Stores balance" asks as well as "how much does Gita owe". A sum that was said makes it work to be done:
 * "Gita ne 200 diye, baaki 73".
 */
function isQuestion(asked: Asked): boolean {
  const { said } = asked
  // This goes first, so that an asking word cannot outweigh it: "kitna" beside a sum of money is
  // still no question here.
  if (said.has('remind') || said.words.some(({ isMoney }) => isMoney)) return false
  const isAsking = hasSound(asked, ASKING) || said.text.endsWith('?')
  // Without an asking word or a question mark, it must name no work and no number: "Gita Stores
  // balance" passes, but a text with a word of WORK in it does not.
  return isAsking || (!said.has(...WORK) && !said.words.some(({ millis }) => millis !== undefined))
}

const WEEK = new Set('week hafte hafta athvadiyu athvadiye athvadiya'.split(' ').map(soundOf))
const YEAR = new Set('year saal varas varse varsh'.split(' ').map(soundOf))

/** Days other than today and this month, which the guide's card does not know. */
function daysSaid(asked: Asked): Days | null {
  // The first match wins, and null leaves today and this month to figuresFor.
  const { said, today } = asked
  const yesterday = addDays(today, -1) ?? today
  if (said.has('yesterday')) return { from: yesterday, to: yesterday }
  // Six days back and today make seven: asked on the 10th, it runs from the 4th to the 10th.
  if (hasSound(asked, WEEK)) return { from: addDays(today, -6) ?? today, to: today }
  if (hasSound(asked, YEAR)) {
    // The year begins on 1 April, and month and day compare rightly as text because both have two
    // digits. On 2025-02-10, "02-10" is less than "04-01", so the year starts on 2024-04-01; on
    // 2025-04-01 nothing is taken off and it starts that same day.
    const year = Number(today.slice(0, 4)) - (today.slice(5) < '04-01' ? 1 : 0)
    return { from: `${year}-04-01`, to: today }
  }
  return said.has('month') && said.has('last') ? monthBefore(today) : null
}

const MONTHS = { en: 'en-IN', hl: 'en-IN', hi: 'hi-IN', gu: 'gu-IN' } as const

/**
 * The day is both read and formatted in UTC, so the server's time zone cannot move it to a
 * neighbouring date. The nu-latn part keeps the digits 0 to 9 in Hindi and Gujarati too.
 */
const shortDay = ({ lang }: Asked, day: string): string =>
  new Intl.DateTimeFormat(`${MONTHS[lang]}-u-nu-latn`, {
    day: 'numeric',
    month: 'short',
    timeZone: 'UTC',
  }).format(new Date(`${day}T00:00:00Z`))

const MOST_DEBTORS = 5

function debtors(asked: Asked): GuideReply {
  const { shop } = asked
  // Balances of zero or below are dropped, so a negative one does not lower what the others owe in
  // all.
  const owing = owedInAll(shop).filter(({ owedPaise }) => owedPaise > 0)
  const totalPaise = owing.reduce((sum, { owedPaise }) => sum + owedPaise, 0)
  // Total and count in the sentence cover all who owe, the card's list at most five: with eight
  // owing, the text says eight and the card names the five largest.
  const figures: GuideFigures = {
    topic: 'top_debtors',
    totalPaise,
    parties: owing
      .toSorted((a, b) => b.owedPaise - a.owedPaise)
      .slice(0, MOST_DEBTORS)
      .map(({ contactId, owedPaise }) => ({
        contactId,
        name: contacts(shop).find(contactId)?.displayName ?? '',
        balancePaise: owedPaise,
      })),
  }
  return owing.length === 0
    ? answer(asked, say(asked, 'nobodyOwes'))
    : answer(asked, say(asked, 'toCollect', rupeeDigits(totalPaise), owing.length), figures)
}

function toPay(asked: Asked): GuideReply {
  if (!asked.can('purchases.read')) return cannot(asked, 'notAllowed')
  const owed = payablesBySupplier(asked.shop).items.filter(({ payablePaise }) => payablePaise > 0)
  const totalPaise = owed.reduce((sum, { payablePaise }) => sum + payablePaise, 0)
  return answer(
    asked,
    owed.length === 0
      ? say(asked, 'nothingToPay')
      : say(asked, 'toPay', rupeeDigits(totalPaise), owed.length),
  )
}

function balanceOf(asked: Asked, who: SaidParty): GuideReply {
  const [first] = who.found
  // No match and several matches end alike, with found: false and no balance, so that nobody is
  // told of by chance.
  if (!first || who.found.length > 1) {
    const notFound: GuideFigures = { topic: 'party_balance', found: false, balancePaise: null }
    return answer(asked, openParty(asked, who) ?? say(asked, 'sayWho'), notFound)
  }
  const { displayName, type } = first.party
  // A party that is both counts as a customer unless a word of giving was said. The side chosen
  // here also decides which right is needed.
  const isPayable = type === 'VENDOR' || (type === 'BOTH' && hasSound(asked, TO_GIVE))
  if (isPayable) {
    if (!asked.can('purchases.read')) return cannot(asked, 'notAllowed')
    const owed = payablesBySupplier(asked.shop).items.find(
      ({ contactId }) => contactId === first.id,
    )
    // A supplier who is not among the payables is owed nothing: the card then carries 0, while
    // null stands for no party found.
    const balancePaise = owed?.payablePaise ?? 0
    return answer(
      asked,
      balancePaise > 0
        ? say(asked, 'youOwe', displayName, rupeeDigits(balancePaise))
        : say(asked, 'youOweNothing', displayName),
      { topic: 'party_balance', found: true, balancePaise },
    )
  }
  if (!asked.can('payments.read')) return cannot(asked, 'notAllowed')
  const balancePaise = owedInAllBy(asked.shop, first.id)
  return answer(
    asked,
    balancePaise > 0
      ? say(asked, 'owes', displayName, rupeeDigits(balancePaise))
      : say(asked, 'owesNothing', displayName),
    { topic: 'party_balance', found: true, balancePaise },
  )
}

/**
 * A word with no meanings passes as well, since every holds for an empty list.
 */
const isPlain = ({ means, isName }: Word): boolean =>
  isName || [...means].every((one) => one === 'glue')

const MOST_TOLD = 6

/** "Sugar ka bhav?": of each that is called so. */
function pricesOf(asked: Asked, found: readonly KnownItem[]): string {
  // A price of 0 is told like a missing one, and goods beyond the first six are left out of the
  // answer.
  return found
    .slice(0, MOST_TOLD)
    .map(({ name, item }) =>
      item.sellingPricePaise
        ? say(asked, 'costs', name, rupeeDigits(item.sellingPricePaise))
        : say(asked, 'hasNoPrice', name),
    )
    .join('\n')
}

function phoneOf(asked: Asked, who: SaidParty): string {
  const [one] = who.found
  if (!one || who.found.length > 1) return openParty(asked, who) ?? say(asked, 'sayWho')
  const { displayName, phone } = one.party
  return phone ? `${displayName}: ${phone}` : say(asked, 'hasNoPhone', displayName)
}

/** "Uska kitna baaki?" is asked beside a bill: of its customer. */
function partyOnShow({ shop, invoiceId, names }: Asked): SaidParty | null {
  const contactId = invoiceId && bills(shop).find(invoiceId)?.contactId
  const party = contactId ? contacts(shop).find(contactId) : null
  // The first word of the name must be one that the party names know: for "Gita Stores", the sound
  // of "Gita". The result has the shape of a party that was spoken, so balanceOf needs no case of
  // its own for it.
  return party && names.parties.hasWord(soundOf(party.displayName.split(' ')[0] ?? ''))
    ? {
        found: [{ id: party.id, names: [party.displayName], party }],
        spoken: party.displayName,
        part: null,
        rest: [],
      }
    : null
}

/** Of each that is called so: "sugar" may be loose and in packets. */
function stockOf(asked: Asked, found: readonly KnownItem[]): GuideReply {
  const all = found.slice(0, MOST_TOLD).map(({ id, name, unit }) => {
    const quantity = signedQuantity(onHandOf(asked.shop, id))
    return { quantity, unit, text: say(asked, 'inStock', name, `${quantity} ${unit ?? ''}`.trim()) }
  })
  const [item] = all
  const text = all.map((one) => one.text).join('\n')
  return item && found.length === 1
    ? answer(asked, text, {
        topic: 'item_stock',
        found: true,
        quantity: item.quantity,
        item: { unit: item.unit },
      })
    : answer(asked, text)
}

/** The five figures that the guide tells. Null where the question asks for none of them. */
export function figuresFor(asked: Asked): GuideReply | null {
  if (!isQuestion(asked)) return null
  const { said, shop, can, today, names } = asked
  const runs = runsOf(said)
  const isWhose = hasSound(asked, WHO)
  const who = partyOf(said, names, 'any', runs)
  // "Kisne paisa nahi diya?"
  const isOwed = said.has('owed') || (isWhose && said.has('payment') && hasSound(asked, NOT))
  // A run that matches no goods, while no party was found either, is taken for an unknown name. It
  // holds back the two answers about all parties below, which would pass over that name.
  const isStranger = runs.some(
    ({ words }) => names.items.find(soundsOf(words)).length === 0 && who.found.length === 0,
  )
  // "Supplier ka baaki" is what the shop owes, whoever asks.
  const isMine =
    hasSound(asked, TO_GIVE) || I_OWE.test(said.text) || (isOwed && said.has('supplier'))
  if (isMine && !isStranger && who.found.length === 0 && !said.has('their')) return toPay(asked)
  if (isOwed && isWhose && !isStranger && who.found.length === 0) {
    return can('payments.read') ? debtors(asked) : cannot(asked, 'notAllowed')
  }
  const goods = runs.map((run) => ({ run, found: names.items.find(soundsOf(run.words)) }))
  const meant = goods.find(({ found }) => found.length > 0)
  const isCounted = said.words.some(({ millis }) => millis !== undefined)
  // "Cheeni kitni hai?"
  const isGoodsAlone = !isCounted && goods.length === 1 && said.words.every(isPlain)
  const isPrice = said.has('at') || ITS_PRICE.test(said.text)
  // Either stock is named, or it is "how much" with one run and otherwise plain words. A price
  // word rules out the second way, as "kitne ki" is not about quantity.
  const isLeft = said.has('stock') || (!isPrice && hasSound(asked, HOW_MUCH) && isGoodsAlone)
  if (isLeft && meant && !(isOwed && who.found.length > 0 && who.part)) {
    return can('inventory.read') ? stockOf(asked, meant.found) : cannot(asked, 'notAllowed')
  }
  // A number, or a word for billing or selling, means more than a question of price, so such a
  // text goes on to the later cases.
  if (isPrice && meant && !isCounted && !said.has('bill', 'sell')) {
    return answer(asked, pricesOf(asked, meant.found))
  }
  const isOfParty = who.found.length > 0 && !said.has('owed', 'payment', 'bill')
  if (said.has('phone', 'number') && isOfParty && !said.facts.phone) {
    return answer(asked, phoneOf(asked, who))
  }
  // "Aaj kitne bill bane?"
  const isDay = said.has('today', 'yesterday') && HISAB.test(said.text)
  const isSold =
    isDay || said.has('sales') || (said.has('bill') && said.has('today', 'yesterday', 'month'))
  // These are sales of the whole shop, so a party or goods found in the text rule the case out
  // instead of being ignored.
  if (
    isSold &&
    !said.has('order', 'back') &&
    (isDay || !isOwed) &&
    who.found.length === 0 &&
    !meant
  ) {
    // As for the dashboard, which shows the same.
    if (!can('reports.read')) return cannot(asked, 'notAllowed')
    // This goes before the test for the month, because "last month" has that word too and would
    // otherwise get the figures of this month.
    const then = daysSaid(asked)
    if (then) {
      const { salesPaise } = figuresOf(shop, then)
      const [from, to] = [then.from, then.to].map((day) => shortDay(asked, day))
      const key = then.from === then.to ? 'soldOn' : 'soldThen'
      return answer(asked, say(asked, key, rupeeDigits(salesPaise), from ?? '', to ?? ''))
    }
    if (said.has('month')) {
      const { salesPaise } = figuresOf(shop, monthOf(today))
      return answer(asked, say(asked, 'soldThisMonth', rupeeDigits(salesPaise)), {
        topic: 'sales_month',
        salesPaise,
      })
    }
    const { salesPaise, billCount } = figuresOf(shop, { from: today, to: today })
    return answer(asked, say(asked, 'soldToday', rupeeDigits(salesPaise), billCount), {
      topic: 'sales_today',
      salesPaise,
      bills: billCount,
    })
  }
  // A name alone, and no card that has asked for one.
  const isAlone =
    !asked.pending && who.found.length > 0 && who.rest.length === 0 && said.words.every(isPlain)
  // "Gita ne kitna diya?"
  const isPaid = said.has('payment') && who.found.length > 0 && hasSound(asked, ASKING)
  // An unknown name by itself is not enough to go on: isAlone needs a party that was found.
  if (!isOwed && !isPaid && !isAlone && !isMine) return null
  if (!can('contacts.read')) return cannot(asked, 'notAllowed')
  // A name that was said wins over the party on show, even where nobody was found by it: balanceOf
  // then asks back.
  if (who.spoken !== null) return balanceOf(asked, who)
  const [stranger] = runs
  if (isStranger && stranger) {
    // No name was read as spoken, so the unknown words themselves take its place, and the reply is
    // about them rather than about all debtors.
    return balanceOf(asked, { ...who, spoken: textOf(stranger.words) })
  }
  const onShow = said.has('their') ? partyOnShow(asked) : null
  if (onShow) return balanceOf(asked, onShow)
  if (said.has('their')) return answer(asked, say(asked, 'sayWho'))
  return can('payments.read') ? debtors(asked) : cannot(asked, 'notAllowed')
}
