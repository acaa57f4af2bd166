import { formatPaise } from '#/billing/units'
import { invoicesHtml } from '#/sell/issued/render/localInvoiceHtml'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { takesMoney } from '../bills/bills'
import { callHtml, phoneHtml, shopHead } from '../business/shopHead'
import { toAskOn } from '../figures/owedInAll'
import { Refusal } from '../../frame/refusal'
import { customerPage, forCustomer, PAGE_HEAD, PRIVATE } from '../parties/customerPage'
import type { Reader } from '../parties/reader'
import { signerOf } from './certificate'
import { opens, type SharedLink } from './deliveries'
import { drawn, findOnPaper, type FoundPaper, lookOf } from './documents'
import { billFile, NARROW } from './renderings'
import { upiSlip } from './upiSlip'

/**
 * The sheet as a phone shows it: as wide as the screen, in letters that are read without a glass. Nobody scans the
 * code of the screen that they hold.
 */
const ON_SCREEN = `
html { color-scheme: light; text-size-adjust: 100%; -webkit-text-size-adjust: 100%; }
body { max-width: 900px; margin: 0 auto; padding: 16px; background: #fff; color: #111; }
.top { margin-bottom: 20px; padding: 16px; border-radius: 12px; background: #f3f4f6; font: 16px/1.5 system-ui, sans-serif; overflow-wrap: anywhere; }
.top strong { display: block; margin-top: 8px; font-size: 30px; line-height: 1.2; }
.top nav { display: flex; gap: 10px; margin: 14px 0 6px; }
.top nav a { flex: 1; padding: 12px 8px; border-radius: 9px; background: #fff; color: #1d4ed8; font-weight: 600; text-align: center; text-decoration: none; }
.top nav .upi { flex: 2; background: #1d4ed8; color: #fff; }
.top > a { color: #1d4ed8; }
@media print { .top { display: none; } }
@media screen { section { font-size: 13.5px; } }
@media screen and (max-width: 640px) {
  ${NARROW}
  section { max-width: none; font-size: 15px; }
  section :is(.s, .hsn, .words, .terms, .powered) { font-size: 13px; }
  .scan { display: none; }
  .foot > div, .pay > div { min-width: 0; overflow-wrap: anywhere; }
}`

/** What of a bill is still to pay, and the press that pays it. Others that are to be paid say their sum themselves. */
function askedHtml({ shop }: SharedLink, { documentType, bill, own }: FoundPaper, reader: Reader) {
  const { tr } = reader
  const payBy = (upiUri?: string) =>
    upiUri ? `<a class="upi" href="${escapeHtml(upiUri)}">${tr('Pay by UPI')}</a>` : ''
  if (documentType !== 'INVOICE') return { sum: '', pay: payBy(own?.paySlip?.upiUri) }
  if (!takesMoney(bill)) return { sum: '', pay: '' }
  const duePaise = toAskOn(shop, bill)
  if (duePaise === 0) return { sum: `<p>${tr('Nothing to pay. Thank you.')}</p>`, pay: '' }
  const slip = upiSlip(shop, bill)
  return {
    sum: `<strong>${formatPaise(duePaise)}</strong>${tr('Still to pay')}`,
    pay: payBy('upiUri' in slip ? slip.upiUri : undefined),
  }
}

/** There is nothing to see; whoever had the link once is told whom to ask. */
function endedPage(at: SharedLink | null, { tr, lang }: Reader): Response {
  const why = at ? tr('This link no longer opens.') : tr('This link does not open anything.')
  const call = at ? callHtml(at.shop) : ''
  const body = `<h1>${why}</h1><p>${tr('Ask the shop for a new one.')}</p>${call}`
  return customerPage(why, body, lang, 404)
}

/** What the link is for, once it was counted; null where there is nothing to see any more. */
function openedBy(at: SharedLink | null, type: 'VIEWED' | 'DOWNLOADED') {
  if (!at) return null
  const { shop, link } = at
  const { documentType, documentId, template } = link
  try {
    const found = findOnPaper(shop, documentType, documentId)
    if (!opens(at, type)) return null
    const look = lookOf(shop, documentType, found, template ?? undefined)
    return { at, found, look, paper: drawn(shop, found) }
  } catch (failure) {
    // The document is gone, or was taken back to a draft.
    if (failure instanceof Refusal) return null
    throw failure
  }
}

/** What a customer opens from a message: the shop and the sum in their own language, then the document itself. */
export function sharedPage(link: SharedLink | null, reader: Reader): Response {
  const opened = openedBy(link, 'VIEWED')
  if (!opened) return endedPage(link, reader)
  const { at, found, look, paper } = opened
  const { sum, pay } = askedHtml(at, found, reader)
  const top = `<div class="top" lang="${reader.lang}"><b>${escapeHtml(shopHead(at.shop).name)}</b>${sum}
<nav>${pay}<a href="/s/${at.link.secret}/pdf">PDF</a></nav>${phoneHtml(at.shop)}</div>`
  const page = invoicesHtml([paper], [], 'A4', look + ON_SCREEN)
  return forCustomer(
    page.replace('<head>', () => `<head>${PAGE_HEAD}`).replace('<body>', () => `<body>${top}`),
  )
}

/** The same on paper, to be kept. */
export function sharedFile(link: SharedLink | null, reader: Reader): Response {
  const opened = openedBy(link, 'DOWNLOADED')
  if (!opened) return endedPage(link, reader)
  const { at, look, paper } = opened
  const file = billFile([paper], {}, look, signerOf(at.shop))
  const name = paper.number.replace(/[^\w-]+/g, '-') || 'document'
  for (const [header, value] of Object.entries(PRIVATE)) file.headers.set(header, value)
  file.headers.set('Content-Disposition', `inline; filename="${name}.pdf"`)
  return file
}
