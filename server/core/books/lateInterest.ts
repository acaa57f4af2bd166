/*
 * Works out simple daily interest on overdue bills and turns what one bill has gathered into a
 * debit note. The list of all late parties and the charge on one bill both go through lateBills,
 * so on the same day they agree on a bill's interest. A note stores the day up to which it
 * charges. The next calculation reads that day back through chargesOf and starts there, which
 * keeps a day from being charged twice.
 */
import type { InterestOverdue } from '#/books/accounting/client'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { OpenBill } from '../figures/dues'
import { billsAsked } from '../figures/owedInAll'
import { type SalesDebitNote, salesDebitNotes } from '../notes/debitNotes'
import { draftDebit } from '../notes/issueDebit'
import { contacts } from '../parties/parties'

const DAYS_A_YEAR = 365

interface Terms {
  defaultRateBps: number
}

/** Until the owner says a rate, nobody is charged anything. */
const NONE: Terms = { defaultRateBps: 0 }

const terms = (shop: Shop) => shop.records<Terms>('interestTerms')

export const setInterestRate = (shop: Shop, defaultRateBps: number) =>
  terms(shop).put(shop.id, { defaultRateBps }, NONE)

type Charge = Saved<SalesDebitNote> & { interestUpTo: string }

/**
 * Drafts count here as well as issued notes, so a draft already takes its days. A cancelled note
 * drops out, and its days can be charged again.
 */
const chargesOf = (shop: Shop): Map<string, Charge[]> =>
  Map.groupBy(
    salesDebitNotes(shop)
      .list()
      .filter((note): note is Charge => Boolean(note.interestUpTo) && note.status !== 'CANCELLED'),
    ({ originalInvoiceId }) => originalInvoiceId,
  )

interface Late {
  bill: OpenBill
  rateBps: number
  interestPaise: number
}

/** On what is still due of the bill itself, for the days that no note has charged. */
function interestOn(
  { asked }: OpenBill,
  charges: readonly Charge[],
  rateBps: number,
  today: string,
): number {
  // What issued notes charged is taken off the parts in their order, so that interest bears no
  // interest. With 300 noted and parts of 200 and 500, the first part bears nothing, 100 is
  // carried on, and the second bears interest on 400.
  let noted = charges
    .filter(({ status }) => status === 'ISSUED')
    .reduce((sum, { totalPaise }) => sum + totalPaise, 0)
  return asked.reduce((sum, { dueDay, paise }) => {
    const from = charges.reduce(
      (latest, { interestUpTo }) => (interestUpTo > latest ? interestUpTo : latest),
      dueDay,
    )
    // A part that is not due yet counts 0 days. For 100000 paise, 30 days late at 1800 bps, the
    // sum below is 100000 × 30 × 1800 / 3650000, about 1479 paise.
    const days = Math.max(0, daysBetween(from, today) ?? 0)
    const ownPaise = Math.max(0, paise - noted)
    noted = Math.max(0, noted - paise)
    return sum + timesOver(ownPaise * days, rateBps, DAYS_A_YEAR * 10_000)
  }, 0)
}

/**
 * Null means that the party has no rate of its own. A rate of 0 is one, and it wins over the
 * shop's rate.
 */
const ownRate = (shop: Shop, contactId: string): number | null => {
  const { interestRateBps } = contacts(shop).get(contactId) as { interestRateBps?: number | null }
  return interestRateBps ?? null
}

function lateBills(shop: Shop, today: string): Late[] {
  const { defaultRateBps } = terms(shop).find(shop.id) ?? NONE
  const charges = chargesOf(shop)
  return (
    billsAsked(shop)
      // Interest is charged by a note on the bill, and an old one takes none.
      .filter(({ daysLate, isOld }) => daysLate > 0 && !isOld)
      .map((bill) => {
        const rateBps = ownRate(shop, bill.contactId) ?? defaultRateBps
        const interestPaise = interestOn(bill, charges.get(bill.id) ?? [], rateBps, today)
        return { bill, rateBps, interestPaise }
      })
  )
}

