import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { ContactLedger } from '#/masters/parties/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { type LedgerLine, ledgerOf, PARTY_ACCOUNTS } from '../books/ledger'
import { insurersOwe } from '../jobs/insurerShare'
import { contacts } from '../parties/parties'
import { paidOn } from '../papers/paperOf'
import { owedForOldItemsOf } from '../registers/oldItems'
import { owedBy } from './figures'
import { owedInAllBy } from './owedInAll'
import { daysAsked } from './periods'
import { unpaidBills } from './terms'

const A_YEAR = 365

/**
 * What others were paid on the bills that a member sees, one sum for each: their payments are not in what the member
 * sees of the books, and the customer would be asked for them again.
 */
function paidToOthers(shop: Shop, contactId: string): { bill: Saved<Bill>; paise: number }[] {
  if (!shop.isLimited) return []
  const paid = bills(shop)
    .list({ where: { contactId, status: 'ISSUED' } })
    .filter(({ paidPaise }) => paidPaise > 0)
  const ids = paid.map(({ id }) => id)
  const seen = paidOn(shop, ids)
  return paid.flatMap((bill) => {
    const own = (seen.get(bill.id) ?? []).reduce((sum, part) => sum + part.amountPaise, 0)
    return bill.paidPaise > own ? { bill, paise: bill.paidPaise - own } : []
  })
}

/**
 * Without the refunds and payments that only keep money for the customer. Where one has no other half here, such as a
 * deposit that became store credit, it changes what is owed, and stays.
 */
function withoutKept(lines: readonly LedgerLine[]): LedgerLine[] {
  const left = new Map<string, number>()
  for (const { voucher, paise } of lines) {
    const { keptFor } = voucher
    if (keptFor) left.set(keptFor, (left.get(keptFor) ?? 0) + paise)
  }
  return lines.filter(({ voucher: { keptFor } }) => !keptFor || left.get(keptFor) !== 0)
}

/** What stands between the shop and one party: without days, the last 12 months. */
export function contactLedger(
  shop: Shop,
  contactId: string,
  asked: { from?: string; to?: string },
): ContactLedger {
  const { displayName } = contacts(shop).get(contactId)
  const to = asked.to || indiaDay(shop.db.now())
  const from = asked.from || (addDays(daysAsked({ to }, 0).to, 1 - A_YEAR) ?? to)
  const days = daysAsked({ from, to }, shop.db.now())
  const ledger = ledgerOf(shop, { ...days, contactId, asDated: true }, PARTY_ACCOUNTS)

  // What was owed before the shop kept its books here is no line of its own, whatever day it is of.
  const inBooks = withoutKept(
    ledger.lines.filter(({ voucher }) => voucher.type !== 'opening-balance'),
  )
  const total = (paise: number[]) => paise.reduce((sum, part) => sum + part, 0)
  const toOthers = paidToOthers(shop, contactId)
  const documents = inBooks.flatMap((line) => {
    const { voucher, day } = line
    const other = voucher.type === 'invoice' && toOthers.find(({ bill }) => bill.id === voucher.id)
    if (!other) return line
    return [line, { voucher: { ...voucher, type: 'payment' as const }, day, paise: -other.paise }]
  })
  const before = toOthers.filter(({ bill }) => indiaDay(bill.invoiceDate) < days.from)
  const openingBalancePaise =
    ledger.closingPaise -
    total(inBooks.map(({ paise }) => paise)) -
    total(before.map(({ paise }) => paise))

  let runningBalancePaise = openingBalancePaise
  const lines = documents.map(({ voucher, day, paise }) => ({
    date: day,
    voucherType: voucher.type,
    voucherId: voucher.id,
    voucherNumber: voucher.number,
    debitPaise: Math.max(0, paise),
    creditPaise: Math.max(0, -paise),
    runningBalancePaise: (runningBalancePaise += paise),
  }))
  const { openingPaise, advancesPaise } = owedBy(shop, contactId)
  // What somebody else pays of it, such as an insurer, stands in the khata until it came.
  const unpaid = unpaidBills(shop, contactId)
  const owedOnBills = unpaid.map(({ balanceDuePaise, laterPaise }) => balanceDuePaise - laterPaise)
  const duesPaise = total(owedOnBills) + openingPaise
  const othersPaise = total(unpaid.map((bill) => bill.othersPaise))
  const askedPaise = owedInAllBy(shop, contactId)
  const isNow = days.to >= indiaDay(shop.db.now())
  return {
    displayName,
    ...days,
    openingBalancePaise,
    lines,
    duesPaise,
    ...(isNow && {
      owedPaise: askedPaise + othersPaise,
      askedPaise,
      insurerPaise: total(insurersOwe(shop, contactId).map(({ duePaise }) => duePaise)),
    }),
    closingBalancePaise: runningBalancePaise,
    totals: {
      debitPaise: total(lines.map(({ debitPaise }) => debitPaise)),
      creditPaise: total(lines.map(({ creditPaise }) => creditPaise)),
    },
    outstandingPaise: duesPaise,
    advancesHeldPaise: advancesPaise,
    toPayOutPaise: owedForOldItemsOf(shop, contactId),
  }
}
