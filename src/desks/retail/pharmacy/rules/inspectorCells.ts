/*
 * Lays out the rows of three inspector tables: batches in stock, purchases and sales. Each heading
 * list is paired with a function that returns its cells in the same order, so a column must be
 * added, moved or removed in both. The caller supplies how days are written, and missing texts
 * become a dash.
 */
import { trk } from '#/i18n/tr'
import { orDash } from './registerCells'

/** Shows a day; "—" for none. */
type DateText = (day: string | null | undefined) => string

export const INSPECTOR_BATCH_HEAD = [
  trk('Batch'),
  trk('Expiry'),
  trk('In stock'),
  trk('Bought from'),
  trk('Bill no.'),
  trk('Bought on'),
] as const

export interface InspectorBatch {
  batchNo?: string | null
  expiry?: string | null
  /**
   * Already a text, and shown exactly as it comes.
   */
  quantityInStock: string
  supplier?: string | null
  billNo?: string | null
  boughtOn?: string | null
}

export const inspectorBatchCells = (row: InspectorBatch, dateText: DateText) =>
  [
    orDash(row.batchNo),
    dateText(row.expiry),
    row.quantityInStock,
    orDash(row.supplier),
    orDash(row.billNo),
    dateText(row.boughtOn),
  ] as const

export const INSPECTOR_BUY_HEAD = [
  trk('Date'),
  trk('Distributor'),
  trk('Distributor licence'),
  trk('Bill no.'),
  trk('Batch'),
  trk('Expiry'),
  trk('Qty'),
  trk('Free'),
] as const

export interface InspectorPurchase {
  date: string
  supplier?: string | null
  supplierLicenceNo?: string | null
  billNo?: string | null
  batchNo?: string | null
  expiry?: string | null
  quantity: string
  freeQuantity: string
}

/**
 * A free quantity of '0' or an empty one leaves its cell blank instead of showing a dash, so '10'
 * with '0' free reads as "10" and nothing.
 */
export const inspectorBuyCells = (row: InspectorPurchase, dateText: DateText) =>
  [
    dateText(row.date),
    orDash(row.supplier),
    orDash(row.supplierLicenceNo),
    orDash(row.billNo),
    orDash(row.batchNo),
    dateText(row.expiry),
    row.quantity,
    row.freeQuantity && row.freeQuantity !== '0' ? row.freeQuantity : '',
  ] as const

export const INSPECTOR_SALE_HEAD = [
  trk('Date'),
  trk('Bill no.'),
  trk('Patient / buyer'),
  trk('Doctor / licence'),
  trk('Batch'),
  trk('Qty'),
] as const

/**
 * Patient and doctor, or buyer and licence, share the same two columns. The second of each pair is
 * used where the first is null or undefined.
 */
export interface InspectorSale {
  date: string
  invoiceNumber?: string | null
  patient?: string | null
  buyer?: string | null
  doctor?: string | null
  buyerLicenceNo?: string | null
  batchNo?: string | null
  quantity: string
}

/** A pharmacy sells to patients with a doctor's paper, and to others by their licence. */
export const inspectorSaleCells = (row: InspectorSale, dateText: DateText) =>
  [
    dateText(row.date),
    orDash(row.invoiceNumber),
    orDash(row.patient ?? row.buyer),
    orDash(row.doctor ?? row.buyerLicenceNo),
    orDash(row.batchNo),
    row.quantity,
  ] as const
