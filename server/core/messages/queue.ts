import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { MessageChannel } from '#/money/messaging/client'
import type { MessageKind } from '#/money/messaging/rules/messageKinds'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { mayGoFrom } from './preferences'
import { messagingOf } from './settings'

export interface Message {
  kind: MessageKind
  channel: MessageChannel
  status: 'QUEUED' | 'SENT' | 'FAILED' | 'SKIPPED'
  contactId: string
  documentId: string | null
  /** Why it was skipped. */
  reason: string | null
  notBefore: string
  sentAt: string | null
}

export const messages = (shop: Shop) => shop.records<Message>('message', 'Message')

const WAITING = `kind = 'message' AND json_extract(data, '$.status') = 'QUEUED'`

/** Without it the log of years would be read each minute. */
export const MESSAGE_INDEX = `
  DROP INDEX IF EXISTS waiting_messages;
  CREATE INDEX IF NOT EXISTS messages_waiting ON records (business_id, kind) WHERE ${WAITING};
`

/** The oldest first. */
export const waitingMessages = (shop: Shop): Saved<Message>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND ${WAITING} ORDER BY +created_at`,
    )
    .map((row) => saved<Message>(row))

type Wish = Pick<Message, 'kind' | 'channel' | 'contactId' | 'documentId'>

/** A minute to change one's mind, such as cancelling a bill that was typed wrong. */
const DELAY_MS = 60_000

export function queueMessage(shop: Shop, id: string, wish: Wish): void {
  const notBefore = new Date(mayGoFrom(shop, shop.db.now() + DELAY_MS)).toISOString()
  const message: Message = { ...wish, status: 'QUEUED', reason: null, notBefore, sentAt: null }
  messages(shop).put(id, message, message)
}

/** The switch that sends each of them. */
const SWITCH = {
  invoice: 'invoice',
  credit_note: 'credit_note',
  receipt: 'receipt',
  quotation: 'quotation',
  order: 'order',
  sale_alert: 'alerts',
  payment_alert: 'alerts',
} as const

/** What the shop's settings send by themselves once a document is there; each goes out once. */
export function announce(
  shop: Shop,
  kind: keyof typeof SWITCH,
  { id: documentId, contactId }: { id: string; contactId: string | null },
): void {
  const { autoSend, transactionAlerts } = messagingOf(shop)
  const isOn = SWITCH[kind] !== 'alerts' || transactionAlerts
  const channels = (isOn && autoSend[SWITCH[kind]]) || []
  const contact = channels.length > 0 && contactId ? contacts(shop).find(contactId) : null
  if (!contact || isWalkInParty({ name: contact.displayName, gstin: contact.gstin ?? null })) return
  for (const channel of channels) {
    const id = `${kind}:${documentId}:${channel}`
    if (!messages(shop).find(id)) {
      queueMessage(shop, id, { kind, channel, contactId: contact.id, documentId })
    }
  }
}
