import { isRecord } from '../net/isRecord'
import { cleanService, type ServiceItem } from './serviceItem'

/**
 * The phone's copy of the shop's services, so that they can be billed without a connection. Nothing
 * here throws: whatever fails, the copy that is there stays.
 */

export const SERVICES_KEY = 'service_items_v1'
export const SERVICE_PAGE_LIMIT = 100
export const SERVICE_MAX_PAGES = 20

export interface ServiceStore {
  get: (key: string) => Promise<string | null | undefined>
  set: (key: string, text: string) => Promise<void>
  remove: (key: string) => Promise<void>
  /** The shop that is signed in. */
  shop: () => Promise<string | null>
  /** An authenticated GET. */
  fetch: (path: string) => Promise<unknown>
}

export interface ServiceCache {
  cached: () => Promise<ServiceItem[] | null>
  /** The fresh list, or the copy where the server gives none. */
  refresh: () => Promise<ServiceItem[] | null>
  clear: () => Promise<void>
}

const cleanAll = (records: readonly unknown[]): ServiceItem[] =>
  records.map(cleanService).filter((service) => service !== null)

export const keepServices = (shop: string, items: readonly ServiceItem[]): string =>
  JSON.stringify({ shop, items })

/** Another shop's copy counts as none. */
export function readKeptServices(
  text: string | null | undefined,
  shop: string | null,
): ServiceItem[] | null {
  if (!text || !shop) return null
  try {
    const kept: unknown = JSON.parse(text)
    if (!isRecord(kept) || kept.shop !== shop || !Array.isArray(kept.items)) return null
    return cleanAll(kept.items)
  } catch {
    return null
  }
}

/** Every active service by name, or null: half a catalogue would hide the other half. */
export async function fetchAllServices(
  fetch: ServiceStore['fetch'],
): Promise<ServiceItem[] | null> {
  const services: ServiceItem[] = []
  try {
    for (let page = 1; page <= SERVICE_MAX_PAGES; page++) {
      const answer = await fetch(
        `/service-items?isActive=true&page=${page}&limit=${SERVICE_PAGE_LIMIT}`,
      )
      if (!isRecord(answer) || !Array.isArray(answer.items)) return null
      services.push(...cleanAll(answer.items))
      const { totalPages } = isRecord(answer.pagination) ? answer.pagination : {}
      const lastPage = typeof totalPages === 'number' ? totalPages : 1
      if (page >= lastPage || answer.items.length < SERVICE_PAGE_LIMIT) {
        return [...services].sort((a, b) => a.name.localeCompare(b.name))
      }
    }
  } catch {
    return null
  }
  return null
}

export function createServiceCache(store: ServiceStore): ServiceCache {
  async function cached(): Promise<ServiceItem[] | null> {
    try {
      return readKeptServices(await store.get(SERVICES_KEY), await store.shop())
    } catch {
      return null
    }
  }

  async function refresh(): Promise<ServiceItem[] | null> {
    const shop = await store.shop().catch(() => null)
    if (!shop) return null
    const services = await fetchAllServices(store.fetch)
    // The user may have gone over to another shop while the pages came in.
    const shopNow = await store.shop().catch(() => null)
    if (!services || shopNow !== shop) return cached()
    await store.set(SERVICES_KEY, keepServices(shop, services)).catch(() => undefined)
    return services
  }

  const clear = () => store.remove(SERVICES_KEY).catch(() => undefined)

  return { cached, refresh, clear }
}
