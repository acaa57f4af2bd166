import { formatPaise, paiseToInput } from '../../../src/billing/units'
import { escapeHtml } from '../../../src/sell/issued/render/escapeHtml'
import type { openedLink } from './paymentLinks'

type Opened = NonNullable<ReturnType<typeof openedLink>>

const CLOSED: Readonly<Record<Exclude<Opened['status'], 'ACTIVE'>, string>> = {
  PAID: 'Paid. Thank you.',
  PARTIALLY_PAID: 'Part of it is paid. Thank you. Ask the shop for a new link to pay the rest.',
  EXPIRED: 'This link has expired. Ask the shop for a new one.',
  CANCELLED: 'This link has stopped. Ask the shop for a new one if anything is still to pay.',
}

const STYLE = `
body { margin: 0; padding: 24px 16px; background: #f3f4f6; color: #1f2937; font: 16px/1.5 system-ui, sans-serif; }
main { max-width: 380px; margin: 0 auto; padding: 24px; background: #fff; border-radius: 14px; }
h1 { margin: 0; font-size: 18px; }
strong { display: block; margin: 12px 0 20px; font-size: 32px; }
button, input { box-sizing: border-box; width: 100%; min-height: 48px; margin-top: 10px; border-radius: 9px; font: inherit; }
button { border: 0; background: #1d4ed8; color: #fff; font-weight: 600; }
input { padding: 0 12px; border: 1px solid #9ca3af; }
form + form { margin-top: 24px; }
form + form button { background: #e5e7eb; color: #1f2937; }
[role=alert] { color: #b91c1c; }`

function page(body: string): Response {
  const html = `<!doctype html><html lang="en"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><meta name="robots" content="noindex">
<title>Pay a bill</title><style>${STYLE}</style></head><body><main>${body}</main></body></html>`
  return new Response(html, {
    headers: {
      'Content-Type': 'text/html; charset=utf-8',
      'Cache-Control': 'no-store',
      // The address holds what lets its reader pay.
      'Referrer-Policy': 'no-referrer',
    },
  })
}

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
