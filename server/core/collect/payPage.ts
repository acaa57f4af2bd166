/*
 * Turns an opened link into the page that its customer sees: a note if there is no such link, a
 * closing sentence once it is not active, else two forms. Both forms post a field named amount to
 * the page's own address, one with the whole sum and one with what is typed. Nothing is stored
 * here, and the status was worked out by openedLink.
 */
import { formatPaise, paiseToInput } from '#/billing/units'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { customerPage } from '../parties/customerPage'
import type { Reader } from '../parties/reader'
import type { openedLink } from './paymentLinks'

type Opened = NonNullable<ReturnType<typeof openedLink>>

/**
 * Keyed by each status but ACTIVE, so that a new status does not compile until it has its
 * sentence.
 */
const closed = ({ tr }: Reader): Readonly<Record<Exclude<Opened['status'], 'ACTIVE'>, string>> => ({
  PAID: tr('Paid. Thank you.'),
  PARTIALLY_PAID: tr('Part of it is paid. Thank you. Ask the shop for a new link to pay the rest.'),
  EXPIRED: tr('This link has expired. Ask the shop for a new one.'),
  CANCELLED: tr('This link has stopped. Ask the shop for a new one if anything is still to pay.'),
})

/** Where a customer pays a bill, in place of the gateway's own page. */
export function payPage(link: Opened | null, reader: Reader, problem = ''): Response {
  const { tr, trf, lang } = reader
  const page = (body: string) => customerPage(tr('Bill payment'), body, lang)
  if (!link) {
    return page(
      `<h1>${tr('This link does not open anything.')}</h1><p>${tr('Ask the shop for a new one.')}</p>`,
    )
  }
  const { shopName, phone, number, status, amountPaise, paidPaise } = link
  const head = `<h1>${escapeHtml(shopName)}</h1>${trf('Bill {0}', escapeHtml(number))}`
  if (status !== 'ACTIVE') {
    // An expired or cancelled link has 0 paid and falls back to the sum it asked for.
    const paise = formatPaise(paidPaise || amountPaise)
    return page(`${head}<strong>${paise}</strong>${closed(reader)[status]}<p>${phone}</p>`)
  }
  const form = '<form method="post" enctype="multipart/form-data">'
  return page(`${head}<strong>${formatPaise(amountPaise)}</strong>
${problem && `<p role="alert">${escapeHtml(problem)}</p>`}
${form}<button name="amount" value="${paiseToInput(amountPaise)}">${tr('Pay')}</button></form>
${form}<label>${tr('Amount in rupees')}<input name="amount" inputmode="decimal" required></label>
<button>${tr('Pay a part')}</button></form>`)
}
