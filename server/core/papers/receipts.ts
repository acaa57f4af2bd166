/*
 * Makes the receipt of a payment, draws it as a page or PDF, and hands word of it to email or
 * WhatsApp. A receipt is a snapshot: the sums, bills and payer are copied out of the payment once,
 * and the page is drawn from that copy, so that later changes to the payment do not alter a paper
 * already given. The shop's heading and style are read afresh at each drawing. The other functions
 * take the id of a receipt, so one has to be made first; the payment keeps its own list of them.
 */
import { billStyle } from '#/sell/issued/render/billStyle'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { formatPaise } from '#/billing/units'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { hasReceipt, isDeposit } from '#/money/payments/rules/hasReceipt'
import { isReceiptOf } from '#/money/payments/rules/isReceiptOf'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { shopHead } from '../business/shopHead'
import { deliverToCustomer } from '../messages/deliverToCustomer'
import { whatsappOf } from '../messages/ownWhatsApp'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { payments } from '../payments/payments'
import { raBills } from '../projects/raBills'
import type { Sheet } from './browserPaper'
import { pdfOf } from './pdfOf'
import { inWords } from './inWords'
import { styleOf } from './looks'
import { rowsHtml } from './rowsHtml'

export interface Receipt {
  paymentId: string
  receiptNumber: string
  /** As it was when the receipt was made: what is applied later needs another one. */
  documentSnapshot: {
    contactId?: string | null
    receivedAt: string
    source: string
    reference: string | null
    payerName: string | null
    /** What was set against bills. */
    amountPaise: number
    /** What came in, where that is not the same: some of it is on no bill yet, or was kept for the tax office. */
    cashPaise?: number
    /** What is on no bill: it pays an old balance, or the next bill. */
    onAccountPaise?: number
    /** That is held for what the payer brings back. */
    isDeposit?: true
    /**
     * What the payer kept back for the tax office. It counts towards what was settled but not
     * towards cashPaise, and is absent where nothing was kept.
     */
    tdsPaise?: number
    tdsSection?: string | null
    allocations: {
      invoiceId: string
      invoiceNumber: string | null
      /** What a builder and his client call that bill. */
      raBillNumber?: string
      amountPaise: number
    }[]
  }
}

const receipts = (shop: Shop): Records<Receipt> => shop.records<Receipt>('receipt', 'Receipt')

/** One for each payment: asked for again, it is the same one while nothing was applied since. */
export function makeReceipt(shop: Shop, paymentId: string): Saved<Receipt> {
  const payment = payments(shop).get(paymentId)
  // The refusals stand before giveNumber, so that a refused payment uses up no receipt number.
  if (payment.status === 'CANCELLED') refuse(409, 'PAYMENT_CANCELLED', 'This payment is cancelled.')
  const allocations = payment.allocations.map(({ invoiceId, amountPaise, invoice }) => {
    // An invoice without such a bill gives nothing to spread below, and raBillNumber is then
    // absent rather than empty.
    const measured = raBills(shop).first({ invoiceId })
    return {
      invoiceId,
      invoiceNumber: invoice.invoiceNumber,
      ...(measured && { raBillNumber: `${measured.no}` }),
      amountPaise,
    }
  })
  if (!hasReceipt(payment)) {
    refuse(409, 'NOT_APPLIED', 'A receipt names the bills it paid — apply this payment first.')
  }
  const amountPaise = allocations.reduce((sum, part) => sum + part.amountPaise, 0)
  const last = receipts(shop).list({ where: { paymentId }, newestFirst: true, limit: 1 })[0]
  // Compared with the newest receipt alone. Where that still fits the payment, nothing is written
  // and no new number is given.
  if (last && isReceiptOf(last, payment)) return last

  const { receivedAt, source, reference, payerName, contactId, tdsPaise, tdsSection } = payment
  const { unappliedAmountPaise: onAccountPaise } = payment
  // Tax kept by the payer settles bills without coming in, so it is taken off. With 90,000 paise
  // on bills, 20,000 on account and 10,000 kept, 100,000 came in. If this equals the sum on bills
  // it is not stored, and readers fall back on amountPaise.
  const cashPaise = amountPaise + onAccountPaise - (tdsPaise ?? 0)
  // Used where the payment itself names no payer. The name is stored, so renaming the contact
  // later leaves the receipt as it was.
  const payer = contactId ? contacts(shop).find(contactId)?.displayName : null
  // Made here because the number is given to a document by its id before the record exists; the
  // record is then added under the same id.
  const id = crypto.randomUUID()
  const document = { documentType: 'receipt', id, date: receivedAt } as const
  const receipt = receipts(shop).add(
    {
      paymentId,
      receiptNumber: giveNumber(shop, document),
      documentSnapshot: {
        contactId,
        receivedAt,
        source,
        reference,
        amountPaise,
        ...(cashPaise !== amountPaise && { cashPaise }),
        ...(onAccountPaise > 0 && { onAccountPaise }),
        ...(isDeposit(payment) && { isDeposit: true }),
        ...(tdsPaise && { tdsPaise, tdsSection }),
        allocations,
        payerName: payerName ?? payer ?? null,
      },
    },
    id,
  )
  const { documentSnapshot } = receipt
  // The payment carries a copy of the snapshot, newest first. A later change to how snapshots are
  // stored has to keep both places alike.
  payments(shop).change(paymentId, { receipts: [{ id, documentSnapshot }, ...payment.receipts] })
  return receipt
}

