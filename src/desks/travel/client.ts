/*
 * Turns the travel desk's reads and writes into calls on the `/travel` endpoints. The posts pass
 * on the caller's `keyed` value, and the slip is handed over as a download source for `ShareSlip`.
 * Paths to a single booking come from `bookingPath`, so its id is escaped in one place.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type { BillPlan, BookingFilter, NewTravelBooking, TravelBooking } from './rules/booking'

interface BookingQuery {
  status: BookingFilter
  search: string
  page: number
}

/**
 * Escaping keeps an id with a slash or a question mark inside one path segment. `rest` is added as
 * it is, so it has to bring its own leading slash.
 */
const bookingPath = (id: string, rest = ''): string =>
  `/travel/bookings/${encodeURIComponent(id)}${rest}`

export const listTravelBookings = ({ status, search, page }: BookingQuery) => {
  // A search of spaces alone and page 1 are left out: an open list starts as `?status=open`, and
  // its second page adds `&page=2`.
  const query = new URLSearchParams({
    status,
    ...(search.trim() && { search: search.trim() }),
    ...(page > 1 && { page: String(page) }),
  })
  return api.get<ListPage<TravelBooking>>(`/travel/bookings?${query}`)
}

export const getTravelBooking = (id: string) =>
  api.get<TravelBooking & { plan?: BillPlan }>(bookingPath(id))

export const createTravelBooking = (booking: NewTravelBooking, keyed: Keyed) =>
  api.post<TravelBooking>('/travel/bookings', booking, keyed)

export const cancelTravelBooking = (id: string, keyed: Keyed) =>
  api.post<TravelBooking>(bookingPath(id, '/cancel'), {}, keyed)

export const billTravelBooking = (id: string, keyed: Keyed) =>
  api.post<{ invoiceId: string }>(bookingPath(id, '/bill'), {}, keyed)

/** One bill to the supplier who pays the commission. */
export const billTravelCommission = (contactId: string, ids: readonly string[], keyed: Keyed) =>
  api.post<{ invoiceId: string }>('/travel/commission-bill', { contactId, ids }, keyed)

export const travelSlipSource = (id: string) => paperSource(bookingPath(id, '/slip'))
