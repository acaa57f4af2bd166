/*
 * Wraps the /amc requests in typed functions, so that screens never build a path or a body
 * themselves. Reads take an id or a query; writes also take a Keyed value as their last argument
 * and hand it to api.post as it is. Values that were not given are left out of the body or the
 * query instead of being sent blank.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type {
  AmcContract,
  AmcFilter,
  AmcSite,
  AmcVisit,
  ClosedVisit,
  NewAmcContract,
} from './rules/contract'

interface ContractQuery {
  filter: AmcFilter
  search: string
  page: number
}

/**
 * The id is encoded so that it stays one path segment; rest is added as it is and has to bring its
 * own slash.
 */
const contractPath = (id: string, rest = ''): string =>
  `/amc/contracts/${encodeURIComponent(id)}${rest}`
const visitPath = (id: string, rest: string): string =>
  `/amc/visits/${encodeURIComponent(id)}${rest}`

export const listAmcContracts = ({ filter, search, page }: ContractQuery) => {
  // Spreading an empty string or false adds nothing, so a blank search on page 1 sends the filter
  // alone. The search " AC " on page 2 of all gives filter=all&search=AC&page=2.
  const query = new URLSearchParams({
    filter,
    ...(search.trim() && { search: search.trim() }),
    ...(page > 1 && { page: String(page) }),
  })
  return api.get<ListPage<AmcContract>>(`/amc/contracts?${query}`)
}

export const getAmcContract = (id: string) =>
  api.get<AmcContract & { visits?: AmcVisit[] }>(contractPath(id))

export const createAmcContract = (contract: NewAmcContract, keyed: Keyed) =>
  api.post<AmcContract>('/amc/contracts', contract, keyed)

/** With the same fee, unless another is given. */
export const renewAmcContract = (id: string, amountPaise: number | undefined, keyed: Keyed) =>
  api.post<AmcContract>(
    contractPath(id, '/renew'),
    amountPaise === undefined ? {} : { amountPaise },
    keyed,
  )

export const cancelAmcContract = (id: string, keyed: Keyed) =>
  api.post<AmcContract>(contractPath(id, '/cancel'), {}, keyed)

/**
 * An empty note is left out, which makes the body {}.
 */
export const addAmcCall = (id: string, notes: string, keyed: Keyed) =>
  api.post<AmcVisit>(contractPath(id, '/call'), notes ? { notes } : {}, keyed)

export const billAmcFee = (id: string, keyed: Keyed) =>
  api.post<{ invoiceId: string }>(contractPath(id, '/bill'), {}, keyed)

export const billAmcParts = (id: string, keyed: Keyed) =>
  api.post<{ invoiceId: string }>(contractPath(id, '/bill-parts'), {}, keyed)

export const listAmcVisits = () => api.get<{ items: AmcVisit[] }>('/amc/visits')

/**
 * The ending /done, like /skip below, is what the rule in rules/kept.ts matches to update the kept
 * lists.
 */
export const doAmcVisit = (id: string, visit: ClosedVisit, keyed: Keyed) =>
  api.post<AmcVisit>(visitPath(id, '/done'), visit, keyed)

export const skipAmcVisit = (id: string, keyed: Keyed) =>
  api.post<AmcVisit>(visitPath(id, '/skip'), {}, keyed)

export const listAmcSites = (contactId: string) =>
  api.get<{ items: AmcSite[] }>(`/amc/sites?contactId=${encodeURIComponent(contactId)}`)
