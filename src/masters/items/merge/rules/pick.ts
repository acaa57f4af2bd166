import { nameText, searchText } from '#/billing/searchText'

export interface PickChoice {
  /** The server's: only what it knows can be merged. */
  id: string
  name: string
  /** Tells namesakes apart. */
  sub: string
}

export type PickView =
  | { state: 'loading' | 'noMatch' | 'empty' }
  | { state: 'rows'; rows: readonly PickChoice[]; more: number }

export const PICK_LIMIT = 30

/** The rows come by name, and stay in that order. */
export function filterPick(rows: readonly PickChoice[], search: string): readonly PickChoice[] {
  const sought = searchText(search.trim())
  if (!sought) return rows
  return rows.filter(
    ({ name, sub }) => nameText(name).includes(sought) || searchText(sub).includes(sought),
  )
}

export function pickView(
  rows: readonly PickChoice[] | undefined,
  isSearching: boolean,
  exclude: string | undefined,
): PickView {
  if (!rows) return { state: 'loading' }
  const left = rows.filter(({ id }) => id !== exclude)
  if (left.length === 0) return { state: isSearching ? 'noMatch' : 'empty' }
  return {
    state: 'rows',
    rows: left.slice(0, PICK_LIMIT),
    more: Math.max(0, left.length - PICK_LIMIT),
  }
}
