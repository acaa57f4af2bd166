/*
 * Decides what can be done with a document and puts it into words for titles, messages and file
 * names. The tests linkable and hasFile also narrow the type to one with an id, which docFile
 * requires, so callers have to ask before they fetch.
 */
import { formatPaise, qtyText } from '#/billing/units'
import { tr, trk } from '#/i18n/tr'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { documentPdfSource } from '../delivery/client'
import type { DocKind, DocRef, DownloadSource, SharedLine } from '../types'

/** What the server's document delivery renders, links and e-mails. */
const LINKABLE_KINDS: ReadonlySet<DocKind> = new Set([
  'INVOICE',
  'ESTIMATE',
  'CREDIT_NOTE',
  'SALES_DEBIT_NOTE',
  'DELIVERY_CHALLAN',
])

/** What the server can send on WhatsApp by itself. */
export const WHATSAPP_SEND_KINDS: ReadonlySet<DocKind> = new Set([
  'INVOICE',
  'ESTIMATE',
  'CREDIT_NOTE',
  'SALES_DEBIT_NOTE',
])

/**
 * The words are translated when kindWord is called, not when the module loads. The Record type
 * makes a new kind fail to compile until it has a word.
 */
const DOC_KIND_WORDS: Readonly<Record<DocKind, string>> = {
  INVOICE: trk('Invoice'),
  ESTIMATE: trk('Quotation'),
  SALES_ORDER: trk('Sales order'),
  DELIVERY_CHALLAN: trk('Delivery challan'),
  CREDIT_NOTE: trk('Credit note'),
  SALES_DEBIT_NOTE: trk('Debit note'),
  PURCHASE_BILL: trk('Purchase bill'),
  PURCHASE_ORDER: trk('Purchase order'),
  DEBIT_NOTE: trk('Debit note'),
  RECEIPT: trk('Receipt'),
}

export type OnServer = DocRef & { id: string }

export const linkable = (doc: DocRef): doc is OnServer =>
  Boolean(doc.id) && LINKABLE_KINDS.has(doc.kind)

/**
 * A kind outside the linkable set can still bring its own file function, but needs an id as well.
 */
export const hasFile = (doc: DocRef): doc is OnServer =>
  linkable(doc) || Boolean(doc.id && doc.file)

export const kindWord = (kind: DocKind): string => tr(DOC_KIND_WORDS[kind])

/** The line that names a document. */
export const docText = ({ kind, number, partyName, totalPaise }: DocRef): string =>
  [
    `${kindWord(kind)} ${number ?? ''}`.trim(),
    partyName,
    totalPaise === null ? null : formatPaise(totalPaise),
  ]
    .filter(Boolean)
    .join(' · ')

function lineText({ name, quantity, unit, ratePaise, hasGstInRate }: SharedLine): string {
  const goods = `${name}: ${[qtyText(quantity), unit].filter(Boolean).join(' ')}`
  // A rate of zero counts as no rate, so the line then names the goods without a price.
  if (!ratePaise) return goods
  return `${goods} × ${formatPaise(ratePaise)}${hasGstInRate ? ` ${tr('incl. GST')}` : ''}`
}

/** All that a message says of a document without a link: whoever gets an order has to know what to send. */
export const docMessage = (doc: DocRef): string =>
  [docText(doc), ...(doc.lines ?? []).map(lineText), ...(doc.facts ?? [])].join('\n')

export function fileName({ kind, number, id }: DocRef, extension = 'pdf'): string {
  // Each run of other characters becomes one hyphen: 'INV/24-25/0007' ends as
  // 'invoice-inv-24-25-0007.pdf'. An empty number falls through to the id, then to 'draft'.
  const name = (number || id || 'draft').replace(/[^\w-]+/g, '-')
  return `${kind.replaceAll('_', '-')}-${name}.${extension}`.toLowerCase()
}

/**
 * The document's own file function serves PDFs only; an image is asked of the server's source even
 * when that function exists.
 */
export const docFile = (doc: OnServer, as: 'pdf' | 'png' = 'pdf'): Promise<DownloadSource> =>
  as === 'pdf' && doc.file ? doc.file() : documentPdfSource(doc.kind, doc.id, 'A4', null, { as })

export async function partyContact({
  phone,
  email,
  contactId,
}: DocRef): Promise<{ phone: string | null; email: string | null }> {
  // Null means known to be missing and undefined means not known, so two nulls cause no lookup. If
  // just one is undefined, the customer found can fill the other as well.
  const isGiven = phone !== undefined && email !== undefined
  const party = isGiven || !contactId ? null : await findLocalCustomer(contactId)
  return { phone: phone ?? party?.phone ?? null, email: email ?? party?.email ?? null }
}
