import { trk } from '#/i18n/tr'

/** What the papers of reverse charge say. The self-invoice's own declaration is printed in English. */
export const SELF_INVOICE_WORDS = {
  selfInvoice: trk('Self-invoice'),
  paymentVoucher: trk('Payment voucher'),
  freight: 'Freight',
  selfDeclaration:
    'Issued by the recipient under section 31(3)(f) of the CGST Act. Tax is payable on reverse charge.',
  voucherDeclaration: trk(
    'Issued under section 31(3)(g) of the CGST Act for a payment on which tax is payable on reverse charge.',
  ),
} as const
