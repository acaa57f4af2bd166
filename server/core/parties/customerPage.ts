import { escapeHtml } from '#/sell/issued/render/escapeHtml'

const STYLE = `
body { margin: 0; padding: 24px 16px; background: #f3f4f6; color: #1f2937; font: 16px/1.5 system-ui, sans-serif; }
main { max-width: 380px; margin: 0 auto; padding: 24px; background: #fff; border-radius: 14px; }
h1 { margin: 0; font-size: 18px; }
strong { display: block; margin: 12px 0 20px; font-size: 32px; }
button, input { box-sizing: border-box; width: 100%; min-height: 48px; margin-top: 10px; border-radius: 9px; font: inherit; }
button { border: 0; background: #1d4ed8; color: #fff; font-weight: 600; }
.upi { display: block; padding: 12px 8px; border-radius: 9px; background: #1d4ed8; color: #fff; font-weight: 600; text-align: center; text-decoration: none; }
input { padding: 0 12px; border: 1px solid #9ca3af; }
form + form { margin-top: 24px; }
form + form button { background: #e5e7eb; color: #1f2937; }
[role=alert] { color: #b91c1c; }`

/** What the shop wrote of an item, under its price. */
export const aboutHtml = ({ description }: { description?: string | null | undefined }): string =>
  description ? `<br>${escapeHtml(description)}` : ''

/** A whole page for whoever holds its address, and for nobody else. */
export const forCustomer = (html: string, status = 200): Response =>
  new Response(html, {
    status,
    headers: { 'Content-Type': 'text/html; charset=utf-8', ...PRIVATE },
  })

/** For a file, too, that such an address opens. */
export const PRIVATE = {
  'Cache-Control': 'no-store',
  // The address holds what lets its reader act for the customer.
  'Referrer-Policy': 'no-referrer',
} as const

/** What every such page says of itself. */
export const PAGE_HEAD = `<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="robots" content="noindex">`

/** What a customer opens from a message of the shop. The body is HTML already. */
export const customerPage = (title: string, body: string, lang = 'en', status = 200): Response =>
  forCustomer(
    `<!doctype html><html lang="${lang}"><head><meta charset="utf-8">${PAGE_HEAD}
<title>${title}</title><style>${STYLE}</style></head><body><main>${body}</main></body></html>`,
    status,
  )
