/*
 * Holds the calls to the warehouse endpoints: the summary, the list, a single lot, and what opens,
 * changes, bills or closes one. The writes take a keyed value from their caller and pass it on
 * with the request. Most of them are typed to answer with the whole lot, while billing answers
 * with the id of the invoice.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  NewStorageEntry,
  NewStorageLot,
  RentBasis,
  StorageLot,
  StorageSummary,
} from './rules/lot'

interface LotQuery {
  page?: number
  /**
   * Undefined leaves the status out of the query, which is how LotHome asks for all lots.
   */
  status?: 'open' | 'CLOSED' | undefined
  search?: string
}

/**
 * The id is encoded, so a slash in it cannot change the path. The rest is added as it stands and
 * brings its own slash.
 */
const lotPath = (id: string, rest = ''): string =>
  `/warehouse/lots/${encodeURIComponent(id)}${rest}`

export const warehouseSummary = () => api.get<StorageSummary>('/warehouse/summary')

export const listWarehouseLots = ({ page = 1, status, search = '' }: LotQuery) => {
  // Page 2 of the open lots with " ravi " typed gives page=2&status=open&search=ravi. A search of
  // blanks alone is left out altogether.
  const query = new URLSearchParams({
    page: String(page),
    ...(status && { status }),
    ...(search.trim() && { search: search.trim() }),
  })
  return api.get<ListPage<StorageLot>>(`/warehouse/lots?${query}`)
}

export const getWarehouseLot = (id: string) => api.get<StorageLot>(lotPath(id))

export const createWarehouseLot = (lot: NewStorageLot, keyed: Keyed) =>
  api.post<StorageLot>('/warehouse/lots', lot, keyed)

/** Null for what was emptied. */
export type LotChanges = {
  /**
   * The depositor is taken out of the type, so a change cannot move a lot to somebody else.
   */
  [Name in keyof Omit<NewStorageLot, 'depositorContactId'>]?: NewStorageLot[Name] | null
}

export const updateWarehouseLot = (id: string, changes: LotChanges, keyed: Keyed) =>
  api.patch<StorageLot>(lotPath(id), changes, keyed)

export const addWarehouseEntry = (id: string, entry: NewStorageEntry, keyed: Keyed) =>
  api.post<StorageLot>(lotPath(id, '/entries'), entry, keyed)

/**
 * Addressed by the id of the entry alone, without that of its lot.
 */
export const voidWarehouseEntry = (entryId: string, reason: string, keyed: Keyed) =>
  api.post<StorageLot>(`/warehouse/entries/${encodeURIComponent(entryId)}/void`, { reason }, keyed)

export const billWarehouseLot = (id: string, basis: RentBasis, keyed: Keyed) =>
  api.post<{ invoiceId: string }>(lotPath(id, '/bill'), { basis }, keyed)

/** @param forgivenPaise interest that is given up with it */
export const closeWarehouseLot = (id: string, forgivenPaise: number, keyed: Keyed) =>
  api.post<StorageLot>(
    lotPath(id, '/close'),
    { ...(forgivenPaise > 0 && { forgivenPaise }) },
    keyed,
  )

export const warehouseStatementSource = (id: string) => paperSource(lotPath(id, '/statement'))
