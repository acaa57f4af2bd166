/*
 * Reads, saves and removes commission rates under the one path `/garments/commission-rates`; the
 * two calls that change something pass a `Keyed` on with the request.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export interface CommissionRate {
  id: string
  /** None for everyone. */
  userId?: string
  /** None for all items. */
  category?: { id: string; name: string }
  rateBps: number
}

export interface NewCommissionRate {
  userId?: string
  categoryId?: string
  rateBps: number
}

export const listCommissionRates = (): Promise<{ items: readonly CommissionRate[] }> =>
  api.get('/garments/commission-rates')

/**
 * The rate goes to the collection's path without an id, as `NewCommissionRate` has none.
 */
export const saveCommissionRate = (rate: NewCommissionRate, keyed: Keyed): Promise<unknown> =>
  api.put('/garments/commission-rates', rate, keyed)

export const deleteCommissionRate = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/garments/commission-rates/${id}`, keyed)
