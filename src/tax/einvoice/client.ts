/*
 * Sends the e-invoice, e-way bill, trip and portal login requests through the shared `api` client
 * and types what comes back. Nothing is kept or caught here: each function makes one request and
 * hands its promise to the caller, so failures have to be dealt with there. Calls that register,
 * change or cancel a document take a `Keyed` from the caller and pass it on unchanged. The rows of
 * `listEInvoices` carry the e-way bill inside the invoice, while the later e-way bill calls
 * address it by its own id.
 */
import { trk } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { IrpWindow, VehicleSum } from '../returns/rules/limitLines'

/**
 * Untranslated on purpose: the card runs it through `tr` when it draws.
 */
export const SAMPLE_NOTE = trk('sample — not registered with the IRP')

/** "live"; anything else is a sample. */
export type PortalMode = string

/**
 * Only ROAD goes with a vehicle number. The other three have their words in the `BY` map of the
 * e-way bill card, so a mode added here needs a word there as well.
 */
export type TransportMode = 'ROAD' | 'RAIL' | 'AIR' | 'SHIP'

/** How an e-way bill stood until a day, and why it changed then. */
export interface EarlierTravel {
  /** The vehicle before; null where there was none, or the same one went on. */
  vehicleNumber: string | null
  /**
   * The card shows it as a day and also uses it as the list key, so it has to differ between the
   * entries of one bill.
   */
  at: string
  /** The portal's code, and what was typed. */
  reason: string
  /** Where the goods were. */
  place?: string
  /**
   * Decides which list of reasons the code in `reason` is looked up in: extensions or vehicle
   * changes.
   */
  isExtension?: true
}

export interface EwayBill {
  id: string
  status: string
  ewbNumber: string
  mode: PortalMode
  transportMode: TransportMode
  /**
   * Can be missing on a road bill too; the card then says that the vehicle is not given yet.
   */
  vehicleNumber: string | null
  transportDocNumber: string | null
  distanceKm: number
  /**
   * With null the card shows no line about validity at all.
   */
  validUntil: string | null
  /**
   * Not enough by itself: the card offers cancelling only while `validUntil` is open too.
   */
  cancellableUntil: string | null
  transportDocDate: string | null
  /** By name and by number, as far as they were given. */
  transporter: string | null
  earlier: readonly EarlierTravel[]
  cancelReason: string | null
}

export interface EInvoiceRow {
  invoiceId: string
  invoiceNumber: string | null
  buyerName: string | null
  invoiceDate: string
  /**
   * In paise, so ₹50,000 is 5000000 here.
   */
  totalPaise: number
  irnStatus: string
  irnReason: string | null
  irn: string | null
  /** How this bill's own IRN was made: a sample stays one when the login starts to work. */
  irnMode: PortalMode | null
  irnCancelReason: string | null
  ackDate: string | null
  cancellableUntil: string | null
  irpWindow: IrpWindow | null
  ewayBill: EwayBill | null
  /**
   * Only an explicit false hides the raise button; null counts as no objection.
   */
  ewayMayRaiseAnyway: boolean | null
  /**
   * This and `ewayCollect` add warnings to the card but do not keep a bill from being raised.
   */
  ewayVehicleSum: VehicleSum | null
  ewayCollect: boolean | null
}

export interface EInvoiceList {
  mode: PortalMode
  /**
   * Partial, so a status may have no entry, and a reader needs a fallback for it.
   */
  counts: Partial<Record<'generated' | 'pending' | 'cancelled' | 'not_applicable', number>>
  invoices: readonly EInvoiceRow[]
}

export interface GspConnection {
  /**
   * Goes together with `status`: a login can be connected and still have the status 'error', which
   * is shown as refused.
   */
  connected: boolean
  status: string
  gstin: string | null
  usernameMasked: string
  lastError: string | null
  platformReady: boolean
  mode: PortalMode
}

export const gspConnection = (): Promise<GspConnection> => api.get('/gsp/connection')

/**
 * Resolves even when the portal refuses the login: the answer then has the status 'error', so
 * callers must look at it and not only at a rejected promise.
 */
export const saveGspLogin = (login: {
  gstin: string
  username: string
  password: string
}): Promise<GspConnection> => api.put('/gsp/connection', login)

/**
 * A bad login comes back as `ok: false` with a message. The connection itself is not in the answer
 * and has to be read again for its new status.
 */
export const testGspLogin = (): Promise<{ ok: boolean; message: string }> =>
  api.ask('/gsp/connection/test', {})

