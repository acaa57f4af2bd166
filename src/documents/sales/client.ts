/*
 * Describes the estimates, delivery challans and credit notes the server keeps, and holds the
 * calls that read and change them. Lists are gathered page by page through `allPages`, fifty rows
 * at a time, with the page number left out of the first request. Each write takes a `keyed` from
 * its caller and passes it on with the request, on its own or joined by a reason or by the version
 * the caller began with. Most writes answer with the changed document, which the caller can put in
 * place of the one it holds.
 */
import { api, withQuery } from '#/net/client'
import { allPages, type ListPage } from '#/net/allPages'
import { beganWith, type Keyed, reasonInit } from '#/net/requestHeaders'
import type { CreditLineBody } from '../rules/creditLine'
import type { DocLineBody } from '../rules/docLine'
import type { TradeValues as TradeFields } from '#/trade/rules/tradeField'
import type { PartySnapshot } from './rules/partyName'

export type EstimateKind = 'QUOTATION' | 'ESTIMATE' | 'PROFORMA'

export type EstimateStatus =
  | 'DRAFT'
  | 'SENT'
  | 'ACCEPTED'
  | 'CONVERTED'
  | 'DECLINED'
  | 'EXPIRED'
  | 'CANCELLED'

/**
 * One line as the server worked it out. Money is a number of paise, so 12500 is ₹125.00, while the
 * quantity is text and has to go through `Number` before it is compared or added.
 */
export interface EstimateLine {
  id: string
  productId?: string | null
  serviceItemId?: string | null
  sourceName: string
  description?: string | null
  unit?: string | null
  quantity: string
  unitPricePaise: number
  inclusivePricePaise?: number | null
  priceIncludesTax?: boolean
  gstRateBps: number
  lineTotalPaise: number
  tradeFields?: TradeFields | null
  /** False where the shop's prices gave it, which another price list changes. */
  isPriceTyped?: boolean
}

export interface Estimate {
  id: string
  updatedAt?: string
  kind: EstimateKind
  status: EstimateStatus
  /** Null until it is sent. */
  estimateNumber: string | null
  estimateDate: string
  validUntil?: string | null
  contactId: string
  buyerSnapshot?: PartySnapshot | null
  lines: readonly EstimateLine[]
  taxableAmountPaise: number
  totalTaxPaise: number
  roundOffPaise: number
  totalPaise: number
  notes?: string | null
  terms?: string | null
  tradeFields?: TradeFields | null
  priceListId?: string | null
  jobOrderId?: string | null
  jobOrderNumber?: string | null
  convertedInvoiceId?: string | null
}

/**
 * What the shop may say about an estimate. Status, number and totals are absent because they come
 * back from the server on `Estimate`; a total worked out on the phone has no place to go here.
 */
export interface EstimateBody {
  contactId: string
  validUntil?: string | null
  notes?: string | null
  lines: readonly DocLineBody[]
  terms?: string | null
  tradeFields?: TradeFields | null
  kind?: EstimateKind
  priceListId?: string | null
  jobOrderId?: string
}

/** Read to its end: what is not listed can be neither billed nor taken back. */
const listAll = <Row>(path: string, query: Record<string, string | undefined>) =>
  allPages<Row>((page) =>
    api.get(withQuery(path, { limit: 50, ...query, page: page > 1 ? page : undefined })),
  )

/**
 * Both filters are optional and combine when both are given. A shop with 120 matching estimates
 * has them spread over three pages, joined into one list here.
 */
export const listEstimates = (
  status?: EstimateStatus,
  kind?: EstimateKind,
): Promise<ListPage<Estimate>> => listAll('/estimates', { status, kind })

export const getEstimate = (id: string): Promise<Estimate> => api.get(`/estimates/${id}`)

export const createEstimate = (body: EstimateBody, keyed: Keyed): Promise<Estimate> =>
  api.post('/estimates', body, keyed)

/** `began` is the version that the form was opened with; without it the last save wins. */
export const updateEstimate = (
  id: string,
  body: EstimateBody,
  began: string | undefined,
  keyed: Keyed,
): Promise<Estimate> => api.patch(`/estimates/${id}`, body, beganWith(began, keyed))

/**
 * The path alone names the step, so the body is empty. Accepting, declining and repeating work in
 * the same way.
 */
export const sendEstimate = (id: string, keyed: Keyed): Promise<Estimate> =>
  api.post(`/estimates/${id}/send`, {}, keyed)

