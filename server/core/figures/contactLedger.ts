import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { ContactLedger } from '#/masters/parties/client'
import type { Shop } from '../../frame/shop'
import { ledgerOf, PARTY_ACCOUNTS } from '../books/ledger'
import { insurersOwe } from '../jobs/insurerShare'
import { contacts } from '../parties'
import { owedForOldItemsOf } from '../registers/oldItems'
import { owedBy } from './figures'
import { owedInAllBy } from './owedInAll'
import { daysAsked } from './periods'
import { unpaidBills } from './terms'

const A_YEAR = 365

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
  const documents = ledger.lines.filter(({ voucher }) => voucher.type !== 'opening-balance')
  const total = (paise: number[]) => paise.reduce((sum, part) => sum + part, 0)
  const openingBalancePaise = ledger.closingPaise - total(documents.map(({ paise }) => paise))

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
    closingBalancePaise: ledger.closingPaise,
    totals: {
      debitPaise: total(lines.map(({ debitPaise }) => debitPaise)),
      creditPaise: total(lines.map(({ creditPaise }) => creditPaise)),
    },
    outstandingPaise: duesPaise,
    advancesHeldPaise: advancesPaise,
    toPayOutPaise: owedForOldItemsOf(shop, contactId),
  }
}
