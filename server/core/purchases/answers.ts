/*
 * Turns stored purchase bills into what the client is sent: one bill in full, or a searched list
 * with its totals. A bill itself holds no payments or returns, so both paths first join these
 * amounts to it in withPaid, and summaryOf then works on the result. The list reads the amounts
 * for all bills at once and looks each bill up by its id, while the single bill asks for its own.
 * Whether goods are still to be taken in and whether money is still owed are tested apart, since
 * both can be true of one bill.
 */
import type {
  PurchaseBill as SentBill,
  PurchaseBillSummary,
  PurchaseTotals,
} from '#/documents/purchases/client'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { isIn2b } from '../returns/gstr2b'
import { linesToTakeIn, openPurchases, type PurchaseBill } from './bills'
import { claimOf, claimsOf, clausesOf, wasWithoutGst } from './credit'
import { notAllowed } from './notAllowed'
import { purchaseOrders } from './orders'
import { owedBack } from './owedBack'
import { paidByBill, paidOn, paymentsOn } from './payments'
import { returnedByBill, returnedOn } from './returns'
import { onChallans } from './supplierChallans'
import { maybeCounted } from './takeIn'

const MOST_NAMED = 3

export interface PaidBill extends Saved<PurchaseBill> {
  paidPaise: number
  /**
   * What went back, less the part that the supplier did not allow.
   */
  returnedPaise: number
  /** What its supplier owed the shop, and came off it. */
  owedBackPaise: number
  /** What is still to be paid. */
  payablePaise: number
}

/** Goods that went back after they were paid leave the supplier owing, and no bill below zero. */
const withPaid = (
  bill: Saved<PurchaseBill>,
  paidPaise: number,
  returnedPaise: number,
  owedBackPaise: number,
): PaidBill => ({
  ...bill,
  paidPaise,
  returnedPaise,
  owedBackPaise,
  payablePaise: Math.max(0, bill.totalPaise - paidPaise - returnedPaise - owedBackPaise),
})

/**
 * Every bill that counts, with what was paid on it.
 * @param contactId where only this supplier's are asked for
 */
export function paidBills(
  shop: Shop,
  contactId?: string,
  { offBills } = owedBack(shop),
): PaidBill[] {
  // These are read once, before the loop, so that each bill costs a lookup and not a reading of
  // all payments.
  const paid = paidByBill(shop)
  const returned = returnedByBill(shop)
  const { onBill } = notAllowed(shop)
  return openPurchases(shop, contactId).map((bill) => {
    const { id } = bill
    // What a supplier does not allow of a return is booked as a negative payment. Here it moves
    // from returned to paid: on a bill of 1000 with 300 returned and 200 allowed, paid goes from
    // -100 to 0 and returned from 300 to 200. The sum of the two stays 200, so 800 is payable
    // either way.
    const restPaise = onBill(id)
    return withPaid(
      bill,
      (paid.get(id) ?? 0) + restPaise,
      (returned.get(id) ?? 0) - restPaise,
      offBills.get(id) ?? 0,
    )
  })
}

/**
 * Three names stand in full; from the fourth on, an ellipsis takes the place of the rest.
 */
function firstOf(names: readonly string[]): string {
  const first = names.slice(0, MOST_NAMED).join(', ')
  return names.length > MOST_NAMED ? `${first} …` : first
}

const itemsOf = ({ lines }: PurchaseBill): string =>
  firstOf(lines.map(({ description }) => description))

/**
 * May be true of a received bill too, where a line was given its item later.
 */
export const canTakeIn = (bill: PurchaseBill): boolean => linesToTakeIn(bill).length > 0

/** One word for old screens; a bill may be unpaid and not taken in at once. */
const stageOf = (bill: PaidBill): string =>
  canTakeIn(bill) ? 'READY_TO_RECEIVE' : bill.payablePaise > 0 ? 'READY_TO_PAY' : 'PAID'

/** The credit of a bill waits until its supplier has told the tax office of it. */
function waitsFor2b(shop: Shop): (bill: PaidBill) => 'NOT_YET' | null {
  // Both are prepared once here, so call this once for a list and use the function that it returns
  // for each bill.
  const isTold = isIn2b(shop)
  const claim = claimsOf(shop)
  return (bill) => {
    const { vendorGstin, billNumber, billDate: day, inputGstPaise, reverseCharge } = bill
    // A claim that is not null means that this GST is a cost of the shop, so there is no credit to
    // wait for.
    if (!vendorGstin || !billNumber || reverseCharge || inputGstPaise === 0 || claim(bill))
      return null
    // Compared with false itself: an answer that is neither yes nor no must not mark the bill as
    // waiting.
    return isTold({ gstin: vendorGstin, number: billNumber, day }) === false ? 'NOT_YET' : null
  }
}

const summaryOf = (bill: PaidBill, in2b: 'NOT_YET' | null): PurchaseBillSummary => {
  const { id, vendorName, vendorGstin, contactId, billNumber, billDate, dueDate } = bill
  const { receivedAt, totalPaise, paidPaise, returnedPaise, owedBackPaise, payablePaise } = bill
  return {
    id,
    vendorName,
    vendorGstin,
    contactId,
    billNumber,
    billDate,
    dueDate,
    receivedAt,
    in2b,
    totalPaise,
    paidPaise,
    returnedPaise,
    owedBackPaise,
    payablePaise,
    itemDescription: itemsOf(bill),
    stage: stageOf(bill),
  }
}

