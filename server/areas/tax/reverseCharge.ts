/*
 * Lists a period's purchases under reverse charge and raises or shows the self-invoice and the
 * payment voucher of a bill, leaving all the work to the core functions.
 */
import {
  paymentVoucher,
  raisePaymentVoucher,
  raiseSelfInvoice,
  reverseCharge,
  selfInvoice,
} from '../../core/returns/reverseCharge'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'

/**
 * For both papers, POST raises and needs the right to file, while GET on the same path reads.
 * Raising returns just the number, so the paper itself is fetched by a GET. A missing period is
 * passed on as an empty text.
 */
export const answers = area({
  module: 'gst-compliance',
  answers: {
    'GET /gst-compliance/rcm': may('gst.read', ({ shop, query }) =>
      reverseCharge(shop, query.period ?? ''),
    ),
    'POST /gst-compliance/rcm/{billId}/self-invoice': may('gst.file', ({ shop, params }) => ({
      selfInvoiceNumber: raiseSelfInvoice(shop, params.billId).number,
    })),
    'GET /gst-compliance/rcm/{billId}/self-invoice': may('gst.read', ({ shop, params }) =>
      selfInvoice(shop, params.billId),
    ),
    'POST /gst-compliance/rcm/{billId}/payment-voucher': may('gst.file', ({ shop, params }) => ({
      paymentVoucherNumber: raisePaymentVoucher(shop, params.billId).number,
    })),
    'GET /gst-compliance/rcm/{billId}/payment-voucher': may('gst.read', ({ shop, params }) =>
      paymentVoucher(shop, params.billId),
    ),
  },

  deeds: {
    'wrote a self-invoice': ['POST /gst-compliance/rcm/{billId}/self-invoice'],
    'wrote a payment voucher': ['POST /gst-compliance/rcm/{billId}/payment-voucher'],
  },
})
