/*
 * Writes the two papers of reverse charge, the self-invoice and the payment voucher, as plain text
 * with one fact per line. The caller passes in how to translate and how to print money, so nothing
 * here depends on a language or a currency format. Both papers name the shop through shopLine and
 * print their days through dayText. A voucher also prints the earlier ones on the same bill by
 * calling itself.
 */
import { codeName } from '#/billing/codeName'
import { dayDigits } from '#/billing/dayDigits'
import type { PaymentVoucherDoc, SelfInvoiceDoc } from '../client'

type Translate = (text: string) => string
type Money = (paise: number) => string

/**
 * A missing day is passed on as an empty text.
 */
const dayText = (day: string | null | undefined): string => dayDigits(day ?? '')

/**
 * The double bar also skips an empty trade name, so the legal name is used then. With neither name
 * the whole line is empty, and a GSTIN alone is not printed.
 */
function shopLine({ recipient }: SelfInvoiceDoc | PaymentVoucherDoc, tr: Translate) {
  const name = recipient?.tradeName || recipient?.legalName
  if (!name) return ''
  const gstin = recipient.gstin ? ` · ${tr('GSTIN')} ${recipient.gstin}` : ''
  return `${tr('Your shop')}: ${name}${gstin}`
}

/** What a shop writes to itself for goods of a supplier who may write no invoice. */
export function selfInvoiceText(doc: SelfInvoiceDoc, tr: Translate, money: Money): string {
  const { supplier, totals, selfInvoiceNumber, selfInvoiceDate } = doc
  // Unlike in the voucher, an empty shop line is left out of the list, so no gap appears under the
  // number. The declaration at the end is printed as it came, without tr.
  const shop = shopLine(doc, tr)
  const day = selfInvoiceDate ? ` · ${dayText(selfInvoiceDate)}` : ''
  return [
    `${tr('Self-invoice')}: ${selfInvoiceNumber}${day}`,
    ...(shop ? [shop] : []),
    `${tr('Supplier')}: ${supplier.name ?? '—'}`,
    `${tr('Supplier bill')}: ${supplier.billNumber ?? '—'} · ${dayText(supplier.billDate)}`,
    '',
    ...doc.lines.flatMap((line) => {
      // These defaults fill in only for undefined, so that a tax which is absent is treated like
      // one of 0.
      const { utgstPaise = 0, igstPaise = 0, hsnCode } = line
      // CGST and SGST are printed even at 0, while UTGST and IGST appear only when they are not 0.
      // A line with IGST alone therefore reads "CGST", "SGST" and "IGST", the first two with zero
      // amounts.
      const taxes = [
        `CGST ${money(line.cgstPaise ?? 0)}`,
        `SGST ${money(line.sgstPaise ?? 0)}`,
        ...(utgstPaise === 0 ? [] : [`UTGST ${money(utgstPaise)}`]),
        ...(igstPaise === 0 ? [] : [`IGST ${money(igstPaise)}`]),
      ]
      // Two lines of text per item, the second indented under the first. The rate is in hundredths
      // of a percent, so 1800 prints as 18%.
      return [
        `${line.lineNumber}. ${line.description ?? ''}${hsnCode ? ` · ${codeName(hsnCode)}` : ''}`,
        `   ${tr('Qty')} ${line.quantity} · ${tr('Taxable value')} ${money(line.taxablePaise)} · ${tr('GST')} ${line.gstRateBps / 100}% · ${taxes.join(' · ')}`,
      ]
    }),
    '',
    `${tr('Taxable value')}: ${money(totals.taxablePaise)}`,
    `${tr('GST payable on reverse charge')}: ${money(totals.taxPaise)}`,
    `${tr('Total')}: ${money(totals.totalPaise)}`,
    '',
    doc.declaration,
  ].join('\n')
}

/** Each payment on a bill has its own, the last one at the end. */
export function paymentVoucherText(doc: PaymentVoucherDoc, tr: Translate, money: Money): string {
  const { supplier, totals, paymentVoucherNumber, paymentVoucherDate } = doc
  const gstin = supplier.gstin ? ` · ${tr('GSTIN')} ${supplier.gstin}` : ''
  // The shop line stays in the list even when it is empty; the filter below deals with the gaps.
  const lines = [
    `${tr('Payment voucher')}: ${paymentVoucherNumber}${paymentVoucherDate ? ` · ${dayText(paymentVoucherDate)}` : ''}`,
    shopLine(doc, tr),
    `${tr('Supplier')}: ${supplier.name ?? '—'}${gstin}`,
    `${tr('Supplier bill')}: ${supplier.billNumber ?? '—'} · ${dayText(supplier.billDate)}`,
    '',
    `${tr('Paid to the supplier')}: ${money(totals.paidPaise)}`,
    `${tr('Taxable value')}: ${money(totals.taxableValuePaise)}`,
    `${tr('GST payable on reverse charge')}: ${money(totals.taxPayablePaise)}`,
    '',
    tr(doc.declaration),
  ]
  // An empty line is kept only if the line before it in the unfiltered list has text. A missing
  // shop thus leaves one empty line under the voucher number, and a declaration that comes out
  // empty adds no second gap at the end.
  const text = lines
    .filter((line, at) => line !== '' || (at > 0 && lines[at - 1] !== ''))
    .join('\n')
  // Each earlier voucher goes through this same function, in the order of the list; no list counts
  // as none.
  const earlier = doc.earlier?.map((one) => paymentVoucherText(one, tr, money)) ?? []
  // Three line breaks make two empty lines between vouchers, more than the single ones inside
  // them. With two earlier vouchers the text holds three, this one last.
  return [...earlier, text].join('\n\n\n')
}
