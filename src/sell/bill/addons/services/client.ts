import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** A service as the server keeps it; `cleanService` makes of it what bills use. */
export interface ServiceRecord {
  id: string
  name: string
  sacCode: string | null
  sku: string | null
  unit: string | null
  sellingPricePaise: number | null
  defaultGstRateBps: number | null
  isGstExempt: boolean
  isActive: boolean
  gstVariant?: string | null
  description?: string | null
}

/** What is sent of a new or changed service. */
export interface ServiceBody {
  name?: string
  sacCode?: string
  sellingPricePaise?: number
  defaultGstRateBps?: number
  isGstExempt?: boolean
  gstVariant?: string | null
  sku?: string | null
  unit?: string | null
  description?: string | null
  /** A question to the shop's accountant about the rate. */
  askCa?: { reason: string; rateBps?: number }
}

/** For a list of them, the newest last. `useServices` has all to choose from, offline too. */
export const listServiceItems = (
  isActive: boolean,
  search?: string,
): Promise<ListPage<ServiceRecord>> =>
  allPages((page) => api.get(withQuery('/service-items', { isActive, search, page, limit: 100 })))

export const createServiceItem = (service: ServiceBody, keyed: Keyed): Promise<ServiceRecord> =>
  api.post('/service-items', service, keyed)

export const updateServiceItem = (
  id: string,
  changes: ServiceBody,
  keyed: Keyed,
): Promise<ServiceRecord> => api.patch(`/service-items/${encodeURIComponent(id)}`, changes, keyed)

/** Takes it out of new bills; those that were made keep it. */
export const deleteServiceItem = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/service-items/${encodeURIComponent(id)}`, keyed)

export const restoreServiceItem = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/service-items/${encodeURIComponent(id)}/restore`, {}, keyed)
