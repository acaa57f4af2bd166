import { api, withQuery } from '#/net/client'
import { DEFAULT_GROUP_LIMIT, MAX_GROUP_LIMIT, type SearchScope } from './rules/searchRules'

export interface SearchHit {
  kind: string
  id: string
  title: string
  subtitle?: string | null
  amountPaise?: number | null
  /** A path in the application; its second part is the record. */
  jumpTo: string
}

export interface SearchGroup {
  scope: SearchScope
  /** The best first. */
  hits: readonly SearchHit[]
  /** Whether there were more. */
  truncated: boolean
}

export interface SearchResult {
  groups: readonly SearchGroup[]
  /** Where the member may not look. */
  deniedScopes: readonly SearchScope[]
}

export const globalSearch = (
  query: string,
  limit: number = DEFAULT_GROUP_LIMIT,
): Promise<SearchResult> =>
  api.get(withQuery('/search', { q: query.trim(), limit: Math.min(limit, MAX_GROUP_LIMIT) }))
