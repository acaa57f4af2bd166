import { dayDigits } from '#/billing/dayDigits'
import type { EstimateKind } from '#/documents/sales/client'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { OnPaper } from '../papers/documents'
import { payBoxOn } from '../papers/upiSlip'
import { quotations } from './quotations'

const HEADINGS: Record<EstimateKind, string> = {
  QUOTATION: 'Quotation',
  ESTIMATE: 'Estimate',
  PROFORMA: 'Proforma invoice',
}

export function quotationOnPaper(shop: Shop, id: string): OnPaper {
  const { sent: _sent, kind, validUntil, ...quotation } = quotations(shop).get(id)
  const { estimateNumber, estimateDate, totalPaise } = quotation
  if (!estimateNumber) {
    return refuse(409, 'NOT_ISSUED', 'This has no number yet. Send it first.')
  }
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
      payBox: payBoxOn(shop, 'ESTIMATE', totalPaise, estimateNumber),
      estimateKind: kind,
    },
  }
}
