/*
 * Keeps a shop's questions to support as records of that shop, and finds those of all shops that
 * wait for an answer. A question starts OPEN with its first message. Later messages are added at
 * the end and set the status by who wrote them, until the question is closed and takes no more.
 * Times come from the database's clock, as ISO text.
 */
import { randomUUID } from 'node:crypto'
import type { SupportTicket, TicketMessage } from '#/settings/account/help/client'
import type { Database } from '../../frame/database'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { Shop } from '../../frame/shop'

type Ticket = Omit<SupportTicket, 'id' | 'createdAt' | 'messages'> & { messages: TicketMessage[] }

/**
 * The kind 'supportTicket' is written out again in the SQL of waitingQuestions: change both
 * together, or new questions drop out of that list.
 */
export const tickets = (shop: Shop): Records<Ticket> =>
  shop.records<Ticket>('supportTicket', 'Question')

const nowText = (shop: Shop): string => new Date(shop.db.now()).toISOString()

const messageOf = (shop: Shop, authorKind: string, body: string): TicketMessage => ({
  id: randomUUID(),
  authorKind,
  createdAt: nowText(shop),
  body,
})

export function askSupport(
  shop: Shop,
  { topic, subject, message }: { topic: string; subject: string; message: string },
): Saved<Ticket> {
  // With 11 questions kept, the next one is Q0012. Four digits are the least, not the most: number
  // 10000 becomes Q10000.
  const reference = `Q${String(tickets(shop).count() + 1).padStart(4, '0')}`
  return tickets(shop).add({
    topic,
    subject,
    reference,
    status: 'OPEN',
    lastMessageAt: nowText(shop),
    messages: [messageOf(shop, 'CUSTOMER', message)],
  })
}

/** What the shop writes waits for support; what support writes is an answer, or asks for more. */
const WAITS = { CUSTOMER: 'OPEN', SUPPORT: 'RESOLVED', SUPPORT_ASKS: 'AWAITING_CUSTOMER' } as const

export function addMessage(
  shop: Shop,
  id: string,
  from: keyof typeof WAITS,
  body: string,
): Saved<Ticket> {
  const { status, messages } = tickets(shop).get(id)
  if (status === 'CLOSED') {
    return refuse(409, 'QUESTION_CLOSED', 'This question is closed. Ask a new one.')
  }
  // SUPPORT_ASKS picks the status, but its message is stored with the author SUPPORT. A customer
  // who writes after an answer turns RESOLVED back into OPEN.
  return tickets(shop).change(id, {
    messages: [...messages, messageOf(shop, from === 'CUSTOMER' ? from : 'SUPPORT', body)],
    status: WAITS[from],
    lastMessageAt: nowText(shop),
  })
}

export const closeQuestion = (shop: Shop, id: string): Saved<Ticket> =>
  tickets(shop).change(id, { status: 'CLOSED' })

/**
 * Just enough to open the ticket through its own shop's records. Sorted by updated_at, the one
 * left alone longest comes first.
 */
interface Waiting {
  id: string
  businessId: string
}

/** The questions of all shops that wait for an answer, for whoever gives support. */
export const waitingQuestions = (db: Database) =>
  db
    .rows<Waiting>(
      `SELECT id, business_id AS businessId FROM records
       WHERE kind = 'supportTicket' AND json_extract(data, '$.status') = 'OPEN'
       ORDER BY updated_at`,
    )
    .map(({ id, businessId }) => ({ businessId, ...tickets(new Shop(db, businessId)).get(id) }))
