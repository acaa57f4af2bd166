import { useCallback, useDeferredValue, useMemo, useState } from 'react'
import { serverAsk } from '#/net/requestPolicy'
import { sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { SYNC_SYNCED } from '#/store/schema'
import { useArriving } from '#/store/useArriving'
import { useQuery } from '#/store/useQuery'
import { usePaused } from '#/ui/page/usePaused'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import type { ContactListItem } from './client'
import { findNamed, partyRows, readyToFind } from './partyRows'

/** Those that were deleted, too: the server's answer may be from before, and would bring them back into the list. */
const partiesHere = () => customers.query(sortBy('name'))

const SHOWN = [
  ...(['name', 'aliases', 'phone', 'gstin', 'tags', 'type', 'custom_fields'] as const),
  ...(['server_id', 'sync_status', 'deleted_at', 'payment_terms_days'] as const),
  'billing_address',
] as const

const NONE: readonly ContactListItem[] = []

interface Asked {
  /** Which of the phone's parties belong into the list; the same function each time. */
  isListed: (party: Customer) => boolean
  ask: (search: string, tag: string | null) => Promise<readonly ContactListItem[]>
}

/** The parties that are looked for: the phone's own at once, and the server's where the phone has none. */
export function useFoundParties({ isListed, ask }: Asked) {
  const [search, setSearch] = useState('')
  const [tag, setTag] = useState<string | null>(null)
  const all = useQuery(partiesHere, [], SHOWN)
  const parties = useMemo(() => all?.filter(isListed), [all, isListed])
  const isArriving = useArriving('contacts')
  // The key is drawn first, whom it finds a moment later.
  const sought = useDeferredValue(search)

  const asked = usePaused(search)
  const ready = useMemo(() => parties?.map(readyToFind), [parties])
  // Only those found by name: whom a new phone has not read yet may well be the one who is meant.
  const matches = useMemo(
    () =>
      findNamed(ready ?? [], { search: asked, tag }).filter(
        ({ serverId, syncState }) => serverId !== null && syncState === SYNC_SYNCED,
      ).length,
    [ready, asked, tag],
  )
  const isSkipped = serverAsk(asked.trim() === '', true, matches) === 'skip'
  const { online, data, error, loading, reload } = useLoadOnline(
    async () => (isSkipped ? NONE : ask(asked, tag)),
    [asked, tag, isSkipped],
  )
  const retry = useCallback(() => void reload(), [reload])
  // An answer to what was typed before says nothing of what is typed now.
  const found = asked === sought ? data : undefined
  const rows = useMemo(
    () => ready && partyRows(ready, found ?? [], { search: sought, tag }),
    [ready, found, sought, tag],
  )
  const here = useMemo(() => parties?.filter(({ deletedAt }) => deletedAt === null), [parties])
  return {
    search,
    setSearch,
    sought,
    tag,
    setTag,
    rows,
    here,
    online,
    retry,
    error: online ? error : undefined,
    /** Whoever is not in the list yet may still come. */
    isLoading:
      !parties || (rows?.length === 0 && ((online && (loading || asked !== sought)) || isArriving)),
  }
}

export type FoundParties = ReturnType<typeof useFoundParties>
