/*
 * Answers questions about a shop's money: what came in and went out, what is held, owed or earned,
 * and the GST to pay. An entry pairs the right it needs with a tell function, and the wrappers
 * figure, ofDays and ofDealings settle the days and the party and put the label before the result.
 * Sums stay in paise until rupees or rupeeDigits writes them out, so adding and comparing must
 * come before that. The table of figures takes in MONEY_FIGURES by key, while dealtWith reaches
 * some of the same figures straight from a sentence about one party.
 */
import type { GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { sumOf } from '#/billing/sumOf'
import { isBankMode } from '#/books/banking/rules/depositAccount'
import { monthBefore } from '#/books/reports/rules/dayRange'
import { heldAt } from '../../banking/places'
import { moneyAccounts } from '../../banking/accounts'
import { soldLines } from '../../books/books'
import { ALL_DAYS, type Amount, type Days } from '../../books/voucher'
import { businessOf, schemeOn } from '../../business/business'
import { expenseCategories } from '../../expenses/answers'
import { costOfBought } from '../../figures/costOfBought'
import { figuresOf, purchasesOf } from '../../figures/figures'
import { heldAdvances } from '../../figures/heldAdvances'
import { gstDue } from '../../figures/gstDue'
import { billsAsked, owedInAll } from '../../figures/owedInAll'
import { profitOf } from '../../figures/profit'
import { earnedIn } from '../../figures/statements'
import type { Contact } from '../../parties/parties'
import { customerActivity } from '../../reports/insights/customerActivity'
import { type ReturnPeriod, returnPeriod } from '../../returns/dueDays'
import { periodOfMonth } from '../../returns/periods'
import { type OpenTax, taxToPay } from '../../returns/taxPaidFor'
import { answer, type Asked, cannot, say } from '../Asked'
import { alsoCalled } from '../read/costs'
import { openParty } from '../read/byName'
import { dealIn } from '../read/deal'
import { findDocuments } from '../read/documents'
import { numberNear } from '../read/amounts'
import { heard } from '../read/heard'
import { partyOf, theParty, whoIn } from '../read/party'
import { soundOf } from '../words/sound'
import { salesOver } from './basic'
import { itemsIn, partyName } from './said'
import { daysNamed, monthName, shortDay } from './periods'
import { colleagueIn, collectedBy, soldByEach } from './team'
import { type Figure, figure, ofDays, ofDealings, rupees, sums, type Told } from './told'

/** "Bijli pe kitna kharcha": a category of expenses, or goods that were bought. */
function spentOn(asked: Asked, days: Days): Told {
  const { shop, said } = asked
  const words = new Set(said.words.flatMap(({ sound }) => sound || []))
  // Compares by sound, word by word, so that one word of a longer category is enough. Words of one
  // or two letters are passed over, or a short "of" would match half the list.
  const calledBy =
    (sounds: ReadonlySet<string>) =>
    ({ category }: { category: string }) =>
      category.split(/[^\p{L}\p{M}]+/u).some((word) => word.length > 2 && sounds.has(soundOf(word)))
  // One that cost nothing in these days is asked about all the same.
  const ever = expenseCategories(shop, ALL_DAYS)
  // Other names for a cost are tried only where no category is called by the words themselves.
  // Were both tried at once, a category named outright would be mixed with others that merely mean
  // the same.
  const isCalled = ever.some(calledBy(words)) ? calledBy(words) : calledBy(alsoCalled(words))
  const named = ever.filter(isCalled)
  const items = itemsIn(asked)
  const bought = costOfBought(shop, days, items)
  // A name can fit both an item and a category. Goods win when something was spent on them in
  // these days; at zero they win only if no category is called so.
  if (bought !== 0 || (items.length > 0 && named.length === 0)) {
    return { value: rupees(bought), of: items.map(({ name }) => name).join(', ') }
  }
  const all = expenseCategories(shop, days)
  // The test is on the categories of all days, not on those left after filtering. A named category
  // without expenses in these days thus gives ₹0 under its own name, and not the sum of
  // everything.
  const shown = named.length > 0 ? all.filter(isCalled) : all
  return {
    value: rupees(sumOf(shown, ({ totalPaise }) => totalPaise)),
    rows: shown.map((one) => `${one.category || '—'}: ${rupees(one.totalPaise)}`),
    of: named.map(({ category }) => category).join(', '),
  }
}

/** "Ravi ne kitna diya", "Metro ko kitna diya", "Gita ne kitna liya": what went between somebody and the shop. */
export function dealtWith(asked: Asked, { type }: Pick<Contact, 'type'>): GuideReply {
  const isIn = dealIn(asked.said, asked.names).way === 'in'
  const box = type === 'VENDOR' ? 'purchases.read' : 'reports.read'
  if (!asked.can(box)) return cannot(asked, 'notAllowed')
  // The kind of party and the direction together pick the figure. From a supplier "in" is goods
  // bought, and to a customer "out" is goods sold; the two cases left over are money, received or
  // paid.
  if (type === 'VENDOR' && isIn) return MONEY_FIGURES.purchases.tell(asked, 'purchases')
  if (type !== 'VENDOR' && !isIn) return salesOver('month').tell(asked, 'sales')
  return isIn ? collected('month').tell(asked, 'collection') : paidOut.tell(asked, 'pay_supplier')
}

/**
 * Has to stand above MONEY_FIGURES, which calls it while the module loads. The usual span differs
 * by caller: the collection figure means today, a question about one party means this month.
 */
const collected = (usual: 'day' | 'month') =>
  ofDealings(
    'reports.read',
    (asked, days) => {
      // colleagueIn gives null as soon as a customer or supplier is named, so a party's payments
      // are never taken for those of a colleague. They go on to figuresOf, with the contactId that
      // ofDealings put into days.
      const { name, userId } = colleagueIn(asked) ?? {}
      if (!userId) return rupees(figuresOf(asked.shop, days).collectedPaise)
      const taken = collectedBy(asked, days, userId)
      const value = rupees(sumOf([...taken.values()], (paise) => paise))
      // One way of paying alone would only repeat the total, so the split is left out then.
      return { value, rows: taken.size > 1 ? largestFirst(taken) : [], of: name }
    },
    usual,
  )
const paidOut = ofDealings('reports.read', ({ shop }, days) =>
  rupees(figuresOf(shop, days).paidOutPaise),
)

const gstOfDays = ofDays('reports.read', ({ shop, today }, days) =>
  rupees(gstDue(shop, days, figuresOf(shop, days), today).currentPaise),
)

function taxText(asked: Asked, { days, dueDay, leftPaise, isOver }: OpenTax): string {
  // The set folds a period within one month into a single name: 1 to 30 June gives "June", while 1
  // April to 30 June gives "April – June".
  const months = [...new Set([days.from, days.to].map((day) => monthName(asked, day)))]
  const due = `${Number(dueDay.slice(8))} ${monthName(asked, dueDay)}`
  // Days are ISO strings, so they compare as text. With a due day of 18 July, a period that ended
  // on 30 June is due up to and including the 18th and late from the 19th. One still running is
  // told as so far.
  const key = isOver ? (dueDay < asked.today ? 'gstLate' : 'gstDue') : 'gstSoFar'
  return say(asked, key, rupeeDigits(leftPaise), months.join(' – '), due)
}

/** What is late first: this month alone would hide it. */
const gstOpen = figure('reports.read', (asked) => {
  const told = taxToPay(asked.shop, asked.today).map((tax) => taxText(asked, tax))
  // With no tax open the joined text is empty, and ₹0 is told instead.
  return told.join('; ') || rupees(0)
})

/** Under the composition scheme a quarter is paid at once: up to its last day the one that is over, then the next. */
function quarterDue({ shop, today }: Asked): ReturnPeriod {
  const { stateCode } = businessOf(shop)
  const quarterOf = (day: string) =>
    returnPeriod('CMP08', periodOfMonth(day.slice(0, 7), true), stateCode)
  // The month before is enough to find the earlier quarter. On 10 July it is June, so before is
  // April to June; in August it is July, and both are the same quarter.
  const [before, now] = [quarterOf(monthBefore(today).from), quarterOf(today)]
  return today <= before.dueDay ? before : now
}

const gstOfQuarter = figure('reports.read', (asked) => {
  const { shop, today } = asked
  const { days, dueDay } = quarterDue(asked)
  const leftPaise = gstDue(shop, days, figuresOf(shop, days), today).currentPaise
  // The last day still belongs to the running quarter, hence the strict comparison.
  return taxText(asked, { days, dueDay, leftPaise, isOver: days.to < today })
})

function gstAsked(asked: Asked): Figure {
  const business = businessOf(asked.shop)
  // Days that were named come first, whatever the registration: the open or quarterly tax would
  // answer for other days than those asked about.
  if (daysNamed(asked)) return gstOfDays
  if (business.registrationType === 'regular') return gstOpen
  // Being under composition now is not enough. The scheme must also hold on the last day of the
  // quarter that would be told, else the tax is reckoned by days.
  const isInScheme =
    business.registrationType === 'composition' &&
    schemeOn(business, quarterDue(asked).days.to).registrationType === 'composition'
  return isInScheme ? gstOfQuarter : gstOfDays
}

/** What an account opened with names no way of paying: where it lies is told by the account alone. */
function moneyHeld({ shop, today }: Asked, isCash: boolean): number {
  const types = new Map(
    moneyAccounts(shop)
      .list()
      .map(({ id, type }) => [id, type]),
  )
  // The kind of account decides where it is known, and the mode of payment only where it is not.
  // Cash and bank ask the same question with opposite answers, so an amount falls into exactly one
  // of them.
  const counts = ({ bankAccountId, mode = '' }: Pick<Amount, 'bankAccountId' | 'mode'>) => {
    const type = bankAccountId && types.get(bankAccountId)
    return isCash === (type ? type === 'CASH' : !isBankMode(mode))
  }
  const held = heldAt(shop, today, { counts })
  return [...held.values()].reduce((sum, { paise }) => sum + paise, 0)
}

/** Each with its sum, the largest first. */
const largestFirst = (all: Iterable<readonly [name: string, paise: number]>): string[] =>
  [...all].toSorted(([, a], [, b]) => b - a).map(([name, paise]) => `${name}: ${rupees(paise)}`)

const isOverdue = heard('overdue|over due|ovradyu')

const withoutCost = (asked: Asked, lines: number): string[] =>
  lines > 0 ? [say(asked, 'costUnknown', lines)] : []

export const MONEY_FIGURES = {
  /** What customers have with the shop beyond all that they owe. */
  paidAhead: figure('payments.read', (asked) => {
    const whose = partyOf(asked.said, asked.names)
    const who = theParty(whose)?.party.displayName
    // Of one of several nobody wants to hear what all customers have paid.
    const open = whose.found.length > 1 ? openParty(asked, whose) : null
    if (open) return answer(asked, open)
    const held = heldAdvances(asked.shop).items.filter(
      ({ isTakenOff, customer }) => !isTakenOff && (!who || customer === who),
    )
    const paiseOf = (some: typeof held) => sumOf(some, ({ heldPaise }) => heldPaise)
    const each = [...Map.groupBy(held, ({ customer }) => customer ?? '—')]
    const rows = each.map(([name, own]) => `${name}: ${rupees(paiseOf(own))}`)
    // For one customer the rows would repeat the sum, so they are given only for all together.
    return { value: rupees(paiseOf(held)), rows: who ? [] : rows, of: who }
  }),
  profit: ofDealings('reports.read', (asked, days) => {
    const { shop } = asked
    const items = itemsIn(asked)
    if (items.length === 0 && !days.contactId) {
      const { paise, linesWithoutCost, kitchenStockPaise = 0 } = earnedIn(shop, days)
      const inKitchen =
        kitchenStockPaise > 0 ? [say(asked, 'inKitchen', rupeeDigits(kitchenStockPaise))] : []
      return { value: rupees(paise), rows: [...withoutCost(asked, linesWithoutCost), ...inKitchen] }
    }
    // The ids here and the grouping of profitOf below must be chosen by the same test, since rows
    // are matched by key. Items outrank the party, which still narrows the sales through
    // days.contactId.
    const own = new Set(items.length > 0 ? items.map(({ id }) => id) : [days.contactId])
    const sold = profitOf(shop, days, items.length > 0 ? 'item' : 'party').rows.filter(({ key }) =>
      own.has(key),
    )
    return {
      value: rupees(sumOf(sold, ({ profitPaise }) => profitPaise)),
      rows: withoutCost(
        asked,
        sumOf(sold, ({ missingCostLines }) => missingCostLines),
      ),
      of: items.map(({ name }) => name).join(', '),
    }
  }),
  cash: figure('reports.read', (asked) => rupees(moneyHeld(asked, true))),
  bank: figure('reports.read', (asked) => {
    const named = moneyAccounts(asked.shop)
      .list()
      .filter(({ type }) => type !== 'CASH').length
    return { value: rupees(moneyHeld(asked, false)), of: named > 1 ? String(named) : undefined }
  }),
  collection: collected('day'),
  salesByMode: ofDays(
    'reports.read',
    ({ shop }, days) => {
      // Modes at zero are dropped before adding up, which leaves the total unchanged.
      const modes = Object.entries(figuresOf(shop, days).byMode).filter(([, paise]) => paise !== 0)
      return {
        value: rupees(modes.reduce((sum, [, paise]) => sum + paise, 0)),
        rows: modes.map(([mode, paise]) => `${mode}: ${rupees(paise)}`),
      }
    },
    'day',
  ),
  salesByStaff: ofDays(
    'reports.read',
    (asked, days) => sums(largestFirst(soldByEach(asked, days))),
    'day',
  ),
  purchases: ofDealings('purchases.read', (asked, days) => {
    const items = itemsIn(asked)
    const paise =
      items.length > 0 ? costOfBought(asked.shop, days, items) : purchasesOf(asked.shop, days)
    return { value: rupees(paise), of: items.map(({ name }) => name).join(', ') }
  }),
  spent: ofDays('reports.read', spentOn),
  gstToPay: {
    box: 'reports.read',
    // The choice waits until the question is there, as it depends on the business and the days
    // named. The key is handed on so that the label stays the same.
    tell: (asked, key) => gstAsked(asked).tell(asked, key),
  },
  gstCredit: ofDays('reports.read', ({ shop }, days) =>
    rupees(figuresOf(shop, days).inputGstPaise),
  ),
  lastBill: figure('billing.read', (asked) => billsOf(asked, 1)),
  bills: figure('billing.read', (asked) => billsOf(asked)),
  unpaidBills: figure('payments.read', (asked) => {
    const party = theParty(whoIn(asked, 'customer'))
    const days = numberNear(asked.said, 'days')
    // Numbers are read in thousandths: "30 days" comes as 30000, so a bill 45 days late passes and
    // one 12 days late does not. For a named party that bound is ignored. A word for overdue also
    // shuts out what is due today, at 0 days late.
    const isAsked = ({ daysLate }: { daysLate: number }) =>
      (party !== null || days === null || daysLate >= days / 1000) &&
      (daysLate > 0 || !isOverdue(asked.said))
    const owed = owedInAll(asked.shop, party?.id)
    const bills = owed
      .flatMap((one) => one.bills)
      .filter((bill) => bill.balanceDuePaise > 0 && isAsked(bill))
      .map(({ invoiceNumber, balanceDuePaise }) => [invoiceNumber, balanceDuePaise] as const)
    // What is owed from before the shop kept its books here is on no bill, and older than most.
    const older = (days === null ? [] : owed).flatMap(({ contactId, openingAsked }) =>
      openingAsked
        .filter(isAsked)
        .map(({ paise }) => [partyName(asked, contactId), paise] as const),
    )
    // Opening dues go first because figure writes out only the first eight rows. The headline is
    // the number of rows, as no value is given.
    const rows = [...older, ...bills].map(([name, paise]) =>
      [name, rupees(paise)].filter(Boolean).join(': '),
    )
    return { rows, of: party?.party.displayName }
  }),
  onCredit: ofDays(
    'payments.read',
    ({ shop }, { from, to }) =>
      rupees(
        sumOf(
          billsAsked(shop).filter(({ day }) => day >= from && day <= to),
          ({ balanceDuePaise }) => balanceDuePaise,
        ),
      ),
    'day',
  ),
  bestCustomers: ofDays('reports.read', ({ shop }, days) =>
    largestFirst(
      profitOf(shop, days, 'party').rows.map(({ label, salesPaise }) => [label, salesPaise]),
    ),
  ),
  lostCustomers: figure('contacts.read', (asked) =>
    customerActivity(asked.shop, 60).rows.flatMap(({ name, status, lastBillOn }) =>
      status === 'inactive' && lastBillOn ? `${name}: ${shortDay(asked, lastBillOn)}` : [],
    ),
  ),
  visits: ofDays(
    'billing.read',
    ({ shop }, days) => new Set([...soldLines(shop, days)].map(({ contactId }) => contactId)).size,
    'day',
  ),
  pastVisits: figure('billing.read', (asked) => billsOf(asked)),
} as const satisfies Record<string, Figure>

function billsOf(asked: Asked, atMost?: number) {
  const { said, names, shop } = asked
  const party = theParty(partyOf(said, names, 'customer', undefined, atMost === undefined))
  // Without atMost the slice keeps everything. With 1 it keeps the first, so the last bill depends
  // on the order findDocuments gives.
  const rows = findDocuments(shop, 'invoice', party ? { contactId: party.id } : {})
    .slice(0, atMost)
    .map(({ number, partyName, date, totalPaise }) =>
      [number, party ? null : partyName, date && shortDay(asked, date), rupees(totalPaise ?? 0)]
        .filter(Boolean)
        .join(' · '),
    )
  // No more than the last ones are read, so that their number says nothing.
  return party && rows.length === 0
    ? answer(asked, say(asked, 'nothingThere'))
    : sums(rows, party?.party.displayName)
}
