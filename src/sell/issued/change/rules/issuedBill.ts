import type { TransportTexts } from '#/documents/server-bills/rules/transport'
import type { EditLock } from '#/money/payments/client'

/** One line of a finished bill as the server keeps it. */
export interface ServerInvoiceLine {
  id: string
  productId?: string | null
  serviceItemId?: string | null
  /** One of the bill's additional charges. */
  isCharge: boolean
  /** The item's name on the day of the bill. */
  sourceName: string
  description?: string | null
  unit?: string | null
  quantity: number | string
  unitPricePaise: number
  /** The price with GST in it, where one was typed. */
  inclusivePricePaise?: number | null
  priceIncludesTax?: boolean | null
  /** All that was taken off the line, its share of a bill's discount too. */
  discountPaise?: number | null
  /** What was typed as the line's own discount. */
  flatDiscountPaise?: number | null
  discountBps?: number | null
  billDiscountPaise?: number | null
  freeQuantity?: number | string | null
  cessBps?: number | null
  refillDays?: number | null
  schemeId?: string | null
  batchId?: string | null
  serialNumbers?: readonly string[] | null
  expiredOverrideReason?: string | null
  tradeFields?: Readonly<Record<string, unknown>> | null
  hsnCode: string
  landDeductionPaise?: number | null
}

/** A finished bill as the server keeps it. */
export interface ServerInvoice extends TransportTexts {
  id: string
  updatedAt?: string | null
  status: string
  invoiceNumber?: string | null
  /** The desk that made it. */
  origin?: string | null
  invoiceDate?: string | null
  contactId: string
  buyerSnapshot: { displayName?: string | null; legalName?: string | null }
  notes?: string | null
  totalPaise?: number
  /** In the bill's order, charges too. */
  lines: readonly ServerInvoiceLine[]
  editLock?: EditLock | null
  /** Of its balance what the customer does not pay now: an insurer owes it, an advance waits, or it is due later. */
  notAskedPaise?: number
  /** The part of that which the customer has paid on account. */
  onAccountPaise?: number
  /** The part that an advance pays, once that is set against the bill. */
  advancePaise?: number
  /** What is still to be paid out for an old item that is worth more than the bill. */
  toCustomerPaise?: number
  /** The challan on which its goods had left: they are out with that, whatever becomes of the bill. */
  onChallan?: string | null
  /** Made at the e-invoice desk. */
  hasEwayBill?: boolean
  /** Of a cancelled bill: the corrected one in its place, while it waits to be issued. */
  draftInsteadId?: string | null
  placeOfSupplyStateCode?: string | null
  reverseCharge?: boolean | null
  priceListId?: string | null
  ecoGstin?: string | null
  tradeFields?: Readonly<Record<string, unknown>> | null
  billDiscountBps?: number | null
  billDiscountPaise?: number | null
  tcsRateBps?: number | null
  tcsPaise?: number | null
  couponCode?: string | null
  loyaltyPointsRedeemed?: number | null
  exchangeCreditNoteId?: string | null
  exportType?: string | null
  supplyType?: string | null
}
