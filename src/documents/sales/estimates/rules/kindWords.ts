/*
 * Chooses the words that screens show for a quotation, an estimate or a proforma, and maps the
 * kind to the key that trade profiles use. The texts pass through tr at the moment of the call, so
 * a caller gets a fresh set of words on each call. Nothing is kept between calls.
 */
import { tr } from '#/i18n/tr'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { EstimateKind } from '#/documents/sales/client'

interface KindWords {
  one: string
  /** In the middle of a sentence. */
  noun: string
  plural: string
  newTitle: string
  newBtn: string
  sub: string
  /** Its paper says that it is no tax invoice. */
  notTax: boolean
  emptyTitle: string
  emptyBody: string
}

/** @param estimateAbout what the shop's trade says of estimates */
export function kindWords(kind: string, estimateAbout: string): KindWords {
  if (kind === 'ESTIMATE') {
    return {
      one: tr('Estimate'),
      noun: tr('estimate'),
      plural: tr('Estimates'),
      newTitle: tr('New Estimate'),
      newBtn: tr('+ New Estimate'),
      sub: tr('The price of the job, before you start it'),
      notTax: true,
      emptyTitle: tr('No estimates yet'),
      emptyBody: tr(estimateAbout),
    }
  }
  if (kind === 'PROFORMA') {
    return {
      one: tr('Proforma invoice'),
      noun: tr('proforma'),
      plural: tr('Proforma invoices'),
      newTitle: tr('New Proforma'),
      newBtn: tr('+ New Proforma'),
      sub: tr('A request for an advance before dispatch'),
      notTax: false,
      emptyTitle: tr('No proforma invoices yet'),
      emptyBody: tr(
        'A commitment raised to collect an advance. Not a tax invoice. An accepted one becomes an invoice without being retyped.',
      ),
    }
  }
  // Reached by QUOTATION and by whatever other string comes in, since kind is a plain string here:
  // an unknown kind reads as a quotation instead of failing.
  return {
    one: tr('Quotation'),
    noun: tr('quotation'),
    plural: tr('Quotations'),
    newTitle: tr('New quotation'),
    newBtn: tr('+ New quotation'),
    sub: tr('An offer to a customer, priced by the server'),
    notTax: true,
    emptyTitle: tr('No quotations here'),
    emptyBody: tr('A quotation is an offer — it posts nothing until it becomes a bill.'),
  }
}

/**
 * The satisfies clause makes a new EstimateKind without a key a compile error, while as const
 * keeps the literal values for callers.
 */
const DOC_KEYS = {
  QUOTATION: 'quotation',
  ESTIMATE: 'estimate',
  PROFORMA: 'proforma',
} as const satisfies Record<EstimateKind, DocKind>

/** By which the shop's trade knows it. */
export const docKeyOf = (kind: EstimateKind) => DOC_KEYS[kind]
