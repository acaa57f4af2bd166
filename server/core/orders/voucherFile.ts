/*
 * Draws the receipt voucher for an advance and the refund voucher for money given back from one,
 * each as an A5 PDF. Both look up the payment and its advance in the whole shop, let checkSees
 * decide whether the caller may have the paper, and hand a Page to fileOf, which adds the shop's
 * head, the party, the amount in words and the signature. The tax rows are worked out for the
 * amount on the paper at hand, so a refund shows the tax inside the refunded part and not that of
 * the whole payment.
 */
import { formatAddress } from '#/billing/address'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { splitLineTax } from '#/billing/taxSplit'
import { formatPaise } from '#/billing/units'
import { ADVANCE_KINDS } from '#/money/dues/rules/moneySources'
import { stateName } from '#/masters/parties/rules/states'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { SIGN_STYLE, signHtml } from '#/sell/issued/render/signHtml'
import { checkNamed } from '../../frame/ownRecords'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { shopHead } from '../business/shopHead'
import { signedBy } from '../papers/furniture'
import { pdfOf } from '../papers/pdfOf'
import { type Row, rowsHtml } from '../papers/rowsHtml'
import { inWords } from '../papers/inWords'
import { contacts } from '../parties/parties'
import { type Payment, payments } from '../payments/payments'
import { type Advance, advances, advancesOf, taxInside } from './advances'
import { orders } from './salesOrders'

const STYLE = `@page { size: A5; margin: 12mm; } body { font: 13px sans-serif; overflow-wrap: anywhere; }
h1 { font-size: 1.4em; letter-spacing: 1px; } td { padding: 4px 12px 4px 0; min-width: 8em; } .n { text-align: right; }`

/**
 * Printed only under a receipt voucher whose kind is GOODS.
 */
const NIL = 'Nil tax: advance for goods (Notification 66/2017-CT)'

/**
 * What differs between the two vouchers. The title goes into the heading as markup while the other
 * texts are escaped, so it has to stay a fixed text from the code.
 */
interface Page {
  title: string
  number: string
  at: string
  contactId: string | null
  amountPaise: number
  /** The code of a state that the supply goes to, where it is not the shop's own. */
  place?: string | null | undefined
  note?: string
  rows: readonly Row[]
}

function fileOf(shop: Shop, page: Page): Response {
  const { name, lines } = shopHead(shop)
  // Entries that are null, undefined or empty get no paragraph below, which is why a missing
  // address, GSTIN or place needs no check of its own here.
  const texts = [
    ...lines,
    `No. ${page.number} · ${dayDigits(indiaDay(page.at))}`,
    ...partyLines(shop, page.contactId),
    page.place && `Place of supply ${page.place} · ${stateName(page.place)}`,
    inWords(page.amountPaise),
  ]
  const rows: Row[] = [['Amount', formatPaise(page.amountPaise)], ...page.rows]
  const html = `<!doctype html>
<html><head><meta charset="utf-8"><style>${STYLE}${SIGN_STYLE}</style></head>
<body><b>${escapeHtml(name)}</b><h1>${page.title}</h1>
${texts.flatMap((text) => (text ? `<p>${escapeHtml(text)}</p>` : [])).join('\n')}
<table>${rowsHtml(rows)}</table>${page.note ? `<p>${escapeHtml(page.note)}</p>` : ''}
${signHtml(name, signedBy(shop))}</body></html>`
  return pdfOf(shop, html)
}

/** The law wants the payer's address, and the number of whoever is registered. */
function partyLines(shop: Shop, contactId: string | null): (string | null | undefined)[] {
  // Money without a contact, or with one that is not found, still gets its voucher, only without
  // the lines of a party.
  const party = contactId ? contacts(shop).find(contactId) : null
  if (!party) return []
  const { displayName, billingAddress, gstin } = party
  return [displayName, formatAddress(billingAddress), gstin && `GSTIN ${gstin}`]
}

