import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { GST_TDS_SECTION } from '#/books/accounting/rules/gstTds'
import type { Shop } from '#server/frame/shop'
import { instalmentsOf } from '../../bills/instalments'
import { tdsReport } from '../../books/heldBack'
import { instalmentsDue as feeInstalments } from '../../memberships/instalments'
import { stagesDue } from '../../realty/stagesDue'
import { gstr1Of } from '../../returns/gstr1'
import { billsHaving, buyerOf, buyerToday, EVER_SOLD, fieldOf } from './billFacts'
import { owedByFinancers } from './owedByFinancers'
import { type Report, table } from './table'

/** What the customer's lender has not paid the shop yet. */
export const emiOwed: Report = (shop) =>
  table({
    columns: ['financer', 'customer', 'day', 'number', 'approvalNo', 'owedPaise'],
    rows: owedByFinancers(shop).map(({ bill, financer, owedPaise }) => ({
      ...buyerOf(bill),
      financer,
      day: indiaDay(bill.invoiceDate),
      number: bill.invoiceNumber,
      approvalNo: fieldOf(bill, 'emiApprovalNo'),
      owedPaise,
    })),
    sums: ['owedPaise'],
  })

const SOON_DAYS = 30

/** Parts of a course fee that are not billed yet. */
const feesInParts = (shop: Shop, today: string) =>
  feeInstalments(shop, SOON_DAYS).items.map((part) => ({
    customer: part.payerName ?? part.studentName,
    phone: part.phone ?? '',
    number: '',
    dueOn: part.dueOn,
    owedPaise: part.amountPaise,
    daysLate: Math.max(0, daysBetween(part.dueOn, today) ?? 0),
  }))

/** Parts of the price of a flat that are not billed yet. */
const flatsInParts = (shop: Shop, today: string, until: string) =>
  stagesDue(shop, until).map(({ buyer, number, dueOn, amountPaise }) => ({
    customer: buyer.displayName,
    phone: buyer.phone ?? '',
    number,
    dueOn,
    owedPaise: amountPaise,
    daysLate: Math.max(0, daysBetween(dueOn, today) ?? 0),
  }))

/** Instalments that are late, and those of the next weeks. */
export const instalmentsDue: Report = (shop) => {
  const today = indiaDay(shop.db.now())
  const until = addDays(today, SOON_DAYS) ?? today
  const rows = billsHaving(shop, 'instalments', [], EVER_SOLD).flatMap((bill) =>
    instalmentsOf(shop, bill)
      .rows.filter(({ leftPaise, dueOn }) => leftPaise > 0 && dueOn <= until)
      .map(({ leftPaise, dueOn }) => ({
        ...buyerToday(shop, bill),
        number: bill.invoiceNumber,
        dueOn,
        owedPaise: leftPaise,
        daysLate: Math.max(0, daysBetween(dueOn, today) ?? 0),
      })),
  )
  return table({
    columns: ['customer', 'phone', 'number', 'dueOn', 'daysLate', 'owedPaise'],
    rows: [...rows, ...feesInParts(shop, today), ...flatsInParts(shop, today, until)].toSorted(
      (a, b) => b.daysLate - a.daysLate || a.dueOn.localeCompare(b.dueOn),
    ),
    sums: ['owedPaise'],
  })
}

/** Bills to consumers in other states that the GST return names one by one. */
export const garB2cLarge: Report = (shop, { days }) =>
  table({
    columns: ['number', 'day', 'customer', 'state', 'amountPaise'],
    rows: gstr1Of(shop, days).b2cl.map(({ number, day, partyName, place, totalPaise }) => ({
      number,
      day,
      customer: partyName,
      state: place,
      amountPaise: totalPaise,
    })),
    sums: ['amountPaise'],
  })

/** The income tax that customers kept back: each of them owes the shop a certificate for it. */
export const tdsCerts: Report = (shop, { days }) =>
  table({
    columns: ['customer', 'section', 'amountPaise', 'taxPaise'],
    rows: tdsReport(shop, 'receivable', days)
      .sections.filter(({ section }) => section !== GST_TDS_SECTION)
      .flatMap(({ section, parties }) =>
        parties.map(({ partyName, grossPaise, tdsPaise }) => ({
          customer: partyName,
          section,
          amountPaise: grossPaise,
          taxPaise: tdsPaise,
        })),
      ),
    sums: ['amountPaise', 'taxPaise'],
  })
