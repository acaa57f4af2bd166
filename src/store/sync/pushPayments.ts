import { paidByInvoice } from '#/billing/paymentState'
import { tr, trk } from '#/i18n/tr'
import { codeOf } from '#/net/errors'
import { isRecord } from '#/net/isRecord'
import { eq, oneOf } from '../clauses'
import { database, invoices, payments } from '../database'
import { bodyOf } from '../fields/Field'
import { PAYMENT_FIELDS } from '../fields/payment'
import type { Invoice } from '../records/Invoice'
import type { Payment } from '../records/Payment'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '../schema'
import { dropTwins } from './dropTwins'
import { isLeftWaiting, isNotAllowed, isRefusal } from './failures'
import { partyNamed } from './lookUp'
import { keptOverText } from './keptOver'
import { inError } from './marks'
import { pastTrouble } from './pastTrouble'
import { waitsForBill } from './paymentWords'
import {
  ask,
  deliver,
  givenId,
  noteAnswered,
  noteSent,
  sentKey,
  unanswered,
  type SentRequest,
} from './unanswered'
import { messageOf, warn } from './warn'

/** A payment as the server has it. */
interface ServerPayment {
  id?: unknown
  status: string
  unappliedAmountPaise: number
  allocations?: readonly unknown[] | null
}

/** The bill was somebody else's, and the member has been shown only their own since. */
const NOT_SEEN = trk(
  'You may no longer see this bill, so its money is not in the books yet. Ask the owner to let you see all bills, then try again.',
)

/** Jewellers may not take as much cash as that: the money goes back to the customer. */
const CASH_LIMITS: readonly unknown[] = ['CASH_LIMIT', 'CASH_LIMIT_DAY']

const paymentSent = (id: string): string => sentKey('payments', id)

async function savedPayment(id: string): Promise<Payment | null> {
  const [payment] = await payments.query(eq('id', id)).fetchSaved()
  return payment?.syncState === SYNC_PENDING && payment.deletedAt === null ? payment : null
}

async function refuse(id: string, reason: string): Promise<void> {
  await database.write(async (block) => {
    await noteAnswered(block, paymentSent(id))
    const payment = await payments.find(id)
    payment.update(inError(reason))
  })
}

async function takeCreated(id: string, created: ServerPayment): Promise<void> {
  const serverId = givenId(created, '/payments')
  await database.write(async (block) => {
    await noteAnswered(block, paymentSent(id))
    const payment = await payments.find(id)
    payment.update({
      server_id: serverId,
      unapplied_paise: created.unappliedAmountPaise,
      status: created.status,
      updated_at: Date.now(),
    })
    await dropTwins(payments, id, serverId)
  })
}

/** What a payment has put on each bill. */
const partsOf = (allocations: ServerPayment['allocations']): [string, number][] => [
  ...paidByInvoice([
    { deletedAt: null, invoiceId: null, syncState: SYNC_SYNCED, allocations: allocations ?? [] },
  ]),
]

/** The money is on its bill: the payment is done. */
export async function applyAllocation(
  payment: Pick<Payment, 'id'>,
  { unappliedAmountPaise, status, allocations }: ServerPayment,
  over = '',
): Promise<void> {
  await database.write(async (block) => {
    await noteAnswered(block, paymentSent(payment.id))
    const current = await payments.find(payment.id)
    const now = Date.now()
    // The bill's own sum has this only once it is read again: until then the money would be asked for anew.
    const more = new Map(partsOf(allocations))
    for (const [id, paise] of partsOf(current.allocations)) {
      more.set(id, (more.get(id) ?? 0) - paise)
    }
    for (const bill of await invoices.query(oneOf('server_id', [...more.keys()])).fetch()) {
      if (bill.amountPaidPaise === null) continue
      const paise = more.get(bill.serverId ?? '') ?? 0
      bill.update({ amount_paid_paise: bill.amountPaidPaise + paise, updated_at: now })
    }
    current.update({
      unapplied_paise: unappliedAmountPaise,
      status,
      allocations: JSON.stringify(allocations ?? []),
      // Money that the bill did not take waits for the customer's next one: it pays nothing here.
      ...(!allocations?.length && { invoice_id: null }),
      sync_status: SYNC_SYNCED,
      sync_error: over || null,
      updated_at: now,
    })
  })
}

