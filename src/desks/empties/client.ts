/*
 * Talks to the server about containers on deposit: the totals, the holdings and the moves by the
 * page, and the posts that record or void a move. heldHere answers from the kept copy of the first
 * holdings page instead, and matches by placeOf, so capitals and extra spaces in a container's
 * name make no difference.
 */
import { api } from '#/net/client'
import { keptCopy } from '#/net/keep/store'
import type { Keyed } from '#/net/requestHeaders'
import { signedInShop } from '#/net/session'
import {
  type EmptiesHolding,
  type EmptiesMove,
  type EmptiesMoveBody,
  type EmptiesSummary,
  placeOf,
} from './rules/move'

interface Page<Row> {
  items: readonly Row[]
  pagination?: { total: number; totalPages: number }
}

/**
 * Undefined and empty values are left out, so a blank search asks for "page=1" alone, the very
 * path whose kept copy heldHere reads.
 */
const asked = (query: Readonly<Record<string, string | undefined>>): string =>
  new URLSearchParams(
    Object.entries(query).flatMap(([name, value]) => (value ? [[name, value]] : [])),
  ).toString()

export const emptiesSummary = () => api.get<EmptiesSummary>('/empties/summary')

export const listEmptiesHoldings = ({ page = 1, search = '' }) =>
  api.get<Page<EmptiesHolding>>(
    `/empties/holdings?${asked({ page: String(page), search: search.trim() })}`,
  )

/** How many this phone knows a customer to hold; null where it cannot tell. */
export async function heldHere(
  of: Pick<EmptiesMoveBody, 'contactId' | 'containerName'>,
): Promise<number | null> {
  const kept = await keptCopy(await signedInShop(), '/empties/holdings?page=1')
  const first = kept as Page<EmptiesHolding> | undefined
  const holding = first?.items.find((one) => placeOf(one) === placeOf(of))
  if (holding) return holding.qty
  // Missing from the page means 0 if that page is the whole list. With two pages, or no kept copy,
  // it stays null.
  return first && (first.pagination?.totalPages ?? 1) <= 1 ? 0 : null
}

export const listEmptiesMoves = ({ page = 1, contactId }: { page?: number; contactId?: string }) =>
  api.get<Page<EmptiesMove>>(`/empties/moves?${asked({ page: String(page), contactId })}`)

export const createEmptiesMove = (body: EmptiesMoveBody, keyed: Keyed) =>
  api.post<{ id: string; review?: string | null }>('/empties/moves', body, keyed)

export const voidEmptiesMove = (id: string, reason: string, keyed: Keyed) =>
  api.post(`/empties/moves/${encodeURIComponent(id)}/void`, { reason }, keyed)