export function interestOverdue(shop: Shop): InterestOverdue {
  const asOf = indiaDay(shop.db.now())
  const late = lateBills(shop, asOf)
  const owed = (some: readonly Late[]) => some.reduce((sum, { bill }) => sum + bill.overduePaise, 0)
  const interest = (some: readonly Late[]) =>
    some.reduce((sum, { interestPaise }) => sum + interestPaise, 0)
  return {
    asOf,
    defaultRateBps: (terms(shop).find(shop.id) ?? NONE).defaultRateBps,
    totalOutstandingPaise: owed(late),
    totalInterestPaise: interest(late),
    parties: [...Map.groupBy(late, ({ bill }) => bill.contactId)].map(([contactId, own]) => ({
      contactId,
      partyName: contacts(shop).get(contactId).displayName,
      rateBps: own[0]!.rateBps,
      interestPaise: interest(own),
      outstandingPaise: owed(own),
      rateSource: ownRate(shop, contactId) === null ? 'shop' : 'party',
      invoices: own.map(({ bill, interestPaise }) => ({
        invoiceId: bill.id,
        invoiceNumber: bill.invoiceNumber,
        interestPaise,
        balanceDuePaise: bill.overduePaise,
        daysOverdue: bill.daysLate,
        dueDate: bill.dueDay,
      })),
    })),
  }
}

/** Interest bears the GST of what it is owed for: each rate on the bill has its share. */
function linesFor({ lines }: Bill, interestPaise: number) {
  // The rate with the largest taxable sum comes last and takes what is left, so rounding loses no
  // paisa. Interest of 1000 over taxable sums of 10000 and 20000 gives 333 and then 667.
  const byRate = [...Map.groupBy(lines, ({ gstRateBps }) => gstRateBps).values()]
    .map((same) => ({
      line: same.toSorted((a, b) => b.taxableAmountPaise - a.taxableAmountPaise)[0]!,
      taxablePaise: same.reduce((sum, line) => sum + line.taxableAmountPaise, 0),
    }))
    .toSorted((a, b) => a.taxablePaise - b.taxablePaise)
  const total = byRate.reduce((sum, { taxablePaise }) => sum + taxablePaise, 0)
  let left = interestPaise
  return byRate.flatMap(({ line, taxablePaise }, at) => {
    const isLast = at === byRate.length - 1
    const paise = isLast ? left : total > 0 ? timesOver(interestPaise, taxablePaise, total) : 0
    left -= paise
    if (paise === 0) return []
    // The price is for a whole unit. On a line of less than one it is raised to still come to the
    // share: 300 paise on a quantity of 0.5 are priced at 600.
    const billed = qtyToMillis(line.quantity) ?? 1000
    const quantity = billed >= 1000 ? '1' : line.quantity
    return {
      originalInvoiceLineId: line.id,
      quantity,
      description: 'Interest on late payment',
      additionalUnitPricePaise: billed >= 1000 ? paise : timesOver(paise, 1000, billed),
    }
  })
}

/** A draft to look at: until it is cancelled, the days that it charges are charged. */
export function chargeInterest(shop: Shop, invoiceId: string): Saved<SalesDebitNote> {
  const today = indiaDay(shop.db.now())
  const late = lateBills(shop, today).find(({ bill }) => bill.id === invoiceId)
  if (!late || late.interestPaise === 0) {
    return refuse(409, 'NO_INTEREST', 'This bill has no interest to charge.')
  }
  const bill = bills(shop).get(invoiceId)
  const draft = draftDebit(shop, {
    originalInvoiceId: invoiceId,
    lines: linesFor(bill, late.interestPaise),
    reason: `Interest on ${bill.invoiceNumber} up to ${today}`,
  })
  // Without this day chargesOf would pass over the note, and the same days could be charged again.
  return salesDebitNotes(shop).change(draft.id, { interestUpTo: today })
}