async function creationOf(payment: Payment, bill: Invoice): Promise<SentRequest> {
  const { id, raw, source, amountPaise, contactId, serverId } = payment
  const party = contactId ? await partyNamed(contactId) : null
  return {
    op: 'create',
    method: 'POST',
    path: '/payments',
    // One that the server has cancelled since is not the one that is sent now.
    key: serverId ? `pay:${id}:${serverId}` : `pay:${id}`,
    body: {
      ...bodyOf(PAYMENT_FIELDS, { raw, patch: false, context: null }),
      ...(party?.serverId ? { contactId: party.serverId } : {}),
      ...(source === 'CASH' ? { forInvoices: [{ invoiceId: bill.serverId, amountPaise }] } : {}),
    },
    content: '',
    recordedAt: raw.created_at,
  }
}

/** The books round by their own rules: a bill can come to a little less there than was paid for it. */
const MOST_ROUNDING_PAISE = 100

/** Money that was written down with its bill is that sale's own. */
const isOfSale = (payment: Payment, bill: Invoice): boolean =>
  Math.abs(payment.raw.created_at - bill.raw.created_at) < 60_000

/**
 * What is over stays with the customer: by rounding, or since the shop had just begun to bill without GST
 * when its till had not heard of it. Refused, the whole payment would be missing. 0 where nothing is owed.
 */
async function amountFor(payment: Payment, bill: Invoice): Promise<number> {
  const { amountPaise } = payment
  const taken = await payments.query(eq('invoice_id', bill.id)).fetchSaved()
  // What still waits counts for a bill of another phone too, whose two ids are one: this very payment
  // would have paid it already, and never reach it.
  const applied = taken.filter(({ allocations }) => allocations.length > 0)
  const owed = bill.totalPaise - (paidByInvoice(applied).get(bill.serverId ?? '') ?? 0)
  const over = amountPaise - owed
  const mayBeOver = over <= MOST_ROUNDING_PAISE || isOfSale(payment, bill)
  if (owed <= 0) return isOfSale(payment, bill) ? 0 : amountPaise
  return over > 0 && mayBeOver ? owed : amountPaise
}

/**
 * What the bill still takes, once somebody has read that it does not take all: another phone was paid too,
 * or it was cancelled there. The whole amount would be refused for ever.
 */
async function amountLeftFor({ amountPaise }: Payment, { serverId }: Invoice): Promise<number> {
  const { balanceDuePaise } = await ask<{ balanceDuePaise: number }>(`/invoices/${serverId}`)
  // It is below zero once more came back than was still to pay.
  return Math.max(0, Math.min(amountPaise, balanceDuePaise))
}

function allocationOf(
  payment: Payment,
  bill: Invoice,
  amountPaise: number,
  over: string,
): SentRequest | null {
  const part = { invoiceId: bill.serverId, amountPaise }
  if (part.amountPaise === 0) return null
  return {
    op: 'allocate',
    method: 'POST',
    path: `/payments/${payment.serverId}/allocate`,
    key: `pay-alloc:${payment.id}`,
    body: { allocations: [part] },
    // Should its answer get lost, it is still told.
    content: over,
    recordedAt: payment.raw.created_at,
  }
}

async function sendNew(id: string, request: SentRequest): Promise<ServerPayment> {
  await database.write((block) => noteSent(block, paymentSent(id), request))
  return deliver(request)
}

/** The bill that the money can go to now; else the payment waits, or learns why it cannot. */
async function issuedBillOf(payment: Payment): Promise<Invoice | null> {
  const { id, invoiceId } = payment
  const [bill] = invoiceId ? await invoices.query(eq('id', invoiceId)).fetchSaved() : []
  if (!bill) {
    await refuse(id, tr('The bill this payment was taken for is no longer on this device.'))
    return null
  }
  if (bill.syncState === SYNC_ERROR) {
    await refuse(id, waitsForBill(bill.syncError ?? tr('reason unknown')))
    return null
  }
  if (!bill.serverId || bill.syncState !== SYNC_SYNCED) {
    warn(`payment for ${bill.localNumber} WAITING — the bill has not been issued yet`)
    return null
  }
  return bill
}

