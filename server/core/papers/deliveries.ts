import type { House } from '../../frame/area'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { deliverToCustomer } from '../messages/deliverToCustomer'
import { whatsappOf } from '../messages/ownWhatsApp'
import { coded, codedLink, linkEnd, newCode } from '../parties/codedLinks'
import { findOnPaper, type OnPaper } from './documents'

export interface Delivery {
  documentType: string
  documentId: string
  channel: 'LINK' | 'EMAIL' | 'WHATSAPP'
  status: 'SENT' | 'REVOKED'
  recipientEmail: string | null
  /** Whoever knows it may look at the document. */
  secret: string | null
  codeMark?: string
  /** The layout that was chosen for it; without one it opens in the shop's own. */
  template?: string | null
  shareExpiresAt: string | null
  events: { type: string; at: string }[]
}

export const deliveries = (shop: Shop): Records<Delivery> =>
  shop.records<Delivery>('delivery', 'Delivery')

const isOpen = ({ status, secret, shareExpiresAt }: Delivery, now: number): boolean =>
  secret !== null && status === 'SENT' && Date.parse(shareExpiresAt ?? '') > now

/** One link a document and layout: handed out again, the same one lives on. */
export function shareLink(
  shop: Shop,
  documentType: string,
  id: string,
  template: string | null = null,
): { shareUrl: string } {
  findOnPaper(shop, documentType, id)
  const open = deliveries(shop)
    .list({ where: { documentType, documentId: id, channel: 'LINK' }, newestFirst: true })
    .find((link) => isOpen(link, shop.db.now()) && (link.template ?? null) === template)
  const code = open?.secret ? coded(open.secret) : newCode()
  const handedOut = { ...code, shareExpiresAt: linkEnd(shop) }
  if (open) deliveries(shop).change(open.id, handedOut)
  else {
    deliveries(shop).add({
      ...handedOut,
      documentType,
      documentId: id,
      channel: 'LINK',
      status: 'SENT',
      recipientEmail: null,
      template,
      events: [],
    })
  }
  return { shareUrl: `/s/${code.secret}` }
}

/** Whether the customer holds it: it went out by e-mail or WhatsApp, or its link was opened. */
export const hasReachedCustomer = (shop: Shop, documentType: string, documentId: string): boolean =>
  deliveries(shop)
    .list({ where: { documentType, documentId } })
    .some(({ channel, events }) => channel !== 'LINK' || events.length > 0)

export interface SharedLink {
  shop: Shop
  link: Saved<Delivery> & { secret: string }
}

/** The link of an address, also of one that has ended. Null where its secret was never right. */
function linkAt(shop: Shop, id: string, secret: string): SharedLink | null {
  const link = deliveries(shop).find(id)
  return link?.secret === secret ? { shop, link: { ...link, secret } } : null
}

export function sharedBy(house: House, code: string): SharedLink | null {
  const found = codedLink(house, 'delivery', code)
  return found && linkAt(found.shop, found.id, code)
}

/** Of an earlier version, whose address named shop and record. Its page leads on by the code alone. */
export function sharedBefore(shop: Shop, id: string, secret: string): SharedLink | null {
  const found = linkAt(shop, id, secret)
  if (found) deliveries(shop).change(id, coded(secret))
  return found
}

/** Counts a look, or a PDF that was taken along; a withdrawn or old link opens nothing. */
export function opens({ shop, link }: SharedLink, type: 'VIEWED' | 'DOWNLOADED'): boolean {
  const now = shop.db.now()
  if (!isOpen(link, now)) return false
  const event = { type, at: new Date(now).toISOString() }
  deliveries(shop).change(link.id, { events: [...link.events, event] })
  return true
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