export const acceptEstimate = (id: string, keyed: Keyed): Promise<Estimate> =>
  api.post(`/estimates/${id}/accept`, {}, keyed)

export const declineEstimate = (id: string, keyed: Keyed): Promise<Estimate> =>
  api.post(`/estimates/${id}/decline`, {}, keyed)

/**
 * Here the reason goes with the request's options through `reasonInit` and the body stays empty,
 * unlike `cancelChallan`, which puts its reason in the body.
 */
export const cancelEstimate = (
  id: string,
  reason: string | undefined,
  keyed: Keyed,
): Promise<Estimate> => api.post(`/estimates/${id}/cancel`, {}, reasonInit(reason, keyed))

export const repeatEstimate = (id: string, keyed: Keyed): Promise<Estimate> =>
  api.post(`/estimates/${id}/repeat`, {}, keyed)

/**
 * Answers with two things: the estimate as it now stands, to replace the one on screen, and the id
 * of the bill made from it, to open.
 */
export const convertEstimate = (
  id: string,
  keyed: Keyed,
): Promise<{ estimate: Estimate; invoiceId: string }> =>
  api.post(`/estimates/${id}/convert-to-invoice`, {}, keyed)

/**
 * The estimate's id goes at the end of a path under contract projects. Just the project's id comes
 * back, so a caller that still shows the estimate has to read it again to see any change to it.
 */
export const makeProjectFromQuotation = (
  id: string,
  keyed: Keyed,
): Promise<{ projectId: string }> => api.post(`/contract-projects/from-quotation/${id}`, {}, keyed)

export interface ShipTo {
  name?: string
  line1: string
  line2?: string
  city: string
  state: string
  stateCode: string
  pincode?: string
}

/**
 * Shared by what is sent and what is read back, so a field added here appears in both
 * `ChallanBody` and `DeliveryChallan`.
 */
export interface ChallanHeader {
  contactId: string
  reason: string
  vehicleNumber?: string | null
  notes?: string | null
  contractProjectId?: string | null
  lrNumber?: string | null
  ewayBillNumber?: string | null
  poNumber?: string | null
  poDate?: string | null
  deliveryDate?: string | null
  shipTo?: ShipTo | null
  tradeFields?: TradeFields | null
}

export interface ChallanLineBody {
  productId: string
  quantity: string
  description?: string | null
  batchId?: string | null
  serialNumbers?: readonly string[] | null
  tradeFields?: TradeFields | null
}

export interface ChallanBody extends ChallanHeader {
  challanDate?: string
  /** The bill that the goods have left the stock with. */
  invoiceId?: string
  /**
   * A line names its product by id and carries no price: a challan records goods and not amounts.
   */
  lines: readonly ChallanLineBody[]
}

export interface DeliveryChallan extends ChallanHeader {
  id: string
  updatedAt?: string
  /**
   * `listChallans` takes its filter type from this field, so a status added here can be filtered
   * by at once.
   */
  status: 'DRAFT' | 'DISPATCHED' | 'CANCELLED'
  /** Null until it is dispatched. */
  challanNumber: string | null
  challanDate: string
  buyerSnapshot?: PartySnapshot | null
  /**
   * The line as it was sent, plus what the server adds to show it.
   */
  lines: readonly (ChallanLineBody & { id: string; sourceName: string; unit?: string | null })[]
  transporterName?: string | null
  declaration?: string | null
  dispatchedAt?: string | null
  receivedBackAt?: string | null
  receivedBackNote?: string | null
  cancelReason?: string | null
  invoice?: { id: string; status: string } | null
}

export const listChallans = (
  status?: DeliveryChallan['status'],
): Promise<ListPage<DeliveryChallan>> => listAll('/delivery-challans', { status })

export const getChallan = (id: string): Promise<DeliveryChallan> =>
  api.get(`/delivery-challans/${id}`)

export const createChallan = (body: ChallanBody, keyed: Keyed): Promise<DeliveryChallan> =>
  api.post('/delivery-challans', body, keyed)

/**
 * Takes a full `ChallanBody`, not just the changed fields, so the caller must send the lines it
 * wants to keep as well. `began` works as it does for an estimate.
 */
export const updateChallan = (
  id: string,
  body: ChallanBody,
  began: string | undefined,
  keyed: Keyed,
): Promise<DeliveryChallan> => api.patch(`/delivery-challans/${id}`, body, beganWith(began, keyed))

