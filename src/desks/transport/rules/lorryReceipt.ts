/** The steps that goods go through; a receipt that is cancelled has left them. */
export type LrStatus = 'BOOKED' | 'IN_TRANSIT' | 'DELIVERED' | 'CANCELLED'
export type PaymentBasis = 'PAID' | 'TO_PAY' | 'TO_BE_BILLED'
/** How money was paid when the goods were booked. */
export type BookingPayMode = 'CASH' | 'UPI' | 'BANK'
/** Why more cash was paid at booking than was typed first. */
export type MoreWhy = 'MORE_CAME' | 'TYPED_WRONG'
export type BillTo = 'CONSIGNOR' | 'CONSIGNEE'
export type GstPaidBy = BillTo | 'TRANSPORTER'
export type RiskBy = 'OWNER' | 'CARRIER'

export const RATE_BASES = ['KG', 'QUINTAL', 'TON', 'PACKAGE', 'TRIP'] as const
export type RateBasis = (typeof RATE_BASES)[number]

/** What is charged on top of the freight. */
export const CHARGE_KEYS = [
  'loadingPaise',
  'unloadingPaise',
  'detentionPaise',
  'doorDeliveryPaise',
  'otherChargePaise',
] as const
export type ChargeKey = (typeof CHARGE_KEYS)[number]

/** A lorry receipt as it is written; days are "YYYY-MM-DD". */
export interface LorryReceiptBody extends Partial<Record<ChargeKey, number>> {
  lrDate: string
  consignorContactId: string
  consigneeContactId: string
  fromPlace: string
  toPlace: string
  vehicleNo?: string
  driverName?: string
  driverPhone?: string
  goodsDescription: string
  packages?: number
  packageUnit?: string
  /** Without them the usual ones are printed. */
  terms?: string
  /** As typed: at most three decimals. */
  weightKg?: string
  /** Printed, never billed. */
  declaredValuePaise?: number
  ewayBillNo?: string
  consignorInvoiceNo?: string
  consignorInvoiceDate?: string
  /** With GST: the limit for e-way bills is judged on it. */
  consignorInvoiceValuePaise?: number
  goodsHsn?: string
  fromPin?: string
  toPin?: string
  /** Before GST. */
  freightPaise: number
  paymentBasis: PaymentBasis
  paidAtBookingMode?: BookingPayMode
  billTo: BillTo
  gstPaidBy: GstPaidBy
  rateBasis?: RateBasis
  ratePaise?: number
  minFreightPaise?: number
  otherChargeNote?: string
  advancePaise?: number
  insurancePolicyNo?: string
  riskBy?: RiskBy
  /** Without one the head office books. */
  bookingBranchId?: string
  deliveryBranchId?: string
  notes?: string
}

/** One step that the goods have taken, as whoever was there wrote it down. */
export interface LrStep {
  status: LrStatus
  /** With its offset of India, so that it begins with the day there. */
  at: string
  receiverName?: string
  remarks?: string
  place?: string
  reason?: string
}

/** What the server answers; "queued" is the id of one that waits for a connection. */
export interface LorryReceipt extends LorryReceiptBody {
  id: string
  updatedAt?: string
  number: string
  status: LrStatus
  consignorName?: string
  consigneeName?: string
  consignorPhone?: string | null
  consigneePhone?: string | null
  /** Freight and charges. */
  totalPaise?: number
  /** With the GST that its bill carries. */
  billedPaise?: number
  /** Other receipts with the same e-way bill number. */
  ewayAlsoOn?: string[]
  /** The freight bill that it is on. */
  invoiceId?: string | null
  /** Nobody has issued that bill yet. */
  isDraft?: boolean
  deliveredAt?: string | null
  steps?: readonly LrStep[]
  hasPod?: boolean
  /** Images as data URLs, on a single receipt alone. */
  podPhoto?: string | null
  podSignature?: string | null
  queued?: boolean
}

/** What a party pays before GST. */
export const lrAmountPaise = ({
  totalPaise,
  freightPaise,
}: Pick<LorryReceipt, 'totalPaise' | 'freightPaise'>): number => totalPaise ?? freightPaise
