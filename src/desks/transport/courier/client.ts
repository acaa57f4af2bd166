/*
 * Typed calls for the courier endpoints: settings, price quotes, parcels, bills, handed-on cash
 * and the report. The writes take a `Keyed` value from the caller and pass it on untouched, while
 * the reads take none. Queries are built so that a filter without a value is left out rather than
 * sent empty.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type { PayMode } from '../fleet/records'
import type {
  CourierParcel,
  CourierQuote,
  CourierRemittance,
  CourierReport,
  CourierSettings,
  NewParcel,
  ParcelFilter,
  ParcelMove,
  QuoteRequest,
} from './rules/parcel'

/**
 * The id is encoded as a single path segment, so a slash or question mark in it cannot change the
 * route. `rest` is added as it stands and must bring its own slash, as "/slip" does.
 */
const parcelPath = (id: string, rest = ''): string =>
  `/courier/consignments/${encodeURIComponent(id)}${rest}`

export const getCourierSettings = () =>
  api.get<CourierSettings & { updatedAt?: string }>('/courier/settings')

export const saveCourierSettings = (settings: CourierSettings, keyed: Keyed) =>
  api.put<CourierSettings>('/courier/settings', settings, keyed)

/**
 * Cash of 0 is left out of the query. A parcel of 800 g with ₹900 to collect asks with
 * weightGrams=800 and codPaise=90000.
 */
export const courierQuote = ({ zone, weightGrams, codPaise }: QuoteRequest) => {
  const query = new URLSearchParams({
    zone,
    weightGrams: String(weightGrams),
    ...(codPaise > 0 && { codPaise: String(codPaise) }),
  })
  return api.get<CourierQuote>(`/courier/quote?${query}`)
}

interface ParcelQuery {
  page?: number
  status?: ParcelFilter
  search?: string
}

/**
 * A search of nothing but spaces counts as no search, and the first page is read unless another is
 * named.
 */
export const listCourierParcels = ({ page = 1, status, search = '' }: ParcelQuery) => {
  const query = new URLSearchParams({
    page: String(page),
    ...(status && { status }),
    ...(search.trim() && { search: search.trim() }),
  })
  return api.get<ListPage<CourierParcel>>(`/courier/consignments?${query}`)
}

export const getCourierParcel = (id: string) => api.get<CourierParcel>(parcelPath(id))

export const bookCourierParcel = (parcel: NewParcel, keyed: Keyed) =>
  api.post<CourierParcel>('/courier/consignments', parcel, keyed)

export const setCourierStatus = (id: string, move: ParcelMove, keyed: Keyed) =>
  api.post<CourierParcel>(parcelPath(id, '/status'), move, keyed)

export const courierSlipSource = (id: string) => paperSource(parcelPath(id, '/slip'))

/** Of parcels that name no customer somebody says who is billed. */
export const billCourierParcels = (ids: readonly string[], keyed: Keyed, contactId?: string) =>
  api.post<{ invoiceId: string }>('/courier/bill', { ids, ...(contactId && { contactId }) }, keyed)

export const remitCourierCod = (
  remittance: { ids: readonly string[]; toName: string; mode?: PayMode; reference?: string },
  keyed: Keyed,
) => api.post<CourierRemittance>('/courier/remittances', remittance, keyed)

export const listCourierRemittances = () =>
  api.get<{ items: CourierRemittance[] }>('/courier/remittances')

/**
 * Either end of the range may be missing; only the days that are given go into the query.
 */
export const courierReport = ({ from, to }: { from?: string; to?: string }) => {
  const query = new URLSearchParams({ ...(from && { from }), ...(to && { to }) })
  return api.get<CourierReport>(`/courier/report?${query}`)
}