/**
 * An undefined or empty `godownId` is left out of the body altogether, so the server is not sent a
 * blank one. `began` comes last here because it may be omitted, whereas the updates take it before
 * `keyed`.
 */
export const dispatchChallan = (
  id: string,
  godownId: string | undefined,
  keyed: Keyed,
  began?: string,
): Promise<DeliveryChallan> =>
  api.post(
    `/delivery-challans/${id}/dispatch`,
    godownId ? { godownId } : {},
    beganWith(began, keyed),
  )

/** The reason stands on the challan, so it travels in the body. */
export const cancelChallan = (id: string, reason: string, keyed: Keyed): Promise<DeliveryChallan> =>
  api.post(`/delivery-challans/${id}/cancel`, { reason }, keyed)

export const receiveBackChallan = (
  id: string,
  note: string | undefined,
  keyed: Keyed,
): Promise<DeliveryChallan> => {
  // A note of nothing but spaces counts as no note: "  " sends an empty body, while " 2 torn "
  // sends "2 torn".
  const said = note?.trim()
  return api.post(`/delivery-challans/${id}/receive-back`, said ? { note: said } : {}, keyed)
}

/**
 * Gives the bill's id and not the challan, so a caller that stays on the challan must read it
 * again.
 */
export const convertChallan = (id: string, keyed: Keyed): Promise<{ invoiceId: string }> =>
  api.post(`/delivery-challans/${id}/convert-to-invoice`, {}, keyed)

export interface CreditNote {
  id: string
  updatedAt?: string
  status: 'DRAFT' | 'ISSUED' | 'CANCELLED'
  creditNoteNumber?: string | null
  creditNoteDate: string
  reason: string
  buyerSnapshot?: PartySnapshot | null
  contactId: string
  originalInvoiceId: string
  /**
   * Each line has the shape of an estimate line and points back to the bill line it credits. That
   * link is how the credit screens find the batch, the unit factor and the pieces sold.
   */
  lines: readonly (EstimateLine & {
    originalInvoiceLineId: string
    /** Where an amount was typed in place of a quantity. */
    amountPaise?: number | null
    /** The pieces that came back. */
    serialNumbers?: readonly string[] | null
  })[]
  taxableAmountPaise: number
  totalTaxPaise: number
  cessPaise: number
  roundOffPaise: number
  totalPaise: number
  /**
   * Says whether an issued note may still be changed. Missing or null is not a yes: the detail
   * page offers editing of an issued note when `editable` is true, and shows `reason` when it is
   * false.
   */
  editLock?: { editable: boolean; reason?: string | null } | null
}

/**
 * Has no bill id. `createCreditNote` adds it, and an update cannot name one, so a saved note is
 * not moved to another bill through this body.
 */
export interface CreditNoteBody {
  reason: string
  lines: readonly (CreditLineBody & { serialNumbers?: readonly string[] })[]
}

/**
 * Spreading `false` adds nothing, so `page` is absent from the first request and present from the
 * second on.
 */
export const listCreditNotesFull = (status?: CreditNote['status']): Promise<ListPage<CreditNote>> =>
  allPages((page) =>
    api.get(withQuery('/credit-notes', { limit: 50, status, ...(page > 1 && { page }) })),
  )

export const getCreditNote = (id: string): Promise<CreditNote> => api.get(`/credit-notes/${id}`)

export const createCreditNote = (
  body: CreditNoteBody & { originalInvoiceId: string },
  keyed: Keyed,
): Promise<CreditNote> => api.post('/credit-notes', body, keyed)

/**
 * The caller passes the `updatedAt` it started from as `began`. Leaving it undefined is how the
 * editor saves over a version that was written elsewhere in the meantime.
 */
export const updateCreditNote = (
  id: string,
  body: CreditNoteBody,
  began: string | undefined,
  keyed: Keyed,
): Promise<CreditNote> => api.patch(`/credit-notes/${id}`, body, beganWith(began, keyed))

/** Asked again after a lost answer, the server gives the note as it was issued. */
export const issueCreditNote = (
  id: string,
  began: string | undefined,
  keyed: Keyed,
): Promise<CreditNote> => api.post(`/credit-notes/${id}/issue`, {}, beganWith(began, keyed))

/**
 * The reason may be undefined; the detail page cancels a draft without asking for one.
 */
export const cancelCreditNote = (
  id: string,
  reason: string | undefined,
  keyed: Keyed,
): Promise<CreditNote> => api.post(`/credit-notes/${id}/cancel`, {}, reasonInit(reason, keyed))
