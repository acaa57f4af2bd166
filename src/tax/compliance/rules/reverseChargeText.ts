import type { PaymentVoucherDoc, SelfInvoiceDoc } from '../client'

type Translate = (text: string) => string
type Money = (paise: number) => string

/** "2026-12-23" as "23-12-2026". */
const dayText = (day: string | null | undefined): string =>
  (day ?? '').slice(0, 10).split('-').toReversed().join('-')

function shopLine({ recipient }: SelfInvoiceDoc | PaymentVoucherDoc, translate: Translate) {
  const name = recipient?.tradeName || recipient?.legalName
  if (!name) return ''
  const gstin = recipient.gstin ? ` · ${translate('GSTIN')} ${recipient.gstin}` : ''
  return `${translate('Your shop')}: ${name}${gstin}`
}

/** What a shop writes to itself for goods of a supplier who may write no invoice. */
export function selfInvoiceText(doc: SelfInvoiceDoc, translate: Translate, money: Money): string {
  const t = translate
  const { supplier, totals, selfInvoiceNumber, selfInvoiceDate } = doc
  const shop = shopLine(doc, t)
  const day = selfInvoiceDate ? ` · ${dayText(selfInvoiceDate)}` : ''
  return [
    t(doc.documentTitle),
    `${t('Self-invoice')}: ${selfInvoiceNumber}${day}`,
    ...(shop ? [shop] : []),
    `${t('Supplier')}: ${supplier.name ?? '—'}`,
    `${t('Supplier bill')}: ${supplier.billNumber ?? '—'} · ${dayText(supplier.billDate)}`,
    '',
    ...doc.lines.flatMap((line) => {
      const { utgstPaise = 0, igstPaise = 0, hsnCode } = line
      const taxes = [
        `CGST ${money(line.cgstPaise ?? 0)}`,
        `SGST ${money(line.sgstPaise ?? 0)}`,
        ...(utgstPaise === 0 ? [] : [`UTGST ${money(utgstPaise)}`]),
        ...(igstPaise === 0 ? [] : [`IGST ${money(igstPaise)}`]),
      ]
      return [
        `${line.lineNumber}. ${line.description ?? ''}${hsnCode ? ` · HSN ${hsnCode}` : ''}`,
        `   ${t('Qty')} ${line.quantity} · ${t('Taxable value')} ${money(line.taxablePaise)} · ${t('GST')} ${line.gstRateBps / 100}% · ${taxes.join(' · ')}`,
      ]
    }),
    '',
    `${t('Taxable value')}: ${money(totals.taxablePaise)}`,
    `${t('GST payable on reverse charge')}: ${money(totals.taxPaise)}`,
    `${t('Total')}: ${money(totals.totalPaise)}`,
    '',
    doc.declaration,
  ].join('\n')
}

export function paymentVoucherText(
  doc: PaymentVoucherDoc,
  translate: Translate,
  money: Money,
): string {
  const t = translate
  const { supplier, totals, paymentVoucherNumber, paymentVoucherDate } = doc
  const gstin = supplier.gstin ? ` · ${t('GSTIN')} ${supplier.gstin}` : ''
  const lines = [
    t(doc.documentTitle),
    `${t('Payment voucher')}: ${paymentVoucherNumber}${paymentVoucherDate ? ` · ${dayText(paymentVoucherDate)}` : ''}`,
    shopLine(doc, t),
    `${t('Supplier')}: ${supplier.name ?? '—'}${gstin}`,
    `${t('Supplier bill')}: ${supplier.billNumber ?? '—'} · ${dayText(supplier.billDate)}`,
    '',
    `${t('Paid to the supplier')}: ${money(totals.paidPaise)}`,
    `${t('Taxable value')}: ${money(totals.taxableValuePaise)}`,
    `${t('GST payable on reverse charge')}: ${money(totals.taxPayablePaise)}`,
    '',
    t(doc.declaration),
  ]
  return lines.filter((line, at) => line !== '' || (at > 0 && lines[at - 1] !== '')).join('\n')
}
