/*
 * Tells the basic figures that the guide can be asked for: stock, price, a balance, a phone
 * number, all debtors, all that is to be paid, and sales. BASIC_FIGURES ties them to a right and
 * to the function that reads the books and words the reply. Stock and price are handed the goods
 * already found; balance and phone number first settle through whose which party is meant. Sales
 * are handed a span of days and choose their wording by it. No state is kept between questions,
 * and some helpers check further rights before they read more of the books.
 */
import type { GuideFigures, GuideReply } from '#/assistant/rules/guideReply'
import { lotLabel } from '#/desks/mandi/rules/lotRules'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { sumOf } from '#/billing/sumOf'
import { bills } from '../../bills/bills'
import { profileOf } from '../../business/profileOf'
import { figuresOf } from '../../figures/figures'
import { owedInAll, owedInAllBy, paidAheadBy } from '../../figures/owedInAll'
import { monthOf } from '../../figures/periods'
import { unpaidHires } from '../../fleet/unpaidHires'
import { pricesToday } from '../../jewellery/ornamentPrices'
import { products } from '../../items/items'
import { owedByFinancers } from '../../reports/trade/owedByFinancers'
import { jobs } from '../../jobs/jobs'
import { labourOwedTo } from '../../jobs/workers/labourOwed'
import { hasYard } from '../../mandi/hasYard'
import { lotsToSettle } from '../../mandi/settling'
import { feesToIssue } from '../../memberships/feesToIssue'
import { isCalled } from '../../parties/calledSo'
import { contacts, seesParty } from '../../parties/parties'
import { payablesBySupplier } from '../../purchases/payables'
import { onHand, onHandOf, signedQuantity } from '../../stock/stock'
import { answerName } from '../answerNames'
import { answer, type Asked, cannot, say } from '../Asked'
import type { KnownItem, KnownParty } from '../names/shopNames'
import { openParty } from '../read/byName'
import { heard } from '../read/heard'
import { isGoods, mentionsIn } from '../read/mentions'
import { saysFees } from '../read/newMembers'
import { type SaidParty, whoIn } from '../read/party'
import { payersOf } from '../read/students'
import { companyOwes } from './companies'
import { itemSales } from './goods'
import { shortDay } from './periods'
import { itemsIn } from './said'
import { colleagueIn, soldByEach } from './team'
import { type Figure, ofDealings, ofItems, rupees } from './told'
import { saysAny } from '../words/said'
import { soundOf, wordSet } from '../words/sound'

const TO_GIVE = wordSet('dena dene deni dvana devana aapvana apvana payable')

const MOST_DEBTORS = 5

/** A customer owes nothing of what his lender pays: that is no part of what customers owe. */
function financersToo(asked: Asked): string[] {
  // Shops whose profile lacks this report get an empty list, which leaves the reply of debtors as
  // it would be without financers.
  if (!profileOf(asked.shop).reports.includes('emiOwed')) return []
  // Inside this function the name bills is this map by financer and hides the imported bills.
  const bills = Map.groupBy(owedByFinancers(asked.shop), ({ financer }) => financer)
  const owed = [...bills]
    .map(([name, own]) => ({ name, paise: sumOf(own, ({ owedPaise }) => owedPaise) }))
    .toSorted((a, b) => b.paise - a.paise)
  if (owed.length === 0) return []
  const total = rupeeDigits(sumOf(owed, ({ paise }) => paise))
  const named = owed.map(({ name, paise }) => `${name}: ${rupees(paise)}`)
  return [`${say(asked, 'financersOwe', total)} ${named.join(', ')}.`]
}

