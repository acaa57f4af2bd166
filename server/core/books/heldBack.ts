/*
 * Reports the tax that was held back from payments or collected on top of bills, by section and
 * party. Four readers, one for each direction of the two reports, turn their records into the same
 * Held rows, whatever their day. reportOf alone then cuts these to the days asked for, groups them
 * and adds them up, so a new source of such tax only has to supply Held rows.
 */
import type { TaxDeductionReport } from '#/books/accounting/client'
import { GST_TDS_SECTION } from '#/books/accounting/rules/gstTds'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { saved, type RecordRow, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { expenses } from '../expenses/entries'
import { creditNotes } from '../notes/creditNotes'
import { contacts } from '../parties/parties'
import type { Payment } from '../payments/payments'
import { preferencesOf } from '../settings/preferences'
import { openPurchases } from '../purchases/bills'
import { moneyOf, paidName, supplierPayments } from '../purchases/payments'
import { textOf } from './bills'
import { type Days, isWithin } from './voucher'

/** Income tax that one side of a payment kept back, or asked for on top. */
interface Held {
  day: string
  /**
   * Null where the record names none; the report then puts it under OTHER_SECTION.
   */
  section: string | null
  /**
   * Without a contact the report tells parties apart by partyName, so two with the same name
   * become one there.
   */
  contactId: string | null
  partyName: string
  /**
   * The amount on which the tax was reckoned. It is below zero for a credit note, as is taxPaise,
   * so that both lower the sums.
   */
  grossPaise: number
  taxPaise: number
}

/** A contractor who was paid in full, since he gave a declaration in its place. */
interface Declared {
  id: string
  day: string
  partyName: string
  pan: string | null
  amountPaise: number
}

/**
 * Supplier payments and expenses are brought into one shape first, so that both lists come from
 * the same rows. A row with tax and a declaration lands in both lists, and an expense with neither
 * drops out of both.
 */
function paidOut(shop: Shop): { held: Held[]; declared: Declared[] } {
  // The gross of a supplier payment is its money plus the tax kept back: 99,000 paid and 1,000
  // kept make 100,000. For an expense the total is taken as it stands.
  const all = [
    ...supplierPayments(shop)
      .list({ where: { voidedAt: null } })
      .filter(({ tdsPaise, tdsDeclaration }) => tdsPaise > 0 || tdsDeclaration)
      .map((payment) => ({
        ...payment,
        day: indiaDay(payment.paidAt),
        amountPaise: moneyOf(payment) + payment.tdsPaise,
        partyName: paidName(shop, payment),
      })),
    ...expenses(shop)
      .list({ where: { voidedAt: null } })
      .map((expense) => ({
        ...expense,
        contactId: null,
        amountPaise: expense.totalPaise,
        partyName: expense.partyName ?? '',
      })),
  ]
  return {
    held: all.flatMap(({ tdsPaise, amountPaise, tdsSection, day, contactId, partyName }) =>
      tdsPaise > 0
        ? {
            day,
            contactId,
            partyName,
            section: tdsSection ?? null,
            grossPaise: amountPaise,
            taxPaise: tdsPaise,
          }
        : [],
    ),
    declared: all.flatMap(
      ({ tdsDeclaration, tdsDeclarationPan, id, day, partyName, amountPaise }) =>
        tdsDeclaration ? { id, day, partyName, amountPaise, pan: tdsDeclarationPan ?? null } : [],
    ),
  }
}

/** Of tens of thousands of records, those with such a tax. */
const having = <Data>(shop: Shop, kind: string, field: 'tdsPaise' | 'tcsPaise'): Saved<Data>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = :kind
         AND json_extract(data, '$.${field}') > 0
       ORDER BY created_at, rowid`,
      { kind },
    )
    .map((row) => saved<Data>(row))

function keptByCustomers(shop: Shop): Held[] {
  return having<Payment & { tdsSection?: string | null }>(shop, 'payment', 'tdsPaise').flatMap(
    (payment) => {
      // The query looks at the tax alone, so cancelled payments still arrive here and have to be
      // dropped.
      const { status, contactId, payerName, amountPaise, tdsPaise } = payment
      // What the customer has told the tax office stays there, also when the rest of the money went back.
      if (status === 'CANCELLED') return []
      // The contact's present name comes before the one on the payment, so renaming a contact also
      // changes reports of earlier days.
      const party = contactId ? contacts(shop).find(contactId)?.displayName : null
      return {
        day: indiaDay(payment.receivedAt),
        section: payment.tdsSection ?? null,
        contactId,
        partyName: party ?? payerName ?? '',
        grossPaise: amountPaise,
        taxPaise: tdsPaise ?? 0,
      }
    },
  )
}

/** What came back takes its tax along. */
function collected(shop: Shop): Held[] {
  const usual = preferencesOf(shop).tcsSection ?? null
  // A section recorded with the tax taken wins, then the one on the bill, and last the shop's
  // present preference. Changing that preference therefore moves older bills that name no section.
  const sectionOf = ({ tcsTaken, tcsSection }: Bill & { tcsSection?: unknown }): string | null =>
    tcsTaken ? tcsTaken.section : (textOf(tcsSection) ?? usual)
  const bills = having<Bill & { tcsSection?: unknown }>(shop, 'invoice', 'tcsPaise')
  // Built from bills of every status, before the filter below, so that a credit note finds its
  // section even if its bill is no longer issued. A note whose bill had no such tax gets null.
  const sections = new Map(bills.map((bill) => [bill.id, sectionOf(bill)]))
  const nameOf = (buyer: Record<string, unknown>): string => textOf(buyer['displayName']) ?? ''
  // A bill of 10,100 with 100 of tax counts as 10,000 gross and 100 tax. A note for all of it
  // gives -10,000 and -100 on the day of the note, so the two cancel out only in a report that
  // holds both days.
  return [
    ...bills
      .filter(({ status }) => status === 'ISSUED')
      .map((bill) => ({
        day: indiaDay(bill.invoiceDate),
        section: sectionOf(bill),
        contactId: bill.contactId,
        partyName: nameOf(bill.buyerSnapshot),
        taxPaise: bill.tcsPaise,
        grossPaise: bill.totalPaise - bill.tcsPaise,
      })),
    ...creditNotes(shop)
      .list({ where: { status: 'ISSUED' } })
      .flatMap((note) =>
        note.tcsPaise > 0
          ? {
              day: indiaDay(note.noteDate),
              contactId: note.contactId,
              section: sections.get(note.originalInvoiceId) ?? null,
              partyName: nameOf(note.buyerSnapshot),
              taxPaise: -note.tcsPaise,
              grossPaise: note.tcsPaise - note.totalPaise,
            }
          : [],
      ),
  ]
}

/**
 * No section is read from a purchase, so all of these stand under OTHER_SECTION. The bill date is
 * already a day and needs no conversion from a moment.
 */
const collectedFromUs = (shop: Shop): Held[] =>
  openPurchases(shop).flatMap(({ tcsPaise, billDate, contactId, vendorName, totalPaise }) =>
    tcsPaise > 0
      ? {
          day: billDate,
          section: null,
          contactId,
          partyName: vendorName,
          grossPaise: totalPaise - tcsPaise,
          taxPaise: tcsPaise,
        }
      : [],
  )

const OTHER_SECTION = 'OTHER'

/** Public bodies keep back GST, too. That is claimed with the GST, and never with the income tax. */
const isIncomeTax = ({ section }: Held): boolean => section !== GST_TDS_SECTION

/**
 * GST that was kept back still shows as a section of its own but is left out of the two totals, so
 * the sections can add up to more than the totals.
 */
function reportOf(held: readonly Held[], declared: readonly Declared[], days: Days) {
  const within = held.filter(({ day }) => isWithin(day, days))
  const inSum = within.filter(isIncomeTax)
  const sections = Map.groupBy(within, ({ section }) => section ?? OTHER_SECTION)
  // Within a section, rows are grouped by contact, or by name without one, and the first row gives
  // the party its name. Only rows with a gross above zero are counted: two bills and one credit
  // note give a count of 2, while the note still lowers the sums.
  const report: TaxDeductionReport = {
    available: true,
    totalGrossPaise: sumOf(inSum, ({ grossPaise }) => grossPaise),
    totalTdsPaise: sumOf(inSum, ({ taxPaise }) => taxPaise),
    sections: [...sections]
      .toSorted(([a], [b]) => (a < b ? -1 : 1))
      .map(([section, own]) => ({
        section,
        tdsPaise: sumOf(own, ({ taxPaise }) => taxPaise),
        parties: [...Map.groupBy(own, ({ contactId, partyName }) => contactId ?? partyName)].map(
          ([, parts]) => ({
            contactId: parts[0]!.contactId,
            partyName: parts[0]!.partyName,
            count: parts.filter(({ grossPaise }) => grossPaise > 0).length,
            grossPaise: sumOf(parts, ({ grossPaise }) => grossPaise),
            tdsPaise: sumOf(parts, ({ taxPaise }) => taxPaise),
          }),
        ),
      })),
    declarations: declared
      .filter(({ day }) => isWithin(day, days))
      .map(({ day, pan, ...one }) => ({ ...one, pan: pan ?? '', date: day })),
  }
  return report
}

/**
 * Declarations exist only for money the shop pays out, so the receivable side passes none.
 */
export function tdsReport(shop: Shop, direction: 'payable' | 'receivable', days: Days) {
  if (direction === 'receivable') return reportOf(keptByCustomers(shop), [], days)
  const { held, declared } = paidOut(shop)
  return reportOf(held, declared, days)
}

/**
 * Collected tax goes through the same report, so here too it stands in the fields named for TDS.
 */
export const tcsReport = (shop: Shop, direction: 'collected' | 'paid', days: Days) =>
  reportOf(direction === 'collected' ? collected(shop) : collectedFromUs(shop), [], days)
