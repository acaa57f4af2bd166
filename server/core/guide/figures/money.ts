import type { GuideReply } from '#/assistant/rules/guideReply'
import { isBankMode } from '#/books/banking/rules/depositAccount'
import { heldAt } from '../../banking/places'
import { moneyAccounts } from '../../banking/accounts'
import { soldLines } from '../../books/books'
import { type Days, isWithin } from '../../books/voucher'
import { expenseCategories } from '../../expenses/answers'
import { figuresOf, purchasesOf } from '../../figures/figures'
import { gstDue } from '../../figures/gstDue'
import { billsAsked } from '../../figures/owedInAll'
import { profitOf } from '../../figures/profit'
import { earnedIn } from '../../figures/statements'
import type { Contact } from '../../parties/parties'
import { openPurchases } from '../../purchases/bills'
import { supplierReturns } from '../../purchases/returns'
import { customerActivity } from '../../reports/insights/customerActivity'
import { salesmanOf, salesOf } from '../../reports/trade/billFacts'
import { answer, type Asked, cannot, say } from '../Asked'
import type { KnownItem } from '../names/shopNames'
import { dealIn } from '../read/deal'
import { findDocuments } from '../read/documents'
import { numberNear } from '../read/amounts'
import { partyOf, theParty } from '../read/party'
import { soundOf } from '../words/sound'
import { sales } from './basic'
import { itemsIn, scopeOf } from './said'
import { periodIn, shortDay, spanText } from './periods'
import { type Figure, figure, listed, priced, rupees, told } from './told'

/** What some items have cost that were bought in some days, less those that went back. */
function boughtPaise(
  { shop }: Asked,
  days: Days & { contactId?: string },
  items: readonly KnownItem[],
) {
  const ids = new Set(items.map(({ id }) => id))
  const lines = openPurchases(shop)
    .filter(({ billDate }) => isWithin(billDate, days))
    .filter(({ contactId }) => !days.contactId || contactId === days.contactId)
    .flatMap((bill) => bill.lines.filter(({ productId }) => ids.has(productId ?? '')))
  const back = Map.groupBy(
    supplierReturns(shop).list({ where: { status: 'ISSUED' } }),
    ({ purchaseBillLineId }) => purchaseBillLineId,
  )
  const sum = (rows: readonly { totalPaise: number }[] = []): number =>
    rows.reduce((all, { totalPaise }) => all + totalPaise, 0)
  return sum(lines) - lines.reduce((all, { id }) => all + sum(back.get(id)), 0)
}

/** "Bijli pe kitna kharcha": a category of expenses, or goods that were bought. */
function spentOn(asked: Asked) {
  const days = periodIn(asked, 'month')
  const all = expenseCategories(asked.shop, days)
  const said = new Set(asked.said.words.flatMap(({ sound }) => sound || []))
  const named = all.filter(({ category }) =>
    category.split(/[^\p{L}\p{M}]+/u).some((word) => word.length > 2 && said.has(soundOf(word))),
  )
  const bought = boughtPaise(asked, days, itemsIn(asked))
  const shown = named.length > 0 ? named : all
  const paise = bought || shown.reduce((sum, { totalPaise }) => sum + totalPaise, 0)
  const rows =
    bought > 0 ? [] : shown.map((one) => `${one.category || '—'}: ${rupees(one.totalPaise)}`)
  return { days, paise, rows: rows.slice(0, 5) }
}

/** "Ravi ne kitna diya", "Metro ko kitna diya", "Gita ne kitna liya": what went between somebody and the shop. */
export function dealtWith(asked: Asked, { type }: Pick<Contact, 'type'>): GuideReply {
  const { days, text } = scopeOf(asked, 'month')
  const isIn = dealIn(asked.said, asked.names).way === 'in'
  if (type === 'VENDOR' && !asked.can('purchases.read')) return cannot(asked, 'notAllowed')
  if (type === 'VENDOR' && isIn) return MONEY_FIGURES.purchases.tell(asked)
  if (type !== 'VENDOR' && !isIn) return sales(asked, 'month')
  const { collectedPaise, paidOutPaise } = figuresOf(asked.shop, days)
  return isIn
    ? told(asked, 'collection', rupees(collectedPaise), text)
    : told(asked, 'pay_supplier', rupees(paidOutPaise), text)
}

const isInDrawer = ({ mode }: { mode?: string }): boolean => !isBankMode(mode ?? '')

function moneyHeld({ shop, today }: Asked, isCash: boolean): number {
  const held = heldAt(shop, today, { counts: (one) => isInDrawer(one) === isCash })
  return [...held.values()].reduce((sum, { paise }) => sum + paise, 0)
}