export function emailReceipt(shop: Shop, id: string, recipientEmail: string): void {
  const { receiptNumber } = receipts(shop).get(id)
  deliverToCustomer(shop, 'email', recipientEmail, `Receipt ${receiptNumber} as a PDF`)
}

export function whatsappReceipt(shop: Shop, id: string): void {
  const { receiptNumber, paymentId } = receipts(shop).get(id)
  // The receipt holds no phone number: it is looked up through the contact of the payment at the
  // time of sending.
  const to = whatsappOf(shop, payments(shop).get(paymentId).contactId)
  deliverToCustomer(shop, 'whatsapp', to, `Receipt ${receiptNumber} as a PDF`)
}

/**
 * Stands after the style of bills and before the shop's chosen look, so at equal weight it
 * overrides the first and yields to the second.
 */
const STYLE = `body { font-size: 13px; } p { margin: 10px 0; overflow-wrap: anywhere; }
table { width: auto; margin-top: 14px; } td, th { min-width: 8em; padding: 4px; }`

/** In the layout and colour that the shop has chosen for its receipts. */
export function receiptPage(shop: Shop, id: string, sheet: Sheet): string {
  const { receiptNumber, documentSnapshot } = receipts(shop).get(id)
  const { name, lines } = shopHead(shop)
  const { receivedAt, source, reference, payerName, amountPaise, allocations } = documentSnapshot
  const { cashPaise, tdsPaise, tdsSection, onAccountPaise = 0 } = documentSnapshot
  const row = (words: string, paise: number): string =>
    `<tr class="lines"><td>${escapeHtml(words)}</td><td class="n">${formatPaise(paise)}</td></tr>`
  // The sum is renamed to paise because amountPaise here already means the total set against
  // bills.
  const rows = allocations.map(({ invoiceNumber, raBillNumber, amountPaise: paise }) => {
    const ra = raBillNumber ? ` (RA bill ${raBillNumber})` : ''
    return row(`Invoice ${invoiceNumber ?? ''}${ra}`, paise)
  })
  if (onAccountPaise > 0) {
    const held = documentSnapshot.isDeposit
    rows.push(row(held ? 'Deposit held, to be given back' : 'On account', onAccountPaise))
  }
  // The words at the end spell what came in, not what was settled, so they can differ from the
  // total in the table.
  const texts = [
    `Receipt no. ${receiptNumber} · ${dayDigits(indiaDay(receivedAt))}`,
    payerName && `Received from ${payerName}`,
    [`Paid by ${source === 'CASH' ? 'Cash' : source}`, reference].filter(Boolean).join(' · '),
    inWords(cashPaise ?? amountPaise),
  ]
  // A tag may bring attributes: 'div class="head"' opens as written and closes with its first
  // word, as div. Missing or empty texts leave no element.
  const each = (tag: string, parts: readonly (string | null | undefined)[]): string =>
    parts
      .flatMap((text) => (text ? [`<${tag}>${escapeHtml(text)}</${tag.split(' ')[0]}>`] : []))
      .join('\n')
  // Explains why the total is more than the money received: 110,000 paise in total less 10,000
  // kept gives 100,000 received. Without tax kept the two are equal, and no rows are added.
  const kept = tdsPaise
    ? rowsHtml([
        [`TDS kept by the payer${tdsSection ? ` (s.${tdsSection})` : ''}`, formatPaise(tdsPaise)],
        ['Received', formatPaise(cashPaise ?? amountPaise)],
      ])
    : ''
  return `<!doctype html>
<html><head><meta charset="utf-8"><style>${billStyle(sheet)} ${STYLE} ${styleOf(shop, 'RECEIPT')}</style></head>
<body><section><div class="shop">${escapeHtml(name)}</div>
${each('div class="head"', lines)}
<h1>RECEIPT</h1>
${each('p', texts)}
<table><tr class="lines"><th>For</th><th class="n">Amount</th></tr>${rows.join('')}
<tr class="b"><td>Total</td><td class="n">${formatPaise(amountPaise + onAccountPaise)}</td></tr>${kept}</table>
</section></body></html>`
}

/**
 * A5 unless A4 is asked for by exactly that name.
 */
export function receiptFile(shop: Shop, id: string, printFormat: string | undefined): Response {
  return pdfOf(shop, receiptPage(shop, id, printFormat === 'A4' ? 'A4' : 'A5'))
}
