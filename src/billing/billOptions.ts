import type { KeptBack } from '#/sell/issued/render/keptBack'
import type { BillTerms } from './billTerms'
import type { SellerProfile } from './sellerProfile'

export const DEFAULT_SERIES = 'INV'

/** Texts of the header, each with the most characters that it may have. */
export const HEADER_TEXT_FIELDS = [
  ['poNumber', 40],
  ['vehicleNumber', 20],
  ['transporterName', 100],
  ['ewayBillNumber', 12],
  ['dispatchNumber', 40],
] as const satisfies [keyof BillOptions, number][]

export const PATIENT_FIELDS = [
  ['patientName', 100],
  ['patientAge', 3],
  ['doctorName', 100],
  ['doctorRegNo', 40],
] as const satisfies [keyof BillOptions, number][]

/** The number that a bill took on this phone without a connection. */
export interface OfflineNumber {
  series: string
  fiscalYear: string
  sequence: number
  number: string
}

/** The seller as a bill's paper names it, and what decides its taxes. */
export type SoldBy = Pick<
  SellerProfile,
  | 'tradeName'
  | 'legalName'
  | 'gstin'
  | 'stateCode'
  | 'address'
  | 'registrationType'
  | 'gstRegisteredOn'
>

/** The shop as an issued bill names it. */
export type IssuedBy = Omit<SoldBy, 'registrationType' | 'gstRegisteredOn'>

export interface BilledTo {
  name: string
  gstin?: string | undefined
  address?: string | undefined
  phone?: string | undefined
  facts?: readonly (readonly [label: string, value: string])[]
}

/** The header settings of a bill that have no column of their own; kept as JSON text with the bill. */
export interface BillOptions {
  series?: string
  priceListId?: string
  supplyType?: 'EXPORT' | 'SEZ'
  exportType?: 'WITH_IGST' | 'WITHOUT_IGST_LUT'
  destinationCountryCode?: string
  shippingBillNumber?: string
  shippingBillDate?: string
  portCode?: string
  poNumber?: string
  vehicleNumber?: string
  transporterName?: string
  ewayBillNumber?: string
  dispatchNumber?: string
  poDate?: string
  deliveryDate?: string
  salespersonUserId?: string
  storeId?: string
  counterStaffId?: string
  billDiscountBps?: number
  billDiscountPaise?: number
  /** Joins the bill discount when the phone prices the bill; sent only once the bill is on paper. */
  offersPaise?: number
  creditOverrideReason?: string
  tcsRateBps?: number
  tcsSection?: string
  patientName?: string
  patientAge?: string
  doctorName?: string
  doctorRegNo?: string
  couponCode?: string
  loyaltyPointsRedeem?: number
  tradeFields?: Record<string, unknown>
  /** Of the app that pays the GST of an issued bill. */
  ecoGstin?: string
  godownId?: string
  noAutoSend?: boolean
  /** Made at a till that has yet to take its money: unpaid, it goes again when its cart is changed. */
  untilPaid?: boolean
  /** A typed round-off, which wins over the automatic one. */
  roundOffPaise?: number
  offline?: OfflineNumber
  /** Goes with an offline number: the shop may bill otherwise before the bill reaches the server. */
  soldBy?: SoldBy
  /** What the shop or the customer had it collect as TCS, where that is not typed: by then it may be another rate. */
  usualTcs?: { tcsRateBps: number; tcsSection: string | null }
  /** Whom the issued bill names: by now the customer's own record may say something else. */
  billedTo?: BilledTo
  /** Who issued it: by now the shop may have another name, or have moved to another state. */
  issuedBy?: IssuedBy
  /** Who pays which part of the issued bill, and when. */
  payTerms?: BillTerms
  /** What a builder's client keeps back of it. */
  keptBack?: readonly KeptBack[]
  /** By a product's local id, or "svc:" and a service item's id; of a bill that the server has, by the line's, too. */
  lineDescriptions?: Record<string, string>
  lineBatches?: Record<string, { batchId: string; reason?: string | null }>
  /** The service item of each line, by the line's local id. */
  lineServices?: Record<string, string>
}

/** Options that cannot be read count as none: a bill must open all the same. */
export function decodeOptions(text: string | null | undefined): BillOptions {
  if (!text) return {}
  try {
    const value: unknown = JSON.parse(text)
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return {}
    // Whoever copies a server's bill writes null for what it lacks.
    return Object.fromEntries(Object.entries(value).filter(([, field]) => field !== null))
  } catch {
    return {}
  }
}