function debtors(asked: Asked): GuideReply {
  const { shop } = asked
  const owing = owedInAll(shop).filter(({ owedPaise }) => owedPaise > 0)
  const totalPaise = owing.reduce((sum, { owedPaise }) => sum + owedPaise, 0)
  // The card holds customers alone, and at most five of them. What financers owe and fees not yet
  // issued are told in the text but are in neither its list nor its total.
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
  // What is on no issued bill yet is owed by nobody.
  const waiting = saysFees(asked.said) ? feesToIssue(shop) : []
  const fees =
    waiting.length > 0 &&
    say(
      asked,
      'feesToIssue',
      waiting.length,
      rupeeDigits(sumOf(waiting, (bill) => bill.totalPaise)),
    )
  const financers = financersToo(asked)
  // An unused part is false or absent, and the filter drops it before joining, so no stray spaces
  // are left.
  const text = (owed: string) => [owed, ...financers, fees].filter(Boolean).join(' ')
  // Nobody owes only if financers owe nothing either. Waiting fees do not change that choice; they
  // are just added after the sentence.
  return owing.length === 0 && financers.length === 0
    ? answer(asked, text(say(asked, 'nobodyOwes')))
    : answer(asked, text(say(asked, 'toCollect', rupeeDigits(totalPaise), owing.length)), figures)
}

const MOST_PAID = 6

interface Payee {
  name: string
  paise: number
}

/** What others than suppliers get in all, and those who get most. */
function alsoToPay(
  asked: Asked,
  key: 'hireToPay' | 'vendorsToPay',
  owed: readonly Payee[],
): string[] {
  // The empty list matters to toPay, which takes its length as the sign that there is something to
  // tell.
  if (owed.length === 0) return []
  // A payee has no id here, so entries are put together by name: A 300, B 500 and A 400 become A
  // 700 and B 500. The total of 1200 is summed before the cut to six names, so it may be more than
  // the named sums add up to.
  const sums = [...Map.groupBy(owed, ({ name }) => name)]
    .map(([name, own]) => ({ name, paise: sumOf(own, ({ paise }) => paise) }))
    .toSorted((a, b) => b.paise - a.paise)
  const named = sums.slice(0, MOST_PAID).map(({ name, paise }) => `${name}: ${rupees(paise)}`)
  const totalPaise = sumOf(sums, ({ paise }) => paise)
  return [say(asked, key, rupeeDigits(totalPaise), named.join(', '))]
}

/** The owners of hired lorries have no supplier's bill. */
const hires = ({ shop, can }: Asked): Payee[] =>
  can('finance.read')
    ? unpaidHires(shop).map(({ ownerName, owedPaise }) => ({ name: ownerName, paise: owedPaise }))
    : []

/** Nor need the caterer of a wedding have sent one. */
const vendors = ({ shop, can }: Asked): Payee[] =>
  (can('billing.read') ? jobs(shop).list({ where: { kind: 'EVENT' } }) : [])
    .filter(({ status }) => status !== 'CANCELLED')
    .flatMap(({ vendorCosts }) => vendorCosts ?? [])
    .map(({ vendor, amountPaise, paidPaise }) => ({ name: vendor, paise: amountPaise - paidPaise }))
    .filter(({ paise }) => paise > 0)

function toPay(asked: Asked): GuideReply {
  // The right to purchases is named in BASIC_FIGURES and not checked here, while hires and vendors
  // each check their own and give an empty list without it.
  const owed = payablesBySupplier(asked.shop).items.filter(({ payablePaise }) => payablePaise > 0)
  const totalPaise = owed.reduce((sum, { payablePaise }) => sum + payablePaise, 0)
  const others = [
    ...alsoToPay(asked, 'hireToPay', hires(asked)),
    ...alsoToPay(asked, 'vendorsToPay', vendors(asked)),
  ]
  // With no supplier to pay but others waiting, "nothing to pay" would contradict the rest, so the
  // others are told alone.
  if (owed.length === 0 && others.length > 0) return answer(asked, others.join(' '))
  const key = owed.length === 0 ? 'nothingToPay' : 'toPay'
  return answer(asked, [say(asked, key, rupeeDigits(totalPaise), owed.length), ...others].join(' '))
}

