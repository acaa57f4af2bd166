/*
 * Sends the queued messages of a shop that are due, a limited number per run. sendWaiting picks
 * them out and, if quiet hours have begun, puts them all off. Otherwise settle checks each one
 * afresh, marks it sent or skipped and returns a Post, which is delivered only after the whole
 * batch has been marked. A message that throws while being settled is marked failed, and the
 * others go on.
 */
import type { MessageChannel } from '#/money/messaging/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { noteSent } from '../papers/deliveries'
import { contacts } from '../parties/parties'
import { payments } from '../payments/payments'
import { orders } from '../orders/salesOrders'
import { quotations } from '../quotations/quotations'
import { deliverToCustomer } from './deliverToCustomer'
import { factsNow } from './facts'
import { alertsReach } from './partyAlerts'
import { withPayLink } from './payLink'
import { mayGoFrom, preferencesOf } from './preferences'
import { type Message, messages, waitingMessages } from './queue'
import { addressOf, whyNotTo } from './reach'
import { isConnected } from './settings'
import { messageText } from './wordings'

/**
 * Messages beyond this number stay queued for a later run. Skipped and failed ones take up places,
 * too, as the cut is made before they are settled.
 */
export const PER_MINUTE = 20

const DOCUMENTS_OF_ALERTS = new Set(['sale_alert', 'payment_alert'])

/**
 * Gives the reason that settle stores on a skipped message, or null. Settings are read now, so
 * reminders that were switched off after queueing are still held back.
 */
function whyNotNow(shop: Shop, { kind, channel, contactId }: Message): string | null {
  if (!isConnected(shop, channel)) return `${channel}_not_connected`
  const contact = contacts(shop).find(contactId)
  const isReminder = kind === 'reminder'
  const isOff = isReminder && !preferencesOf(shop).receivableRemindersEnabled
  if (!contact || isOff) return 'suppressed'
  if (DOCUMENTS_OF_ALERTS.has(kind) && !alertsReach(shop, contactId)) return 'party_alerts_off'
  return whyNotTo(shop, contact, channel, isReminder)
}

/** Whoever has not paid by then has been given credit after all. */
const CODE_SHOWN_MS = 30 * 60_000

/** The customer is at the till and scans its payment code: a bill on credit would be news to them. */
function isBeingPaid(shop: Shop, { kind, documentId, createdAt }: Saved<Message>): boolean {
  if (kind !== 'invoice' && kind !== 'sale_alert') return false
  const bill = bills(shop).find(documentId ?? '')
  // Any part payment ends the wait, as does a bill that is no longer ISSUED.
  const isAwaited = bill?.status === 'ISSUED' && bill.untilPaid && bill.paidPaise === 0
  // Counted from when the message was queued: after 10 minutes it still waits, after 30 it goes
  // out even if nothing was paid.
  return Boolean(isAwaited) && shop.db.now() - Date.parse(createdAt) < CODE_SHOWN_MS
}

interface Post {
  channel: MessageChannel
  to: string
  text: string
}

type Find = (shop: Shop, documentId: string) => { contactId: string | null } | null

/**
 * Kinds without an entry, such as credit_note and reminder, stay with the contact they were queued
 * for; so does a message whose document is not found.
 */
const DOCUMENTS: Readonly<Partial<Record<Message['kind'], Find>>> = {
  invoice: (shop, id) => bills(shop).find(id),
  sale_alert: (shop, id) => bills(shop).find(id),
  receipt: (shop, id) => payments(shop).find(id),
  payment_alert: (shop, id) => payments(shop).find(id),
  quotation: (shop, id) => quotations(shop).find(id),
  quotation_followup: (shop, id) => quotations(shop).find(id),
  order: (shop, id) => orders(shop).find(id),
}

/** What was written for the wrong customer takes its messages along. */
const whoseNow = (shop: Shop, { kind, documentId, contactId }: Message): string =>
  DOCUMENTS[kind]?.(shop, documentId ?? '')?.contactId ?? contactId

/** Looks again before it sends: minutes or a night have passed since the message was queued. */
function settle(shop: Shop, queued: Saved<Message>): Post | null {
  const contactId = whoseNow(shop, queued)
  // The new customer is written down before the checks, so that consent, address and language are
  // theirs and not those of the first one.
  const message =
    contactId === queued.contactId ? queued : messages(shop).change(queued.id, { contactId })
  const { id, kind, channel, documentId } = message
  const why = whyNotNow(shop, message)
  // factsNow can also answer with a string, which is then a reason to skip just like those of
  // whyNotNow.
  const facts = why ?? factsNow(shop, message)
  if (typeof facts === 'string') {
    messages(shop).change(id, { status: 'SKIPPED', reason: facts })
    return null
  }
  const to = addressOf(shop, contacts(shop).get(contactId), channel) ?? ''
  // The link to the account is offered only here, once nothing speaks against sending. The text is
  // also written before the status changes, so a failure in it never leaves a message marked as
  // sent.
  const text = messageText(shop, kind, channel, withPayLink(shop, facts))
  messages(shop).change(id, { status: 'SENT', sentAt: new Date(shop.db.now()).toISOString() })
  if (kind === 'invoice' && documentId && channel !== 'sms') {
    const isEmail = channel === 'email'
    noteSent(shop, documentId, isEmail ? 'EMAIL' : 'WHATSAPP', isEmail ? to : null)
  }
  return { channel, to, text }
}

/** One message that cannot be written does not hold up those behind it. */
function settleOrFail(shop: Shop, message: Saved<Message>): Post | null {
  try {
    return settle(shop, message)
  } catch (failure) {
    console.error(`Message ${message.id} of shop ${shop.id} could not be written`, failure)
    // FAILED takes the message out of the waiting ones, so it is not tried again with each run. It
    // also replaces SENT if noteSent was what threw, and then nothing is delivered.
    messages(shop).change(message.id, { status: 'FAILED' })
    return null
  }
}

export function sendWaiting(shop: Shop): void {
  const now = shop.db.now()
  const due = waitingMessages(shop).filter(
    (message) => Date.parse(message.notBefore) <= now && !isBeingPaid(shop, message),
  )
  if (due.length === 0) return
  // A message due at 20:58 may still be queued at 21:05, behind others. With quiet hours from
  // 21:00 to 08:00 it is moved to 08:00.
  const from = mayGoFrom(shop, now)
  if (from > now) {
    const notBefore = new Date(from).toISOString()
    for (const { id } of due) messages(shop).change(id, { notBefore })
    return
  }
  // What is written down as sent goes out last: a failure in between would send it again each minute.
  const posts = due.slice(0, PER_MINUTE).flatMap((message) => settleOrFail(shop, message) ?? [])
  for (const { channel, to, text } of posts) deliverToCustomer(shop, channel, to, text)
}
