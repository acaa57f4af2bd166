/*
 * Reads and writes the laundry's settings, bags and bills over `api`, and has a bag priced before
 * it is taken in. Functions that change something take a `keyed` argument and hand it on
 * untouched. The write paths stand again as text in the `sends` props of the components, so a path
 * changed here must change there too.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  BagFilter,
  BagStatus,
  LaundryQuote,
  LaundrySettings,
  LaundryTicket,
  NewBag,
  QuoteRequest,
} from './rules/bag'

interface BagQuery {
  status: BagFilter
  search: string
  page: number
}

/**
 * The id is encoded so that a slash in it cannot split the path; `rest` is added as it stands.
 */
const bagPath = (id: string, rest = ''): string =>
  `/laundry/tickets/${encodeURIComponent(id)}${rest}`

export const getLaundrySettings = () => api.get<LaundrySettings>('/laundry/settings')

export const saveLaundrySettings = (settings: LaundrySettings, keyed: Keyed) =>
  api.put<LaundrySettings>('/laundry/settings', settings, keyed)

export const laundryQuote = (bag: QuoteRequest) => api.ask<LaundryQuote>('/laundry/quote', bag)

export const listLaundryTickets = ({ status, search, page }: BagQuery) => {
  // A blank search and page 1 stay out of the query, since spreading '' or false adds nothing:
  // status 'open', search ' 12 ' and page 1 give `status=open&search=12`.
  const query = new URLSearchParams({
    status,
    ...(search.trim() && { search: search.trim() }),
    ...(page > 1 && { page: String(page) }),
  })
  return api.get<ListPage<LaundryTicket>>(`/laundry/tickets?${query}`)
}

export const getLaundryTicket = (id: string) => api.get<LaundryTicket>(bagPath(id))

export const takeLaundryIn = (bag: NewBag, keyed: Keyed) =>
  api.post<LaundryTicket>('/laundry/tickets', bag, keyed)

export const setLaundryStatus = (id: string, status: BagStatus, keyed: Keyed) =>
  api.post<LaundryTicket>(bagPath(id, '/status'), { status }, keyed)

/** One bill for all of them. Of bags that name no customer somebody says who is billed. */
export const billLaundry = (ids: readonly string[], keyed: Keyed, contactId?: string) =>
  api.post<{ invoiceId: string }>('/laundry/bill', { ids, ...(contactId && { contactId }) }, keyed)

export const laundrySlipSource = (id: string) => paperSource(bagPath(id, '/slip'))
