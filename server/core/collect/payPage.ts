import { formatPaise, paiseToInput } from '#/billing/units'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { customerPage } from '../parties/customerPage'
import type { openedLink } from './paymentLinks'

type Opened = NonNullable<ReturnType<typeof openedLink>>

const CLOSED: Readonly<Record<Exclude<Opened['status'], 'ACTIVE'>, string>> = {
  PAID: 'Paid. Thank you.',
  PARTIALLY_PAID: 'Part of it is paid. Thank you. Ask the shop for a new link to pay the rest.',
  EXPIRED: 'This link has expired. Ask the shop for a new one.',
  CANCELLED: 'This link has stopped. Ask the shop for a new one if anything is still to pay.',
}

const page = (body: string): Response => customerPage('Pay a bill', body)

/** Where a customer pays a bill, in place of the gateway's own page. */
export function payPage(link: Opened | null, problem = ''): Response {
  if (!link)
    return page('<h1>This link does not open anything.</h1><p>Ask the shop for a new one.</p>')
  const { shopName, number, status, amountPaise, paidPaise } = link
  const head = `<h1>${escapeHtml(shopName)}</h1>Bill ${escapeHtml(number)}`
  if (status !== 'ACTIVE') {
    return page(`${head}<strong>${formatPaise(paidPaise || amountPaise)}</strong>${CLOSED[status]}`)
  }
  const form = '<form method="post" enctype="multipart/form-data">'
  return page(`${head}<strong>${formatPaise(amountPaise)}</strong>
${problem && `<p role="alert">${escapeHtml(problem)}</p>`}
${form}<button name="amount" value="${paiseToInput(amountPaise)}">Pay</button></form>
${form}<label>Amount in rupees<input name="amount" inputmode="decimal" required></label>
<button>Pay a part</button></form>`)
}
