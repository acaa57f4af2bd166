/*
 * Holds the requests for eye-test visits: listing and recording go by customer, finding by bill,
 * and linking and deleting by the visit's own id. Recording and deleting pass on the caller's
 * `Keyed` value; linking has none.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { Rx } from '#/trade/rules/eyePrescription'

/** One eye test of a customer. */
export interface EyeVisit {
  id: string
  visitedOn: string
  testedBy?: string | null
  rx: Rx
  /** The bill that came of it. */
  invoiceId?: string | null
  invoiceNumber?: string | null
}

/**
 * The customer is not in it, as the path names them, nor a bill, which `linkEyeVisit` sets
 * afterwards.
 */
export interface NewEyeVisit {
  visitedOn: string
  rx: Rx
  testedBy?: string
}

/**
 * Keeps an id within its part of the path: 'a/b' becomes 'a%2Fb'.
 */
const inPath = encodeURIComponent

export const listEyeVisits = (customerId: string): Promise<{ items: EyeVisit[] }> =>
  api.get(`/optical/visits/customer/${inPath(customerId)}`)

export const eyeVisitOfInvoice = (invoiceId: string): Promise<{ visit: EyeVisit | null }> =>
  api.get(`/optical/visits/invoice/${inPath(invoiceId)}`)

export const recordEyeVisit = (
  customerId: string,
  visit: NewEyeVisit,
  keyed: Keyed,
): Promise<unknown> => api.post(`/optical/visits/customer/${inPath(customerId)}`, visit, keyed)

/** Null takes the visit off its bill. */
export const linkEyeVisit = (visitId: string, invoiceId: string | null): Promise<unknown> =>
  api.put(`/optical/visits/${inPath(visitId)}/invoice`, { invoiceId })

export const deleteEyeVisit = (visitId: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/optical/visits/${inPath(visitId)}`, keyed)