async function send(id: string): Promise<void> {
  const left = await unanswered(paymentSent(id))
  if (left?.op === 'allocate') return applyAllocation({ id }, await deliver(left), left.content)
  if (left) await takeCreated(id, await deliver(left))

  let payment = await savedPayment(id)
  const bill = payment && (await issuedBillOf(payment))
  if (!payment || !bill) return
  const isRetry = Boolean(payment.serverId) && !left
  let leftPaise = payment.amountPaise
  if (payment.serverId && !left) {
    const there = await ask<ServerPayment>(`/payments/${payment.serverId}`)
    const isApplied = there.allocations?.some(
      (part) => isRecord(part) && part['invoiceId'] === bill.serverId,
    )
    if (isApplied) return applyAllocation(payment, there)
    if (there.status === 'CANCELLED') {
      await takeCreated(id, await sendNew(id, await creationOf(payment, bill)))
    }
    // Some of it may have been given back before it was on the bill.
    else leftPaise = there.unappliedAmountPaise
  } else if (!payment.serverId) {
    await takeCreated(id, await sendNew(id, await creationOf(payment, bill)))
  }
  payment = await savedPayment(id)
  if (!payment) return
  const amount = isRetry ? amountLeftFor : amountFor
  const amountPaise = Math.min(leftPaise, await amount(payment, bill))
  const overPaise = leftPaise - amountPaise
  const isTold = isRetry && overPaise > MOST_ROUNDING_PAISE
  const over = isTold ? keptOverText({ paise: overPaise, billId: bill.id }) : ''
  const allocation = allocationOf(payment, bill, amountPaise, over)
  const there = allocation
    ? await sendNew(id, allocation)
    : await ask<ServerPayment>(`/payments/${payment.serverId}`)
  await applyAllocation(payment, there, over)
}

async function cancel(serverId: string, reason: string): Promise<void> {
  const path = `/payments/${serverId}/cancel`
  try {
    await deliver({ method: 'POST', path, key: `pay-cancel:${serverId}`, body: { reason } })
  } catch (error) {
    // Out of reach, the payment is tried again as a whole, and cancelled then. A person who may not
    // cancel would otherwise end every pass here.
    if (!isRefusal(error) && !isLeftWaiting(error)) throw error
  }
}

async function pushPayment(id: string, isAgain = false): Promise<void> {
  try {
    await send(id)
  } catch (error) {
    if (isNotAllowed(error)) return refuse(id, error.message)
    if (isLeftWaiting(error)) return warn(`payment ${id} waits: ${messageOf(error)}`)
    if (!isRefusal(error)) throw error
    if (!isAgain && codeOf(error.details) === 'MORE_THAN_DUE') {
      // The money is in the books. The bill gets what it still takes, and its customer keeps the rest.
      await database.write((block) => noteAnswered(block, paymentSent(id)))
      return pushPayment(id, true)
    }
    const serverId = (await savedPayment(id))?.serverId
    if (serverId && CASH_LIMITS.includes(codeOf(error.details))) {
      // Left standing, money that was handed back would stay in the books.
      await cancel(serverId, `Refused: ${error.message}`)
    }
    // "Not found" would leave whoever took the money with nothing that they can do.
    await refuse(id, error.status === 404 ? tr(NOT_SEEN) : error.message)
  }
}

/** Puts the money that was taken for issued bills into the books, and on those bills. */
export async function pushPayments(): Promise<void> {
  const pending = await payments
    .query(eq('deleted_at', null), eq('sync_status', SYNC_PENDING))
    .fetchSaved()
  for (const { id } of pending) await pastTrouble(paymentSent(id), () => pushPayment(id))
}