export function sentBill(shop: Shop, bill: Saved<PurchaseBill>): SentBill {
  // The same shift as in paidBills; keep the two alike, or a bill would show other amounts in the
  // list than when it is opened.
  const restPaise = notAllowed(shop).onBill(bill.id)
  const paid = withPaid(
    bill,
    paidOn(shop, bill.id) + restPaise,
    returnedOn(shop, bill.id) - restPaise,
    owedBack(shop).offBills.get(bill.id) ?? 0,
  )
  const claim = claimOf(shop, bill)
  const order = bill.purchaseOrderId ? purchaseOrders(shop).find(bill.purchaseOrderId) : null
  // The order counts: the summary goes over the stored bill, and the clause after both. The stored
  // clause stays where clausesOf has no word for the reason. For a bill with nothing to take in,
  // the last spread adds no fields.
  return {
    ...bill,
    ...summaryOf(paid, waitsFor2b(shop)(paid)),
    itcBlockedClause: clausesOf(shop)(claim, bill.billDate) ?? bill.itcBlockedClause,
    purchaseOrderNumber: order?.orderNumber ?? null,
    payments: paymentsOn(shop, bill.id).toReversed(),
    ...(canTakeIn(bill) && hereBefore(shop, bill)),
  }
}

/** What may be on the shelf already, until the goods of a bill are taken in. */
function hereBefore(shop: Shop, bill: Saved<PurchaseBill>) {
  // Only lines still to come are looked for, each under the item that it turned out to be.
  const challans = onChallans(shop, { ...bill, lines: linesToTakeIn(bill) })
  const { countedOn, names } = maybeCounted(shop, bill, challans)
  return { onChallans: challans, countedOn, countedItems: firstOf(names) }
}

/** A bill without a day to be paid by is never late. */
export const isLate = ({ dueDate, payablePaise }: PaidBill, today: string): boolean =>
  payablePaise > 0 && dueDate !== null && dueDate < today

function totalsOf(shop: Shop, bills: readonly PaidBill[]) {
  const today = indiaDay(shop.db.now())
  const isCost = wasWithoutGst(shop)
  // Without a day from addDays, only what is due today counts as due soon.
  const soon = addDays(today, 7) ?? today
  const sum = (of: (bill: PaidBill) => number): number =>
    bills.reduce((all, bill) => all + of(bill), 0)
  // Overdue and due soon never overlap: if today is the 10th, a bill due on the 9th is overdue,
  // and those due from the 10th to the 17th, both included, are due soon. Suppliers are counted by
  // contact, or by name where a bill has none.
  return {
    payablePaise: sum((bill) => bill.payablePaise),
    billCount: bills.length,
    vendorCount: new Set(bills.map((bill) => bill.contactId ?? bill.vendorName)).size,
    totalPaise: sum((bill) => bill.totalPaise),
    paidPaise: sum((bill) => bill.paidPaise),
    returnedPaise: sum((bill) => bill.returnedPaise),
    overduePayablePaise: sum((bill) => (isLate(bill, today) ? bill.payablePaise : 0)),
    dueSoonPayablePaise: sum(({ dueDate, payablePaise }) =>
      dueDate && dueDate >= today && dueDate <= soon ? payablePaise : 0,
    ),
    inputGstPaise: sum((bill) => bill.inputGstPaise),
    costGstPaise: sum((bill) => (isCost(bill.billDate) ? bill.inputGstPaise : 0)),
  }
}

interface Search {
  stage?: string | undefined
  search?: string | undefined
  contactId?: string | undefined
  limit: number
}

/**
 * A bill can pass both tests, so the two counts may add up to more than the bills found, though
 * stageOf gives it one word.
 */
const STAGES: Readonly<Record<string, (bill: PaidBill) => boolean>> = {
  READY_TO_PAY: ({ payablePaise }) => payablePaise > 0,
  READY_TO_RECEIVE: canTakeIn,
}

export function purchaseList(shop: Shop, { stage, search, contactId, limit }: Search) {
  // An empty search is part of every text, so it lets all bills through.
  const wanted = search?.trim().toLowerCase() ?? ''
  const found = paidBills(shop).filter(
    (bill) =>
      (!contactId || bill.contactId === contactId) &&
      [
        bill.vendorName,
        bill.billNumber,
        bill.ownNumber,
        ...bill.lines.map((line) => line.description),
      ].some((text) => text?.toLowerCase().includes(wanted)),
  )
  const isShown = STAGES[stage ?? ''] ?? (() => true)
  const shown = found.filter(isShown)
  // Counted before the stage is applied, so that choosing one stage does not change the count of
  // the other. Names passed in must be keys of STAGES.
  const counted = (name: string): number => found.filter(STAGES[name]!).length
  // The sums cover every bill shown under the stage, not just those within the limit.
  const summary: PurchaseTotals = {
    ...totalsOf(shop, shown),
    readyToPayCount: counted('READY_TO_PAY'),
    readyToReceiveCount: counted('READY_TO_RECEIVE'),
  }
  const in2bOf = waitsFor2b(shop)
  return {
    items: shown.slice(0, limit).map((bill) => summaryOf(bill, in2bOf(bill))),
    summary,
    pagination: { total: shown.length },
  }
}
