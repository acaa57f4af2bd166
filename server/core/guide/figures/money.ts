import { isBankMode } from '#/books/banking/rules/depositAccount'
import { heldAt } from '../../banking/places'
import { moneyAccounts } from '../../banking/accounts'
import { qtyToMillis } from '#/billing/units'
import { soldLines } from '../../books/books'
import { type Days, isWithin } from '../../books/voucher'
import { expenseCategories } from '../../expenses/answers'
import { figuresOf } from '../../figures/figures'
import { gstDue } from '../../figures/gstDue'
import { billsAsked } from '../../figures/owedInAll'
import { profitOf } from '../../figures/profit'
import { openPurchases } from '../../purchases/bills'
import { customerActivity } from '../../reports/insights/customerActivity'
import { salesmanOf, salesOf } from '../../reports/trade/billFacts'
import { answer, type Asked, say } from '../Asked'
import { findDocuments } from '../read/documents'
import { numberNear } from '../read/amounts'
import { partyOf, theParty, whoIn } from '../read/party'
import { soundOf } from '../words/sound'
import { itemsIn } from './said'
import { shortDay } from './periods'
import { type Figure, figure, ofDays, rupees, sums } from './told'

/** What was bought in some days: of some items, or of all. */
const boughtPaise = ({ shop }: Asked, days: Days, ids: ReadonlySet<string>): number =>
  openPurchases(shop)
    .filter(({ billDate }) => isWithin(billDate, days))
    .flatMap(({ lines }) => lines)
    .filter(({ productId }) => ids.size === 0 || ids.has(productId ?? ''))
    .reduce((sum, line) => {
      const millis = qtyToMillis(line.quantity) ?? 0
      return sum + Math.round((millis * line.unitCostPaise) / 1000)
    }, 0)

/** "Bijli pe kitna kharcha": a category of expenses, or goods that were bought. */
function spentOn(asked: Asked, days: Days) {
  const all = expenseCategories(asked.shop, days)
  const said = new Set(asked.said.words.flatMap(({ sound }) => sound || []))
  const named = all.filter(({ category }) =>
    category.split(/[^\p{L}\p{M}]+/u).some((word) => word.length > 2 && said.has(soundOf(word))),
  )
  const items = new Set(itemsIn(asked).map(({ id }) => id))
  const bought = items.size > 0 ? boughtPaise(asked, days, items) : 0
  const shown = named.length > 0 ? named : all
  const paise = bought || shown.reduce((sum, { totalPaise }) => sum + totalPaise, 0)
  const rows = bought > 0 ? [] : shown.map((one) => `${one.category}: ${rupees(one.totalPaise)}`)
  return { value: rupees(paise), rows }
}

const isInDrawer = ({ mode }: { mode?: string }): boolean => !isBankMode(mode ?? '')

function moneyHeld({ shop, today }: Asked, isCash: boolean): number {
  const held = heldAt(shop, today, { counts: (one) => isInDrawer(one) === isCash })
  return [...held.values()].reduce((sum, { paise }) => sum + paise, 0)
}

/** Each with its sum, the largest first. */
const largestFirst = (all: Iterable<readonly [name: string, paise: number]>): string[] =>
  [...all].toSorted(([, a], [, b]) => b - a).map(([name, paise]) => `${name}: ${rupees(paise)}`)

export const MONEY_FIGURES = {
  profit: ofDays('reports.read', ({ shop }, days) => {
    const { totals } = profitOf(shop, days, 'item')
    return rupees(totals.profitPaise - figuresOf(shop, days).expensesPaise)
  }),
  cash: figure('reports.read', (asked) => rupees(moneyHeld(asked, true))),
  bank: figure('reports.read', (asked) => {
    const named = moneyAccounts(asked.shop).list().length
    return { value: rupees(moneyHeld(asked, false)), of: named > 1 ? String(named) : undefined }
  }),
  collection: ofDays(
    'reports.read',
    ({ shop }, days) => rupees(figuresOf(shop, days).collectedPaise),
    'day',
  ),
  salesByMode: ofDays(
    'reports.read',
    ({ shop }, days) => {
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
    ({ shop }, days) => {
      const sold = new Map<string, number>()
      for (const { bill, paise } of salesOf(shop, days)) {
        const name = salesmanOf(shop, bill.id) || '—'
        sold.set(name, (sold.get(name) ?? 0) + paise)
      }
      return sums(largestFirst(sold))
    },
    'day',
  ),
  purchases: ofDays('purchases.read', (asked, days) => {
    const items = itemsIn(asked)
    const ids = new Set(items.map(({ id }) => id))
    const of = items.map(({ name }) => name).join(', ')
    return { value: rupees(boughtPaise(asked, days, ids)), of }
  }),
  spent: ofDays('reports.read', spentOn),
  gstToPay: ofDays('reports.read', ({ shop, today }, days) =>
    rupees(gstDue(shop, days, figuresOf(shop, days), today).currentPaise),
  ),
  gstCredit: ofDays('reports.read', ({ shop }, days) =>
    rupees(figuresOf(shop, days).inputGstPaise),
  ),
  lastBill: figure('billing.read', (asked) => billsOf(asked, 1)),
  bills: figure('billing.read', (asked) => billsOf(asked)),
  unpaidBills: figure('payments.read', (asked) => {
    const party = theParty(whoIn(asked, 'customer'))
    const days = numberNear(asked.said, 'days')
    const open = billsAsked(asked.shop, party?.id).filter(
      ({ daysLate, balanceDuePaise }) =>
        balanceDuePaise > 0 && (party !== null || days === null || daysLate >= days / 1000),
    )
    const rows = open.map(({ invoiceNumber, balanceDuePaise }) =>
      [invoiceNumber, rupees(balanceDuePaise)].filter(Boolean).join(': '),
    )
    return { rows, of: party?.party.displayName }
  }),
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
