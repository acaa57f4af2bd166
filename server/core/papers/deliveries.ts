import { randomBytes } from 'node:crypto'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills, type Bill } from '../bills/bills'
import { whatsappOf } from '../messages/ownWhatsApp'
import { deliver } from '../outbox'

const LINK_DAYS = 30
const DAY_MS = 86_400_000

export interface Delivery {
  documentType: string
  documentId: string
  channel: 'LINK' | 'EMAIL' | 'WHATSAPP'
  status: 'SENT' | 'REVOKED'
  recipientEmail: string | null
  /** Whoever knows it may look at the document. */
  secret: string | null
  shareExpiresAt: string | null
  events: { type: string; at: string }[]
}

export const deliveries = (shop: Shop): Records<Delivery> =>
  shop.records<Delivery>('delivery', 'Delivery')

export function onlyInvoices(documentType: string | undefined): void {
  if (documentType !== 'INVOICE') {
    refuse(404, 'NOT_RENDERED', 'This server puts invoices on paper, no other documents yet.')
  }
}

/** A draft has no number yet, so that nobody may be given it. */
export function issuedBill(shop: Shop, documentType: string, id: string): Saved<Bill> {
  onlyInvoices(documentType)
  const bill = bills(shop).get(id)
  return bill.status === 'DRAFT'
    ? refuse(409, 'NOT_ISSUED', 'This bill has no number yet. Issue it first.')
    : bill
}

const isOpen = ({ status, secret, shareExpiresAt }: Delivery, now: number): boolean =>
  secret !== null && status === 'SENT' && Date.parse(shareExpiresAt ?? '') > now

/** Asked again, as after a lost answer, it gives the link that is open already. */
export function shareLink(shop: Shop, documentType: string, id: string): { shareUrl: string } {
  issuedBill(shop, documentType, id)
  const path = (delivery: string, secret: string | null) => ({
    shareUrl: `/api/v1/billing-deliveries/shared/${shop.id}/${delivery}/${secret}`,
  })
  const open = deliveries(shop)
    .list({ where: { documentType, documentId: id, channel: 'LINK' }, newestFirst: true })
    .find((link) => isOpen(link, shop.db.now()))
  if (open) return path(open.id, open.secret)
  const secret = randomBytes(18).toString('base64url')
  const { id: delivery } = deliveries(shop).add({
    documentType,
    documentId: id,
    channel: 'LINK',
    status: 'SENT',
    recipientEmail: null,
    secret,
    shareExpiresAt: new Date(shop.db.now() + LINK_DAYS * DAY_MS).toISOString(),
    events: [],
  })
  return path(delivery, secret)
}

/** Whether the customer holds it: it went out by e-mail or WhatsApp, or its link was opened. */
export const hasReachedCustomer = (shop: Shop, documentType: string, documentId: string): boolean =>
  deliveries(shop)
    .list({ where: { documentType, documentId } })
    .some(({ channel, events }) => channel !== 'LINK' || events.length > 0)

/** The bill behind a link, which counts the look; a wrong, withdrawn or old link opens nothing. */
export function sharedBill(shop: Shop, delivery: string, secret: string): Saved<Bill> {
  const link = deliveries(shop).find(delivery)
  const now = shop.db.now()
  if (!link || link.secret !== secret || !isOpen(link, now))
    refuse(404, 'LINK_CLOSED', 'This link no longer opens. Ask the shop for a new one.')
  const event = { type: 'VIEWED', at: new Date(now).toISOString() }
  deliveries(shop).change(delivery, { events: [...link.events, event] })
  return bills(shop).get(link.documentId)
}

export function email(shop: Shop, documentType: string, id: string, recipientEmail: string) {
  const bill = issuedBill(shop, documentType, id)
  deliver(recipientEmail, `Invoice ${bill.invoiceNumber} as a PDF`)
  return noteSent(shop, id, 'EMAIL', recipientEmail)
}

export function whatsapp(shop: Shop, documentType: string, id: string) {
  const bill = issuedBill(shop, documentType, id)
  deliver(whatsappOf(shop, bill.contactId), `Invoice ${bill.invoiceNumber} as a PDF`)
  return noteSent(shop, id, 'WHATSAPP', null)
}

/** The customer holds the bill from now on. */
export const noteSent = (
  shop: Shop,
  documentId: string,
  channel: 'EMAIL' | 'WHATSAPP',
  recipientEmail: string | null,
): Saved<Delivery> =>
  deliveries(shop).add({
    ...{ documentType: 'INVOICE', documentId, channel, status: 'SENT', recipientEmail },
    ...{ secret: null, shareExpiresAt: null, events: [] },
  })

export const withdraw = (shop: Shop, id: string): Saved<Delivery> =>
  deliveries(shop).change(id, { status: 'REVOKED' })
