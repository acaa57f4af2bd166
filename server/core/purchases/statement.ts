/*
 * Builds the account a shop keeps with one supplier: bills, payments and debit notes in one dated
 * list, the totals, and a calendar of what is still to pay. The statement gathers its figures from
 * the purchase records, then passes the open dues and today's day in India to the calendar, which
 * groups them by day and sums those days into buckets. The overdue total is read back from that
 * calendar, so the two agree. Nothing is written here.
 */
import type { DueDay, SupplierStatement } from '#/documents/purchases/suppliers/client'
import { DUE_BUCKETS, type DueBucket, dueBucketOf } from '#/documents/purchases/rules/dueBuckets'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { takesAhead } from '../banking/debts'
import { owedBy } from '../banking/moneyBack'
import type { Contact } from '../parties/parties'
import { unpaidPattisOf } from '../mandi/owedToFarmers'
import { paidBills } from './answers'
import { notAllowed } from './notAllowed'
import { oldBalance } from './oldBalance'
import { type Due, owedToSuppliers } from './payables'
import { supplierPayments } from './payments'
import { settledWithProducer } from './producers'
import { supplierReturns, wholeNotes } from './returns'

/** By the day on which bills are due; those that name none follow, by their own. */
function dueDays(dues: readonly Due[], today: string): DueDay[] {
  // Dues that share a day become one row: 10000 and 5000 paise on the same day give one row of
  // 15000 with two bills. Days are compared as text, and a day that cannot be counted from today
  // gets 0.
  const rowsOf = (some: readonly Due[], isUndated: boolean): DueDay[] =>
    [...Map.groupBy(some, ({ day, billedOn }) => billedOn ?? day)]
      .toSorted(([a], [b]) => (a < b ? -1 : 1))
      .map(([day, due]) => ({
        day,
        // A phone without the update would else call it late.
        daysFromToday: isUndated ? 0 : (daysBetween(today, day) ?? 0),
        ...(isUndated && { isUndated }),
        bills: due.map(({ number: billNumber, isOpening }) => ({
          billNumber,
          ...(isOpening && { isOpening }),
        })),
        totalPaise: sumOf(due, ({ paise }) => paise),
      }))
  // A due with billedOn has no due day of its own, so it is grouped by billedOn and kept apart,
  // even where a dated row has the same day.
  const dated = dues.filter(({ billedOn }) => !billedOn)
  const undated = dues.filter(({ billedOn }) => billedOn)
  return [...rowsOf(dated, false), ...rowsOf(undated, true)]
}

function dueCalendar(dues: readonly Due[], today: string) {
  const days = dueDays(dues, today)
  // The flag is asked first, since the 0 days of an undated row are a placeholder and must not
  // pick its bucket.
  const bucketOf = ({ isUndated, daysFromToday }: DueDay): DueBucket =>
    isUndated ? 'later' : dueBucketOf(daysFromToday)
  const dueIn = (bucket: DueBucket): number =>
    sumOf(days, (due) => (bucketOf(due) === bucket ? due.totalPaise : 0))
  // The names go by position, so they hold only while DUE_BUCKETS keeps this order; the cast hides
  // a change from the type checker.
  const [overdue, week, month, later] = DUE_BUCKETS.map(dueIn) as [number, number, number, number]
  return { days, buckets: { overdue, week, month, later } }
}

/** What one supplier billed and was paid, and when the rest of it is due. */
export function supplierStatement(shop: Shop, party: Saved<Contact>): SupplierStatement {
  const bills = paidBills(shop, party.id)
  const [owed] = owedToSuppliers(shop, party.id)
  // A supplier without an entry gets no dues and owes 0.
  const { dues = [], owesPaise = 0 } = owed ?? {}
  const settled = settledWithProducer(shop, party.id)
  const before = oldBalance(shop, party)
  const unpaidPattis = unpaidPattisOf(shop, party.id)
  const calendar = dueCalendar(dues, indiaDay(shop.db.now()))
  const returns = wholeNotes(
    supplierReturns(shop).list({ where: { contactId: party.id, status: 'ISSUED' } }),
  )
  const { ofNote } = notAllowed(shop)
  // Voided payments are left out. The later sort is stable, so entries with equal dates stay in
  // this order: bills, payments, debit notes.
  const lines = [
    ...bills.map(({ id, billDate, billNumber, totalPaise }) => ({
      id,
      kind: 'bill',
      date: billDate,
      reference: billNumber,
      settledPaise: totalPaise,
    })),
    ...supplierPayments(shop)
      .list({ where: { contactId: party.id, voidedAt: null } })
      .map(({ id, paidAt, reference, amountPaise, restOf }) => ({
        id,
        kind: restOf ? 'not-allowed' : 'payment',
        date: paidAt,
        reference,
        settledPaise: amountPaise,
      })),
    ...returns.map(({ id, debitNoteDate: date, debitNoteNumber: reference, totalPaise }) => ({
      id,
      kind: 'debit-note',
      date,
      reference,
      settledPaise: totalPaise,
    })),
  ]
  // What is payable comes from the dues, while billed and paid add up the bills on top of the
  // producer's settled sums. Cash back is the smaller of two amounts: owing 5000 with 3000 from
  // owedBy gives 3000. Debit notes count less what ofNote gives for each.
  return {
    oldBalance: before,
    ...(unpaidPattis && { unpaidPattis }),
    canPayAhead: dues.length === 0 && takesAhead(shop, party),
    bills: bills.map((bill) => ({
      id: bill.id,
      billNumber: bill.billNumber,
      billDate: bill.billDate,
      dueDate: bill.dueDate,
      stage: bill.payablePaise > 0 ? 'READY_TO_PAY' : 'DONE',
      paidPaise: bill.paidPaise,
      payablePaise: bill.payablePaise,
      cashDiscountBps: bill.cashDiscountBps,
      itemDescription: bill.lines[0]?.description ?? null,
    })),
    lines: lines.toSorted((a, b) => (a.date < b.date ? -1 : a.date > b.date ? 1 : 0)),
    totals: {
      payablePaise: sumOf(dues, ({ paise }) => paise),
      owesPaise,
      cashBackPaise: owesPaise > 0 ? Math.min(owesPaise, owedBy(shop, party)) : 0,
      overduePayablePaise: calendar.buckets.overdue,
      billedPaise: bills.reduce((sum, { totalPaise }) => sum + totalPaise, settled.billedPaise),
      paidPaise: bills.reduce(
        (sum, { paidPaise }) => sum + paidPaise,
        settled.paidPaise + (before?.paidPaise ?? 0),
      ),
      debitNotePaise: sumOf(returns, ({ id, totalPaise }) => totalPaise - ofNote(id)),
    },
    creditDays: party.paymentTermsDays ?? 0,
    dueCalendar: calendar,
  }
}
