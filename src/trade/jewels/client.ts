import { api, withQuery } from '#/net/client'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'

export const getRateBoard = (): Promise<RateBoard> => api.get('/metal-rates')

export interface RateLock {
  id: string
  contactId: string
  customerName: string | null
  metal: string
  purity: string
  ratePerGramPaise: number
  /** The last day on which it counts. */
  validTill: string
  status: 'OPEN' | 'USED' | 'CANCELLED' | 'EXPIRED'
  /** The bill that was priced by it. */
  invoiceId: string | null
}

export const getRateLocks = (
  filter: { contactId?: string; status?: RateLock['status'] } = {},
): Promise<{ items: readonly RateLock[] }> => api.get(withQuery('/jewellery/rate-locks', filter))