export const MONEY_FIGURES = {
  profit: figure('reports.read', (asked) => {
    const { days, text } = scopeOf(asked, 'month')
    const items = itemsIn(asked)
    const of = items.length > 0 ? items.map(({ id }) => id) : [days.contactId].filter(Boolean)
    const rows = profitOf(asked.shop, days, items.length > 0 ? 'item' : 'party').rows
    const own = rows.filter(({ key }) => of.includes(key))
    const paise =
      of.length > 0
        ? own.reduce((sum, { profitPaise }) => sum + profitPaise, 0)
        : earnedIn(asked.shop, days)
    return told(asked, 'profit', rupees(paise), [...items.map(({ name }) => name), text].join(', '))
  }),
  cash: figure('reports.read', (asked) => told(asked, 'cash', rupees(moneyHeld(asked, true)))),
  bank: figure('reports.read', (asked) => {
    const named = moneyAccounts(asked.shop).list().length
    const paise = moneyHeld(asked, false)
    return told(asked, 'bank', rupees(paise), named > 1 ? String(named) : undefined)
  }),
  collection: figure('reports.read', (asked) => {
    const { days, text } = scopeOf(asked)
    return told(asked, 'collection', rupees(figuresOf(asked.shop, days).collectedPaise), text)
  }),
  salesByMode: figure('reports.read', (asked) => {
    const days = periodIn(asked)
    const { byMode } = figuresOf(asked.shop, days)
    const modes = Object.entries(byMode).filter(([, paise]) => paise !== 0)
    const rows = modes.map(([mode, paise]) => `${mode}: ${rupees(paise)}`)
    const all = modes.reduce((sum, [, paise]) => sum + paise, 0)
    const text = told(asked, 'salesByMode', rupees(all), spanText(asked, days)).say
    return answer(asked, [text, ...rows].join('\n'))
  }),
  salesByStaff: figure('reports.read', (asked) => {
    const days = periodIn(asked)
    const sums = new Map<string, number>()
    for (const { bill, paise } of salesOf(asked.shop, days)) {
      const name = salesmanOf(asked.shop, bill.id) || '—'
      sums.set(name, (sums.get(name) ?? 0) + paise)
    }
    const rows = [...sums]
      .toSorted(([, a], [, b]) => b - a)
      .map(([name, paise]) => `${name}: ${rupees(paise)}`)
    return priced(asked, 'salesByStaff', rows, spanText(asked, days))
  }),
  purchases: figure('purchases.read', (asked) => {
    const { days, text } = scopeOf(asked, 'month')
    const items = itemsIn(asked)
    const paise = items.length > 0 ? boughtPaise(asked, days, items) : purchasesOf(asked.shop, days)
    return told(
      asked,
      'purchases',
      rupees(paise),
      [...items.map(({ name }) => name), text].join(', '),
    )
  }),
  spent: figure('reports.read', (asked) => {
    const { days, paise, rows } = spentOn(asked)
    const text = told(asked, 'spent', rupees(paise), spanText(asked, days)).say
    return answer(asked, [text, ...rows].join('\n'))
  }),
  gstToPay: figure('reports.read', (asked) => {
    const { shop, today } = asked
    const days = periodIn(asked, 'month')
    const { currentPaise } = gstDue(shop, days, figuresOf(shop, days), today)
    return told(asked, 'gstToPay', rupees(currentPaise), spanText(asked, days))
  }),
  gstCredit: figure('reports.read', (asked) => {
    const days = periodIn(asked, 'month')
    const { inputGstPaise } = figuresOf(asked.shop, days)
    return told(asked, 'gstCredit', rupees(inputGstPaise), spanText(asked, days))
  }),
  lastBill: { box: 'billing.read', tell: (asked) => billsOf(asked, 'lastBill', 1) },
  bills: { box: 'billing.read', tell: (asked) => billsOf(asked, 'bills') },
  unpaidBills: figure('payments.read', (asked) => {
    const { said, names, shop } = asked
    const party = theParty(partyOf(said, names, 'customer', undefined, true))
    const days = numberNear(said, 'days')
    const open = billsAsked(shop, party?.id).filter(
      ({ daysLate, balanceDuePaise }) =>
        balanceDuePaise > 0 && (party !== null || days === null || daysLate >= days / 1000),
    )
    const rows = open.map(({ invoiceNumber, balanceDuePaise }) =>
      [invoiceNumber, rupees(balanceDuePaise)].filter(Boolean).join(': '),
    )
    return listed(asked, 'unpaidBills', rows, party?.party.displayName)
  }),
  bestCustomers: figure('reports.read', (asked) => {
    const days = periodIn(asked, 'month')
    const { rows } = profitOf(asked.shop, days, 'party')
    const best = rows.toSorted((a, b) => b.salesPaise - a.salesPaise)
    const lines = best.map(({ label, salesPaise }) => `${label}: ${rupees(salesPaise)}`)
    return listed(asked, 'bestCustomers', lines, spanText(asked, days))
  }),
  lostCustomers: figure('contacts.read', (asked) => {
    const rows = customerActivity(asked.shop, 60).rows.flatMap(({ name, status, lastBillOn }) =>
      status === 'inactive' && lastBillOn ? `${name}: ${shortDay(asked, lastBillOn)}` : [],
    )
    return listed(asked, 'lostCustomers', rows)
  }),
  visits: figure('billing.read', (asked) => {
    const days = periodIn(asked)
    const buyers = new Set([...soldLines(asked.shop, days)].map(({ contactId }) => contactId))
    return told(asked, 'visits', buyers.size, spanText(asked, days))
  }),
  pastVisits: { box: 'billing.read', tell: (asked) => billsOf(asked, 'pastVisits') },
} as const satisfies Record<string, Figure>

function billsOf(asked: Asked, key: string, atMost?: number) {
  const { said, names, shop } = asked
  const party = theParty(partyOf(said, names, 'customer', undefined, atMost === undefined))
  const found = findDocuments(shop, 'invoice', party ? { contactId: party.id } : {})
  const rows = found
    .slice(0, atMost)
    .map(({ number, partyName, date, totalPaise }) =>
      [number, party ? null : partyName, date && shortDay(asked, date), rupees(totalPaise ?? 0)]
        .filter(Boolean)
        .join(' · '),
    )
  if (party && rows.length === 0) return answer(asked, say(asked, 'nothingThere'))
  // No more than the last ones are read, so that their number says nothing.
  return priced(asked, key, rows, party?.party.displayName)
}