/** What a farmer brought, where it was sold and no patti says yet what he gets of it. */
function soldFor(asked: Asked, { id, party }: KnownParty): string | null {
  const { shop } = asked
  const sold = hasYard(shop) ? lotsToSettle(shop, id) : []
  // Null, rather than a sum of 0, lets balanceOf fall back to saying that nothing is owed.
  if (sold.length === 0) return null
  const paise = sumOf(sold, (one) => one.sold.paise)
  // One row for each lot. A product that is no longer found leaves its place empty, since join
  // writes undefined as nothing.
  const rows = sold.map(({ lot, sold: { milli, paise: own } }) =>
    [
      lotLabel(lot.lotNo),
      products(shop).find(lot.productId)?.name,
      `${signedQuantity(milli)} ${lot.unit}`,
      rupees(own),
    ].join(' · '),
  )
  return [say(asked, 'notOnPatti', party.displayName, rupeeDigits(paise)), ...rows].join('\n')
}

function balanceOf(asked: Asked, who: Whose): GuideReply {
  const [first] = who.found
  if (!first || who.found.length > 1) {
    const notFound: GuideFigures = { topic: 'party_balance', found: false, balancePaise: null }
    // A company is tried only where no party was found; with several found, the reply has to ask
    // which one is meant.
    const company = first ? null : companyOwes(asked, who.spoken)
    return answer(asked, company ?? openParty(asked, who) ?? say(asked, 'sayWho'), notFound)
  }
  // Who is known by name alone may owe others here.
  if (!seesParty(asked.shop)(first.id)) return cannot(asked, 'notAllowed')
  const { displayName, type } = first.party
  // A party that is both is taken as a customer unless a word of giving was said. This settles the
  // main side, and so the right that is needed and the figure on the card.
  const isPayable = type === 'VENDOR' || (type === 'BOTH' && saysAny(asked.said, TO_GIVE))
  if (!asked.can(isPayable ? 'purchases.read' : 'payments.read')) return cannot(asked, 'notAllowed')
  // Whoever buys and sells has two accounts with the shop, and one alone would be the wrong half.
  const areBoth = type === 'BOTH' && asked.can('payments.read')
  // Without the right to purchases the list is empty, so the sums below come to 0 and a customer's
  // balance is told without a word of what the shop owes him.
  const payables = asked.can('purchases.read') ? payablesBySupplier(asked.shop).items : []
  // Bills from before he was a supplier carry his name alone. Of two customers who are called so, it may be the other.
  const own = payables.filter(({ contactId, vendorName }) =>
    contactId
      ? contactId === first.id
      : type !== 'CUSTOMER' && isCalled(vendorName ?? '', displayName),
  )
  const owesPaise = sumOf(own, (one) => one.owesPaise ?? 0)
  const labourPaise = asked.can('purchases.read') ? labourOwedTo(asked.shop, first.id) : 0
  const payablePaise = sumOf(own, (one) => one.payablePaise) + labourPaise
  // The card carries the main side alone. If a party that is both owes 500 and is owed 200, a
  // plain question puts 500 on the card and both sums in the text; the two are not set off against
  // each other.
  const balancePaise = isPayable ? payablePaise : owedInAllBy(asked.shop, first.id)
  const aheadPaise = isPayable ? 0 : paidAheadBy(asked.shop, first.id)
  // The key is built from the side: a sum above 0 takes "owes" or "youOwe", and otherwise
  // "owesNothing" or "youOweNothing".
  const account = (paise: number, some: 'owes' | 'youOwe') =>
    say(asked, paise > 0 ? some : `${some}Nothing`, displayName, rupeeDigits(paise))
  // For a customer this stays 0, because the first line of the text has told what he owes already.
  // On the paying side it adds his customer account only if he is both and payments may be read.
  const owedPaise = isPayable ? owesPaise + (areBoth ? owedInAllBy(asked.shop, first.id) : 0) : 0
  const sold = isPayable && soldFor(asked, first)
  // The main side is told even when it is 0, the other side only when above 0. The exception is a
  // farmer with sold lots not yet on a patti: "you owe nothing" is then left out, as the lots
  // below would contradict it.
  const text = [
    !isPayable && account(balancePaise, 'owes'),
    aheadPaise > 0 && `${answerName(asked.lang, 'paidAhead')}: ${rupees(aheadPaise)}.`,
    (payablePaise > 0 || (isPayable && !sold)) && account(payablePaise, 'youOwe'),
    owedPaise > 0 && account(owedPaise, 'owes'),
    sold,
  ].filter(Boolean)
  return answer(asked, text.join(' '), { topic: 'party_balance', found: true, balancePaise })
}

