import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { EmptiesHolding, EmptiesMove, EmptiesMoveBody, EmptiesSummary } from './rules/move'

interface Page<Row> {
  items: readonly Row[]
  pagination?: { total: number; totalPages: number }
}

const asked = (query: Readonly<Record<string, string | undefined>>): string =>
  new URLSearchParams(
    Object.entries(query).flatMap(([name, value]) => (value ? [[name, value]] : [])),
  ).toString()

export const emptiesSummary = () => api.get<EmptiesSummary>('/empties/summary')

export const listEmptiesHoldings = ({ page = 1, search = '' }) =>
  api.get<Page<EmptiesHolding>>(
    `/empties/holdings?${asked({ page: String(page), search: search.trim() })}`,
  )

export const listEmptiesMoves = ({ page = 1, contactId }: { page?: number; contactId?: string }) =>
  api.get<Page<EmptiesMove>>(`/empties/moves?${asked({ page: String(page), contactId })}`)

export const createEmptiesMove = (body: EmptiesMoveBody, keyed: Keyed) =>
  api.post<{ id: string; review?: string | null }>('/empties/moves', body, keyed)

export const voidEmptiesMove = (id: string, reason: string, keyed: Keyed) =>
  api.post(`/empties/moves/${encodeURIComponent(id)}/void`, { reason }, keyed)
