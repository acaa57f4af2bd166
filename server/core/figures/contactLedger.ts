import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { ContactLedger } from '#/masters/parties/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { paiseOn, sumsOf } from '../books/books'
import { type LedgerLine, ledgerOf, PARTY_ACCOUNTS } from '../books/ledger'
import { FIRST_DAY, type VoucherType } from '../books/voucher'
import { insurersPartOf } from '../jobs/insurerShare'
import { creditNotes } from '../notes/creditNotes'
import { salesDebitNotes } from '../notes/debitNotes'
import { contacts } from '../parties/parties'
import { paidOn } from '../papers/paperOf'
import { farmersPaid } from '../purchases/paidBefore'
import { owedForOldItems } from '../registers/oldItems'
import { aboutBills } from './aboutBills'
import { owedBy } from './figures'
import { isStranger, owedInAllBy, paidToOthers } from './owedInAll'
import { daysAsked } from './periods'
import { unpaidBills } from './terms'

const A_YEAR = 365

const total = (paise: readonly number[]): number => paise.reduce((sum, part) => sum + part, 0)

const worthOf = (notes: readonly { totalPaise: number }[]): number =>
  total(notes.map(({ totalPaise }) => totalPaise))

interface ByOthers {
  bill: Saved<Bill>
  type: VoucherType
  /** A debit is above zero. */
  paise: number
}

/**
 * What others were paid on the bills that a member sees, took back and charged for them, one sum of each for a bill:
 * their documents are not in what the member sees of the books, and the customer would be asked for the money again.
 */
function doneByOthers(
  shop: Shop,
  contactId: string,
  onAccount: ReadonlyMap<string, number> | undefined,
): ByOthers[] {
  if (!shop.isLimited) return []
  const all = bills(shop).list({ where: { contactId, status: 'ISSUED' } })
  const paid = paidOn(
    shop,
    all.flatMap(({ id, paidPaise }) => (paidPaise > 0 ? id : [])),
  )
  return all.flatMap((bill) => {
    const { id, paidPaise, creditedPaise, debitedPaise } = bill
    const payments = total((paid.get(id) ?? []).map(({ amountPaise }) => amountPaise))
    const where = { originalInvoiceId: id, status: 'ISSUED' } as const
    const credits = creditedPaise ? worthOf(creditNotes(shop).list({ where })) : 0
    const debits = debitedPaise ? worthOf(salesDebitNotes(shop).list({ where })) : 0
    const onBill = Math.min(0, payments - paidPaise)
    const done = [
      { bill, type: 'payment', paise: onBill - (onAccount?.get(id) ?? 0) },
      { bill, type: 'credit-note', paise: credits - creditedPaise },
      { bill, type: 'sales-debit-note', paise: debitedPaise - debits },
    ] as const
    return done.filter(({ paise }) => paise !== 0)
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
  const { displayName, type } = contacts(shop).get(contactId)
  const to = asked.to || indiaDay(shop.db.now())
  const from = asked.from || (addDays(daysAsked({ to }, 0).to, 1 - A_YEAR) ?? to)
  const days = daysAsked({ from, to }, shop.db.now())
  const ledger = ledgerOf(shop, { ...days, contactId, asDated: true }, PARTY_ACCOUNTS)

  // What was owed before the shop kept its books here is no line of its own, whatever day it is of.
  const inBooks = withoutKept(
    ledger.lines.filter(({ voucher }) => voucher.type !== 'opening-balance'),
  )
  const toOthers = paidToOthers(shop, contactId).get(contactId)
  const byOthers = doneByOthers(shop, contactId, toOthers?.onBills)
  const documents = inBooks.flatMap((line) => {
    const { voucher, day } = line
    if (voucher.type !== 'invoice') return line
    const others = byOthers.filter(({ bill }) => bill.id === voucher.id)
    return [
      line,
      ...others.map(({ type, paise }) => ({ voucher: { ...voucher, type }, day, paise })),
    ]
  })
  const before = byOthers.filter(({ bill }) => indiaDay(bill.invoiceDate) < days.from)
  const openingBalancePaise =
    ledger.closingPaise -
    total(inBooks.map(({ paise }) => paise)) +
    total(before.map(({ paise }) => paise)) -
    (toOthers?.openingPaise ?? 0)

  // Walk-ins get no statement, and have more bills than all others together.
  const told = isStranger(shop, contactId) ? [] : documents
  const about = aboutBills(
    shop,
    told.flatMap(({ voucher: { type, id } }) => (type === 'invoice' ? id : [])),
  )
  let runningBalancePaise = openingBalancePaise
  const lines = documents.map(({ voucher, day, paise }) => ({
    date: day,
    voucherType: voucher.type,
    voucherId: voucher.id,
    voucherNumber:
      voucher.type === 'invoice'
        ? [voucher.number, ...(about.get(voucher.id) ?? [])].join(' · ')
        : voucher.number,
    debitPaise: Math.max(0, paise),
    creditPaise: Math.max(0, -paise),
    runningBalancePaise: (runningBalancePaise += paise),
  }))
  const { openingPaise, advancesPaise } = owedBy(shop, contactId)
  // What somebody else pays of it, such as an insurer, stands in the khata until it came.
  const unpaid = unpaidBills(shop, contactId)
  const owedOnBills = unpaid.map(({ balanceDuePaise, laterPaise }) => balanceDuePaise - laterPaise)
  // The books have it among what the shop owes, and his old balance among what he owes as a customer.
  const gotAsFarmerPaise =
    type === 'VENDOR' ? 0 : (farmersPaid(shop, contactId).get(contactId) ?? 0)
  // The books keep it on the bill until it is taken as payment.
  const handedInPaise = total(unpaid.map((bill) => bill.handedInPaise))
  const duesPaise =
    total(owedOnBills) + openingPaise + gotAsFarmerPaise - (toOthers?.paise ?? 0) - handedInPaise
  const othersPaise = total(unpaid.map((bill) => bill.othersPaise)) - handedInPaise
  // Off what is asked already, for its bill: it is due on no day, and no credit either.
  const setOffPaise = total(unpaid.map(({ advancePaise }) => advancePaise))
  const askedPaise = owedInAllBy(shop, contactId)
  const books = sumsOf(shop, { from: FIRST_DAY, to: days.to, contactId, asDated: true })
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
      insurerPaise: insurersPartOf(shop, unpaid),
      handedInPaise,
      laterPaise: total(unpaid.map(({ laterPaise }) => laterPaise)) - setOffPaise,
      toThemPaise: gotAsFarmerPaise - paiseOn(books, { account: 'payables' }),
    }),
    closingBalancePaise: runningBalancePaise,
    totals: {
      debitPaise: total(lines.map(({ debitPaise }) => debitPaise)),
      creditPaise: total(lines.map(({ creditPaise }) => creditPaise)),
    },
    outstandingPaise: duesPaise,
    advancesHeldPaise: advancesPaise - setOffPaise,
    toPayOutPaise: owedForOldItems(shop).get(contactId) ?? 0,
  }
}
