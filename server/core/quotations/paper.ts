/*
 * Lays out a quotation, estimate or proforma in the shape of a bill, so that it can be put on
 * paper like one. The stored record fills the bill part, and its standing decides what the pay
 * slip asks for.
 */
import { dayDigits } from '#/billing/dayDigits'
import type { EstimateKind } from '#/documents/sales/client'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { paidAheadBy } from '../figures/owedInAll'
import type { OnPaper } from '../papers/documents'
import { paySlipOn } from '../papers/upiSlip'
import { type Quotation, quotations, standing } from './quotations'

const HEADINGS: Record<EstimateKind, string> = {
  QUOTATION: 'Quotation',
  ESTIMATE: 'Estimate',
  PROFORMA: 'Proforma invoice',
}

/** Once it became a bill, that is what the customer pays. */
function toPayOn(shop: Shop, quotation: Saved<Quotation>): number {
  // The standing counts here, not the stored status. While open, 100000 paise with 30000 paid
  // ahead asks for 70000; otherwise 0.
  const { status } = standing(shop, quotation)
  const isOpen = status === 'SENT' || status === 'ACCEPTED'
  return isOpen ? quotation.totalPaise - paidAheadBy(shop.whole, quotation.contactId) : 0
}

export function quotationOnPaper(shop: Shop, id: string): OnPaper {
  const found = quotations(shop).get(id)
  // These three fields are taken out so that the spread below does not carry them into the bill.
  const { sent: _sent, kind, validUntil, ...quotation } = found
  const { estimateNumber, estimateDate, totalPaise } = quotation
  if (!estimateNumber) {
    return refuse(409, 'NOT_ISSUED', 'This has no number yet. Send it first.')
  }
  // Fields after the spread override the record's own. The balance stays the full total; only the
  // pay slip takes off the advance.
  return {
    bill: {
      ...quotation,
      status: quotation.status === 'CANCELLED' ? 'CANCELLED' : 'DRAFT',
      series: '',
      invoiceNumber: estimateNumber,
      invoiceDate: estimateDate,
      reverseCharge: false,
      loyaltyPointsRedeemed: null,
      paidPaise: 0,
      creditedPaise: 0,
      debitedPaise: 0,
      balanceDuePaise: totalPaise,
    },
    own: {
      heading: HEADINGS[kind],
      facts: validUntil ? [['Valid till', dayDigits(validUntil)]] : [],
      paySlip: paySlipOn(shop, 'ESTIMATE', toPayOn(shop, found), estimateNumber),
      estimateKind: kind,
    },
  }
}
