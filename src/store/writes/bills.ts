import { agreedDueDate } from '#/billing/agreedDueDate'
import { decodeOptions } from '#/billing/billOptions'
import { cachedTcsPrefs } from '#/billing/billingPrefs'
import {
  ADDRESS_NEEDED_WORDS,
  isAddressMissing,
  placeOfBuyer,
  taxableTotal,
} from '#/billing/buyerAddress'
import { cachedRoundOff } from '#/billing/roundOff'
import { indiaDay } from '#/billing/indiaDay'
import { cachedSeller } from '#/billing/seller'
import { totalProblem } from '#/billing/totalProblem'
import { tr } from '#/i18n/tr'
import { isLineSlow } from '#/net/slowLine'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { networkState } from '#/platform/network'
import { randomUuid } from '#/platform/random'
import { toPayPaise } from '#/sell/bill/rules/paidNow'
import { eq } from '../clauses'
import { customers, database, invoiceLines, invoices, payments } from '../database'
import { claimThisDevice } from '../device/claimThisDevice'
import type { Block } from '../engine/Database'
import type { Customer } from '../records/Customer'
import type { Invoice } from '../records/Invoice'
import { SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { hasGst, offlineDocumentKind } from '../numbers/documentKind'
import { clockProblem } from '../numbers/clockProblem'
import { isIssuing } from '../sync/issuing'
import { createRows, headerValues, withLineIds, type RowedDraft } from './billRows'
import { checkSerials } from './checkSerials'
import { giveOfflineNumber, isDatedBack } from './giveOfflineNumber'
import type { LocalBillInput, LocalLine } from './localBill'
import { billingProblem } from './billingProblem'
import { checkLines, priceDraft } from './priceDraft'

/** Hides softly deleted records. */
export const notDeleted = eq('deleted_at', null)

async function priced(
  customer: Customer,
  lines: readonly LocalLine[],
  input: LocalBillInput,
): Promise<RowedDraft> {
  if (lines.length === 0) throw new Error(tr('Invoice needs at least one item'))
  const [seller, roundOff, tcs] = await Promise.all([
    cachedSeller(),
    cachedRoundOff(),
    cachedTcsPrefs(),
  ])
  const day = indiaDay(input.invoiceDate)
  checkLines(lines, hasGst(seller, day))
  const draft = priceDraft(lines, input, customer, { seller, roundOff, tcs })
  const { totalPaise, discountPaise } = draft.billSum
  const problem = totalProblem(totalPaise, discountPaise)
  if (problem) throw new Error(tr(problem))
  const taxablePaise = taxableTotal(
    totalPaise,
    draft.computed.map(({ amounts, rateBps }) => ({
      gstRateBps: rateBps,
      lineTotalPaise: amounts.totalPaise,
    })),
    input.options,
  )
  if (isAddressMissing(offlineDocumentKind(seller, day), taxablePaise, placeOfBuyer(customer))) {
    throw new Error(tr(ADDRESS_NEEDED_WORDS))
  }
  return withLineIds(draft, input.options)
}

/** What cannot be known counts as online: the sync gives the number then. */
async function isOffline(): Promise<boolean> {
  const state = await networkState().catch(() => null)
  return state?.connected === false || state?.reachable === false
}

/**
 * The bill is saved; without its number now, the next sync tries again. Gives it as it is then. Nothing
 * that fails here may pass for a bill that was not saved: the cashier would write it a second time.
 */
async function numberedOffline(bill: Invoice): Promise<Invoice> {
  if (!isLineSlow() && !(await isOffline())) return bill
  await giveOfflineNumber(bill).catch(() => null)
  return invoices.find(bill.id).catch(() => bill)
}

/**
 * Inside a write block: the id of the customer's own row. A cart may be open while the phone reads its
 * records anew: a party that was made here then has the server's id, and a bill that names the old one
 * could never be sent.
 */
async function partyIdOf({ id, serverId }: Customer): Promise<string> {
  if ((await customers.query(eq('id', id)).count()) > 0) return id
  const [row] = serverId ? await customers.query(eq('server_id', serverId)).fetch() : []
  if (row) return row.id
  throw new Error(tr('This customer is no longer on this phone. Choose the customer again.'))
}

/** A phone that woke up in another year would date and number its bills there. */
async function checkClock(): Promise<void> {
  const problem = await clockProblem()
  if (problem) throw new Error(problem)
}

export interface NewBill {
  customer: Customer
  lines: readonly LocalLine[]
  input?: LocalBillInput
}

async function prepared({ customer, lines, input = {} }: NewBill, now: number) {
  const invoiceDate = input.invoiceDate ?? now
  const { dueDate = agreedDueDate(invoiceDate, customer.paymentTermsDays) } = input
  const dated = { ...input, invoiceDate, dueDate }
  const draft = await priced(customer, lines, dated)
  const id = input.id ?? randomUuid()
  await checkSerials(lines, id)
  return { id, customer, input: dated, invoiceDate, draft }
}

/**
 * Several new bills, all of them or none: the guests of one table pay apart.
 * @param alongside what is saved together with them, in the same write block; it may still refuse them
 */
export async function createLocalInvoices(
  bills: readonly NewBill[],
  alongside?: (bills: readonly Invoice[], block: Block) => Promise<void> | void,
): Promise<Invoice[]> {
  // A table where nothing was eaten is closed without any.
  const refusal = bills.length > 0 ? billingProblem() : null
  if (refusal) throw new Error(tr(refusal))
  await claimThisDevice()
  await checkClock()
  const now = Date.now()
  const drafts = await Promise.all(bills.map((bill) => prepared(bill, now)))
  const written = await database.write(async (block) => {
    const rows: Invoice[] = []
    for (const { id, customer, input, invoiceDate, draft } of drafts) {
      const row = invoices.create({
        id,
        local_number: id,
        customer_id: await partyIdOf(customer),
        invoice_date: invoiceDate,
        ...headerValues(input, draft),
        sync_status: SYNC_PENDING,
        created_at: now,
        updated_at: now,
      })
      createRows(id, draft, now)
      input.alongside?.(row)
      rows.push(row)
    }
    await alongside?.(rows, block)
    return rows
  })
  const numbered: Invoice[] = []
  // One after the other, so that they are numbered in their order.
  for (const bill of written) numbered.push(await numberedOffline(bill))
  return numbered
}

/** A new bill with all its lines, or nothing and a sentence that says why. */
export async function createLocalInvoice(
  customer: Customer,
  lines: readonly LocalLine[],
  input: LocalBillInput = {},
): Promise<Invoice> {
  const [bill] = await createLocalInvoices([{ customer, lines, input }])
  if (!bill) throw new Error(tr('That did not work. Try again.'))
  return bill
}

async function checkChangeable(bill: Invoice): Promise<void> {
  if (bill.syncState === SYNC_SYNCED) {
    throw new Error(
      tr('This bill has already been sent and issued. Raise a credit note to change it.'),
    )
  }
  if (bill.offlineNumber) {
    throw new Error(
      tr('This bill already has its final number. Make a credit note after it syncs to change it.'),
    )
  }
  if (await isIssuing(bill.id)) {
    throw new Error(
      tr('This bill is on its way to your books. Wait until it has synced, then change it.'),
    )
  }
}

/** Writes a bill anew that the server has not issued yet. */
export async function updateLocalInvoice(
  bill: Invoice,
  customer: Customer,
  lines: readonly LocalLine[],
  input: LocalBillInput = {},
): Promise<Invoice> {
  await claimThisDevice()
  await checkClock()
  await checkChangeable(bill)
  const invoiceDate = input.invoiceDate ?? bill.invoiceDate
  const draft = await priced(customer, lines, { ...input, invoiceDate })
  await checkSerials(lines, bill.id)
  const written = await database.write(async () => {
    // The sync may have issued or numbered the bill while it was being priced.
    const current = await invoices.find(bill.id)
    await checkChangeable(current)
    const old = await invoiceLines.query(eq('invoice_id', bill.id)).fetch()
    for (const row of old) row.deletePermanently()
    const now = Date.now()
    const customerId = await partyIdOf(customer)
    const before = indiaDay(current.invoiceDate)
    // What a till took for a bill of its own day stays in that drawer, though the bill gets a later day.
    const isMoved = indiaDay(invoiceDate) < before || isDatedBack(current)
    const taken = await payments.query(eq('invoice_id', bill.id)).fetch()
    // Who has no account pays the bill as it is now: what is missing nobody would ask for, nor give back what is too much.
    const wasToPay = toPayPaise(current.totalPaise, decodeOptions(current.billOptions).tradeFields)
    const isPaidWhole =
      isWalkInParty(customer) && taken.length === 1 && taken[0]?.amountPaise === wasToPay
    const nowPaise = toPayPaise(draft.billSum.totalPaise, input.options?.tradeFields)
    // What was taken with the bill is the money of whoever it is written for by now, and came on the bill's day. In
    // which drawer it is then the server knows.
    for (const payment of taken) {
      if (payment.serverId !== null) continue
      if (isPaidWhole && nowPaise === 0) {
        payment.deletePermanently()
        continue
      }
      payment.update({
        ...(isPaidWhole && { amount_paise: nowPaise, unapplied_paise: nowPaise }),
        contact_id: customerId,
        ...(isMoved &&
          indiaDay(payment.receivedAt) === before && {
            received_at: invoiceDate,
            counter_session_id: null,
          }),
        updated_at: now,
      })
    }
    current.update({
      customer_id: customerId,
      invoice_date: invoiceDate,
      ...headerValues(input, draft),
      sync_status: SYNC_PENDING,
      sync_error: null,
      updated_at: now,
    })
    createRows(bill.id, draft, now)
    return current
  })
  return numberedOffline(written)
}

/** Hides a bill that the server has just cancelled. */
export async function markInvoiceCancelled(bill: Invoice): Promise<void> {
  const now = Date.now()
  await database.write(() => bill.update({ deleted_at: now, updated_at: now }))
}
