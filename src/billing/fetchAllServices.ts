/*
 * Collects the active services page by page through the fetch it is given and sorts them by name.
 * A rejected fetch is not caught here and reaches the caller.
 */
import { isRecord } from '../net/isRecord'
import { cleanService, type ServiceItem } from './serviceItem'

export const SERVICE_PAGE_LIMIT = 100
export const SERVICE_MAX_PAGES = 20

/** Null for what is no list. */
export const cleanServices = (records: unknown): ServiceItem[] | null =>
  Array.isArray(records) ? records.map(cleanService).filter((service) => service !== null) : null

/** Every active service by name, or null: half a catalogue would hide the other half. */
export async function fetchAllServices(
  fetch: (path: string) => Promise<unknown>,
): Promise<ServiceItem[] | null> {
  const services: ServiceItem[] = []
  for (let page = 1; page <= SERVICE_MAX_PAGES; page++) {
    const answer = await fetch(
      `/service-items?isActive=true&page=${page}&limit=${SERVICE_PAGE_LIMIT}`,
    )
    if (!isRecord(answer) || !Array.isArray(answer.items)) return null
    services.push(...(cleanServices(answer.items) ?? []))
    const { totalPages } = isRecord(answer.pagination) ? answer.pagination : {}
    const lastPage = typeof totalPages === 'number' ? totalPages : 1
    // Counts the records as sent, before cleaning, so a full page with dropped records does not
    // pass for the last.
    if (page >= lastPage || answer.items.length < SERVICE_PAGE_LIMIT) {
      return [...services].sort((a, b) => a.name.localeCompare(b.name))
    }
  }
  // Reached when the page limit ends before the announced pages do; the partial list is thrown
  // away.
  return null
}
