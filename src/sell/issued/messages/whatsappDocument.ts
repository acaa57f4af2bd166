/*
 * Sends a document over WhatsApp by one of two ways and returns the sentence to show the user. The
 * server is asked to send it first; if that does not end in SENT, a share link is made, a message
 * is put together from the server's preview and the phone's own records, and WhatsApp is opened
 * with it. Details that fail to load are left out of the message, but without a share link the
 * second way stops with an error.
 */
import { cachedSeller } from '#/billing/seller'
import { sellerName } from '#/billing/sellerProfile'
import { formatPaise } from '#/billing/units'
import { isNotConnected, sendDocumentWhatsApp } from '#/growth/client'
import { tr, trk } from '#/i18n/tr'
import { poweredBy, waLink } from '#/money/messages'
import type { Keyed } from '#/net/requestHeaders'
import { openLink } from '#/platform/links'
import { shareText } from '#/platform/share'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { createShareLink, documentPreview } from '../delivery/client'
import { chatText, type DocMessage } from './messageText'

/**
 * Keyed by the kind of document. The texts pass through tr only when a message is built; a kind
 * that is not here gets an empty title, and the number then stands alone.
 */
export const DOC_TITLES: Readonly<Record<string, string>> = {
  INVOICE: trk('Invoice'),
  ESTIMATE: trk('Quotation'),
  CREDIT_NOTE: trk('Credit note'),
  SALES_DEBIT_NOTE: trk('Debit note'),
  DELIVERY_CHALLAN: trk('Delivery challan'),
  RECEIPT: trk('Receipt'),
  SALES_ORDER: trk('Sales order'),
  PURCHASE_ORDER: trk('Purchase order'),
  SUPPLIER_DEBIT_NOTE: trk('Debit note'),
  PURCHASE_BILL: trk('Purchase bill'),
  JOB_ORDER: trk('Job card'),
}

/** What cannot be had is left out: a message without items is better than none. */
export async function docMessageFor(
  kind: string,
  id: string,
  number: string | null,
  totalPaise: number | null,
): Promise<DocMessage> {
  // Without a preview the message has no items, no payment link and no sum due, but it is still
  // built.
  const preview = await documentPreview(kind, id, 'A4').catch(() => null)
  const seller = await cachedSeller().catch(() => null)
  // The sum due is told only when it is a part of the total: 50,000 paise due of 118,000 is shown,
  // while a wholly unpaid or fully paid bill shows the total alone.
  const due = preview?.document.balanceDuePaise ?? 0
  return {
    title: tr(DOC_TITLES[kind] ?? ''),
    number: number ?? '',
    amount: totalPaise ? formatPaise(totalPaise) : null,
    due: due > 0 && due !== totalPaise ? formatPaise(due) : null,
    lines: (preview?.document.lines ?? []).map((line) => ({ ...line, name: line.sourceName })),
    payLink: preview?.slip.payLink ?? preview?.slip.upiUri ?? null,
    shop: seller && sellerName(seller),
    words: { pay: tr('Pay'), due: tr('due'), more: tr('more') },
    powered: poweredBy(),
  }
}

export interface WhatsAppDocument {
  type: string
  id: string
  number: string | null
  totalPaise: number | null
  contactId?: string | null | undefined
  phone?: string | null | undefined
  format?: string | undefined
  template?: string | null | undefined
}

/**
 * False means that the user's phone should take over: WhatsApp is not connected, or the status is
 * something other than SENT. Other errors are thrown on, so the caller hears of them and no link
 * is made.
 */
async function sentByServer(
  { type, id, format, template }: WhatsAppDocument,
  keyed: Keyed,
): Promise<boolean> {
  try {
    return (await sendDocumentWhatsApp(type, id, keyed, format, template)).status === 'SENT'
  } catch (error) {
    if (isNotConnected(error)) return false
    throw error
  }
}

/** From the shop's own number with the PDF, else from the user's phone with a link. Tells what happened. */
export async function whatsappDocument(document: WhatsAppDocument, keyed: Keyed): Promise<string> {
  if (await sentByServer(document, keyed)) {
    return tr('Sent on WhatsApp from your business number, PDF attached.')
  }
  const { type, id, number, totalPaise, contactId, format = 'A4', template } = document
  const link = await createShareLink(id, format, type, template)
  // The customer serves only for a phone number, so a failed search must not stop the message.
  const customer = contactId ? await findLocalCustomer(contactId).catch(() => null) : null
  const message = await docMessageFor(type, id, number, totalPaise)
  // The link is already in this text. It is handed to chatText again only so that a UPI link is
  // left out beside it.
  const intro = `${number ?? ''} — ${formatPaise(totalPaise ?? 0)}\n${link}`.trim()
  const text = chatText(message, intro, link)
  // A phone given with the document goes before the customer's own. If the chat cannot be opened,
  // the same text goes to the share sheet.
  await openLink(waLink(document.phone ?? customer?.phone, text)).catch(() => shareText(text))
  return tr('WhatsApp opened with the link — press send there.')
}
