/*
 * Sends the requests of the manpower desk: contracts, one month of a contract, its bill and its
 * attendance sheet. Paths that name a contract go through one helper, which encodes the id.
 * Functions that change something take a `keyed` value and pass it on unread; the reads and the
 * sheet take none.
 */
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  ManpowerContract,
  ManpowerContractBody,
  ManpowerMonth,
  MonthBody,
  MonthRates,
} from './rules/contract'

/**
 * An id of "a/b" becomes "a%2Fb" and stays one path segment. `rest` is added as it is, because it
 * can hold further segments or a query.
 */
const contractPath = (id: string, rest = ''): string =>
  `/manpower/contracts/${encodeURIComponent(id)}${rest}`

export const listManpowerContracts = () =>
  api.get<{ items: ManpowerContract[] }>('/manpower/contracts')

/**
 * A null id creates with POST, any other id changes that contract with PUT.
 */
export const saveManpowerContract = (
  id: string | null,
  contract: ManpowerContractBody,
  keyed: Keyed,
) =>
  id === null
    ? api.post<ManpowerContract>('/manpower/contracts', contract, keyed)
    : api.put<ManpowerContract>(contractPath(id), contract, keyed)

export const setManpowerActive = (id: string, active: boolean, keyed: Keyed) =>
  api.post<ManpowerContract>(contractPath(id, active ? '/start' : '/stop'), {}, keyed)

/** The month is "YYYY-MM". Without rates it has those of that month. */
export const getManpowerMonth = (id: string, month: string, rates?: MonthRates) =>
  api.get<ManpowerMonth>(contractPath(id, `/month?month=${month}${rates ? `&rates=${rates}` : ''}`))

export const saveManpowerMonth = (id: string, body: MonthBody, keyed: Keyed) =>
  api.put<ManpowerMonth>(contractPath(id, '/month'), body, keyed)

export const billManpowerMonth = (
  contractId: string,
  month: string,
  rates: MonthRates | undefined,
  keyed: Keyed,
) => api.post<{ invoiceId: string }>('/manpower/bill', { contractId, month, rates }, keyed)

export const manpowerSheetSource = (id: string, month: string) =>
  paperSource(contractPath(id, `/sheet?month=${month}`))
