/*
 * Sends the lab desk's requests to the server: for orders, their samples, results, statuses and
 * bills, and for the settings that hold the tests. Each write hands on the caller's `Keyed`, and
 * what concerns one order gets its path from one helper. Nothing is caught here, so a failed
 * request reaches the caller.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  LabOrder,
  LabResult,
  LabTest,
  NewSample,
  SampleFilter,
  SampleStatus,
} from './rules/sample'

interface OrderQuery {
  page?: number
  status?: SampleFilter
  search?: string
}

/**
 * Only the id is escaped: `a/b` gives `/lab/orders/a%2Fb`. `rest` goes in as it is, with its own
 * slash.
 */
const orderPath = (id: string, rest = ''): string => `/lab/orders/${encodeURIComponent(id)}${rest}`

export const listLabOrders = ({ page = 1, status, search = '' }: OrderQuery) => {
  // A search of blanks alone is left out, while the page is sent even when it is 1.
  const query = new URLSearchParams({
    page: String(page),
    ...(status && { status }),
    ...(search.trim() && { search: search.trim() }),
  })
  return api.get<ListPage<LabOrder>>(`/lab/orders?${query}`)
}

export const getLabOrder = (id: string) => api.get<LabOrder>(orderPath(id))

export const takeLabSample = (sample: NewSample, keyed: Keyed) =>
  api.post<LabOrder>('/lab/orders', sample, keyed)

export const saveLabResults = (id: string, results: readonly LabResult[], keyed: Keyed) =>
  api.post<LabOrder>(orderPath(id, '/results'), { results }, keyed)

/** Of a report that is out. */
export const correctLabResults = (id: string, results: readonly LabResult[], keyed: Keyed) =>
  api.post<LabOrder>(orderPath(id, '/results'), { results, isCorrection: true }, keyed)

export const setLabStatus = (id: string, status: SampleStatus, reason: string, keyed: Keyed) =>
  api.post<LabOrder>(orderPath(id, '/status'), { status, ...(reason && { reason }) }, keyed)

/**
 * Without a contact the body is still an object, an empty one.
 */
export const billLabOrder = (id: string, contactId: string | undefined, keyed: Keyed) =>
  api.post<{ invoiceId: string }>(orderPath(id, '/bill'), contactId ? { contactId } : {}, keyed)

export const labSlipSource = (id: string, kind: 'sample' | 'report') =>
  paperSource(orderPath(id, `/slip?kind=${kind}`))

export const getLabSettings = () =>
  api.get<{ tests: LabTest[]; updatedAt?: string }>('/lab/settings')

export const saveLabSettings = (tests: readonly LabTest[], keyed: Keyed) =>
  api.put<{ tests: LabTest[]; updatedAt?: string }>('/lab/settings', { tests }, keyed)
