import { randomBytes } from 'node:crypto'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { deliverToCustomer } from '../messages/deliverToCustomer'
import { whatsappOf } from '../messages/ownWhatsApp'
import { findOnPaper, lookOf, type OnPaper } from './documents'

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
  /** The layout that was chosen for it; without one it opens in the shop's own. */
  template?: string | null
  shareExpiresAt: string | null
  events: { type: string; at: string }[]
}

export const deliveries = (shop: Shop): Records<Delivery> =>
  shop.records<Delivery>('delivery', 'Delivery')

const isOpen = ({ status, secret, shareExpiresAt }: Delivery, now: number): boolean =>
  secret !== null && status === 'SENT' && Date.parse(shareExpiresAt ?? '') > now

/** Asked again, as after a lost answer, it gives the link that is open already. */
export function shareLink(
  shop: Shop,
  documentType: string,
  id: string,
  template: string | null = null,
): { shareUrl: string } {
  findOnPaper(shop, documentType, id)
  const path = (delivery: string, secret: string | null) => ({
    shareUrl: `/api/v1/billing-deliveries/shared/${shop.id}/${delivery}/${secret}`,
  })
  const open = deliveries(shop)
    .list({ where: { documentType, documentId: id, channel: 'LINK' }, newestFirst: true })
    .find((link) => isOpen(link, shop.db.now()) && (link.template ?? null) === template)
  if (open) return path(open.id, open.secret)
  const secret = randomBytes(18).toString('base64url')
  const { id: delivery } = deliveries(shop).add({
    documentType,
    documentId: id,
    channel: 'LINK',
    status: 'SENT',
    recipientEmail: null,
    secret,
    template,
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

/** The document behind a link, which counts the look; a wrong, withdrawn or old link opens nothing. */
export function shared(shop: Shop, delivery: string, secret: string) {
  const link = deliveries(shop).find(delivery)
  const now = shop.db.now()
  if (!link || link.secret !== secret || !isOpen(link, now))
    refuse(404, 'LINK_CLOSED', 'This link no longer opens. Ask the shop for a new one.')
  const event = { type: 'VIEWED', at: new Date(now).toISOString() }
  deliveries(shop).change(delivery, { events: [...link.events, event] })
  const { documentType, documentId, template } = link
  const found = findOnPaper(shop, documentType, documentId)
  return { found, look: lookOf(shop, documentType, found, template ?? undefined) }
}

const fileWords = ({ bill, own }: OnPaper): string =>
  `${own?.heading ?? 'Invoice'} ${bill.invoiceNumber} as a PDF`

interface Mail {
  to: string
  /** Where the document can be paid online, if it can. */
  payLink: string | null
}

export function email(shop: Shop, documentType: string, id: string, { to, payLink }: Mail) {
  const words = fileWords(findOnPaper(shop, documentType, id))
  deliverToCustomer(shop, 'email', to, payLink ? `${words}\nPay online: ${payLink}` : words)
  return noteSent(shop, id, 'EMAIL', to, documentType)
}

export function whatsapp(shop: Shop, documentType: string, id: string) {
  const found = findOnPaper(shop, documentType, id)
  deliverToCustomer(shop, 'whatsapp', whatsappOf(shop, found.bill.contactId), fileWords(found))
  return noteSent(shop, id, 'WHATSAPP', null, documentType)
}

/** The customer holds the document from now on. */
export const noteSent = (
  shop: Shop,
  documentId: string,
  channel: 'EMAIL' | 'WHATSAPP',
  recipientEmail: string | null,
  documentType = 'INVOICE',
): Saved<Delivery> =>
  deliveries(shop).add({
    documentType,
    documentId,
    channel,
    status: 'SENT',
    recipientEmail,
    secret: null,
    shareExpiresAt: null,
    events: [],
  })

/** What was sent to somebody else shows them nothing more of it. */
export function withdrawLinks(shop: Shop, documentType: string, documentId: string): void {
  const where = { documentType, documentId, channel: 'LINK', status: 'SENT' } as const
  for (const { id } of deliveries(shop).list({ where })) withdraw(shop, id)
}

export const withdraw = (shop: Shop, id: string): Saved<Delivery> =>
  deliveries(shop).change(id, { status: 'REVOKED' })