export const disconnectGsp = (keyed: Keyed): Promise<GspConnection> =>
  api.del('/gsp/connection', keyed)

/** At most 100 bills, and always the one that is named. */
export const listEInvoices = (invoiceId?: string): Promise<EInvoiceList> =>
  api.get(withQuery('/e-invoice', { limit: 100, invoiceId }))

/**
 * Just three fields of the row: deadlines and the e-way bill are not among them, so a list must be
 * read again to be complete.
 */
export type Reported = Pick<EInvoiceRow, 'irnStatus' | 'irn' | 'irnMode'>

export const generateIrn = (invoiceId: string, keyed: Keyed): Promise<Reported> =>
  api.post(`/e-invoice/${invoiceId}/generate`, {}, keyed)

export interface BulkReported {
  generated: number
  failed: number
  results: readonly { ok: boolean; error?: string; invoiceNumber?: string | null }[]
}

/**
 * One key covers the whole batch, and bills can fail one by one inside an answer that succeeded.
 */
export const bulkGenerateIrn = (
  invoiceIds: readonly string[],
  keyed: Keyed,
): Promise<BulkReported> => api.post('/e-invoice/bulk-generate', { invoiceIds }, keyed)

/**
 * Shared by cancelling an IRN, cancelling an e-way bill and regenerating a trip sheet.
 */
export interface CancelReason {
  reasonCode: string
  remark: string
}

export const cancelIrn = (
  invoiceId: string,
  reason: CancelReason,
  keyed: Keyed,
): Promise<Reported> => api.post(`/e-invoice/${invoiceId}/cancel`, reason, keyed)

export interface TransportBody {
  distanceKm: number
  transportMode: TransportMode
  vehicleNumber?: string
  transportDocNumber?: string
  transportDocDate?: string
  transporterId?: string
  transporterName?: string
  voluntary?: true
}

export const generateEwayBill = (
  invoiceId: string,
  body: TransportBody,
  keyed: Keyed,
): Promise<EwayBill> => api.post(`/e-way-bill/${invoiceId}/generate`, body, keyed)

/**
 * ROAD is written after the spread, so it holds whatever `change` carries. A vehicle change
 * therefore cannot move a bill to another mode.
 */
export const updateEwayVehicle = (
  id: string,
  change: { vehicleNumber: string; fromPlace: string; reasonCode: string; remark?: string },
  keyed: Keyed,
): Promise<EwayBill> =>
  api.patch(`/e-way-bill/${id}/vehicle`, { ...change, transportMode: 'ROAD' }, keyed)

export const cancelEwayBill = (id: string, reason: CancelReason, keyed: Keyed): Promise<EwayBill> =>
  api.post(`/e-way-bill/${id}/cancel`, reason, keyed)

export interface ExtensionBody {
  fromPlace: string
  fromStateCode: string
  fromPincode: string
  remainingDistanceKm: number
  /** Moving, or parked. */
  consignmentStatus: 'M' | 'T'
  reasonCode: string
  remark: string
  vehicleNumber?: string
}

export const extendEwayBill = (id: string, body: ExtensionBody, keyed: Keyed): Promise<EwayBill> =>
  api.post(`/e-way-bill/${id}/extend`, body, keyed)

/** Several e-way bills on one vehicle. */
export interface TripSheet {
  /**
   * Regenerating addresses the sheet by this id, not by `cewbNumber`.
   */
  id: string
  cewbNumber: string
  status: string
  mode: PortalMode
  vehicleNumber: string
  fromPlace: string
  fromStateCode: string
  ewbNumbers: readonly string[]
}

export const listConsolidated = (): Promise<{ consolidated: readonly TripSheet[] }> =>
  api.get('/e-way-bill/consolidated')

type TripStart = Pick<TripSheet, 'vehicleNumber' | 'fromPlace' | 'fromStateCode'>

/**
 * Takes the ids of the e-way bills, while the sheet that comes back lists their numbers.
 */
export const generateConsolidated = (
  sheet: TripStart & { ewayBillIds: readonly string[] },
  keyed: Keyed,
): Promise<TripSheet> => api.post('/e-way-bill/consolidated', sheet, keyed)

/**
 * Sends a new start and a reason, but no list of bills.
 */
export const regenerateConsolidated = (
  id: string,
  change: TripStart & CancelReason,
  keyed: Keyed,
): Promise<TripSheet> => api.post(`/e-way-bill/consolidated/${id}/regenerate`, change, keyed)
