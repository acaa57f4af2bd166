/*
 * Sends the requests for places that keep stock and for loads moving between them, and types what
 * goes out and what comes back. Calls that change something take a `Keyed` value and hand it to
 * the request, while the two reads, `godownStock` and `listTransfers`, take none. No error is
 * caught here, so a failed request rejects to the caller. Quantities are strings in both
 * directions.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { Godown } from '../client'

export interface GodownBody {
  name: string
  code?: string | null
  address?: string | null
  kind?: 'GODOWN' | 'SHOWROOM'
  isDefault?: boolean
  isActive?: boolean
}

export interface GodownStockRow {
  productId: string
  name: string
  sku?: string | null
  quantity: string
  unit?: string | null
}

export interface MovedLine {
  productId: string
  quantity: string
}

/** Goods on the road between two godowns. */
export interface StockTransfer {
  id: string
  fromGodownName?: string | null
  toGodownName?: string | null
  dispatchedAt: string
  reference?: string | null
  notes?: string | null
  lines: readonly (MovedLine & { id: string })[]
}

export interface TransferBody {
  fromGodownId: string
  toGodownId: string
  lines: readonly MovedLine[]
  reference?: string
  notes?: string
}

export const createGodown = (body: GodownBody, keyed: Keyed): Promise<Godown> =>
  api.post('/godowns', body, keyed)

/**
 * The answer may hold only some fields, so a caller has to lay it over the godown it already has.
 */
export const updateGodown = (
  id: string,
  patch: Partial<GodownBody>,
  keyed: Keyed,
): Promise<Partial<Godown>> => api.patch(`/godowns/${id}`, patch, keyed)

export const godownStock = (id: string): Promise<{ items: readonly GodownStockRow[] }> =>
  api.get(`/godowns/${id}/stock`)

export const placeGodownStock = (
  id: string,
  lines: readonly MovedLine[],
  keyed: Keyed,
): Promise<{ placedItems: number }> => api.post(`/godowns/${id}/place`, { lines }, keyed)

/**
 * Sends no lines: the body is empty, and the count in the answer is all the caller learns.
 */
export const placeAllGodownStock = (id: string, keyed: Keyed): Promise<{ placedItems: number }> =>
  api.post(`/godowns/${id}/place-all`, {}, keyed)

/**
 * Called without an argument, it asks for 20 transfers and leaves `status` undefined.
 */
export const listTransfers = ({
  status,
  limit = 20,
}: { status?: string; limit?: number } = {}): Promise<{ transfers: readonly StockTransfer[] }> =>
  api.get(withQuery('/godowns/transfers', { status, limit }))

export const createTransfer = (body: TransferBody, keyed: Keyed): Promise<StockTransfer> =>
  api.post('/godowns/transfers', body, keyed)

export const receiveTransfer = (id: string, keyed: Keyed): Promise<StockTransfer> =>
  api.post(`/godowns/transfers/${id}/receive`, {}, keyed)

export const cancelTransfer = (id: string, keyed: Keyed): Promise<StockTransfer> =>
  api.post(`/godowns/transfers/${id}/cancel`, {}, keyed)