const notWritten = (asked: Asked, key: string, of: string): string =>
  say(asked, 'nothingWritten', `${answerName(asked.lang, key)}, ${of}`)

const MOST_TOLD = 6

/** "Sugar ka bhav?": of each that is called so. */
function pricesOf(asked: Asked, found: readonly KnownItem[]): string {
  // Fetched once for all the goods told. A price of 0 counts as none, as it is falsy.
  const priceOf = pricesToday(asked.shop)
  const told = found.slice(0, MOST_TOLD).map(({ name, item }) => {
    const paise = priceOf(item)
    return paise ? `${name}: ${rupees(paise)}` : notWritten(asked, 'price', name)
  })
  return told.join('\n')
}

/**
 * Just what balanceOf and phoneOf read, so that payers and the party on show need not make up the
 * other fields of a SaidParty.
 */
type Whose = Pick<SaidParty, 'found' | 'spoken'>

function phoneOf(asked: Asked, who: Whose): string {
  const [one] = who.found
  if (!one || who.found.length > 1) return openParty(asked, who) ?? say(asked, 'sayWho')
  if (!seesParty(asked.shop)(one.id)) return say(asked, 'notAllowed')
  const { displayName, phone } = one.party
  return phone ? `${displayName}: ${phone}` : notWritten(asked, 'phoneOf', displayName)
}

/** "Uska kitna baaki?" is asked beside a bill: of its customer. */
function partyOnShow({ shop, invoiceId, names }: Asked): Whose | null {
  // Without a bill on show this is falsy, and the result is null.
  const contactId = invoiceId && bills(shop).find(invoiceId)?.contactId
  const party = contactId ? contacts(shop).find(contactId) : null
  return party && names.parties.hasWord(soundOf(party.displayName.split(' ')[0] ?? ''))
    ? { found: [{ id: party.id, names: [party.displayName], party }], spoken: party.displayName }
    : null
}

const isRunningOut = heard(`khatam|khatm|khalas|khute|khuti|khutva|khutvani|khutvanu|
  (running|run|runs|going) out|finishing|finished`)

/** "Kaun si dawa khatam hone wali hai" may mean hundreds: of most of them there is plenty. */
function leastFirst({ shop }: Asked, found: readonly KnownItem[]): KnownItem[] {
  // Goods missing from the map count as 0 and so come near the front, behind those with negative
  // stock.
  const stock = onHand(shop)
  return found.toSorted((a, b) => (stock.get(a.id) ?? 0) - (stock.get(b.id) ?? 0))
}

/**
 * "Kitne scooter hai" asks for the scooters, whatever their makers call them, before covers and batteries for them. Of
 * goods without numbers of their own the tax code tells too little: a kurti is no frock.
 */
function withKind({ said, names }: Asked, found: readonly KnownItem[]): readonly KnownItem[] {
  const [one, ...others] = mentionsIn(said, names, 'goods').filter(isGoods)
  // Leaves the goods as found unless a single mention of exactly one word was made: a longer name
  // has already said more than the kind.
  if (!one || others.length > 0 || one.end > one.at + 1) return found
  const { sound } = said.words[one.at]!
  // The sound is tried with and without a final s, and the Set drops the double where there was
  // none to cut.
  const own = [...new Set([sound, sound.replace(/s$/, '')])]
    .flatMap(names.items.ofKind)
    .filter(({ item }) => item.tracksSerials)
  // If one of these is among the found goods, the search has already understood the kind and
  // nothing is added. Otherwise they go in front, so that the cut to six in stockOf takes the
  // accessories first.
  return own.length === 0 || found.some((item) => own.includes(item)) ? found : [...own, ...found]
}

