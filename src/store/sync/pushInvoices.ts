import { decodeOptions } from '#/billing/billOptions'
import type { InvoiceBody } from '#/billing/invoiceBody'
import { tr, trk } from '#/i18n/tr'
import { newIdempotencyKey } from '#/net/requestHeaders'
import { eq, oneOf } from '../clauses'
import { database, invoiceLines, invoices } from '../database'
import { offlinePushOrder, offlineRefusal } from '../numbers/offlineNumber'
import type { Invoice } from '../records/Invoice'
import { SYNC_PENDING } from '../schema'
import { billContent, billToSend } from './billToSend'
import { isLeftWaiting, isNotAllowed, isRefusal } from './failures'
import { draftKey, forgetDraft } from './goneDraft'
import { billSent } from './issuing'
import { inError } from './marks'
import { offlineRefused } from './offlineRefused'
import { pastTrouble } from './pastTrouble'
import { isFinal, readServerBill, takeIssued, type ServerBill } from './serverBill'
import {
  deliver,
  givenId,
  noteAnswered,
  noteSent,
  unanswered,
  type SentRequest,
} from './unanswered'
import { messageOf, warn } from './warn'

/** The customer was somebody else's, and the member has been shown only their own since. */
const CUSTOMER_NOT_SEEN = trk(
  'You may no longer see this customer, so this bill is not in the books yet. Ask the owner to let you see all customers: it is sent then.',
)

async function savedBill(id: string): Promise<Invoice | null> {
  const [bill] = await invoices.query(eq('id', id)).fetchSaved()
  return bill?.syncState === SYNC_PENDING && bill.deletedAt === null ? bill : null
}

/** Keeps the id that the server gave the draft; gives it. */
async function takeDraft(billId: string, draft: { id?: unknown } | undefined): Promise<string> {
  const serverId = givenId(draft, '/invoices')
  await database.write(async (block) => {
    await noteAnswered(block, billSent(billId))
    const bill = await invoices.find(billId)
    bill.update({ server_id: serverId, updated_at: Date.now() })
  })
  return serverId
}

/** The server's draft of the bill, as the body says it; gives its id. */
export async function ensureServerDraft(
  bill: Invoice,
  body: InvoiceBody,
  content: string,
): Promise<string> {
  const { id, serverId } = bill
  const request: SentRequest = serverId
    ? {
        op: 'patch',
        method: 'PATCH',
        path: `/invoices/${serverId}`,
        key: await newIdempotencyKey(),
        body,
        content,
        recordedAt: bill.raw.created_at,
      }
    : {
        op: 'create',
        method: 'POST',
        path: '/invoices',
        key: await draftKey(id, body),
        body,
        content,
        recordedAt: bill.raw.created_at,
      }
  await database.write((block) => noteSent(block, billSent(id), request))
  return takeDraft(id, await deliver(request))
}

/** Writes down that the bill's issue goes out, unless the bill was changed since its draft was sent. */
async function beginIssue(
  bill: Invoice,
  serverId: string,
  content: string,
): Promise<SentRequest | null> {
  return database.write(async (block) => {
    const current = await invoices.find(bill.id)
    const lines = await invoiceLines.query(eq('invoice_id', bill.id)).fetch()
    if (billContent(current, lines) !== content || current.deletedAt !== null) return null
    const { godownId, roundOffPaise, untilPaid, offline, soldBy, usualTcs } = decodeOptions(
      current.billOptions,
    )
    const { roundOffPaise: roundedPaise, tcsPaise, totalPaise } = current
    const tcs = (tcsPaise ?? 0) > 0 ? usualTcs : { tcsRateBps: 0 }
    const request: SentRequest = {
      op: 'issue',
      method: 'POST',
      path: `/invoices/${serverId}/issue`,
      key: `inv-issue:${bill.id}`,
      body: {
        ...(godownId ? { godownId } : {}),
        ...(typeof roundOffPaise === 'number' ? { roundOffPaise } : {}),
        ...(untilPaid ? { untilPaid } : {}),
        // The shop may round otherwise by now, or collect another income tax.
        ...(offline || soldBy ? { told: { roundOffPaise: roundedPaise, totalPaise, ...tcs } } : {}),
        ...(offline
          ? { offline: { sequence: offline.sequence, number: offline.number, soldBy } }
          : soldBy && { soldBy }),
      },
      content,
      recordedAt: bill.raw.created_at,
    }
    await noteSent(block, billSent(bill.id), request)
    return request
  })
}

