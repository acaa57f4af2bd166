import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { pdfOf } from '../papers/browserPaper'
import { rowsHtml } from '../papers/rowsHtml'
import { inWords } from '../papers/inWords'
import { contacts } from '../parties'
import { payments } from '../payments/payments'
import { advances, advancesOf } from './advances'

const STYLE = `@page { size: A5; margin: 12mm; } body { font: 13px sans-serif; }
h1 { font-size: 1.4em; letter-spacing: 1px; } td { padding: 4px 12px 4px 0; } .n { text-align: right; }`

const NIL = 'Nil tax: advance for goods (Notification 66/2017-CT)'

interface Page {
  title: string
  number: string
  at: string
  party: string | undefined
  amountPaise: number
  note?: string
  rows: readonly (readonly [string, string])[]
}

function fileOf(shop: Shop, page: Page): Response {
  const { tradeName, legalName, gstin, address } = businessOf(shop)
  const texts = [
    address,
    gstin && `GSTIN ${gstin}`,
    `No. ${page.number} · ${dayDigits(indiaDay(page.at))}`,
    page.party,
    inWords(page.amountPaise),
  ]
  const rows = [['Amount', formatPaise(page.amountPaise)] as const, ...page.rows]
  const html = `<!doctype html>
<html><head><meta charset="utf-8"><style>${STYLE}</style></head>
<body><b>${escapeHtml(tradeName || legalName)}</b><h1>${page.title}</h1>
${texts.flatMap((text) => (text ? `<p>${escapeHtml(text)}</p>` : [])).join('\n')}
<table>${rowsHtml(rows)}</table>${page.note ? `<p>${escapeHtml(page.note)}</p>` : ''}</body></html>`
  return pdfOf(html)
}

const nameOf = (shop: Shop, contactId: string | null): string | undefined =>
  contactId ? contacts(shop).find(contactId)?.displayName : undefined

/** The voucher that GST asks for when money comes before the bill. */
export function receiptVoucherFile(shop: Shop, id: string): Response {
  const { paymentId, voucher } = advances(shop).get(id)
  const { amountPaise, receivedAt, contactId } = payments(shop).get(paymentId)
  const taxes = [
    ['CGST', voucher.cgstPaise],
    ['SGST', voucher.sgstPaise],
    ['IGST', voucher.igstPaise],
  ] as const
  return fileOf(shop, {
    title: 'RECEIPT VOUCHER',
    number: voucher.number,
    at: receivedAt,
    amountPaise,
    party: nameOf(shop, contactId),
    ...(voucher.kind === 'GOODS' && { note: NIL }),
    rows: taxes.flatMap(([head, paise]) =>
      paise > 0 ? [[`${head} inside`, formatPaise(paise)] as const] : [],
    ),
  })
}

export function refundVoucherFile(shop: Shop, refundId: string): Response {
  const [found] = shop.rows<{ id: string }>(
    `SELECT id FROM records
     WHERE business_id = :business AND kind = 'payment' AND instr(data, :refundId) > 0`,
    { refundId },
  )
  const payment = found && payments(shop).get(found.id)
  const refund = payment?.refunds.find(({ id }) => id === refundId)
  const advance = payment && advances(shop).first({ paymentId: payment.id })
  const voucher =
    advance &&
    advancesOf(shop, advance.sourceId)
      .flatMap(({ refundVouchers }) => refundVouchers)
      .find(({ id }) => id === refundId)
  if (!payment || !refund || !voucher) return refuse(404, 'NOT_FOUND', 'Voucher not found')
  return fileOf(shop, {
    title: 'REFUND VOUCHER',
    number: voucher.number,
    at: refund.createdAt,
    party: nameOf(shop, payment.contactId),
    amountPaise: refund.amountPaise,
    rows: refund.reason ? [['Reason', refund.reason]] : [],
  })
}
