/*
 * Holds the requests for the pharmacy's care of customers, doctors, inspections, supplier credit
 * and prescription photos, with the shapes of their answers. Reads put their filters in the query,
 * while changes hand a Keyed value on to the api. The functions keep no state and catch no errors,
 * so a failed request reaches the caller as a rejected promise. The credit claim requests also
 * take the trade, because it forms the start of their path.
 */
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { DoctorEntry } from '#/sell/bill/rules/doctorForm'
import type { Queued } from '../client'
import type { InspectorBatch, InspectorPurchase, InspectorSale } from '../rules/inspectorCells'
import type { RefillLang, RefillLine, RefillStatus } from '../rules/refills'

export interface Refills {
  items: readonly RefillLine[]
  lapsed?: readonly RefillLine[]
  lapsedAfterDays?: number
}

/**
 * Called without a range, it adds no dates to the query and leaves the choice of days to the
 * server.
 */
export const getRefills = (range: DayRange = {}): Promise<Refills> =>
  api.get(withQuery('/pharmacy/refills', { ...range }))

/**
 * All lines get the same status in one request. When lang is null the body has no lang key at all,
 * rather than one that holds null.
 */
export const markRefills = (
  lineIds: readonly string[],
  status: RefillStatus,
  /** Chosen for the message, and kept with the customer. */
  lang: RefillLang | null,
  keyed: Keyed,
): Promise<unknown> =>
  api.post('/pharmacy/refills/mark', { lineIds, status, ...(lang && { lang }) }, keyed)

/**
 * The answer may be the queue's marker instead of a doctor, so a caller has to tell the two apart
 * before reading a doctor's fields.
 */
export const addDoctor = (body: DoctorEntry, keyed: Keyed): Promise<DoctorEntry | Queued> =>
  api.post('/pharmacy/doctor-master', body, keyed)

/**
 * The body may hold just the fields that changed; it is sent as a PATCH exactly as given.
 */
export const updateDoctor = (
  id: string,
  body: Partial<DoctorEntry>,
  keyed: Keyed,
): Promise<DoctorEntry | Queued> => api.patch(`/pharmacy/doctor-master/${id}`, body, keyed)

