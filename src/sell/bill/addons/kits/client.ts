/*
 * Wraps the stationery routes for school kits and for returning books to a publisher, and gives
 * their bodies and answers a type. The functions keep no state and catch nothing, so a failed
 * request reaches the caller.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { SchoolKit, SchoolKitLine } from '#/sell/bill/rules/kitDiscounts'

export interface KitBody {
  name: string
  classLabel?: string
  kitPricePaise?: number
  lines: Pick<SchoolKitLine, 'productId' | 'quantity'>[]
}

/** A book in stock that names its publisher. */
export interface PublisherBook {
  productId: string
  name: string
  publisher: string
  /**
   * This may come as text, so turn it into a number before comparing: as strings, '10' sorts
   * before '9'.
   */
  onHand: string | number
  /** How many of them can still go back. */
  returnable: string | number
  supplier?: string | null
}

export interface ReturnedBook {
  productId: string
  quantity: string
}

/**
 * The error stands on the single product, so a caller has to look at each answer even when the
 * request itself went through.
 */
export interface PublisherReturn {
  productId: string
  returned?: string | number
  error?: string | null
}

export const listSchoolKits = (): Promise<{ items: SchoolKit[] }> => api.get('/stationery/kits')

export const createSchoolKit = (kit: KitBody, keyed: Keyed): Promise<unknown> =>
  api.post('/stationery/kits', kit, keyed)

export const updateSchoolKit = (id: string, kit: KitBody): Promise<unknown> =>
  api.put(`/stationery/kits/${encodeURIComponent(id)}`, kit)

export const deleteSchoolKit = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/stationery/kits/${encodeURIComponent(id)}`, keyed)

export const getPublisherStock = (publisher: string): Promise<{ items: PublisherBook[] }> => {
  // A blank name asks without a filter. ' A & B ' becomes ?publisher=A%20%26%20B, so the & cannot
  // start another parameter.
  const wanted = publisher.trim()
  return api.get(
    `/stationery/publisher-stock${wanted ? `?publisher=${encodeURIComponent(wanted)}` : ''}`,
  )
}

export const returnBooksToPublisher = (
  items: readonly ReturnedBook[],
  keyed: Keyed,
  reason?: string,
): Promise<{ items: PublisherReturn[] }> =>
  api.post('/stationery/publisher-returns', { items, ...(reason && { reason }) }, keyed)
