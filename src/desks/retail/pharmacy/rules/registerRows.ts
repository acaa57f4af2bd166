/** The schedules of the Drugs Rules that a medicine can be in. */
export const DRUG_SCHEDULES = ['H', 'H1', 'X', 'NDPS'] as const

export type DrugSchedule = (typeof DRUG_SCHEDULES)[number]

type Text = string | null | undefined

/** One line of a bill that sold a scheduled medicine. Quantities are decimal texts, in every register. */
export interface SaleRow {
  invoiceId: string
  date: string
  invoiceNumber?: Text
  patientName?: Text
  customerName?: Text
  patientAge?: number | string | null
  patientAddress?: Text
  /** Sent by a server that has settled who counts as the prescriber. */
  prescriber?: Text
  prescriberRegNo?: Text
  doctorName?: Text
  doctorRegNo?: Text
  buyerLicenceNo?: Text
  drug: string
  manufacturer?: Text
  schedule: string
  batchNo?: Text
  quantity: string
  unit?: Text
}

export interface PharmacistRow {
  /** "Not recorded" stands for the bills that name none. */
  pharmacist: string
  bills: number
  lines: number
}

export interface LedgerEntry {
  date: string
  kind: string
  reference?: Text
  party?: Text
  batchNo?: Text
  qtyIn: string
  qtyOut: string
  balance: string
}

/** The stock of one Schedule X or NDPS medicine, with all that moved it. */
export interface ControlledItem {
  productId: string
  drug: string
  schedule: string
  opening: string
  received: string
  sold: string
  other: string
  closing: string
  entries: readonly LedgerEntry[]
}

export interface PurchaseRow {
  date: string
  supplier: string
  supplierLicenceNo?: Text
  billNo?: Text
  drug: string
  manufacturer?: Text
  schedule: string
  batchNo?: Text
  expiry?: Text
  quantity: string
  freeQuantity: string
}

export interface H1Total {
  drug: string
  sold: string
  bills: number
  purchased: string
}

export interface FreeGoodsRow {
  supplier: string
  drug: string
  unit?: Text
  paidQuantity: string
  freeQuantity: string
  bills: number
  schemeTexts: readonly string[]
}