export const removeDoctor = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/pharmacy/doctor-master/${id}`, keyed)

/** All brands of one salt, the cheapest first. */
export interface SaltBrands {
  salt: string
  items: readonly {
    id: string
    name: string
    maker?: string | null
    /**
     * Prices are counted in paise, so 1250 stands for 12.50 rupees. Null has to be handled before
     * any sum or comparison.
     */
    mrpPaise: number | null
    sellingPricePaise: number | null
    moreThanCheapestPaise?: number | null
    inStock: boolean
    /**
     * Quantities come as text and must be turned into numbers before they are compared: as
     * strings, "10" sorts before "9".
     */
    quantityOnHand: string
  }[]
}

export const getGenericSearch = (q: string): Promise<{ items: readonly SaltBrands[] }> =>
  api.get(withQuery('/pharmacy/generic-search', { q }))

export interface InspectedMedicine {
  id: string
  name: string
  salt?: string | null
  schedule?: string | null
  quantityOnHand: string
}

/** Of a long list only the beginning comes: whoever wants another row searches for it. */
interface Found<Row> {
  items: readonly Row[]
  /**
   * MoreFound compares this with the number of rows shown: 20 shown of 57 gives its hint, while a
   * missing total counts as 20 of 20 and gives none.
   */
  total?: number
}

export const findInspectorMedicine = (q: string): Promise<Found<InspectedMedicine>> =>
  api.get(withQuery('/pharmacy/inspector', { q }))

/** All that a drug inspector asks of one medicine. */
export interface InspectorAnswer {
  name: string
  salt?: string | null
  maker?: string | null
  schedule?: string | null
  hsnCode?: string | null
  totals: { bought: string; sold: string; onHand: string }
  batches: readonly InspectorBatch[]
  purchases: readonly InspectorPurchase[]
  sales: readonly InspectorSale[]
}

export const getInspector = (productId: string, range: DayRange): Promise<InspectorAnswer> =>
  api.get(withQuery(`/pharmacy/inspector/${productId}`, { ...range }))

/**
 * Takes the same product and range as getInspector, so pass the values that are on the screen to
 * get a matching file. The language is read at the moment of the call.
 */
export const exportInspector = (
  productId: string,
  range: DayRange,
  format: FileFormat,
): Promise<Uint8Array> =>
  api.getBytes(
    withQuery(`/pharmacy/inspector/${productId}/export`, { ...range, format, lang: getLang() }),
  )

export interface Patient {
  /** Of the customer. */
  id: string
  name: string
  phone?: string | null
  age?: number | null
  allergy?: string | null
  chronicMeds?: string | null
  address?: string | null
  lastVisit?: string | null
  visits: number
}

export const getPatients = (q: string): Promise<Found<Patient>> =>
  api.get(withQuery('/pharmacy/patients', { q }))

export interface PatientVisit {
  invoiceId: string
  date: string
  invoiceNumber?: string | null
  doctor?: string | null
  medicines: readonly string[]
  totalPaise: number
}

export const getPatientVisits = (contactId: string): Promise<Found<PatientVisit>> =>
  api.get(`/pharmacy/patients/${contactId}/visits`)

/** The trade whose returns are asked for: it is the first part of every path. */
export type ClaimArea = 'pharmacy' | 'auto'

export type CreditMode = 'CREDIT_NOTE' | 'BANK' | 'CASH' | 'SET_OFF'

export interface CreditClaim {
  debitNoteId: string
  debitNoteNumber?: string | null
  supplier?: string | null
  date: string
  /** Expired goods went back. */
  expiry: boolean
  totalPaise: number
  receivedPaise: number
  /**
   * Claim.tsx takes this as the upper limit for the next receipt.
   */
  outstandingPaise: number
  /**
   * Plain text, not a closed set of values. Claim.tsx compares it with 'SETTLED' and treats
   * everything else as still open.
   */
  status: string
  daysWaiting: number
  receipts: readonly {
    id: string
    receivedOn: string
    amountPaise: number
    mode: string
    reference?: string | null
  }[]
}

export interface CreditClaims {
  totals: { outstandingPaise: number; claims: number }
  suppliers: readonly { supplier?: string | null; claims: number; outstandingPaise: number }[]
  items: readonly CreditClaim[]
}

/** @param open those that still wait for credit; else all */
export const getCreditClaims = (
  open: boolean,
  area: ClaimArea = 'pharmacy',
): Promise<CreditClaims> => api.get(withQuery(`/${area}/credit-claims`, { open }))

/**
 * The area comes last and falls back to the pharmacy, so a call for the other trade must pass it
 * or the receipt goes to the pharmacy's path.
 */
export const addCreditReceipt = (
  debitNoteId: string,
  body: { amountPaise: number; mode: CreditMode; reference?: string },
  keyed: Keyed,
  area: ClaimArea = 'pharmacy',
): Promise<{ amountPaise: number }> =>
  api.post(`/${area}/credit-claims/${debitNoteId}/receipts`, body, keyed)

/**
 * The id is that of the receipt, not of the debit note. Here the area has no default and stands
 * before keyed, unlike in addCreditReceipt.
 */
export const removeCreditReceipt = (id: string, area: ClaimArea, keyed: Keyed): Promise<unknown> =>
  api.del(`/${area}/credit-claims/receipts/${id}`, keyed)

/** What the customer agrees to before the prescription is photographed. */
export const getConsentText = (): Promise<{ text: string }> => api.get('/pharmacy/consent-text')

/**
 * A bill without a photo is answered by a rejection with status 404, which PrescriptionCard turns
 * into null. Errors must therefore pass through here unchanged.
 */
export const getPrescription = (serverInvoiceId: string): Promise<{ imageDataUrl: string }> =>
  api.get(`/pharmacy/prescriptions/${serverInvoiceId}`)

export const removePrescription = (serverInvoiceId: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/pharmacy/prescriptions/${serverInvoiceId}`, keyed)
