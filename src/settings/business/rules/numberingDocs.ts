/*
 * Decides which kinds of document a shop can number. One fixed table names for each kind what it
 * depends on in the shop's screen template and what trades call it; the filter at the end asks the
 * template first and then, if it is given, the trade's own list. The order of the table is kept in
 * the result.
 */
import { trk } from '#/i18n/tr'
import type { FeatureKey, RowKey, ScreenTemplate } from '#/trade/rules/screenTemplate'
import { hasFeature, rowOn } from '#/trade/rules/templateFor'
import type { DocKind } from '#/trade/rules/tradeProfile'

/** A kind of document that has numbers of its own. */
export interface NumberingDoc {
  type: string
  /** Shown by `tr`. */
  label: string
  /** The row of the menu without which a shop has no such documents. */
  row?: RowKey
  /**
   * Where this is set it alone is asked of the template, and `row` is not looked at.
   */
  feature?: FeatureKey
  /** What the profiles of trades call it. */
  doc?: DocKind
}

/**
 * Kinds may share a row, as the credit note and the customer's debit note do; then only `doc` can
 * tell them apart. A kind with neither row nor feature, such as the receipt, is shown by any
 * template.
 */
export const NUMBERING_DOCS: readonly NumberingDoc[] = [
  { type: 'invoice', label: trk('Invoice') },
  { type: 'quotation', label: trk('Quotation'), row: 'estimates', doc: 'quotation' },
  { type: 'estimate', label: trk('Estimate'), row: 'estimateDocs', doc: 'estimate' },
  { type: 'proforma', label: trk('Proforma invoice'), row: 'proformas', doc: 'proforma' },
  { type: 'credit-note', label: trk('Credit note'), row: 'creditNotes', doc: 'creditNote' },
  {
    type: 'sales-debit-note',
    label: trk('Debit note (to a customer)'),
    row: 'creditNotes',
    doc: 'salesDebitNote',
  },
  {
    type: 'debit-note',
    label: trk('Purchase return (debit note)'),
    feature: 'supplierReturn',
    doc: 'supplierDebitNote',
  },
  { type: 'sales-order', label: trk('Sale order'), row: 'salesOrders', doc: 'salesOrder' },
  { type: 'delivery-challan', label: trk('Delivery challan'), row: 'challans', doc: 'challan' },
  {
    type: 'purchase-order',
    label: trk('Purchase order'),
    row: 'purchaseOrders',
    doc: 'purchaseOrder',
  },
  { type: 'job-order', label: trk('Job order'), row: 'jobOrders', doc: 'jobOrder' },
  {
    type: 'consignment-note',
    label: trk('Lorry receipt'),
    row: 'lorryReceipts',
    doc: 'consignmentNote',
  },
  { type: 'rental', label: trk('Rental booking'), row: 'rentals', doc: 'rental' },
  { type: 'room-stay', label: trk('Room stay'), row: 'rooms', doc: 'roomStay' },
  { type: 'ra-bill', label: trk('RA bill'), row: 'projects', doc: 'contractProject' },
  { type: 'patti', label: trk('Patti'), row: 'mandi', doc: 'mandi' },
  { type: 'receipt', label: trk('Payment receipt') },
  { type: 'payment', label: trk('Payment to a supplier'), row: 'purchases' },
  {
    type: 'purchase-bill',
    label: trk('Purchase bill (your own number)'),
    row: 'purchases',
  },
]

/** The kinds that a shop has; without the trade's list they go by its menu alone. */
export const numberingDocsFor = (
  template: ScreenTemplate,
  docs?: readonly DocKind[],
): readonly NumberingDoc[] =>
  NUMBERING_DOCS.filter(({ row, feature, doc }) => {
    // A kind without `doc` passes whatever the trade lists: "payment" needs only its row
    // "purchases". An empty list still counts as one and leaves just such kinds, while undefined
    // drops none for its trade.
    const isShown = feature ? hasFeature(template, feature) : !row || rowOn(template, row)
    return isShown && (!docs || !doc || docs.includes(doc))
  })
