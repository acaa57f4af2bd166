/*
 * Supplies the wording of the fee certificate through the translation functions. It is a function,
 * not a constant, so the texts are looked up at each call instead of once when the module loads.
 */
import { tr, trc } from '#/i18n/tr'
import type { FeeCertificateWords } from '../papers/feeCertificateHtml'

export const certificateWords = (): FeeCertificateWords => ({
  title: tr('Fee paid certificate'),
  student: tr('Student'),
  payer: trc('payer', 'Paid by'),
  classBatch: tr('Class / batch'),
  period: tr('Period'),
  date: tr('Date'),
  mode: tr('Mode'),
  bill: tr('Bill'),
  amount: tr('Amount'),
  totalPaid: tr('Total fee paid'),
  stillOwed: tr('Still to pay on issued bills'),
  statement: tr('This is to certify that the fee shown below was received.'),
  madeOn: tr('Made on'),
  signature: tr('Authorised signatory'),
  noPayments: tr('No payment was received in this period.'),
})