/** What the money was taken for, such as "Rental RB/26-27/0004", and the tax inside it. */
function takenFor({ kind, voucher }: Advance, { reference }: Payment, paise: number): Row[] {
  const { gstRateBps, cgstPaise, igstPaise } = voucher
  // Taken from the amount passed in, with the rate that the voucher keeps.
  const taxPaise = taxInside(paise, voucher)
  // Read from the split kept in the voucher, not from the addresses of today, so a customer who
  // has moved since does not change an old paper. A tax of 1800 paise then shows as 900 CGST and
  // 900 SGST, or as 1800 IGST.
  const isInState = cgstPaise > 0 && igstPaise === 0
  const { cgstPaise: half, sgstPaise, igstPaise: whole } = splitLineTax(taxPaise, isInState)
  const inside = (head: string, tax: number): Row => [
    `${head} inside`,
    tax > 0 ? formatPaise(tax) : null,
  ]
  // The rate is kept in hundredths of a percent, so 1800 prints as 18%; without tax inside it is
  // null, as are the heads that bear none.
  return [
    ['Taken for', [kind && ADVANCE_KINDS[kind], reference].filter(Boolean).join(' ')],
    ['GST rate', taxPaise > 0 ? `${gstRateBps / 100}%` : null],
    inside('CGST', half),
    inside('SGST', sgstPaise),
    inside('IGST', whole),
  ]
}

/**
 * The law wants the goods described for which money was left. Without their price: that is the one of the day on which
 * the order becomes a bill.
 */
export function orderedRows(
  shop: Shop,
  { sourceId, voucher }: Pick<Advance, 'sourceId'> & { voucher: Pick<Advance['voucher'], 'kind'> },
): Row[] {
  // An advance can also come from something other than a sales order, such as a rental; no order
  // is found then, and no rows are added.
  const order = orders(shop).find(sourceId)
  if (!order) return []
  const { pricedLines, deliveryDueDate: day } = order
  // Gives texts such as "2 kg Rice"; a part that is missing leaves no double space.
  const goods = pricedLines.map(({ quantity, unit, sourceName }) =>
    [quantity, unit, sourceName].filter(Boolean).join(' '),
  )
  return [
    [voucher.kind === 'SERVICES' ? 'Services' : 'Goods', goods.join(', ')],
    ['To be delivered', day && dayDigits(day)],
  ]
}

/** Whoever sees the order has its papers, too, whoever took the money. Nobody else has. */
const checkSees = (shop: Shop, { sourceId }: Advance): void => checkNamed(shop, { seen: sourceId })

/** The voucher that GST asks for when money comes before the bill. */
export function receiptVoucherFile({ whole: shop }: Shop, id: string): Response {
  const advance = advances(shop).get(id)
  checkSees(shop, advance)
  const payment = payments(shop).get(advance.paymentId)
  // Amount, day and customer come from the payment, while number, kind and place of supply come
  // from the voucher kept with the advance.
  const { amountPaise, receivedAt, contactId } = payment
  return fileOf(shop, {
    title: 'RECEIPT VOUCHER',
    number: advance.voucher.number,
    at: receivedAt,
    amountPaise,
    contactId,
    place: advance.voucher.place,
    ...(advance.voucher.kind === 'GOODS' && { note: NIL }),
    rows: [...takenFor(advance, payment, amountPaise), ...orderedRows(shop, advance)],
  })
}

export function refundVoucherFile({ whole: shop }: Shop, refundId: string): Response {
  // Only the refund's id is known, and refunds are kept inside their payment, so the payment is
  // found by searching its stored text. That shows merely that the id occurs there; the refund
  // itself is then matched by its exact id.
  const [found] = shop.rows<{ id: string }>(
    `SELECT id FROM records
     WHERE business_id = :business AND kind = 'payment' AND instr(data, :refundId) > 0`,
    { refundId },
  )
  const payment = found && payments(shop).get(found.id)
  const refund = payment?.refunds.find(({ id }) => id === refundId)
  const advance = payment && advances(shop).first({ paymentId: payment.id })
  // A refund voucher bears the id of its refund and is looked for among all advances of the same
  // source.
  const voucher =
    advance &&
    advancesOf(shop, advance.sourceId)
      .flatMap(({ refundVouchers }) => refundVouchers)
      .find(({ id }) => id === refundId)
  // Each lookup above passes on undefined instead of failing, so whichever part is missing ends in
  // this one refusal.
  if (!payment || !refund || !voucher) return refuse(404, 'NOT_FOUND', 'Voucher not found')
  checkSees(shop, advance)
  const { number } = advance.voucher
  return fileOf(shop, {
    title: 'REFUND VOUCHER',
    number: voucher.number,
    at: refund.createdAt,
    contactId: payment.contactId,
    amountPaise: refund.amountPaise,
    place: advance.voucher.place,
    rows: [
      ['Receipt voucher', `${number}, ${dayDigits(indiaDay(payment.receivedAt))}`],
      ...takenFor(advance, payment, refund.amountPaise),
      ['Reason', refund.reason],
    ],
  })
}