/** Of each that is called so: "sugar" may be loose and in packets. */
function stockOf(asked: Asked, found: readonly KnownItem[]): GuideReply {
  // Order matters only where something will be cut off: of 40 medicines found, the six with least
  // stock are told, while six or fewer are all told anyway.
  const isSorted = found.length > MOST_TOLD && isRunningOut(asked.said)
  const told = isSorted ? leastFirst(asked, found) : found
  const all = told.slice(0, MOST_TOLD).map(({ id, name, unit }) => {
    const quantity = signedQuantity(onHandOf(asked.shop, id))
    return { quantity, unit, text: say(asked, 'inStock', name, `${quantity} ${unit ?? ''}`.trim()) }
  })
  const [item] = all
  const text = all.map((one) => one.text).join('\n')
  // The card has room for one item, so with several found the text goes alone.
  return item && found.length === 1
    ? answer(asked, text, {
        topic: 'item_stock',
        found: true,
        quantity: item.quantity,
        item: { unit: item.unit },
      })
    : answer(asked, text)
}

/** Sales of today and of this month stand on cards of their own. */
export const salesOver = (usual: 'day' | 'month') =>
  ofDealings(
    'reports.read',
    (asked, days) => {
      const { shop, today } = asked
      // Goods and then a colleague are looked for before the shop's own figures, which would
      // answer for everything sold and pass over who or what was named.
      if (itemsIn(asked).length > 0) return itemSales(asked, days)
      const seller = colleagueIn(asked)
      if (seller) {
        // A colleague without sales in these days is missing from the map and is told as 0.
        return { value: rupees(soldByEach(asked, days).get(seller.name) ?? 0), of: seller.name }
      }
      const { salesPaise, billCount, returnsPaise } = figuresOf(shop, days)
      // The sentences below speak of the whole shop, so for one party just the amount is returned.
      if (days.contactId) return rupees(salesPaise)
      const { from, to } = days
      if (from === today && to === today) {
        const figures = { topic: 'sales_today', salesPaise, bills: billCount } as const
        const sold = say(asked, 'soldToday', rupeeDigits(salesPaise), billCount)
        // Home tells the bills as they were written.
        const back = returnsPaise > 0 && say(asked, 'returnsTakenOff', rupeeDigits(returnsPaise))
        return answer(asked, [sold, back].filter(Boolean).join(' '), figures)
      }
      const month = monthOf(today)
      // Both ends must match monthOf; a part of the month falls through and is told with its
      // dates.
      if (from === month.from && to === month.to) {
        const figures = { topic: 'sales_month', salesPaise } as const
        return answer(asked, say(asked, 'soldThisMonth', rupeeDigits(salesPaise)), figures)
      }
      const span = [from, to].map((day) => shortDay(asked, day))
      // A single day is passed twice, as from and to, and soldOn is the wording for that.
      const key = from === to ? 'soldOn' : 'soldThen'
      return answer(asked, say(asked, key, rupeeDigits(salesPaise), ...span))
    },
    usual,
  )

/** Who a balance is asked of: by name, or because a bill of theirs is on show. */
function whose(asked: Asked): Whose {
  const who = whoIn(asked)
  // Payers are looked up only when no party was found, so a party found by name goes first.
  const payers = who.found.length === 0 ? payersOf(asked) : []
  if (payers.length > 0) {
    return { found: payers, spoken: who.spoken ?? payers[0]!.party.displayName }
  }
  // The bill's customer is taken only when no name was said. A name that nobody bears is kept, so
  // that balanceOf can ask back about it instead of answering for someone else.
  return who.spoken === null ? (partyOnShow(asked) ?? who) : who
}

/**
 * The box is the right that goes with a figure; debtors reads what customers owe without checking
 * it again, so a new caller has to see to that. satisfies checks the entries as Figure but keeps
 * their exact keys.
 */
export const BASIC_FIGURES = {
  onHand: ofItems('inventory.read', (asked, found) => stockOf(asked, withKind(asked, found))),
  price: ofItems('catalog.read', (asked, found) => answer(asked, pricesOf(asked, found))),
  balance: { box: 'contacts.read', tell: (asked) => balanceOf(asked, whose(asked)) },
  phoneOf: { box: 'contacts.read', tell: (asked) => answer(asked, phoneOf(asked, whose(asked))) },
  debtors: { box: 'payments.read', tell: debtors },
  toPay: { box: 'purchases.read', tell: toPay },
  sales: salesOver('day'),
} as const satisfies Record<string, Figure>