const issue = async (billId: string, request: SentRequest): Promise<void> =>
  takeIssued(billId, await deliver<ServerBill>(request))

/** Before the bill is issued, since its messages go out with its number. */
async function holdBackMessages(bill: Invoice, serverId: string): Promise<void> {
  try {
    await deliver({
      method: 'POST',
      path: '/messaging/skip',
      body: { what: 'invoice', documentId: serverId },
    })
  } catch (error) {
    // Who may not hold them back sells all the same.
    if (!isRefusal(error) && !isLeftWaiting(error)) throw error
    warn(`invoice ${bill.localNumber} — could not hold back messages: ${error.message}`)
  }
}

async function send(id: string): Promise<void> {
  const left = await unanswered(billSent(id))
  if (left?.op === 'issue') return issue(id, left)
  if (left) await takeDraft(id, (await deliver<{ id?: unknown } | undefined>(left)) ?? {})

  const bill = await savedBill(id)
  if (!bill) return
  const toSend = await billToSend(bill)
  if ('waitsFor' in toSend) {
    warn(`invoice ${bill.localNumber} SKIPPED — ${toSend.waitsFor} has no serverId yet`)
    return
  }
  if ('blocked' in toSend) {
    await database.write(async () => {
      const current = await invoices.find(id)
      current.update(inError(toSend.blocked))
    })
    return
  }
  const { body, content } = toSend
  const serverId =
    left?.content === content && bill.serverId
      ? bill.serverId
      : await ensureServerDraft(bill, body, content)
  if (decodeOptions(bill.billOptions).noAutoSend) await holdBackMessages(bill, serverId)
  const request = await beginIssue(bill, serverId, content)
  // It was changed, or took a number of this phone's own, while its draft was on its way.
  return request ? issue(id, request) : send(id)
}

/** What a refusal means is known once the server has said what it holds. */
async function refused(id: string, error: unknown): Promise<void> {
  const bill = await savedBill(id)
  if (!bill) return
  const there = bill.serverId ? await readServerBill(bill.serverId) : null
  if (there && isFinal(there)) return takeIssued(id, there)
  if (bill.serverId && isRefusal(error) && (!there || there.status === 'CANCELLED')) {
    const waits = offlineRefusal(error.status, error.details)?.kind === 'gap'
    await forgetDraft(id, bill.serverId, waits ? null : error.message)
    if (!waits) return
  }
  if (await offlineRefused(bill, error)) return
  await database.write(async (block) => {
    const sent = await unanswered(billSent(id), block.kv)
    // An earlier try may have made the draft; only its own repeat can tell.
    if (sent?.op === 'issue' || isRefusal(error)) await noteAnswered(block, billSent(id))
    if (!isRefusal(error) && !isNotAllowed(error)) return
    const current = await invoices.find(id)
    const lines = await invoiceLines.query(eq('invoice_id', id)).fetch()
    // What was changed meanwhile may be right now.
    if (!sent || billContent(current, lines) === sent.content) {
      // "Not found" would leave whoever made the bill with nothing that they can do.
      const reason = error.status === 404 ? tr(CUSTOMER_NOT_SEEN) : error.message
      current.update(inError(reason))
    }
  })
  if (!isRefusal(error)) warn(`invoice ${bill.localNumber} waits: ${messageOf(error)}`)
}

async function pushInvoice(id: string): Promise<void> {
  try {
    try {
      await send(id)
    } catch (error) {
      if (!isRefusal(error) && !isLeftWaiting(error)) throw error
      await refused(id, error)
    }
  } catch (error) {
    if (!isLeftWaiting(error)) throw error
    warn(`invoice ${id} waits: ${messageOf(error)}`)
  }
}

/** Makes these bills final, those with a number on paper first and in the order of numbers. */
export async function pushInvoices(ids: ReadonlySet<string>): Promise<void> {
  const pending = await invoices
    .query(oneOf('id', [...ids]), eq('deleted_at', null), eq('sync_status', SYNC_PENDING))
    .fetchSaved()
  const entries = pending.map(({ id, offlineNumber }) => ({ id, offline: offlineNumber }))
  for (const { id } of offlinePushOrder(entries)) {
    await pastTrouble(billSent(id), () => pushInvoice(id))
  }
}
